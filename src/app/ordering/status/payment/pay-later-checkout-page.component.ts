import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../core/ui/base-page';

@Component({
  selector: 'app-pay-later-checkout-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PayLaterCheckoutPageComponent extends BasePage {}
