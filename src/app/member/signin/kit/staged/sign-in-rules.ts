/* What a sign-in page decides and sends, as plain functions. */
import type { AccountCheck, ContactType, Identity } from '../../../../engine/login/login-records';
import type { Id } from '../../../../model/id';
import type { Crm } from '../../../../model/store/crm';

/** A password, a one-time code, or an outside programme. */
export type LoginChannel = 'tessaly' | 'otp' | 'oauth';

export function hasChannel(crm: Crm | null | undefined, channel: LoginChannel): boolean {
  const channels = crm?.loginChannels?.length ? crm.loginChannels : ['tessaly'];
  return channels.includes(channel);
}

/** Whether its members have no password. */
export function usesCodesAlone(crm: Crm | null | undefined): boolean {
  return crm?.loginChannels?.join() === 'otp';
}

/** The digits of the programme's one-time codes; `usual` where it does not say. */
export function codeLength(crm: Crm | null | undefined, usual = 6): number {
  return crm?.extra?.otpLength || usual;
}

/** What the programme knows its members by, and proves with a code. */
export function verifiedContact(crm: Crm | null | undefined): ContactType {
  return crm?.verificationType === 'email' ? 'email' : 'phone';
}

/** "closed": the programme takes no new members. "verify": a code leads to registration. */
export type NextStep = 'closed' | 'register' | 'verify' | 'signIn';

export function stepsOf({ flow }: AccountCheck): string[] {
  return flow?.split(',') ?? [];
}

export function stepAfterCheck(
  check: AccountCheck,
  type: ContactType,
  canRegister: boolean,
): NextStep {
  const { exist } = check;
  const steps = stepsOf(check);
  if (exist?.membership === false && !canRegister) return 'closed';
  if (exist?.[type] === false) return 'register';
  if (steps.includes('login')) return steps.includes('register') ? 'register' : 'signIn';
  if (steps.includes('verify') || steps.includes('fillprofile')) return 'verify';
  return steps.includes('register') ? 'register' : 'signIn';
}

/** The ids of the brand, food court and group in which somebody signs in. */
export interface SignInPlace {
  brandId?: Id | null;
  groupId?: Id | null;
  courtId?: Id | null;
}

/** What has been typed. With a `code` there is no password. */
export interface Credentials {
  password?: string | null;
  code?: string | null;
}

/** The members of a sign-in request. */
export function signInParams(
  type: ContactType,
  { phone, countryCode, email }: Identity,
  { password, code }: Credentials,
  place: SignInPlace,
): object {
  const usesCode = code !== undefined;
  const proof = usesCode ? { type: 'otp', otp: code } : { type: 'crm', password };
  if (type === 'phone') {
    return { [usesCode ? 'phone' : 'username']: phone, countryCode, ...proof, ...place };
  }
  const language = usesCode && { locale: 'multi' };
  return { [usesCode ? 'email' : 'username']: email, ...proof, ...place, ...language };
}

/** What sign-in was opened from, for the analytics: "order", "app", or "auth" for a page of its own. */
export function signInOrigin(address: string): string {
  const [path] = address.split('?', 1);
  return path.replace('(modal:', '/').replace(/^\//, '').split('/', 1)[0];
}
