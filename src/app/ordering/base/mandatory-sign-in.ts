import { inject, Injectable } from '@angular/core';
import { MainContext } from '../../core/context/main-context';
import { MemberContext } from '../../core/context/member/member-context';
import { SettingManager } from '../../core/context/setting-manager';
import { listsFeature } from '../../model/features';
import { RoutingService } from '../../platform/navigation/routing.service';
import { groupSignIn } from '../../platform/navigation/targets/home';

/** Where the brand serves members only: the menu asks for one, and so does each step to an order. */
@Injectable({ providedIn: 'root' })
export class MandatorySignIn {
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly settingManager = inject(SettingManager);
  private readonly routingService = inject(RoutingService);

  /** Not where the programme lets nobody sign up, nor for whoever was let go on as a guest. */
  get isDue(): boolean {
    const { memberContext } = this;
    const isExcused = !memberContext.isGuest() || !!memberContext.continueAsGuest;
    const canSignUp = listsFeature(this.context.crm, 'registration');
    return this.settingManager.get('mandatoryLogin') && canSignUp && !isExcused;
  }

  /** True when sign-in has opened. It offers no way around it, but the browser's Back is one. */
  ask(): boolean {
    if (!this.isDue) return false;
    this.routingService.navigateModal(
      groupSignIn(this.context),
      { mandatory: true },
      { queryParams: { disableClose: true } },
    );
    return true;
  }
}
