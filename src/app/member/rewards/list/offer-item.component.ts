import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import type { OfferInput, OfferRecord, OfferType, RewardRecord, ShopItem } from '../common/records';

/** A coupon, a reward or an item of the e-shop. */
@Component({
  selector: 'app-offer-item',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OfferItemComponent {
  @Input() type?: OfferType | 'item';
  @Input() offer?: OfferRecord;
  @Input() reward?: RewardRecord;
  @Input() item?: ShopItem;
  @Input() isYourselfHandle = false;
  @Input() showMobileBtn = true;
  @Input() showCouponId = false;
  @Output() readonly redeemClicked = new EventEmitter<RewardRecord>();
  @Output() readonly closed = new EventEmitter<OfferInput>();
  @Output() readonly clickedCouponItem = new EventEmitter<ShopItem>();
}
