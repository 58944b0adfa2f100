import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BasePage } from '../../../core/ui/base-page';

@Component({
  selector: 'app-hotel-checkout-summary-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HotelCheckoutSummaryPageComponent extends BasePage {}
