import { NgModule } from '@angular/core';
import { PaymentMethodHostDirective } from '../host/payment-method-host.directive';
import { OrderPriceDetailsComponent } from '../price/order-price-details.component';
import { PaymentSelectorWithBigIconComponent } from '../selector/payment-selector-with-big-icon.component';
import { PaymentSelectorComponent } from '../selector/payment-selector.component';

const PARTS = [
  OrderPriceDetailsComponent,
  PaymentMethodHostDirective,
  PaymentSelectorComponent,
  PaymentSelectorWithBigIconComponent,
];

/**
 * What the view of a paying page is made of. It provides nothing: a second `DialogService`, above
 * all, would have no dialogs and confirm every question by itself.
 */
@NgModule({ imports: PARTS, exports: PARTS })
export class PaymentComponentsModule {}
