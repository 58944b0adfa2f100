import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MemberContext } from '../../../../core/context/member/member-context';
import type { MemberRecord } from '../../../../core/context/member/member-record';
import { isSignIn } from '../../../../engine/login/login-records';
import { RoutingService } from '../../../../platform/navigation/routing.service';
import { AnalyticsService } from '../../../../platform/tracking/analytics.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { SignInOutcome } from '../outcome/sign-in-outcome';

const PROFILE_POPUP = 'directory/completeProfile';

/** What follows the answer to a registration. The page may be gone by then. */
@Injectable({ providedIn: 'root' })
export class RegistrationEnd {
  private readonly t = inject(TranslateService);
  private readonly outcome = inject(SignInOutcome);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly analyticsService = inject(AnalyticsService);

  /**
   * @param method How the contact was verified.
   * @param from Where the registration began.
   * @param celebrate What follows where no page waits for the new member.
   */
  take(
    member: MemberRecord,
    method: string,
    from: string | null,
    celebrate = () => this.celebrate(from),
  ): void {
    if (!isSignIn(member)) return this.routingService.goLogin();
    this.outcome.accept(member);
    this.outcome.registerPushToken();
    this.analyticsService.trackSignUp(method, from);
    MemberContext.shareLoginHandlerToSDK();
    if (this.outcome.returnAddress.isStored) this.outcome.returnAddress.return();
    else celebrate();
  }

  private celebrate(from: string | null): void {
    const text = this.t.instant('crm.login.register-page.msg.register-success');
    this.dialogService.showAlert('', text, (answer) => {
      const goOn = () => (from === 'auth' ? this.routingService.goCrmHome() : this.openPopup());
      this.routingService.navigateCloseAllModal(
        answer === 'confirm' ? { actionAfterClosed: goOn } : {},
      );
    });
  }

  /** Invites the new member to complete the profile. */
  private openPopup(): void {
    const queryParams = { completeProfilePopup: true };
    this.routingService.navigateModal(PROFILE_POPUP, { replaceUrl: true }, { queryParams });
  }
}
