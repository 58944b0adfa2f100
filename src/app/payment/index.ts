/* What payment offers to the pages that take one. Import it only from routes that load lazily. */
export { BasePaymentComponent } from './framework/base/base-payment.component';
export { freePaymentEntry, PaymentFreeComponent } from './framework/base/payment-free.component';
export type { OwnOrder } from './framework/base/payment-scope';
export { detailAddress } from './framework/host/detail-address';
export { OrderPages } from './framework/host/order-pages';
export { type PayingPage, PaymentHost } from './framework/host/payment-host';
export { PaymentMethodHostDirective } from './framework/host/payment-method-host.directive';
export { amountDue } from './framework/methods/amount-due';
export { defaultCharge } from './framework/methods/payment-addresses';
export { paymentIcon, paymentIconPath } from './framework/methods/payment-icons';
export { PaymentManager } from './framework/methods/payment-manager';
export type * from './framework/methods/payment-records';
export { type Verdict, VerdictFrameComponent } from './framework/secure/verdict-frame.component';
export { EwalletComponent } from './providers/ewallet/ewallet.component';
