import { inject } from '@angular/core';
import { MainContext } from '../../core/context/main-context';
import { MemberContext } from '../../core/context/member/member-context';
import { SettingManager } from '../../core/context/setting-manager';
import { listsFeature } from '../../model/features';
import { RoutingService } from '../../platform/navigation/routing.service';
import { groupSignIn } from '../../platform/navigation/targets/home';

/** Asks a guest to sign in before an order, where the brand's setting wants that. */
export abstract class SignInRequest {
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly settingManager = inject(SettingManager);
  private readonly routingService = inject(RoutingService);

  protected constructor(private readonly setting: 'loginReminderBeforeOrder' | 'mandatoryLogin') {}

  /** Not where the programme lets nobody sign up, nor for whoever was let go on as a guest. */
  get isDue(): boolean {
    const { memberContext } = this;
    const isExcused = !memberContext.isGuest() || !!memberContext.continueAsGuest;
    const canSignUp = listsFeature(this.context.crm, 'registration');
    return this.settingManager.get(this.setting) && canSignUp && !isExcused;
  }

  /** True when sign-in has opened. */
  protected open(input: object = {}): boolean {
    if (!this.isDue) return false;
    this.routingService.navigateModal(
      groupSignIn(this.context),
      { mandatory: true, ...input },
      { queryParams: { disableClose: true } },
    );
    return true;
  }
}
