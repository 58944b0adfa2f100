/* What members change of themselves. */
import { Refusal } from '../area.ts';
import type { Json, Member } from '../records.ts';
import type { World } from '../world.ts';
import { changeAccount, type Form, wrongCode } from './accounts.ts';

const HONG_KONG = 8 * 3_600_000;

export function changeProfile(world: World, member: Member, form: Form): void {
  const { otp, referralCode, birthdate, marketing } = form;
  // A new address comes with the code that went to the member's phone.
  if (otp !== undefined && !world.once.spendCode(String(member['phone']), otp))
    throw wrongCode(400);
  const referrer = referralCode ? referrerOf(world, referralCode) : undefined;

  changeAccount(world, member, form);
  if (!member.membership) return;
  if (referrer) member.membership['extra'] = { referralUserId: referrer.id };
  if (birthdate) Object.assign(member.membership, birthdayOf(birthdate));
  if (marketing !== undefined) member.membership['marketing'] = marketing === 'true';
}

function referrerOf(world: World, code: string): Member {
  const referrer = world.members.find(({ membership }) => membership?.['referralCode'] === code);
  if (referrer) return referrer;
  throw new Refusal(400, 'INVALID_REFERRAL_CODE', 'Nobody has this code.');
}

/** Of "1990-05-17", or of the milliseconds of a midnight in Hong Kong. */
function birthdayOf(text: string): Json {
  const date = new Date((Number(text) || Date.parse(text)) + HONG_KONG);
  return { bmonth: date.getUTCMonth() + 1, bday: date.getUTCDate() };
}
