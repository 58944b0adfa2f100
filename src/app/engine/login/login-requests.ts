import { inject, Injector } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { ApiAnswer } from '../../core/backend/api-answer';
import { ApiRequest, type HttpMethod } from '../../core/backend/api-request';
import { type MemberRecord, programmeBrand } from '../../core/context/member/member-record';
import { Data } from '../../model/data';
import type { Id } from '../../model/id';
import { Member } from '../../model/member/member';
import type { Crm } from '../../model/store/crm';
import type {
  AccountCheck,
  ContactType,
  Identity,
  JoinAnswer,
  Verification,
} from './login-records';

export const ADDRESSES = {
  check: '/api/v1/login/check.json',
  login: '/api/v1/store/login.json',
  member: '/api/v1/menu/member.json',
  profile: '/api/v1/crm/member.json',
  password: '/api/v1/store/password.json',
  smsVerify: '/api/v1/crm/smsverify.json',
  partnerSms: '/api/v1/menu/member/sms.json',
  emailVerify: '/api/v1/crm/emailverify.json',
  activity: '/api/v1/reward/activity.json',
  membership: '/api/v1/reward/membership.json',
  pushRegister: '/api/v1/crm/pushregister.json',
} as const;

/** What the requests read of a context store, each at the moment when it is made. */
export interface LoginContext {
  brandId?: Id | null;
  groupId?: Id | null;
  crm?: Crm | null;
  userLang?: string | null;
}

interface Sending {
  method?: HttpMethod;
  /** Whether the session goes along; or which one, of somebody who is not signed in yet. */
  session?: boolean | string;
}

export const ANONYMOUS: Sending = { session: false };

/** The requests of sign-in, registration and password reset. Failures are the caller's. */
export abstract class LoginRequests {
  abstract readonly context: LoginContext;
  protected abstract readonly registerCheckMethod: HttpMethod;
  /** Where the code of an SMS is checked. */
  protected readonly smsCheck: string = ADDRESSES.smsVerify;

  private readonly aq = new ApiRequest(inject(Injector));

  // Account checks

  /** The steps that the programme asks of anybody. */
  check(): Observable<AccountCheck> {
    return this.data(ADDRESSES.check, { brandId: this.checkedBrandId }, ANONYMOUS);
  }

  checkPhoneAccount(countryCode: string, phone: string): Observable<AccountCheck> {
    return this.checkAccount('phone', { phone, countryCode });
  }

  checkEmailAccount(email: string): Observable<AccountCheck> {
    return this.checkAccount('email', { email });
  }

  /** Whether a guest's phone or e-mail belongs to an account. */
  checkIsRegister(
    brandId: Id | null | undefined,
    storeId: Id | null | undefined,
    identity: Identity,
  ): Observable<AccountCheck> {
    const sending = { ...ANONYMOUS, method: this.registerCheckMethod };
    return this.data(ADDRESSES.check, { ...identity, brandId, storeId }, sending);
  }

  // One-time codes

  /** @param token The captcha's. */
  requestPhoneOtpForRegistration(
    countryCode: string,
    phone: string,
    memberId?: Id | null,
    token?: string | null,
  ): Observable<unknown> {
    return this.requestRegistrationOtp('phone', { phone, countryCode, token, memberId });
  }

  requestEmailOtpForRegistration(email: string, memberId?: Id | null): Observable<unknown> {
    return this.requestRegistrationOtp('email', { email, memberId });
  }

  resendSmsOtpForLogin(countryCode: string, phone: string): Observable<unknown> {
    return this.answer(ADDRESSES.smsVerify, this.action('resend', { countryCode, phone }));
  }

  resendEmailOtpForLogin(email: string): Observable<unknown> {
    return this.answer(ADDRESSES.emailVerify, this.action('resend', { email }));
  }

  verifySmsCode(countryCode: string, phone: string, code: string): Observable<Verification> {
    return this.answer(this.smsCheck, this.action('verify', { countryCode, phone, code }));
  }

  verifyEmailCode(email: string, code: string): Observable<Verification> {
    return this.answer(ADDRESSES.emailVerify, this.action('verify', { email, code }));
  }

  // Password reset

