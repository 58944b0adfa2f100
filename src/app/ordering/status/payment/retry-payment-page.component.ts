import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../core/ui/base-page';

@Component({
  selector: 'app-retry-payment-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RetryPaymentPageComponent extends BasePage {}
