import { inject, Injectable } from '@angular/core';
import { MemberContext } from '../../../core/context/member/member-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';

const WITHOUT_TARGET = { topage: null };

/** A link to the member home may name a page to go on to (`topage`), which opens once in a run. */
@Injectable({ providedIn: 'root' })
export class TopageJumps {
  private readonly memberContext = inject(MemberContext);
  private readonly routingService = inject(CrmRoutingService);
  private readonly platformService = inject(PlatformService);

  /** What is left to open for that name; nothing inside a host app, which has pages of its own. */
  jumpTo(target = ''): (() => void) | undefined {
    if (this.platformService.isSDK() || this.platformService.isNative()) return undefined;
    const name = target.replace('%23', '#');
    if (name === '#login') return this.jumpToSignIn();
    return name === '#rewards' ? this.jumpToRewards() : undefined;
  }

  private jumpToSignIn() {
    if (this.memberContext.isMember() || MemberContext.processedMemberLogin) return undefined;
    MemberContext.processedMemberLogin = true;
    return () => this.routingService.goLogin(undefined, { queryParams: WITHOUT_TARGET });
  }

  private jumpToRewards() {
    if (MemberContext.processedMemberRewardPage) return undefined;
    MemberContext.processedMemberRewardPage = true;
    const path = `crm/brand/${this.memberContext.brandId ?? ''}/reward`;
    const queryParams = { ...WITHOUT_TARGET, back: true };
    return () => this.routingService.navigate(path, { queryParams });
  }
}
