import { inject, Injectable } from '@angular/core';
import { AdService } from '../../../core/ads/ad.service';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { PromptQueue } from '../../../platform/navigation/dialogs/prompt-queue';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { MemberRefresh } from '../../../shared/member/refresh/member-refresh.service';

/** What some home pages do at their start. A page has it in its `providers`. */
@Injectable()
export class MemberHomeStart {
  private readonly adService = inject(AdService);
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly routingService = inject(RoutingService);
  private readonly prompts = new PromptQueue(['ads']);

  /** In silence: only a session that has ended changes something, and signs the member out. */
  refreshMember(): void {
    if (!this.memberContext.isSignedIn() || !this.memberContext.isMember()) return;
    const { brand } = this.context;
    this.memberRefresh.refreshOrSignOut({ brandId: brand?.id, fetchAllSc: undefined });
  }

  /** Those that are due, as far as they are for a member or a guest. */
  openPopupAds(trigger = 'app-home-popup'): void {
    const isSignIn = this.memberContext.isMember();
    const options = { isSignIn, checkFreq: true };
    const adsData = this.adService.filterAds(this.context.ads, trigger, options);
    if (!adsData.length) return;
    const queryParams = { advertisement: true };
    this.prompts.add('ads', () =>
      this.routingService.navigateModal('directory/popup', { adsData }, { queryParams }),
    );
  }
}
