import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import type { Observable } from 'rxjs';
import { MainContext } from '../../core/context/main-context';
import type { MemberRecord, MembershipRecord } from '../../core/context/member/member-record';
import { PlatformService } from '../../core/shell/platform.service';
import { listsFeature } from '../../model/features';
import type { Id } from '../../model/id';
import { CrmRoutingService } from '../../platform/navigation/crm-routing.service';
import type { AccountCheck, Verification } from './login-records';
import { ADDRESSES, LoginRequests } from './login-requests';

const SOCIAL_LOGINS = ['flogin', 'glogin'] as const;

export type SocialLogin = (typeof SOCIAL_LOGINS)[number];

/** The way of the sign-in pages and the checkout to the loyalty back end. */
@Injectable({ providedIn: 'root' })
export class LoginService extends LoginRequests {
  readonly context = inject(MainContext);
  protected readonly registerCheckMethod = 'post';

  private readonly crmRoutingService = inject(CrmRoutingService);
  private readonly platformService = inject(PlatformService);

  override checkEmailAccount(email: string): Observable<AccountCheck> {
    const { crm, brandId } = this.context;
    return this.checkAccount('email', { crmId: crm?.id ?? brandId, email });
  }

  /** @param token The captcha's. */
  requestPhoneOtp(
    countryCode: string,
    phone: string,
    IsSendResetUrlBySMS = false,
    token?: string | null,
  ): Observable<unknown> {
    const fields = { IsSendResetUrlBySMS, phone, countryCode, forceUpdate: true, token };
    return this.requestResetOtp('phone', fields);
  }

  /** With the flag, the mail holds a link in place of a code. */
  requestEmailOtp(
    email: string,
    IsSendResetUrlBySMS = false,
    token?: string | null,
  ): Observable<unknown> {
    return this.requestResetOtp('email', { IsSendResetUrlBySMS, forceUpdate: false, email, token });
  }

  requestPhoneOtpForChangeEmail(phone: string, memberId?: Id | null): Observable<unknown> {
    const crmId = this.context.crm?.id;
    const params = { action: 'resend', verifyType: 'phone', crmId, phone, memberId };
    return this.data(ADDRESSES.smsVerify, params);
  }

  /** Stores the new address if the code is right. */
  verifySmsCodeForChangeEmail(email: string, otp: string): Observable<MemberRecord> {
    const { brandId } = this.context;
    return this.data(ADDRESSES.profile, { brandId, email, otp }, { method: 'put' });
  }

  /** The member's memberships of the brand. */
  checkMembership(session?: string): Observable<MembershipRecord[]> {
    const { brandId } = this.context;
    return this.data(ADDRESSES.membership, { brandId }, { method: 'get', session });
  }

  /** Opens the registration form, filled with what the sign-in already knows. */
  goRegister(
    email: string | null = null,
    countryCode: string | null = null,
    phone: string | null = null,
    showReferralCode = false,
    facebookId?: string | null,
    googleId?: string | null,
    appleId?: string | null,
    autoFillGender = false,
    verifiedData: Verification | null = null,
    queryParams: Params = {},
  ): void {
    const contact = [email, countryCode, phone] as const;
    const socialIds = [facebookId, googleId, appleId] as const;
    const rest = [autoFillGender, verifiedData, {}, queryParams] as const;
    this.crmRoutingService.goRegister(...contact, showReferralCode, ...socialIds, ...rest);
  }

  /** The brand's social sign-in buttons. Both services refuse the web views of apps and wallets. */
  getDisplaySocialLoginBtn(): SocialLogin[] {
    const inWebView = this.platformService.isNative() || this.platformService.isSDK();
    if (inWebView || navigator.userAgent.includes('AlipayClient')) return [];
    return SOCIAL_LOGINS.filter((feature) => listsFeature(this.context.brand, feature));
  }
}
