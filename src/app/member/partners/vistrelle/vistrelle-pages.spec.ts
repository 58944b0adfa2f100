/*
 * Runs the Vistrelle pages against a fake backend and checks both what the visitor sees and the
 * exact parameters sent. It covers signing in, the guest button, the missing link for passwords,
 * registration with a code, and the address that registration opens at. The backend records its
 * requests, so whole sequences can be compared afterwards.
 */
import { TestBed } from '@angular/core/testing';
import { routerAtRest } from '@test/fakes/browser-history';
import { openMemberPage } from '@test/pages/member-page';
import { PASSWORD } from '../../../../../backend/seeds/members/members';
import { MemberContext } from '../../../core/context/member/member-context';
import { VistrelleLoginPageComponent } from './login/vistrelle-login-page.component';
import { PartnerLoginService } from './partner-login.service';
import { VistrelleRegisterPageComponent } from './register/vistrelle-register-page.component';

/**
 * The spread is shallow: a key in more, such as crm, replaces the default of that name as a whole.
 */
const options = (more: object = {}) => ({
  programme: 'vistrelle',
  context: { brandId: 7, groupId: 3, group: { id: 3 }, country: 'HK' },
  brand: { id: 7 },
  ...more,
});
/**
 * Recorded parameters are compared as text, so brandId 7 of the context is expected as '7'.
 */
const OF_PROGRAMME = { brandId: '7', crmId: '31', locale: 'en' };
const NEW = 'abcdefg1';

const isMember = () => TestBed.inject(MemberContext).isMember();

it('signs in, and leaves the form as it is when the password is wrong', async () => {
  const { backend, type, tap, all, nextAlert } = await openMemberPage(
    VistrelleLoginPageComponent,
    options(),
  );
  type('55120101', 'wrong');
  tap('Sign in');
  expect(await nextAlert()).toMatch('You are not signed in');
  // Both inputs must survive the refusal, including the wrong password.
  expect(all<HTMLInputElement>('input').map(({ value }) => value)).toEqual(['55120101', 'wrong']);
  type('55120101', PASSWORD);
  tap('Sign in');
  await vi.waitUntil(isMember);
  // The last request is the successful one. toEqual also fails on an extra defined parameter, so
  // this pins the complete set.
  expect(backend.requestsTo('store/login').at(-1)?.params).toEqual({
    countryCode: '+852',
    username: '55120101',
    password: PASSWORD,
    type: 'crm',
    brandId: '7',
    groupId: '3',
    country: 'HK',
    locale: 'en',
  });
});

// By default the guest button shows; either mandatoryLogin or hideContinueAsGuest is enough to
// remove it.
it.each([
  [{}, true],
  [{ mandatoryLogin: true }, false],
  [{ hideContinueAsGuest: 'yes' }, false],
])('with the settings %j, a guest may go on: %s', async (settings, isOffered) => {
  const { texts } = await openMemberPage(VistrelleLoginPageComponent, options({ settings }));
  expect(texts('button').includes('Continue as a guest')).toBe(isOffered);
});

it('says so when the programme names no page for a forgotten password', async () => {
  const { tap, nextAlert } = await openMemberPage(
    VistrelleLoginPageComponent,
    options({ crm: { links: undefined } }),
  );
  tap('Forgotten your password?');
  expect(await nextAlert()).toBe('Internal Errpr: pleaase setup the  reset-password link');
});

it('registers once a code has passed, which goes to a number with its leading zero', async () => {
  // Only the interval functions are faked, so the countdown follows the test's clock and its first
  // label, with the full 120 seconds, can be caught. Other timers stay real.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const page = await openMemberPage(VistrelleRegisterPageComponent, {
    ...options(),
    // The programme heeds neither.
    crm: { verificationType: 'email', recruitable: false },
  });
  const { backend, type, tap, texts, all, nextAlert } = page;
  const names = ['Kay', 'Lam', 'kay@mail.example'];
  // The number has nine digits on purpose, the one length that gets a leading zero.
  const fields = [...names, '123456789', NEW, NEW];
  const passwords = () => all<HTMLInputElement>('[type=password]').map(({ value }) => value);

  const [codes] = all<HTMLSelectElement>('select');
  Object.assign(codes!, { value: '+60' }).dispatchEvent(new Event('change'));
  // The empty string leaves the phone number out. Asking for a code then fails but keeps the
  // passwords, whereas trying to register without a confirmed code empties them.
  type(...names, '', NEW, NEW);
  tap('Send the code');
  expect(await nextAlert()).toMatch('Something is missing');
  expect(passwords()).toEqual([NEW, NEW]);
  tap('Continue');
  expect(await nextAlert()).toMatch('confirm your contact with a code first');
  expect(passwords()).toEqual(['', '']);

  // Everything is typed again, since the passwords were just emptied and the number was missing.
  type(...fields);
  tap('Send the code');
  await vi.waitUntil(() => texts('app-code-request button')[0] === 'New code in 120 s');
  // A wrong code shows an alert beside the field and leaves room for another try; 1234 is the one
  // that passes.
  type(...fields, '0000');
  await vi.waitUntil(() => texts('app-code-request [role=alert]').length);
  type(...fields, '1234');
  await vi.waitUntil(() => texts('.passed').length);
  tap('Continue');
  expect(await nextAlert()).toMatch('You are a member now');
  expect(isMember()).toBe(true);

  const person = { firstName: 'Kay', lastName: 'Lam', email: 'kay@mail.example' };
  const number = { countryCode: '+60', phone: '0123456789' };
  const check = { action: 'verify', ...OF_PROGRAMME, ...number };
  // Four requests in order: one for the code, two checks and the registration. The first three
  // carry 0123456789, the last 123456789 as typed. The first has no confirm, which sendCode takes
  // out, and the last has a token but no code.
  expect(backend.requestsTo('menu/member').map(({ params }) => params)).toEqual([
    {
      ...person,
      ...number,
      password: NEW,
      marketing: 'true',
      crmId: '31',
      verify: 'before',
      type: 'phone',
      locale: 'en',
    },
    { ...check, code: '0000' },
    { ...check, code: '1234' },
    {
      ...OF_PROGRAMME,
      ...person,
      countryCode: '+60',
      phone: '123456789',
      password: NEW,
      confirm: NEW,
      marketing: 'true',
      token: expect.any(String),
    },
  ]);
});

// A brand wins over a group when both are known. With neither, goRegisterPage() does not navigate,
// so the address has no match and the owner is undefined.
it.each([
  [{ brandId: 7, groupId: 3 }, 'brand/7'],
  [{ brandId: undefined, groupId: 3 }, 'group/3'],
  [{ brandId: undefined, groupId: undefined }, undefined],
])('opens the registration of %j', async (context, owner) => {
  await openMemberPage(VistrelleLoginPageComponent, { ...options(), context });
  TestBed.inject(PartnerLoginService).goRegisterPage(null, '+852', '');
  const address = await routerAtRest();
  expect(address.match(/auth\/login\/(.*)\/register/)?.[1]).toBe(owner);
});
