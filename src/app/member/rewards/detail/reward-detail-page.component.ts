import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';

/** One coupon or reward, and what can be done with it. */
@Component({
  selector: 'app-reward-detail-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RewardDetailPageComponent extends CrmBasePage {}
