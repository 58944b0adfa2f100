import { inject, Injectable } from '@angular/core';
import { MainContext } from '../../core/context/main-context';
import { MemberContext } from '../../core/context/member/member-context';
import { SettingManager } from '../../core/context/setting-manager';
import { listsFeature } from '../../model/features';
import { RoutingService } from '../../platform/navigation/routing.service';
import { groupSignIn } from '../../platform/navigation/targets/home';

/** Where the brand wants it, guests are reminded to sign in before they order. */
@Injectable({ providedIn: 'root' })
export class SignInReminder {
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly settingManager = inject(SettingManager);
  private readonly routingService = inject(RoutingService);

  /** Not where the programme lets nobody sign up, nor for whoever has chosen to go on as a guest. */
  get isDue(): boolean {
    return (
      this.settingManager.get('loginReminderBeforeOrder') &&
      listsFeature(this.context.crm, 'registration') &&
      this.memberContext.isGuest() &&
      !this.memberContext.continueAsGuest
    );
  }

  /** True when sign-in has opened. Its one way around is to go on as a guest, with `asGuest`. */
  show(asGuest?: () => void): boolean {
    if (!this.isDue) return false;
    const callback = (answer?: { continueAsGuest?: boolean }) => {
      if (answer?.continueAsGuest) asGuest?.();
    };
    this.routingService.navigateModal(
      groupSignIn(this.context),
      { mandatory: true, guestLogin: true, callback },
      { queryParams: { disableClose: true } },
    );
    return true;
  }
}
