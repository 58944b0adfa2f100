import { ChangeDetectionStrategy, Component } from '@angular/core';

/** One of the member's coupons. */
@Component({
  selector: 'app-coupon-detail',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CouponDetailComponent {}
