import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { MemberContext } from '../../core/context/member/member-context';
import type { MemberRecord } from '../../core/context/member/member-record';
import type { Id } from '../../model/id';
import { ADDRESSES, ANONYMOUS, LoginRequests } from './login-requests';

/** The login requests for the brand of the member context, and the sign-in that links use. */
@Injectable({ providedIn: 'root' })
export class CoreLoginService extends LoginRequests {
  readonly context = inject(MemberContext);
  protected readonly registerCheckMethod = 'put';

  /** Signs in by member code. `id` is a brand's or, with `isCourt`, a food court's. */
  loginWithMemberId(
    code: string,
    id: Id | null | undefined,
    isCourt = false,
  ): Observable<MemberRecord> {
    const params = { type: 'crm', subtype: 'code', [isCourt ? 'courtId' : 'brandId']: id, code };
    return this.data(ADDRESSES.login, params, ANONYMOUS);
  }

  requestPhoneOtp(countryCode: string, phone: string): Observable<unknown> {
    return this.requestResetOtp('phone', { phone, countryCode });
  }

  requestEmailOtp(email: string): Observable<unknown> {
    return this.requestResetOtp('email', { email });
  }
}
