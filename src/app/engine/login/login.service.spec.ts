/*
 * Drives the two login services against a fake back end and compares what they send with
 * written-out expectations. A helper builds the app with known ids and a known session, makes one
 * call, catches its request and answers it. The table checks method, address, form and session
 * header. The later tests check the `crmId` sent when the programme has no id, what a caller gets
 * out of an answer, and which social buttons are offered.
 */
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@test/fakes/fake-phone';
import { API, type AppOptions, setUpApp } from '@test/pages/app';
import { firstValueFrom, type Observable } from 'rxjs';
import { ConfigService } from '../../core/backend/profile/config.service';
import { Member } from '../../model/member/member';
import { CoreLoginService } from './core-login.service';
import { LoginService } from './login.service';

/**
 * Gets both services, so that rows can show where they differ: `checkIsRegister` goes out as POST
 * from one and as PUT from the other.
 */
type Call = (login: LoginService, core: CoreLoginService) => Observable<unknown>;

/**
 * The ids that `start` puts into the context, in the order of the `programme` getter. Forms are
 * compared as strings, so the order of the fields counts.
 */
const PROGRAMME = 'brandId=12&crmId=31';
const PHONE = 'phone=55120101&countryCode=%2b852';

function start(options: AppOptions = {}) {
  // A test's own context replaces whole keys: `{ crm: {} }` drops the id 31 but keeps brand 12 and
  // group 7.
  const context = { brandId: 12, groupId: 7, crm: { id: 31 }, ...options.context };
  const { http } = setUpApp({ ...options, context });
  // Set for anonymous rows too, so that a missing `sid` header means the request left the session
  // out, not that there was none.
  TestBed.inject(ConfigService).setSessionId('S1');
  const login = TestBed.inject(LoginService);
  /** Makes the call, and answers its request with the body. */
  const send = (call: Call, body: object = {}) => {
    // Subscribing sends the request, so this comes before `expectOne`. The result stays a promise,
    // which tests that look at the request alone need not await.
    const result = firstValueFrom(call(login, TestBed.inject(CoreLoginService)));
    // Fails unless exactly one request is open, which also catches a call that sends two.
    const pending = http.expectOne(() => true);
    pending.flush(body);
    return { request: pending.request, result };
  };
  return { login, send };
}

