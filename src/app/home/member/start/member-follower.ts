/*
 * Brings the stored rewards and the engagement service up to date with a member record that the
 * caller passes in. The two steps are independent: the rewards arrive later through a
 * subscription, and nothing waits for them.
 */
import { inject, Injectable } from '@angular/core';
import { MemberContext } from '../../../core/context/member/member-context';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { SettingManager } from '../../../core/context/setting-manager';
import { BrazeService } from '../../../platform/tracking/braze.service';
import { MemberRefresh } from '../../../shared/member/refresh/member-refresh.service';
import { usableOffers } from '../../../shared/member/refresh/usable-offers';

/** What has to happen whenever the member home learns of a member. */
@Injectable({ providedIn: 'root' })
export class MemberFollower {
  private readonly memberContext = inject(MemberContext);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly settingManager = inject(SettingManager);
  private readonly brazeService = inject(BrazeService);

  follow(member: MemberRecord | null): void {
    // A record alone is not enough: the context must count the visitor as a member too, or nothing
    // is fetched or reported.
    if (!member || !this.memberContext.isMember()) return;
    this.fetchRewards();
    this.tellEngagementService(member);
  }

  /** Without an answer, the stored coupons stay. */
  private fetchRewards(): void {
    const latestFirst = this.settingManager.get('crm.lastestCouponOnTop');
    this.memberRefresh.offers().subscribe({
      next: (offers) =>
        this.memberContext.setAvailableRewards(usableOffers(offers, { latestFirst })),
      // The empty handler keeps a failed request from surfacing as an unhandled RxJS error.
      error: () => undefined,
    });
  }

  private tellEngagementService(member: MemberRecord): void {
    const { backendId, id = '', membership } = member;
    const referrer = membership?.extra?.referralUserId ?? '';
    // The user is switched before the attributes are set, since Braze books attributes to the
    // current user. The backendId wins over the id.
    void this.brazeService.changeUser(backendId ?? id);
    this.brazeService.setCustomUserAttribute('Referrer_Member_ID', referrer);
    void this.brazeService.setAppboyMember(member);
  }
}
