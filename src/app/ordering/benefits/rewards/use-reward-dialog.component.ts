/*
 * Lets a member pick offers through an OfferChoice and submits the result on confirm. The input
 * type decides once, at construction, where the lists come from: coupon mode makes one request and
 * sorts the records with filterRewards, while the other mode shows the two offer streams of
 * OfferService anew after each emission. Taps change the choice alone; confirmClicked then removes
 * the dropped coupons from the coupon service and hands over the answer. A pricing is requested on
 * opening in both modes.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { combineLatest } from 'rxjs';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { DigitalCouponService } from '../../../engine/selection/digital-coupon.service';
import { Data } from '../../../model/data';
import { Offer } from '../../../model/order/offer';
import { ArrowKeysDirective } from '../../../shared/directives/arrow-keys.directive';
import { ThrottleClickDirective } from '../../../shared/directives/throttle-click.directive';
import { EmptyListComponent } from '../../../shared/page/empty-list.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../ui/base-page';
import { localized } from '../../../util/localized';
import { DialogFrameComponent } from '../../dialogs/parts/frame/dialog-frame.component';
import { OfferService } from '../offer.service';
import { OfferCardComponent } from './offer-card.component';
import { choiceKind, OfferChoice } from './offer-choice';
import { filterRewards, type Occasion, type Programme } from './offer-lists';

interface RewardDialogInput {
  selectedOffers?: Offer[];
  /** "coupon" where there is no pricing to tell which offers fit: the dialog fetches them itself. */
  type?: string;
}

/**
 * `as const` keeps each `programme` as a literal, so that a tab's value fits the Programme type
 * instead of widening to string.
 */
const TABS = [
  {
    programme: 'own',
    logo: 'assets/images/rdvohk/zelmoRewards.png',
    label: 'byod.dialogs.use-reward-dialog.own-tab',
  },
  {
    programme: 'partner',
    logo: 'assets/images/rdvohk/rdvohk-logo-kavrilo2.svg',
    label: 'byod.dialogs.use-reward-dialog.partner-tab',
  },
] as const;

/** Lists a member's offers, and answers `{ selectedOffers }`. */
@Component({
  selector: 'app-use-reward-dialog',
  imports: [
    ArrowKeysDirective,
    DialogFrameComponent,
    EmptyListComponent,
    IconComponent,
    OfferCardComponent,
    ThrottleClickDirective,
    TranslatePipe,
  ],
  hostDirectives: [UsesPatterns],
  templateUrl: './use-reward-dialog.component.html',
  styleUrl: './use-reward-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UseRewardDialogComponent extends BasePage implements OnInit {
  private readonly offerService = inject(OfferService);
  private readonly digitalCouponService = inject(DigitalCouponService);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly orderContext = inject(OrderContext);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * Field initialisers run from top to bottom, so this and `isCouponMode` must stay above the
   * fields that read them. The cast checks nothing at run time.
   */
  private readonly input = this.navParams.input as RewardDialogInput;
  private readonly isCouponMode = this.input.type === 'coupon';

  protected readonly tabs = TABS;
  /**
   * Worked out once, when the dialog is created. It also decides the starting tab below, so a
   * partner login opens on the partner's offers.
   */
  protected readonly hasPartnerTab =
    !this.isCouponMode && !!this.memberContext.member?.extra?.isKavriloLogin;
  /**
   * The input's offers go into a new array, so that changes to the choice's array do not reach the
   * caller's before confirmation. The offers themselves are still the same objects.
   */
  protected readonly choice = new OfferChoice(
    choiceKind(this.isCouponMode, this.settingManager.get('isMultiOffer')),
    [...(this.input.selectedOffers ?? [])],
  );
  protected programme: Programme = this.hasPartnerTab ? 'partner' : 'own';
  protected isLoading = this.isCouponMode;

  /**
   * Only the available list counts: a member whose coupons are all unavailable also gets true
   * here.
   */
  protected get hasNoCoupons(): boolean {
    return this.isCouponMode && !this.choice.lists.own.available.length;
  }

  override ngOnInit(): void {
    super.ngOnInit();
    if (this.isCouponMode) this.fetchRewards();
    else this.followPricing();
    // Not now: a pricing changes the page beneath, which has just been drawn.
    queueMicrotask(() => this.caculateOrderCall());
  }

  protected caculateOrderCall(): void {
    void this.offerService.caculateOrder(false, true);
  }

  /**
   * A tap that meets no rival needs no message. Otherwise the alert names the rival that tap
   * returned, not the offer that was tapped.
   */
  protected offerSelectClicked(offer: Offer): void {
    const rival = this.choice.tap(offer);
    if (!rival) return;
    const reward = localized(rival.reward, this.context.userLang);
    const text = this.t.instant('byod.dialogs.use-reward-dialog.alert-cant-choose-coupon', {
      reward,
    });
    this.dialogService.showAlert('', text, null, false, false, { plainText: true });
  }

  protected confirmClicked(): void {
    // Done on confirm and not on each tap, so until then this dialog leaves the coupon service's
    // selection as it was.
    for (const offer of this.choice.dropped) this.digitalCouponService.deleteSeletedCoupon(offer);
    this.dialogService.submitAuxDialog({ selectedOffers: this.choice.answer });
  }

  private followPricing(): void {
    const { availableOffers$, unavailableOffers$ } = this.offerService;
    // Nothing is shown until both streams have emitted. After that each emission of either one
    // calls show, so when both lists change in turn, the first call still pairs a new list with an
    // old one.
    combineLatest({ available: availableOffers$, unavailable: unavailableOffers$ })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((lists) => this.choice.show(lists));
  }

  private fetchRewards(): void {
    // The request includes used and expired coupons, which filterRewards drops afterwards. The
    // date is a calendar month back, in milliseconds, and dayjs stops at the month's end: 31 March
    // becomes 28 February in a common year.
    const query = {
      brandId: this.context.brandId,
      includeUsed: true,
      includeExpired: true,
      queryDate: dayjs(this.timeService.getTime()).subtract(1, 'month').valueOf(),
    };
    this.dataService
      .get<object[] | null>('/api/v1/crm/offer.json', query)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (records) => {
          const offers = Data.toDataArray(Offer, records ?? []);
          const newestFirst = this.settingManager.get('crm.lastestCouponOnTop');
          // The occasion is read when the answer arrives, so the coupons are judged by the order's
          // state at that moment and not at the time of the request.
          this.choice.show(filterRewards(offers, this.occasion(), newestFirst));
          this.isLoading = false;
        },
        error: (error) => this.giveUp(error),
      });
  }

  /**
   * A scheduled start takes precedence over the present time. If it is 17:00, the order is
   * scheduled for 19:00 and a coupon expires at 18:00, the coupon counts as expired and lands in
   * neither list. Without a directory state there is no selection, and filterRewards puts all live
   * coupons among the unavailable.
   */
  private occasion(): Occasion {
    const { state } = this.directoryContext;
    const storeId = this.orderContext.storeId ?? this.context.store?.id;
    return {
      time: state?.scheduleTime?.start ?? this.timeService.getTime(),
      selection: state && { mode: state.mode, storeId },
    };
  }

  /** An empty list would tell the member that there are no coupons. */
  private async giveUp(error: unknown): Promise<void> {
    // The dialog closes first and the history settles before the error appears, so that the
    // message is not opened while the closing navigation is still under way.
    this.routingService.navigateCloseModal();
    await this.routingService.historySettled();
    this.dialogService.showError(error);
  }
}
