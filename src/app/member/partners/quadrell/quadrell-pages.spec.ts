/*
 * Plays sign-in, registration and password reset with a Quadrell programme against a simulated
 * back end. Each test drives a real page by typing and tapping, then checks what the user sees
 * and, in most cases, which parameters were sent. Some answers are replaced by faults, to show
 * that a success without the expected content does not count as one.
 */
import { TestBed } from '@angular/core/testing';
import { settle } from '@test/pages/app';
import { openMemberPage } from '@test/pages/member-page';
import { PASSWORD } from '../../../../../backend/seeds/members/members';
import { MemberContext } from '../../../core/context/member/member-context';
import { QuadrellLoginPageComponent } from './login/quadrell-login-page.component';
import { QuadrellRegisterPageComponent } from './register/quadrell-register-page.component';
import { QuadrellResetPageComponent } from './reset/quadrell-reset-page.component';

const PLACE = { brandId: 7, groupId: 3, group: { id: 3 } };
/**
 * The expected parameters are strings, though the context above holds numbers.
 */
const OF_PROGRAMME = { brandId: '7', crmId: '31', locale: 'en' };
const EMAIL = 'member101@halfmoon.example';
const PHONE = '55120101';
const HK = { countryCode: '+852' };
const CODE = '123456';

/**
 * Looks the context up at each call, because the test bed is built anew for each test.
 */
const isMember = () => TestBed.inject(MemberContext).isMember();

// prettier-ignore
it.each<['email' | 'phone', string, object]>([
  ['email', 'tessaly', { username: EMAIL, password: PASSWORD, type: 'crm' }],
  ['email', 'otp', { email: EMAIL, otp: CODE, type: 'otp' }],
  ['phone', 'tessaly', { username: PHONE, ...HK, password: PASSWORD, type: 'crm' }],
  ['phone', 'otp', { phone: PHONE, ...HK, otp: CODE, type: 'otp' }],
])('signs in at once by %s and channel "%s"', async (kind, channel, expected) => {
  // The kind sets the tab that opens first, and the channel decides whether the second field takes
  // a password or a code.
  const { backend, type, tap, all } = await openMemberPage(QuadrellLoginPageComponent, {
    programme: 'quadrell',
    context: PLACE,
    brand: { id: 7 },
    settings: { crm: { initLoginType: kind } },
    crm: { loginChannels: [channel] },
  });
  const contact = kind === 'email' ? EMAIL : PHONE;
  type(contact);
  if (channel === 'otp') {
    tap('Send a new code');
    // A message in the outbox shows that the code has left, and its receiver must be the contact
    // just typed.
    await vi.waitUntil(() => backend.world.outbox.length);
    expect(backend.world.outbox[0]?.to).toBe(contact);
    await settle();
  }
  // Values go to the fields in order, so the contact is given again to reach the second one.
  type(contact, channel === 'otp' ? CODE : PASSWORD);
  tap('Sign in');
  await vi.waitUntil(isMember);
  expect(all('.field.wrong')).toEqual([]);
  // A password goes with a username, whereas a code goes with the contact under its own name,
  // email or phone. The type tells the two apart.
  expect(backend.requestsTo('store/login')[0]?.params).toEqual({ ...expected, brandId: '7', groupId: '3', locale: 'en' });
});

it('lets the back end judge a number that today’s rules refuse', async () => {
  const { backend, type, tap, nextAlert } = await openMemberPage(QuadrellLoginPageComponent, {
    programme: 'quadrell',
  });
  // Too short for a phone number, yet the form must not hold it back: an older account may have
  // been made under other rules. The request below has to carry it unchanged.
  type('123', PASSWORD);
  tap('Sign in');
  expect(await nextAlert()).toMatch('You are not signed in');
  expect(backend.requestsTo('store/login').map(({ params }) => params['username'])).toEqual([
    '123',
  ]);
});

it('tells a wrong password, and an answer that signs nobody in, alike', async () => {
  const { backend, type, tap, nextAlert } = await openMemberPage(QuadrellLoginPageComponent, {
    programme: 'quadrell',
  });
  type(PHONE, 'wrong');
  tap('Sign in');
  expect(await nextAlert()).toMatch('You are not signed in');
  // The answer succeeds but describes a guest, so the page must treat it like a refusal. The
  // fields are left as they were, and the second tap sends them again.
  backend.faults.answer('store/login', { data: { id: 1, guest: true, sessionId: 'S' } });
  tap('Sign in');
  expect(await nextAlert()).toMatch('You are not signed in');
  expect(isMember()).toBe(false);
});

