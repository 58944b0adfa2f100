import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBasePage } from '../../../../shared/member/base/crm-base-page';

/** Where a member gives a coupon to a friend. */
@Component({
  selector: 'app-share-coupon',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ShareCouponComponent extends CrmBasePage {}
