import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { SystemConfigService } from '../../../../core/backend/profile/system-config.service';
import { MemberContext } from '../../../../core/context/member/member-context';
import { PlatformService } from '../../../../core/shell/platform.service';
import { DigitalCouponService } from '../../../../engine/selection/digital-coupon.service';
import { RoutingService } from '../../../../platform/navigation/routing.service';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../../shared/pictures/img.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { DateLocalePipe } from '../../../../ui/pipes/date-locale.pipe';
import { HtmlTextPipe } from '../../../../ui/pipes/html-text.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { CouponActions } from '../../common/coupon-actions';
import {
  getPercentage,
  isLaterThan,
  isMeetingRedeemCondition,
  isNew,
  rewardNotStarted,
  validityOf,
} from '../../common/offer-states';
import type {
  OfferInput,
  OfferRecord,
  OfferType,
  RewardRecord,
  ShopItem,
} from '../../common/records';
import { CouponOrder } from '../coupon-order';

/**
 * A coupon, a reward or an item of the e-shop. Its name is the button that opens it; the other
 * buttons lie above that one. A list has hundreds of these, so it is no member page of its own.
 */
@Component({
  selector: 'app-offer-item',
  imports: [
    DateLocalePipe,
    HtmlTextPipe,
    IconComponent,
    ImgComponent,
    LocaleStringPipe,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  templateUrl: './offer-item.component.html',
  styleUrl: './offer-item.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OfferItemComponent {
  protected readonly context = inject(MemberContext);
  protected readonly platformService = inject(PlatformService);
  protected readonly digitalCouponService = inject(DigitalCouponService);
  protected readonly actions = inject(CouponActions);
  private readonly config = inject(SystemConfigService);
  private readonly couponOrder = inject(CouponOrder);
  private readonly dialogService = inject(DialogService);
  private readonly route = inject(ActivatedRoute);
  private readonly routingService = inject(RoutingService);
  private readonly t = inject(TranslateService);

  @Input() type?: OfferType | 'item';
  /** For every kind but these two. */
  @Input() offer?: OfferRecord;
  /** For "redeemable". */
  @Input() reward?: RewardRecord;
  /** For "item". */
  @Input() item?: ShopItem;
  /** The list opens the detail itself. */
  @Input() isYourselfHandle = false;
  @Input() showMobileBtn = true;
  /** Writes the coupon's code below its picture, too. */
  @Input() showCouponId = false;
  @Output() readonly redeemClicked = new EventEmitter<RewardRecord>();
  @Output() readonly closed = new EventEmitter<OfferInput>();
  @Output() readonly clickedCouponItem = new EventEmitter<ShopItem>();

  /** A card keeps to the time at which it was made. */
  protected readonly todayTime = Date.now();

  protected get shownReward(): RewardRecord | undefined {
    return this.offer?.reward ?? this.reward;
  }

  protected get isOver(): boolean {
    return this.type === 'used' || this.type === 'expired';
  }

  protected get validity() {
    const { item, offer, todayTime } = this;
    if (item) return validityOf(item.start, item.end, todayTime);
    return validityOf(offer?.start, offer?.expire || this.shownReward?.end, todayTime);
  }

  /** A reward that is still to come is new as well. */
  protected get badges(): string[] {
    if (this.item) return ['crm.reward.e-shop'];
    if (this.isOver) return [];
    const reward = this.shownReward;
    const start = this.type === 'redeemable' ? reward?.start : this.offer?.start;
    return [
      ...(isNew(start) ? ['crm.reward.new'] : []),
      ...(isLaterThan(reward?.start, this.todayTime) ? ['crm.reward.effective-soon'] : []),
    ];
  }

  /** Without one the words have the whole card. */
  protected get hasPicture(): boolean {
    const { item, digitalCouponService } = this;
    if (!item) return !!this.shownReward?.images?.['default'];
    return digitalCouponService.hasImage(item) || !!digitalCouponService.itemUrl;
  }

  protected get usablePoints(): number | undefined {
    return this.context.membership?.usablePoints;
  }

  protected get percentage(): number {
    return getPercentage(this.usablePoints, this.reward?.cost);
  }

  protected get canRedeem(): boolean {
    return isMeetingRedeemCondition(this.reward, this.usablePoints);
  }

  protected get isWaiting(): boolean {
    return rewardNotStarted(this.offer);
  }

  protected get hasCode(): boolean {
    return !!this.offer?.qrcode && this.config.crmShowScanButton;
  }

  protected get leadsToOrdering(): boolean {
    return this.showMobileBtn && !this.config.crmShowNotActiveRewards;
  }

  protected rewardItemClicked(): void {
    if (this.isYourselfHandle) this.closed.emit(this.input);
    else this.open('reward/detail');
  }

  protected shareCoupon(): void {
    this.open('membership/share-coupon');
  }

  /** Asks first: this button stands where one taps a card. */
  protected clickCoupon(offer: OfferRecord): void {
    const question = this.t.instant('crm.reward.use-offer-prompt');
    this.dialogService.showAlert(question, '', (answer) => {
      if (answer === 'confirm') this.useCouponClicked(offer);
    });
  }

  protected useCouponClicked(offer: OfferRecord): void {
    this.couponOrder.start(offer, this.route);
  }

  protected clickedRedeem(reward: RewardRecord): void {
    this.actions.whenComplete(() => this.redeemClicked.emit(reward));
  }

  private get input(): OfferInput {
    return { offer: this.offer, reward: this.shownReward, type: this.type };
  }

  private open(page: string): void {
    const { brandId } = this.context;
    this.routingService.navigateModal(`crm/brand/${brandId}/${page}`, this.input);
  }
}
