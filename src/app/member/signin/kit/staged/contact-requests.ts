/*
 * Binds the login requests to one contact, so that a sign-in page can ask about it without telling
 * phone from e-mail. The contact is read once, when requestsFor runs; another contact needs a new
 * call.
 */
import type { Observable } from 'rxjs';
import type {
  AccountCheck,
  ContactType,
  Identity,
  Verification,
} from '../../../../engine/login/login-records';
import type { LoginRequests } from '../../../../engine/login/login-requests';
import type { Id } from '../../../../model/id';

/** What a sign-in page asks about one account. */
export interface ContactRequests {
  check(): Observable<AccountCheck>;
  sendCode(): Observable<unknown>;
  /** Also for a contact without an account. The member is one who adds it to theirs. */
  sendFirstCode(options?: { captcha?: string; memberId?: Id }): Observable<unknown>;
  verify(code: string): Observable<Verification>;
}

export function requestsFor(
  type: ContactType,
  contact: Identity,
  loginService: LoginRequests,
): ContactRequests {
  const email = contact.email ?? '';
  // The tuple type lets the pair be spread as exactly two arguments, the country code first.
  const number = [contact.countryCode ?? '', contact.phone ?? ''] as const;
  return type === 'phone'
    ? {
        check: () => loginService.checkPhoneAccount(...number),
        sendCode: () => loginService.resendSmsOtpForLogin(...number),
        // The service takes the member before the captcha. Called without options, both are
        // undefined.
        sendFirstCode: ({ captcha, memberId } = {}) =>
          loginService.requestPhoneOtpForRegistration(...number, memberId, captcha),
        verify: (code) => loginService.verifySmsCode(...number, code),
      }
    : {
        check: () => loginService.checkEmailAccount(email),
        sendCode: () => loginService.resendEmailOtpForLogin(email),
        // A captcha given for an e-mail address is not passed on.
        sendFirstCode: ({ memberId } = {}) =>
          loginService.requestEmailOtpForRegistration(email, memberId),
        verify: (code) => loginService.verifyEmailCode(email, code),
      };
}
