/*
 * Turns what the contact form holds into a member session or a completed profile, and reports the
 * result as a word instead of an exception. `signUp` takes one path: a quick registration or
 * login, whose member then takes over the session, or else a profile to complete, or nothing. A
 * failure on either path ends in the same catch, which shows the alert. `PayGate` asks `isDue`
 * whether a press could pay at once, and waits for `signUp` before it compares the price.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { LoginService } from '../../../engine/login/login.service';
import type { BasePaymentComponent, QuickRegistration } from '../../../payment';
import { MiniAppService } from '../../../platform/container/mini-app.service';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { BusyOverlay } from '../../../ui/dialogs/busy-overlay';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { readFailure } from '../../../ui/failure';

/** Comes before the charge: who has asked for it in the contact form becomes a member. */
@Injectable()
export class GuestSignUp {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly configService = inject(ConfigService);
  private readonly dialogService = inject(DialogService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly loginService = inject(LoginService);
  private readonly miniAppService = inject(MiniAppService);
  private readonly overlay = inject(BusyOverlay);

  /** Whether there is something to ask or to send before the charge. */
  isDue({ quickRegistration: guest, guestInputOptions }: BasePaymentComponent): boolean {
    // Either is enough: a question still to be put to the guest, or a flow that `signUp` would
    // send.
    const isAsked = guest.isNeedToShowQuickRegCheckAlert() || guest.getQuickRegFlow() !== 'skip';
    return isAsked || !!guestInputOptions.showCompleteProfile;
  }

  /** Registers or signs in the guest, or completes a profile, where the contact form asks for it. */
  async signUp(component: BasePaymentComponent): Promise<'signedIn' | 'unchanged' | 'failed'> {
    const { quickRegistration, guestInputOptions } = component;
    const flow = quickRegistration.getQuickRegFlow();
    try {
      if (flow !== 'skip') {
        // The await keeps a rejection inside this try. With a bare return it would pass the catch
        // by, and the caller would get an exception in place of 'failed'.
        return await this.quickRegister(quickRegistration, flow === 'quickRegLogin');
      }
      // Reached only with the flow 'skip', so one call never both registers and completes a
      // profile.
      if (guestInputOptions.showCompleteProfile) await this.completeProfile(component);
      return 'unchanged';
    } catch (error) {
      // The caller just returns on 'failed', so the overlay has to come down here, before the
      // alert.
      this.overlay.hide();
      const { status, text } = readFailure(error);
      // The failure's own text counts only with a status: 409 with "No" shows "No", while no
      // status, or no text, shows the network message.
      this.dialogService.showAlert('', (status && text) || this.t.instant('global.network-error'));
      return 'failed';
    }
  }

  private async quickRegister(guest: QuickRegistration, isRegistered: boolean) {
    const { analyticsService } = this;
    const track = isRegistered ? analyticsService.trackLogin : analyticsService.trackSignUp;
    let member: MemberRecord;
    try {
      member = await firstValueFrom(
        isRegistered ? guest.quickRegLogin() : guest.quickRegNewMember(),
      );
    } catch (error) {
      // A refused login empties the password field before the error goes on to `signUp`, which
      // tells the guest.
      if (isRegistered) guest.clearMemberPassword();
      throw error;
    } finally {
      track(this.context.crm?.verificationType || 'phone', 'quick_reg');
    }
    // Outside the try above, so that a failure in here does not clear a password that was
    // accepted.
    await this.takeMember(member);
    return 'signedIn' as const;
  }

  private async takeMember(member: MemberRecord): Promise<void> {
    this.configService.setSessionId(member.sessionId);
    try {
      // When the check fails, `loginFlow` keeps its former value, and the error still reaches
      // `signUp`.
      this.memberContext.loginFlow = (await firstValueFrom(this.loginService.check())).flow;
    } finally {
      // Also when the check fails: the session is the member's by now.
      this.memberContextManager.setMemberData(member);
    }
  }

  private async completeProfile(component: BasePaymentComponent): Promise<void> {
    this.miniAppService.saveMemberToMiniapp(
      await firstValueFrom(component.quickRegistration.completeProfilePUT()),
    );
    // Comes last: after a failure the flag stays set and the next press sends the profile again,
    // while after a success `isDue` no longer counts it.
    component.guestInputOptions.showCompleteProfile = false;
  }
}
