import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../../core/ui/base-page';

/** Asks once more before a coupon goes to a friend. */
@Component({
  selector: 'app-reward-share-confirm-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RewardShareConfirmPageComponent extends BasePage {}
