/*
 * Lets everybody but members through to the route; a member is sent to the home of the current
 * brand instead, and the false returned cancels the navigation that was under way.
 */
import { inject, Injectable } from '@angular/core';
import { MemberContext } from '../../../core/context/member/member-context';
import { RoutingService } from '../../../platform/navigation/routing.service';

/** Members have nothing to be welcomed to. */
@Injectable({ providedIn: 'root' })
export class WelcomeMemberGuard {
  private readonly memberContext = inject(MemberContext);
  private readonly routingService = inject(RoutingService);

  canActivate(): boolean {
    if (!this.memberContext.isMember()) return true;
    this.routingService.navigate(`crm/brand/${this.memberContext.brandId ?? ''}/home`);
    return false;
  }
}