it('registers once a code has passed, which can be asked for again', async () => {
  // Faking the intervals alone lets the test jump over the countdown while timeouts stay real.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const { backend, type, tap, texts, all, nextAlert } = await openMemberPage(
    QuadrellRegisterPageComponent,
    { programme: 'quadrell', context: PLACE, brand: { id: 7 } },
  );
  // The button is looked up at each use, so the test does not hold on to an element that a new
  // rendering has replaced.
  const codeButton = () => all<HTMLButtonElement>('app-code-request button')[0]!;
  await vi.waitUntil(() => all('app-date-field').length);
  // With nothing typed, the page asks for the code first, and the code itself cannot be requested
  // yet.
  tap('Continue');
  expect(await nextAlert()).toMatch('confirm your contact with a code first');
  expect(codeButton().disabled).toBe(true);
  // The values follow the order of the fields: phone, email, one left empty, the password and its
  // confirmation. A sixth value, used further down, is the code.
  type('51234567', 'a@b.co', '', 'abcdefg1', 'abcdefg1');

  codeButton().click();
  await vi.waitUntil(() => backend.world.outbox.length);
  const account = { phone: '51234567', ...HK, email: 'a@b.co' };
  // Asking for the code already sends the email and the password along, but not the confirmation.
  expect(backend.requestsTo('menu/member')[0]?.params).toEqual({
    verify: 'before',
    type: 'phone',
    ...OF_PROGRAMME,
    ...account,
    password: 'abcdefg1',
  });
  expect(texts('app-code-request button')).toEqual(['New code in 30 s']);
  // Once the code is on its way, the phone and the email are locked, so the code cannot end up
  // confirming another contact.
  const locked = all<HTMLInputElement>('input:disabled').map(({ value }) => value);
  expect(locked).toEqual(['51234567', 'a@b.co']);

  // What is typed meanwhile does not turn the button off for good.
  type('51234567', 'a@b.co', '', 'abcdefg2', 'abcdefg2');
  // Thirty seconds use up the countdown shown above, after which the button works again and a
  // second message must arrive.
  vi.advanceTimersByTime(30_000);
  codeButton().click();
  await vi.waitUntil(() => backend.world.outbox.length === 2);

  // An answer without a token confirms nothing, either.
  backend.faults.answer('menu/member/sms', {});
  for (const refused of ['222222', '111111']) {
    type('51234567', 'a@b.co', '', 'abcdefg2', 'abcdefg2', refused);
    // A refused code is removed from its field and an alert appears. Waiting for both keeps the
    // next round from typing too early.
    await vi.waitUntil(() => !all<HTMLInputElement>('[autocomplete=one-time-code]')[0]?.value);
    await vi.waitUntil(() => texts('[role=alert]').length);
  }
  type('51234567', 'a@b.co', '', 'abcdefg2', 'abcdefg2', CODE);
  await vi.waitUntil(() => texts('.passed').length);
  // All three tries must have been sent, in order, each with the phone and its country code and
  // without the email.
  expect(backend.requestsTo('menu/member/sms').map(({ params }) => params)).toEqual(
    ['222222', '111111', CODE].map((code) => ({
      action: 'verify',
      ...OF_PROGRAMME,
      ...HK,
      phone: '51234567',
      code,
    })),
  );

  tap('Continue');
  expect(await nextAlert()).toMatch('You are a member now');
  expect(isMember()).toBe(true);
  // The last request is the registration proper, marked by join. It carries the token of the
  // passed code, the code itself and the password typed last, abcdefg2, not the abcdefg1 that went
  // out with the first code.
  expect(backend.requestsTo('menu/member').at(-1)?.params).toEqual({
    ...OF_PROGRAMME,
    ...account,
    join: 'true',
    token: expect.any(String),
    code: CODE,
    password: 'abcdefg2',
    confirm: 'abcdefg2',
    optinDqz: 'false',
    optinOthers: 'false',
    optinSP: 'false',
  });
});

it('says so when the programme takes no new members', async () => {
  const { texts, all } = await openMemberPage(QuadrellRegisterPageComponent, {
    programme: 'quadrell',
    crm: { recruitable: false },
  });
  expect(texts('.page-intro')).toEqual(['We are not taking new members at the moment.']);
  // Without recruiting there must be nothing to fill in or to tap, just the sentence.
  expect(all('form, .foot-bar')).toEqual([]);
});

it.each([
  ['phone', PHONE, { phone: PHONE, ...HK }],
  ['email', EMAIL, { email: EMAIL }],
])('resets the password of an account known by %s', async (kind, contact, account) => {
  const { backend, type, tap, texts, all, nextAlert } = await openMemberPage(
    QuadrellResetPageComponent,
    {
      programme: 'quadrell',
      context: PLACE,
      brand: { id: 7 },
      crm: { verificationType: kind },
    },
  );
  type(contact);
  tap('Continue');
  await vi.waitUntil(() => texts('.page-intro')[0]?.includes('that we sent to'));
  type('000000');
  tap('Continue');
  expect(await nextAlert()).toMatch('This code is not right');
  // The wrong code stays in its field, the single input of this step, whereas the registration
  // above empties it.
  expect(all<HTMLInputElement>('input').map(({ value }) => value)).toEqual(['000000']);
  type(CODE);
  tap('Continue');
  await vi.waitUntil(() => texts('h1').length);
  // The two entries differ, so the tap must send nothing: the list at the end holds a single
  // resetByOtp, with the matching pair. The password of one letter shows that this page sets no
  // minimum length.
  type('a', 'b');
  tap('Save password');
  type('a', 'a');
  tap('Save password');
  expect(await nextAlert()).toMatch('Your password is changed');
  expect(backend.world.passwords.get(101)).toBe('a');

  const requests = backend.requestsTo('store/password').map(({ params }) => params);
  // The last request repeats the code next to the token. For a phone it adds the number but no
  // country code; for an email the condition is false, and spreading false adds nothing.
  expect(requests).toEqual([
    { action: 'requestOtp', ...account, type: kind, ...OF_PROGRAMME },
    { action: 'verifyByOtp', ...account, type: kind, token: '000000', ...OF_PROGRAMME },
    { action: 'verifyByOtp', ...account, type: kind, token: CODE, ...OF_PROGRAMME },
    {
      action: 'resetByOtp',
      token: expect.any(String),
      password: 'a',
      confirm: 'a',
      code: CODE,
      ...(kind === 'phone' && { phone: PHONE }),
      ...OF_PROGRAMME,
    },
  ]);
});
