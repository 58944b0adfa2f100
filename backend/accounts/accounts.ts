/* The rules of accounts. A contact is a phone number without its calling code, or an address. */
import type { Context } from 'hono';
import { memberOf, Refusal } from '../area.ts';
import type { InitDocument, Json, Member } from '../records.ts';
import { membershipOf } from '../seeds/members/members.ts';
import type { World } from '../world.ts';

export type Form = Partial<Record<string, string>>;

/** What a member may say of themselves; the rest of a form is not for the record. */
// prettier-ignore
const PROFILE_FIELDS = [
  'phone', 'countryCode', 'email', 'firstName', 'lastName', 'gender', 'birthdate', 'livingDistrict',
  'appleId',
];

/** Some people put a zero before their number, as one dials it inside the country. */
const plain = (contact: unknown) =>
  String(contact ?? '')
    .toLowerCase()
    .replace(/^0(?=\d+$)/, '');

/** The contact that a form names: of the kind that its `type` says, else whichever it has. */
export function contactOf({ type, phone, email }: Form): string {
  return plain(type === 'email' ? email : phone || email);
}

export function findAccount(world: World, contact: string, countryCode?: string) {
  const wanted = plain(contact);
  if (!wanted) return undefined;
  return world.members.find(
    (member) =>
      plain(member['email']) === wanted ||
      (plain(member['phone']) === wanted &&
        (!countryCode || member['countryCode'] === countryCode)),
  );
}

/** The account that a form names. */
export function accountOf(world: World, form: Form): Member | undefined {
  return findAccount(world, contactOf(form), form['countryCode']);
}

/** The member whose session the request carries. */
export function signedIn(c: Context, world: World): Member {
  const member = memberOf(c, world);
  if (member && !member.guest) return member;
  throw new Refusal(401, 'no-session', 'Please sign in again.');
}

/** Some programmes make an account before its contact is confirmed. Until then nobody signs in with it. */
export const isConfirmed = (member: Member) => member['verified'] !== false;

/** The steps that lead into the account. */
export function flowOf(world: World, { context }: InitDocument, member?: Member): string {
  if (!member) return 'register';
  if (!isConfirmed(member)) return 'login,verify';
  const form = context['form'] as { regFields?: Json[] } | undefined;
  const lacksField = form?.regFields?.some(
    ({ name, required }) => required && !member[String(name)],
  );
  const usesPasswords = String(context.crm['loginChannels']) !== 'otp';
  const isOpen = world.passwords.has(member.id) || !usesPasswords;
  return (isOpen ? 'login' : 'verify') + (lacksField ? ',fillprofile' : '');
}

export function openAccount(world: World): Member {
  // Never that of a deleted account, or its points and addresses would come along.
  const member = { id: ++world.lastMemberId, guest: false, method: 'phone', verified: true };
  world.members.push(member);
  return member;
}

/** Lays what a form has filled over the account, its password included. */
export function changeAccount(world: World, member: Member, form: Form): Member {
  for (const field of PROFILE_FIELDS) if (form[field]) member[field] = form[field];
  const isRenamed = !!(form['firstName'] || form['lastName']);
  const fullName = [member['firstName'], member['lastName']].filter(Boolean).join(' ');
  if (form['nickname'] || isRenamed) member['name'] = form['nickname'] || fullName;
  if (form['password']) world.passwords.set(member.id, form['password']);
  return member;
}

export function passwordIs(world: World, member: Member, password: string | undefined): boolean {
  return !!password && world.passwords.get(member.id) === password;
}

export const wrongCode = (status: number) =>
  new Refusal(status, 'wrong-code', 'This code is not right.');

export function join(member: Member, marketing: string | undefined): Json {
  return (member.membership ??= { ...membershipOf(member.id), marketing: marketing === 'true' });
}

export function provedContact(world: World, token: string | undefined): string {
  const contact = world.once.spendToken(token);
  if (contact) return contact;
  throw new Refusal(400, 'invalid-token', 'This code or link is no longer valid.');
}

export function codeLength({ context }: InitDocument): number {
  return (context.crm['extra'] as { otpLength?: number } | undefined)?.otpLength || 6;
}
