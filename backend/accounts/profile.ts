/* What members change of themselves. */
import { Refusal } from '../area.ts';
import type { Json, Member } from '../records.ts';
import type { World } from '../world.ts';
import { changeAccount, type Form, wrongCode } from './accounts.ts';

const HONG_KONG = 8 * 3_600_000;

/** What a member may leave open again. */
const CLEARABLE = ['firstName', 'lastName', 'email', 'gender', 'livingDistrict'];

export function checkCard(cardNo = ''): void {
  if (!/^\d{15}$/.test(cardNo)) throw new Refusal(422, 'invalid-card', 'We do not know this card.');
}

export function changeProfile(world: World, member: Member, form: Form): void {
  const { otp, referralCode, birthdate, marketing } = form;
  // A new address comes with the code that went to the member's phone.
  if (otp !== undefined && !world.once.spendCode(String(member['phone']), otp))
    throw wrongCode(400);
  const referrer = referralCode ? referrerOf(world, referralCode) : undefined;

  changeAccount(world, member, form);
  for (const field of CLEARABLE) if (form[field] === '') delete member[field];
  const day = birthdate && dayOf(birthdate);
  if (birthdate) member['birthdate'] = day;
  if (member['firstName']) member['infoCompleted'] = true;
  if (!member.membership) return;
  if (referrer) member.membership['extra'] = { referralUserId: referrer.id };
  if (birthdate) Object.assign(member.membership, birthdayOf(day));
  if (marketing !== undefined) member.membership['marketing'] = marketing === 'true';
}

function referrerOf(world: World, code: string): Member {
  const referrer = world.members.find(({ membership }) => membership?.['referralCode'] === code);
  if (referrer) return referrer;
  throw new Refusal(400, 'INVALID_REFERRAL_CODE', 'Nobody has this code.');
}

/** Of "1990-05-17", or of the milliseconds of a midnight in Hong Kong; "null" is no day. */
function dayOf(text: string): string | undefined {
  const time = (Number(text) || Date.parse(text)) + HONG_KONG;
  return time ? new Date(time).toISOString().slice(0, 10) : undefined;
}

function birthdayOf(day = ''): Json {
  const [, bmonth, bday] = day.split('-').map(Number);
  return { bmonth, bday };
}
