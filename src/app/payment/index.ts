/* What payment offers to the pages that take one. Import it only from routes that load lazily. */
export { BasePaymentComponent } from './framework/base/base-payment.component';
export { freePaymentEntry, PaymentFreeComponent } from './framework/base/payment-free.component';
export type { OwnOrder } from './framework/base/payment-scope';
export { CardFaceComponent } from './framework/cards/card-face.component';
export { CardRequests } from './framework/cards/card-requests';
export { CardsTokenComponent } from './framework/cards/cards-token.component';
export type { GuestContactInfo } from './framework/contact/guest-form';
export { GuestInfoComponent } from './framework/contact/guest-info.component';
export type { QuickRegFlow } from './framework/contact/quick-registration';
export { detailAddress } from './framework/host/detail-address';
export { OrderPages } from './framework/host/order-pages';
export { type PayingPage, PaymentHost } from './framework/host/payment-host';
export { isSlotFull, PostAlerts } from './framework/host/post-alerts.service';
export { PostGuard } from './framework/host/post-guard';
export { PaymentMethodHostDirective } from './framework/host/payment-method-host.directive';
export { amountDue } from './framework/methods/amount-due';
export { defaultCharge } from './framework/methods/payment-addresses';
export { PaymentComponentsModule } from './framework/methods/payment-components.module';
export { paymentIcon, paymentIconPath } from './framework/methods/payment-icons';
export { PaymentManager } from './framework/methods/payment-manager';
export type * from './framework/methods/payment-records';
export { OrderPriceDetailsComponent } from './framework/price/order-price-details.component';
export { Tipping } from './framework/price/tips/tipping';
export { type Verdict, VerdictFrameComponent } from './framework/secure/verdict-frame.component';
export { BasePaymentSelector } from './framework/selector/base-payment-selector';
export { PaymentLogosComponent } from './framework/selector/payment-logos.component';
export { PaymentSelectorWithBigIconComponent } from './framework/selector/payment-selector-with-big-icon.component';
export { PaymentSelectorComponent } from './framework/selector/payment-selector.component';
export { type FeeOrder, OrderService } from './pages/order.service';
export { type AdyenAction, type AdyenForm, AdyenService } from './providers/adyen/adyen.service';
export type * from './providers/adyen/drop-in';
export { BizForestService } from './providers/aggregator/biz-forest.service';
export { EwalletComponent } from './providers/ewallet/ewallet.component';

/** The full pages come by themselves, so that the checkout loads nothing of them. */
export const loadPaymentModule = () =>
  import('./pages/payment.module').then((file) => file.PaymentModule);
