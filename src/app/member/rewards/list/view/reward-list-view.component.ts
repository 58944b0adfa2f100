import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { take } from 'rxjs';
import { MemberContext } from '../../../../core/context/member/member-context';
import type { Ad } from '../../../../model/store/ad';
import { EmptyListComponent } from '../../../../shared/page/empty-list.component';
import { LoadFailedComponent } from '../../../../shared/page/load-failed.component';
import { type PageTab, PageTabsComponent } from '../../../../shared/page/tabs/page-tabs.component';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { DrawnPart } from '../../../../util/page/drawn-part';
import { laterFrames } from '../../../../util/page/later-frames';
import type { OfferInput } from '../../common/records';
import { EShop } from '../e-shop';
import { RewardLists } from '../reward-lists';
import { OfferItemComponent } from './offer-item.component';

type Filter = 'actived' | 'redeemable' | 'expired';

/** About what a phone shows of them. */
const CARDS_PER_FRAME = 4;

/** In their order on the screen. */
const TABS: PageTab<Filter>[] = [
  { key: 'actived', text: 'crm.reward.myCoupon' },
  { key: 'redeemable', text: 'crm.reward.redeemable' },
  { key: 'expired', text: 'crm.reward.expired/used' },
];

/** The tabs of coupons and rewards, with their cards, of the page that provides the lists. */
@Component({
  selector: 'app-reward-list-view',
  imports: [
    EmptyListComponent,
    ImgComponent,
    LoadFailedComponent,
    OfferItemComponent,
    PageTabsComponent,
    TranslatePipe,
  ],
  templateUrl: './reward-list-view.component.html',
  styleUrl: './reward-list-view.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RewardListViewComponent {
  private readonly destroyRef = inject(DestroyRef);
  protected readonly context = inject(MemberContext);
  protected readonly lists = inject(RewardLists);
  protected readonly shop = inject(EShop);
  protected readonly tabs = TABS;

  @Input() myCouponBanner: readonly Ad[] = [];
  @Input() myRedeemableBanner: readonly Ad[] = [];
  /** The page opens the details, not the cards. */
  @Input({ transform: booleanAttribute }) isYourselfHandle = false;
  /** Cards stay while they are loaded anew, and a tab slides in from its side. */
  @Input({ transform: booleanAttribute }) isApp = false;
  @Output() readonly offerClosed = new EventEmitter<OfferInput>();

  filterValue: Filter = 'redeemable';
  protected slide = '';
  /** The cards of the tab that is left go in a task of their own, before the others come. */
  protected isTurning = false;
  protected readonly drawnCoupons = new DrawnPart(CARDS_PER_FRAME);
  protected readonly drawnRewards = new DrawnPart(CARDS_PER_FRAME);
  protected readonly drawnUsed = new DrawnPart(CARDS_PER_FRAME);
  protected readonly drawnExpired = new DrawnPart(CARDS_PER_FRAME);

  protected get banners(): readonly Ad[] {
    if (this.filterValue === 'actived') return this.myCouponBanner;
    return this.filterValue === 'redeemable' ? this.myRedeemableBanner : [];
  }

  protected get isWaiting(): boolean {
    return this.lists.isLoading || this.shop.menuLoading;
  }

  protected get isEmpty(): boolean {
    const { lists, shop } = this;
    if (this.filterValue === 'actived') return !lists.activeRewards.length;
    if (this.filterValue === 'expired') return !lists.expiredRewards.length;
    return !lists.redeemableRewards.length && !shop.itemGroups.length;
  }

  /** On this tab the used ones stand below an empty list of expired ones. */
  protected get hasCards(): boolean {
    const { filterValue, lists } = this;
    return !this.isEmpty || (filterValue === 'expired' && !!lists.usedRewards.length);
  }

  /** The coupons stay in any case: their buttons are in use. */
  protected get showsCards(): boolean {
    return this.isApp || this.filterValue === 'actived' || !this.isWaiting;
  }

  setFilter(value: Filter): void {
    const position = (one: Filter) => TABS.findIndex((tab) => tab.key === one);
    const step = position(value) - position(this.filterValue);
    if (!step) return;
    this.slide = step > 0 ? 'from-right' : 'from-left';
    this.filterValue = value;
    this.isTurning = true;
    laterFrames(this.destroyRef)
      .pipe(take(1))
      .subscribe(() => (this.isTurning = false));
  }
}
