import { inject, Injectable } from '@angular/core';
import { MainContext } from '../../core/context/main-context';
import { MemberContext } from '../../core/context/member/member-context';
import { SettingManager } from '../../core/context/setting-manager';
import { RoutingService } from '../../platform/navigation/routing.service';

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
    const canSignUp = !!this.context.crm?.features?.includes('registration');
    return this.settingManager.get('mandatoryLogin') && canSignUp && !isExcused;
  }

  /** True when sign-in has opened. It offers no way around it, but the browser's Back is one. */
  ask(): boolean {
    if (!this.isDue) return false;
    const { groupId, brandId } = this.context;
    this.routingService.navigateModal(
      groupId ? `auth/login/group/${groupId}` : `auth/login/brand/${brandId}`,
      { mandatory: true },
      { queryParams: { disableClose: true } },
    );
    return true;
  }
}