// prettier-ignore
it.each<[string, string, 'session' | 'anonymous', Call]>([
  ['POST login/check.json', 'brandId=12', 'anonymous', (l) => l.check()],
  ['POST login/check.json', `mode=phone&${PROGRAMME}&groupId=7&${PHONE}`, 'anonymous', (l) => l.checkPhoneAccount('+852', '55120101')],
  ['POST login/check.json', 'email=a%2bb@c.hk&storeId=5', 'anonymous', (l) => l.checkIsRegister(null, 5, { email: 'a+b@c.hk' })],
  ['PUT login/check.json', 'email=a@c.hk', 'anonymous', (_, c) => c.checkIsRegister(null, null, { email: 'a@c.hk' })],
  ['POST menu/member.json', `verify=before&type=phone&${PROGRAMME}&${PHONE}&token=T`, 'anonymous', (l) => l.requestPhoneOtpForRegistration('+852', '55120101', null, 'T')],
  ['POST crm/smsverify.json', 'action=resend&verifyType=phone&crmId=31&phone=5&memberId=9', 'session', (l) => l.requestPhoneOtpForChangeEmail('5', 9)],
  ['POST crm/emailverify.json', `action=verify&${PROGRAMME}&email=a@c.hk&code=1`, 'session', (l) => l.verifyEmailCode('a@c.hk', '1')],
  ['POST store/password.json', `action=requestOtp&${PROGRAMME}&IsSendResetUrlBySMS=false&${PHONE}&forceUpdate=true&type=phone`, 'session', (l) => l.requestPhoneOtp('+852', '55120101')],
  ['POST store/password.json', `action=requestOtp&${PROGRAMME}&IsSendResetUrlBySMS=true&forceUpdate=false&email=a@c.hk&type=email`, 'session', (l) => l.requestEmailOtp('a@c.hk', true)],
  ['POST store/password.json', `action=requestOtp&${PROGRAMME}&${PHONE}&type=phone`, 'session', (_, c) => c.requestPhoneOtp('+852', '55120101')],
  ['POST store/password.json', `action=requestOtp&${PROGRAMME}&email=a@c.hk&type=email`, 'session', (_, c) => c.requestEmailOtp('a@c.hk')],
  ['POST store/password.json', `action=resetByOtp&${PROGRAMME}&token=T&password=p&confirm=p`, 'session', (l) => l.resetByOtp('T', 'p', 'p')],
  ['PUT menu/member.json?locale=en', 'brandId=3&crmId=31&join=true&token=T&firstName=Ann', 'session', (l) => l.register({ brandId: 3, firstName: 'Ann' }, 'T')],
  ['PUT crm/member.json', 'brandId=12&email=a@c.hk&otp=1', 'session', (l) => l.verifySmsCodeForChangeEmail('a@c.hk', '1')],
  ['POST reward/activity.json', 'brandId=3&type=join&marketing=false', 'session', (l) => l.joinMembership(3)],
  ['POST crm/pushregister.json', `${PROGRAMME}&token=P&app=`, 'session', (l) => l.registerPushToken('P')],
  ['POST menu/member.json?verify=quickregister&brandId=3&type=phone', 'password=p', 'session', (l) => l.quickRegistration({ password: 'p' }, 3)],
  ['POST store/login.json?type=crm&subType=email', 'username=a@c.hk&password=p', 'anonymous', (l) => l.quickRegLogin('a@c.hk', 'p', 'email')],
  ['POST store/login.json', 'type=crm&subtype=code&courtId=4&code=101', 'anonymous', (_, c) => c.loginWithMemberId('101', 4, true)],
])('%s sends %s (%s)', (address, form, session, call) => {
  const { method, url, body, headers } = start().send(call).request;
  expect(`${method} ${url.replace(`${API}/api/v1/`, '')}`).toBe(address);
  // Rows leave out the locale. Null fields are absent from the form as well, such as the `brandId`
  // of `checkIsRegister(null, 5, …)`, while `marketing=false` and the empty `app=` stay.
  expect(body.replace('&locale=en', '')).toBe(form);
  expect(headers.get('sid')).toBe(session === 'session' ? 'S1' : null);
});

// `LoginService` puts brand 12 in place of the absent programme id. `CoreLoginService` keeps the
// inherited check, whose undefined `crmId` drops out of the form.
it('sends the brand id as that of the programme where there is none', () => {
  const { send } = start({ context: { crm: {} } });
  expect(send((l) => l.checkEmailAccount('a@c.hk')).request.body).toContain('crmId=12');
  expect(send((_, c) => c.checkEmailAccount('a@c.hk')).request.body).not.toContain('crmId');
});

// The same body, with both a token and `data`, answers all four calls, so each result shows which
// part was picked: the token, the whole body, `data`, or `data` turned into a `Member`.
it('yields the part of an answer that its caller needs', async () => {
  const { send } = start();
  const body = { token: 'T', data: { id: 9 } };
  expect(await send((l) => l.verifyByOtp({ email: 'a' }, 'email', '1'), body).result).toBe('T');
  expect(await send((l) => l.verifySmsCode('+852', '5', '1'), body).result).toEqual(body);
  expect(await send((l) => l.checkMembership(), body).result).toEqual({ id: 9 });
  expect(await send((l) => l.quickRegLogin('5', 'p', 'phone'), body).result).toBeInstanceOf(Member);
});

// The two empty cases each have one cause: the wallet is on the web platform and is known by its
// user agent, the app has a browser's agent and is known by its platform. In the browser the order
// is that of `SOCIAL_LOGINS`, not the brand's, and the plain `login` drops out.
it.each([
  ['a browser', 'web', 'Chrome/130', ['flogin', 'glogin']],
  ['the wallet', 'web', 'AlipayClient/10', []],
  ['the phone app', 'android', 'Chrome/130', []],
] as const)(
  'offers in %s of the social sign-ins what works there',
  (_, platform, agent, offered) => {
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(`Mozilla/5.0 ${agent}`);
    const brand = { features: ['glogin', 'login', 'flogin'] };
    const { login } = start({ brand, providers: [new FakePhone(platform).provider] });
    expect(login.getDisplaySocialLoginBtn()).toEqual(offered);
  },
);
