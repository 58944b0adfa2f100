/*
 * Runs the four Pentavio pages against a simulated back end, once for a programme that verifies
 * emails and once for one that verifies phones. Each test opens a page, types and taps as a user
 * would, waits for the alert or for the membership, and then compares the recorded request
 * parameters. The expected values are strings, since they are read back as parameters: brand 7 is
 * expected as '7' and a ticked box as 'true'.
 */
import { TestBed } from '@angular/core/testing';
import { openMemberPage } from '@test/pages/member-page';
import { PASSWORD } from '../../../../../backend/seeds/members/members';
import { MemberContext } from '../../../core/context/member/member-context';
import { PentavioBindPageComponent } from './bind/pentavio-bind-page.component';
import { PentavioLoginPageComponent } from './login/pentavio-login-page.component';
import { PentavioRegisterPageComponent } from './register/pentavio-register-page.component';
import { PentavioResetPageComponent } from './reset/pentavio-reset-page.component';

const HK = { countryCode: '+852' };
const BRAND = { brandId: '7', locale: 'en' };
const PROGRAMME = { ...BRAND, crmId: '31' };
const CODE = '123456';
const NEW = 'abcdefg1';

/** The contact that the programme verifies, a member's and a new one. */
// prettier-ignore
const KINDS = [
  { kind: 'email', mei: { email: 'member101@halfmoon.example' }, kay: { email: 'kay@mail.example' } },
  { kind: 'phone', mei: { phone: '55120101', ...HK }, kay: { phone: '51234567', ...HK } },
] as const;

/**
 * The verification type decides which contact the pages ask for, so the same steps serve both
 * kinds.
 */
const options = (verificationType: string) => ({
  programme: 'pentavio',
  context: { brandId: 7, groupId: 3, group: { id: 3 } },
  brand: { id: 7 },
  crm: { verificationType },
});

describe.each(KINDS)('members known by $kind', ({ kind, mei, kay }) => {
  // What a user types is a single string: the address, or the number without its country code,
  // which comes from the context or the seeded member.
  const [contact, newContact] = [mei, kay].map((one) => ('email' in one ? one.email : one.phone));

  it('sign in at once, or learn that they did not', async () => {
    const { backend, type, tap, nextAlert } = await openMemberPage(
      PentavioLoginPageComponent,
      options(kind),
    );
    // The wrong password goes first, so the test also shows that the page can be used again after
    // a refusal. That is why the last login request is compared below, not the first.
    type(contact!, 'wrong');
    tap('Sign in');
    expect(await nextAlert()).toMatch('You are not signed in');
    type(contact!, PASSWORD);
    tap('Sign in');
    await vi.waitUntil(() => TestBed.inject(MemberContext).isMember());
    expect(backend.requestsTo('crm/login').at(-1)?.params).toEqual({
      ...BRAND,
      groupId: '3',
      username: contact,
      password: PASSWORD,
      type: 'crm',
      ...(kind === 'phone' && HK),
    });
  });

  it('reset their password, by the card that the first code has named', async () => {
    const { backend, type, tap, texts, nextAlert } = await openMemberPage(
      PentavioResetPageComponent,
      options(kind),
    );
    type(contact!);
    tap('Continue');
    await vi.waitUntil(() => texts('app-code-head b').includes(contact!));
    type(CODE);
    tap('Check the code');
    await vi.waitUntil(() => texts('.page-intro h1').length);
    type(NEW, NEW);
    tap('Save password');
    expect(await nextAlert()).toMatch('Your password is changed');
    // The reset names the programme by crmId and sends no brandId, unlike the sign-in above.
    const common = { ...mei, type: kind, crmId: '31', locale: 'en' };
    // The card is missing from the first request, because its answer is what names it. The second
    // sends it with the code, and the third relies on the token instead.
    expect(backend.requestsTo('store/password').map(({ params }) => params)).toEqual([
      { action: 'requestOtp', ...common },
      { action: 'verifyByOtp', ...common, cardNo: '8801 4101', token: CODE },
      { action: 'resetByOtp', ...common, token: expect.any(String), password: NEW, confirm: NEW },
    ]);
  });

  it('register, also when the account could not be checked', async () => {
    const { backend, type, tap, texts, nextAlert } = await openMemberPage(
      PentavioRegisterPageComponent,
      { ...options(kind), context: { ...options(kind).context, form: { countryCode: '+852' } } },
    );
    // A failed check still opens the details, but the contact is not taken over from the first
    // stage. It therefore has to be typed again below.
    backend.faults.fail('login/check', { status: 500 });
    type(newContact!);
    tap('Continue');
    await vi.waitUntil(() => texts('app-member-details').length);
    // The brand asks for no contact, but the code needs one.
    type(newContact!, NEW, NEW);
    tap('Continue');
    await vi.waitUntil(() => texts('app-code-head b').includes(newContact!));
    // No tap follows, because the last digit starts the check by itself.
    type(CODE);
    expect(await nextAlert()).toMatch('You are a member now');

    expect(backend.requestsTo('menu/member')[0]?.params).toEqual({
      ...BRAND,
      ...kay,
      verify: 'before',
      type: kind,
      password: NEW,
      confirm: NEW,
      marketing: 'true',
    });
    // The code is checked at an address of its own for each kind, and this request names both the
    // brand and the programme.
    const address = kind === 'email' ? 'crm/emailverify' : 'crm/smsverify';
    expect(backend.requestsTo(address).map(({ params }) => params)).toEqual([
      { action: 'verify', ...PROGRAMME, ...kay, code: CODE },
    ]);
  });

  it('bind a card, and may ask for another code', async () => {
    // With just the interval functions faked, the test can skip a minute of countdown while
    // timeouts stay real.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    const { backend, type, tap, texts, nextAlert } = await openMemberPage(
      PentavioBindPageComponent,
      { ...options(kind), context: { ...options(kind).context, form: { countryCode: '+852' } } },
    );
    type('88019001');
    tap('Check the card');
    await vi.waitUntil(() => texts('app-member-details').length);
    type(newContact!, NEW, NEW);
    tap('Continue');
    await vi.waitUntil(() => texts('app-code-head').length);
    vi.advanceTimersByTime(60_000);
    tap('Send a new code');
    // The first message came with the registration, so the second one proves the resend. The
    // countdown then has to start from 60 again.
    await vi.waitUntil(() => backend.world.outbox.length === 2);
    await vi.waitUntil(() => texts('.button.text')[0] === 'New code in 60 s');
    type(CODE);
    tap('Confirm and sign in');
    expect(await nextAlert()).toMatch('Your card has an account now');

    // The requests are grouped by address and not by time: the card check, the registration, then
    // what went to verify.json, where the resend comes before the verification.
    const requests = ['login/check', 'menu/member', 'verify.json'].flatMap((path) =>
      backend.requestsTo(path).map(({ params }) => params),
    );
    expect(requests).toEqual([
      { ...BRAND, code: '88019001' },
      {
        ...BRAND,
        ...kay,
        memberId: '88019001',
        token: expect.any(String),
        password: NEW,
        confirm: NEW,
        marketing: 'true',
      },
      { action: 'resend', ...kay, crmId: '31', groupId: '3', locale: 'en' },
      { action: 'verify', ...BRAND, ...kay, code: CODE },
    ]);
  });
});
