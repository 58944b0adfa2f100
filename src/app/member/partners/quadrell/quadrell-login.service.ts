import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { MainContext } from '../../../core/context/main-context';
import { ADDRESSES, LoginRequests } from '../../../engine/login/login-requests';

/** The requests of a Quadrell programme, where they differ from those of the others. */
@Injectable({ providedIn: 'root' })
export class QuadrellLoginService extends LoginRequests {
  readonly context = inject(MainContext);
  protected readonly registerCheckMethod = 'post';
  protected override readonly smsCheck = ADDRESSES.partnerSms;

  requestPhoneOtp(countryCode: string, phone: string): Observable<unknown> {
    return this.requestResetOtp('phone', { phone, countryCode });
  }

  requestEmailOtp(email: string): Observable<unknown> {
    return this.requestResetOtp('email', { email });
  }

  /** The programme reads the code once more, with the number that it went to. */
  override resetByOtp(
    token: string,
    password: string,
    confirm: string,
    phone?: string | null,
    code?: string | null,
  ): Observable<unknown> {
    const fields = { token, password, confirm, phone, code };
    return this.data(ADDRESSES.password, this.action('resetByOtp', fields));
  }

  /** The programme wants the address and the password of the new account with it. */
  override requestPhoneOtpForRegistration(
    countryCode: string,
    phone: string,
    email?: string | null,
    password?: string | null,
  ): Observable<unknown> {
    return this.requestRegistrationOtp('phone', { phone, countryCode, email, password });
  }
}
