import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../../core/ui/base-page';

/** Tells that a friend has the coupon. */
@Component({
  selector: 'app-reward-share-success-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RewardShareSuccessPageComponent extends BasePage {}
