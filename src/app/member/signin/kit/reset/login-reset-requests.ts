/*
 * Carries out the requests of CodeResetPage through LoginService. The token that checkCode yields
 * comes back as the first argument of setPassword, so the order of the calls matters.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ContactType, Identity } from '../../../../engine/login/login-records';
import { LoginService } from '../../../../engine/login/login.service';
import type { ResetRequests } from './code-reset-page';

/** A reset with the system's own loyalty back end. */
@Injectable({ providedIn: 'root' })
export class LoginResetRequests implements ResetRequests {
  private readonly loginService = inject(LoginService);

  /**
   * Sends only the contact that the type names. A part that is null or absent goes out as an empty
   * string.
   */
  requestCode({ countryCode, phone, email }: Identity, type: ContactType): Observable<unknown> {
    return type === 'email'
      ? this.loginService.requestEmailOtp(email ?? '')
      : this.loginService.requestPhoneOtp(countryCode ?? '', phone ?? '');
  }

  checkCode(account: Identity, type: ContactType, code: string): Observable<string | undefined> {
    return this.loginService.verifyByOtp(account, type, code);
  }

  setPassword(token: string, password: string, confirm: string): Observable<unknown> {
    return this.loginService.resetByOtp(token, password, confirm);
  }
}
