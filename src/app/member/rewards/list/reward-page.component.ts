import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';

/** The member’s coupons, and what points can buy. */
@Component({
  selector: 'app-reward-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RewardPageComponent extends CrmBasePage {}
