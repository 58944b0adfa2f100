import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, type Observable, tap } from 'rxjs';
import { sameSession } from '../../../../core/answers';
import { ConfigService } from '../../../../core/backend/profile/config.service';
import { forgetGuestContact } from '../../../../core/context/member/guest-contact';
import { MemberContext } from '../../../../core/context/member/member-context';
import { MemberContextManager } from '../../../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../../../core/context/member/member-record';
import { PlatformService } from '../../../../core/shell/platform.service';
import { isSignIn } from '../../../../engine/login/login-records';
import { LoginService } from '../../../../engine/login/login.service';
import type { Id } from '../../../../model/id';
import { NotificationService } from '../../../../platform/device/notification.service';
import { CrmRoutingService } from '../../../../platform/navigation/crm-routing.service';
import { RoutingService } from '../../../../platform/navigation/routing.service';
import { MemberRefresh } from '../../../../shared/member/refresh/member-refresh.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { readFailure } from '../../../../ui/failure';
import { ReturnAddress } from './return-address';

export interface Joining {
  /** The brand's id, or that of a group without one. */
  ownerId: Id | null | undefined;
  marketing: boolean;
  referral?: string | null;
}

/** What follows the answer to a sign-in or a registration. A flow calls the steps that it wants. */
@Injectable({ providedIn: 'root' })
export class SignInOutcome {
  readonly returnAddress = inject(ReturnAddress);
  private readonly t = inject(TranslateService);
  private readonly configService = inject(ConfigService);
  private readonly memberContext = inject(MemberContext);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly loginService = inject(LoginService);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly crmRoutingService = inject(CrmRoutingService);
  private readonly platformService = inject(PlatformService);
  private readonly notificationService = inject(NotificationService);

  /**
   * Signs the member in. Any other answer shows the login-failed alert and changes nothing.
   * @param steps What the back end still asks of the account. Saving a guest would empty the list.
   */
  accept(answer: MemberRecord | null | undefined, steps: string[] = []): boolean {
    if (!isSignIn(answer)) {
      this.showFailure();
      return false;
    }
    this.memberContextManager.forgetQueueTicket();
    forgetGuestContact();
    this.memberContextManager.setMemberData(answer);
    this.memberContext.loginFlow = steps;
    void this.memberContext.save();
    return true;
  }

  showFailure(): void {
    this.dialogService.showAlert(
      this.t.instant('crm.login.login-page.login-failed'),
      this.t.instant('crm.login.login-page.login-failed-msg'),
    );
  }

  /** For a back end whose 401 only says that the account, or what proves it, is wrong. */
  showRefusal(error: unknown): void {
    if (readFailure(error).status === 401) this.showFailure();
    else this.dialogService.showError(error, false);
  }

  /** Joins the programme, and puts the membership on the member. Errors when the call fails. */
  join({ ownerId, marketing, referral }: Joining): Observable<unknown> {
    const joining = this.loginService.joinMembership(ownerId, marketing, referral);
    return this.memberRefresh.change(joining).pipe(
      sameSession(this.configService),
      tap(({ membership }) => {
        const { member } = this.memberContext;
        if (member && membership) {
          this.memberContextManager.updateMemberData({ ...member, membership });
        }
      }),
    );
  }

  /** Registers the push token that the phone app has left. Its outcome does not matter. */
  registerPushToken(): void {
    const token = this.configService.getLocal<string>('tempPushToken');
    if (token && this.platformService.isNative()) {
      void this.notificationService.registerPushToken(token);
    }
  }

  /** Asks a limited member for the rest of the profile. True when that page opens. */
  async offerProfile(): Promise<boolean> {
    if (!this.memberContext.isLimitedMember()) return false;
    const question = this.dialogService.showConfirm(
      '',
      this.t.instant('crm.reward.need-fill-profile-msg'),
      { okText: this.t.instant('crm.reward.fill-profile-btn') },
    );
    const isWanted = (await firstValueFrom(question, { defaultValue: null })) === 'confirm';
    if (isWanted) this.crmRoutingService.goFillProfile();
    return isWanted;
  }

  /** Goes back to where sign-in was opened, or home if something there waits for a member. */
  leave(): void {
    if (!MemberContext.LoginHandler) return this.returnAddress.return();
    MemberContext.shareLoginHandlerToSDK();
    this.returnAddress.forget();
    this.routingService.goHome(this.routingService.getCurrentRoute());
  }
}
