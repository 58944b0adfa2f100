import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The member's coupons. */
@Component({
  selector: 'app-coupon-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CouponListComponent {}