  /** Trades the typed code for the token of `resetByOtp`. A wrong code fails with 401. */
  verifyByOtp(identity: Identity, type: ContactType, code: string): Observable<string | undefined> {
    const params = this.action('verifyByOtp', { ...identity, token: code, type });
    return this.answer<Verification>(ADDRESSES.password, params).pipe(map(({ token }) => token));
  }

  resetByOtp(token: string, password: string, confirm: string): Observable<unknown> {
    return this.data(ADDRESSES.password, this.action('resetByOtp', { token, password, confirm }));
  }

  // The member

  /** @param token That of the verified code. */
  register(fields: object = {}, token?: string | null): Observable<MemberRecord> {
    return this.editMemberPUT({ ...this.programme, join: true, token, ...fields });
  }

  editMemberPUT(fields: object = {}): Observable<MemberRecord> {
    const address = withQuery(ADDRESSES.member, { locale: this.context.userLang || 'default' });
    return this.data(address, fields, { method: 'put' });
  }

  joinMembership(
    brandId: Id | null | undefined,
    marketing?: boolean | null,
    referral?: string | null,
    session?: string,
  ): Observable<JoinAnswer> {
    const params = { brandId, type: 'join', marketing: !!marketing, referral };
    return this.answer(ADDRESSES.activity, params, { session });
  }

  registerPushToken(token: string): Observable<unknown> {
    return this.data(ADDRESSES.pushRegister, { ...this.programme, token, app: '' });
  }

  // At the checkout

  /** Makes an account without a one-time code, and signs it in. */
  quickRegistration(
    fields: object,
    brandId: Id | null | undefined,
    type: ContactType = 'phone',
  ): Observable<Member> {
    const address = withQuery(ADDRESSES.member, { verify: 'quickregister', brandId, type });
    return this.data<object>(address, fields).pipe(map(toMember));
  }

  /** @param username A phone number or an e-mail address, as `subType` says. */
  quickRegLogin(
    username: string | null | undefined,
    password: string | null | undefined,
    subType: ContactType,
    countryCode?: string | null,
    brandId?: Id | null,
  ): Observable<Member> {
    const address = withQuery(ADDRESSES.login, { type: 'crm', subType });
    const params = { username, password, countryCode, brandId };
    return this.data<object>(address, params, ANONYMOUS).pipe(map(toMember));
  }

  /** `fields` may replace the programme's ids. */
  protected checkAccount(mode: ContactType, fields: object): Observable<AccountCheck> {
    const { crm, groupId } = this.context;
    const params = { mode, brandId: this.checkedBrandId, crmId: crm?.id, groupId, ...fields };
    return this.data(ADDRESSES.check, params, ANONYMOUS);
  }

  /** Asks for the code of a password reset. Fails with "MEMBER_NOT_FOUND" for a stranger. */
  protected requestResetOtp(type: ContactType, fields: object): Observable<unknown> {
    return this.data(ADDRESSES.password, this.action('requestOtp', { ...fields, type }));
  }

  /** Sends a form, and yields the answer's `data`. */
  protected data<T>(url: string, params: object, sending?: Sending): Observable<T> {
    return this.answer<ApiAnswer | null>(url, params, sending).pipe(map((body) => body?.data as T));
  }

  private answer<T>(url: string, params: object, sending: Sending = {}): Observable<T> {
    const { method = 'post', session = true } = sending;
    const headers = typeof session === 'string' ? { sid: session } : {};
    // A copy, since the builder deletes the empty members from the record that it is given.
    return Object.assign(this.aq, { method, url, headers, params: { ...params } })
      .auth(!!session)
      .getJson<T>();
  }

  protected requestRegistrationOtp(type: ContactType, fields: object): Observable<unknown> {
    const params = { verify: 'before', type, ...this.programme, ...fields };
    return this.data(ADDRESSES.member, params, ANONYMOUS);
  }

  protected action(action: string, fields: object): object {
    return { action, ...this.programme, ...fields };
  }

  protected get programme(): object {
    return { brandId: this.context.brandId, crmId: this.context.crm?.id };
  }

  private get checkedBrandId(): Id | undefined {
    return programmeBrand(this.context);
  }
}

function withQuery(path: string, query: Record<string, Id | null | undefined>): string {
  const pairs = Object.entries(query).map(([name, value]) => [name, String(value ?? '')]);
  return `${path}?${new URLSearchParams(pairs)}`;
}

function toMember(record: object): Member {
  return Data.toData(Member, record);
}
