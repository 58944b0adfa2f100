/*
 * Checks the plain functions behind sign-in by tables of input and expected result: the step after
 * an account check, the body of the request, the defaults of a sparse programme, and where sign-in
 * was opened from.
 */
import type { AccountCheck, ContactType } from '../../../../engine/login/login-records';
import {
  codeLength,
  hasChannel,
  type NextStep,
  signInOrigin,
  signInParams,
  stepAfterCheck,
} from './sign-in-rules';

/**
 * A member known by both contacts. Rows spread it and turn one flag off, so that flag alone
 * explains the result.
 */
const KNOWN = { phone: true, email: true, membership: true };

// The order of the tests in `stepAfterCheck` matters: `register` beats `login`, `login` beats
// `verify`, and `fillprofile` beats `register`. A false `phone` counts only when signing in by
// phone, and closed registration stops only those who are not members.
it.each<[AccountCheck, ContactType, NextStep, boolean?]>([
  [{ exist: KNOWN, flow: 'login' }, 'phone', 'signIn'],
  [{ exist: KNOWN, flow: 'login,verify' }, 'phone', 'signIn'],
  [{ exist: KNOWN, flow: 'login,register' }, 'phone', 'register'],
  [{ exist: KNOWN, flow: 'verify' }, 'email', 'verify'],
  [{ exist: KNOWN, flow: 'fillprofile,register' }, 'email', 'verify'],
  [{ exist: KNOWN, flow: 'register' }, 'phone', 'register'],
  [{ exist: KNOWN }, 'phone', 'signIn'],
  [{ exist: { ...KNOWN, phone: false }, flow: 'login' }, 'phone', 'register'],
  [{ exist: { ...KNOWN, phone: false }, flow: 'login' }, 'email', 'signIn'],
  [{ exist: { ...KNOWN, membership: false }, flow: 'login' }, 'phone', 'signIn'],
  [{ exist: { ...KNOWN, membership: false }, flow: 'login' }, 'phone', 'closed', false],
  [{ exist: KNOWN, flow: 'login' }, 'phone', 'signIn', false],
])('%j by %s leads to %s', (check, type, step, canRegister = true) => {
  expect(stepAfterCheck(check, type, canRegister)).toBe(step);
});

/**
 * `toEqual` passes over undefined members, so the missing court need not be left out of the
 * request.
 */
const place = { brandId: 12, groupId: 7, courtId: undefined };
const account = { phone: '55120101', countryCode: '+852', email: 'mei@example.com' };

// A password goes with `username`, a code with the contact's own name. Only phone rows carry the
// country code, only email with a code the locale.
it.each<[ContactType, 'code' | 'password', object]>([
  ['phone', 'password', { username: '55120101', countryCode: '+852', type: 'crm', password: 'P' }],
  ['phone', 'code', { phone: '55120101', countryCode: '+852', type: 'otp', otp: '1' }],
  ['email', 'password', { username: 'mei@example.com', type: 'crm', password: 'P' }],
  ['email', 'code', { email: 'mei@example.com', type: 'otp', otp: '1', locale: 'multi' }],
])('signs in by %s and %s', (type, channel, expected) => {
  // Just one key may be present: `signInParams` takes any `code` other than undefined, even null,
  // as sign-in by code.
  const typed = channel === 'code' ? { code: '1' } : { password: 'P' };
  expect(signInParams(type, account, typed, place)).toEqual({ ...expected, ...place });
});

it('takes a programme without channels or code length as one with passwords and six digits', () => {
  const channelsOf = (loginChannels?: string[]) =>
    (['tessaly', 'otp', 'oauth'] as const).filter((name) =>
      hasChannel({ loginChannels } as never, name),
    );
  // The result follows the order of the list being filtered, not that of the programme's channels.
  expect([channelsOf(), channelsOf([]), channelsOf(['otp', 'oauth'])]).toEqual([
    ['tessaly'],
    ['tessaly'],
    ['otp', 'oauth'],
  ]);
  // Zero falls back to six like undefined, because the default is taken with `||`.
  const lengths = [undefined, 0, 4].map((otpLength) =>
    codeLength({ extra: { otpLength } } as never),
  );
  expect(lengths).toEqual([6, 6, 4]);
});

// In the last row `(modal:` becomes a slash, giving two at the start; only one is removed, so the
// first segment is empty.
it.each([
  ['/order/store/5/mode/byod(modal:auth/login/brand/1)?spot=12', 'order'],
  ['/auth/login/brand/1', 'auth'],
  ['/(modal:auth/login/brand/1)', ''],
])('names what %s was opened from: "%s"', (address, origin) => {
  expect(signInOrigin(address)).toBe(origin);
});
