import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import dayjs from 'dayjs';
import {
  defaultIfEmpty,
  defer,
  filter,
  finalize,
  forkJoin,
  lastValueFrom,
  map,
  type Observable,
  switchMap,
  tap,
} from 'rxjs';
import { latestOnly, sameSession } from '../../../core/answers';
import type { ApiError } from '../../../core/backend/api-answer';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { memberChanges } from '../../../core/context/member/member-changes';
import { MemberContext } from '../../../core/context/member/member-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { SettingManager } from '../../../core/context/setting-manager';
import type { Offer } from '../../../model/order/offer';
import { MemberRefresh } from '../../../shared/member/refresh/member-refresh.service';
import { CrmDataService } from '../../../shared/member/services/crm-data.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { NO_CONNECTION } from '../../../ui/failure';
import { isMeetingRedeemCondition } from '../common/offer-states';
import type { OfferRecord, RewardRecord } from '../common/records';
import { RedemptionService } from '../common/redeem/redemption.service';
import { splitOffers } from './split-offers';

/** The brand's settings, each of which the page's route may replace. */
export interface RewardListOptions {
  hideUseInMobileBtn?: boolean;
  showCouponId?: boolean;
  /** Also ask for those used or expired within a month. */
  showNotActiveRewards?: boolean;
  /** Show no others. */
  onlyActived?: boolean;
}

/** The coupons of the member and the rewards that points can buy. A page provides one of its own. */
@Injectable()
export class RewardLists {
  private readonly context = inject(MemberContext);
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(CrmDataService);
  private readonly dialogService = inject(DialogService);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly redemption = inject(RedemptionService);
  private readonly settings = inject(SettingManager);
  private readonly latestFirst = this.settings.get('crm.lastestCouponOnTop');

  activeRewards: OfferRecord[] = [];
  usedRewards: OfferRecord[] = [];
  expiredRewards: OfferRecord[] = [];
  redeemableRewards: RewardRecord[] = [];
  options: RewardListOptions = {
    hideUseInMobileBtn: this.settings.get('crm.hideUseInMobileBtn'),
    showCouponId: this.settings.get('crm.showCouponId'),
    showNotActiveRewards: this.settings.get('crm.showNotActiveRewards'),
    ...inject(ActivatedRoute).snapshot.data['options'],
  };

  /** The lists did not arrive. Pages load twice as they open, and tell of it once. */
  failed = false;

  private readonly latestRewards = latestOnly();
  private readonly latestOffers = latestOnly();
  private running = 0;

  constructor() {
    // Somebody signs in above the page, which may still show what the last member had.
    memberChanges(this.context)
      .pipe(
        filter(() => this.context.isMember()),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        this.filterRewards([]);
        this.getRedeemableRewardsAndMemberRewards();
      });
  }

  get isLoading(): boolean {
    return this.running > 0;
  }

  /** Whether there is anything to load. */
  get hasMembership(): boolean {
    const { membership } = this.context;
    return !!membership && (!membership.status || membership.status === 'active');
  }

  /** Loads nothing before the membership is in force. */
  waitForMembership(): void {
    if (this.hasMembership) this.reload();
  }

  /** Loads the lists, and the member beside them when the membership is in force. */
  reload(): void {
    this.getRedeemableRewardsAndMemberRewards();
    if (this.hasMembership) this.memberRefresh.refreshInBackground();
  }

  getRedeemableRewardsAndMemberRewards(): void {
    defer(() => this.sessionHeld())
      .pipe(
        switchMap(() => forkJoin([this.fetchCatalogue(), this.fetchOffers()])),
        this.whileLoading(),
      )
      .subscribe({
        next: ([rewards, offers]) => {
          this.failed = false;
          this.redeemableRewards = rewards;
          if (offers) this.filterRewards(offers);
        },
        error: (error: ApiError) => {
          if (error.status === 401) void this.memberContextManager.endSession(error);
          else if (!this.failed) this.dialogService.showError(error);
          this.failed = true;
        },
      });
  }

  /** Brings points and coupons up to date. The catalogue stays. */
  updateMemberAndOffers(): Promise<unknown> {
    // An overtaken list must not end the member's part. The later one fills the tabs.
    const offers = this.fetchOffers().pipe(defaultIfEmpty('overtaken' as const));
    const refresh = forkJoin([this.memberRefresh.refresh(), offers]).pipe(
      this.whileLoading(),
      tap(([member, held]) => {
        if (held !== 'overtaken') this.filterRewards(held ?? member?.membership?.offers);
      }),
    );
    return lastValueFrom(refresh, { defaultValue: null });
  }

  redeemCouponClick(reward: RewardRecord): void {
    if (!isMeetingRedeemCondition(reward, this.context.membership?.usablePoints)) return;
    this.redemption.redeem(reward, {
      taken: () => this.updateMemberAndOffers().catch(() => this.redemption.tellSuccess()),
    });
  }

  filterRewards(offers: readonly Offer[] | null | undefined): void {
    const { active, used, expired } = splitOffers(offers, { latestFirst: this.latestFirst });
    const { onlyActived } = this.options;
    this.activeRewards = active;
    this.usedRewards = onlyActived ? [] : used;
    this.expiredRewards = onlyActived ? [] : expired;
    this.context.setAvailableRewards(active);
  }

  /** Who has no session yet gets that of a guest. */
  private async sessionHeld(): Promise<void> {
    if (!this.context.isSignedIn()) await this.memberContextManager.checkGuestLogin();
    if (!this.context.isSignedIn()) throw NO_CONNECTION;
  }

  /** The newest first. */
  private fetchCatalogue(): Observable<RewardRecord[]> {
    const params = { brandId: this.context.brandId, type: 'point' };
    return this.dataService.get<RewardRecord[] | null>('/api/v1/reward/reward.json', params).pipe(
      sameSession(this.configService),
      this.latestRewards,
      map((rewards) => [...(rewards ?? [])].sort((a, b) => Number(b.id) - Number(a.id))),
    );
  }

  private fetchOffers(): Observable<Offer[] | null> {
    const others = this.options.showNotActiveRewards && {
      includeUsed: true,
      includeExpired: true,
      queryDate: dayjs().subtract(1, 'month').valueOf(),
    };
    return this.memberRefresh.offers({ ...others }).pipe(this.latestOffers);
  }

  private whileLoading<T>() {
    return (answers: Observable<T>) => {
      this.running++;
      return answers.pipe(finalize(() => this.running--));
    };
  }
}
