import type { Provider } from '@angular/core';
import { PaymentHost, Tipping } from '../../../payment';
import { AddressCompletion } from '../details/address-completion';
import { Fulfilment } from '../details/fulfilment';
import { CheckoutExtras } from '../extras/checkout-extras';
import { OrderPayload } from '../payload/order-payload';
import { AfterOrder } from '../placing/after-order';
import { CheckoutAgreements } from '../placing/checkout-agreements';
import { PlacingChecks } from '../placing/checks/placing-checks';
import { GuestSignUp } from '../placing/guest-sign-up';
import { LeaveGuard } from '../placing/leave-guard';
import { OrderPoster } from '../placing/order-poster';
import { PayGate } from '../placing/pay-gate';
import { PlaceOrder } from '../placing/place-order';
import { Repayment } from '../placing/repayment';
import { TableOrder } from '../placing/table-order';
import { PartnerCard } from '../points/partner-card';
import { BillRenewal } from '../pricing/bill-renewal';
import { CheckoutBenefits } from '../pricing/checkout-benefits';
import { CheckoutPayments } from '../pricing/checkout-payments';
import { CheckoutPricing } from '../pricing/checkout-pricing';
import { MethodPlace } from '../pricing/payments/method-place';
import { OfferedPayments } from '../pricing/payments/offered-payments';
import { PayButton } from '../pricing/payments/pay-button';
import { SavedCardRemoval } from '../pricing/payments/saved-card-removal';
import { PricingAlerts } from '../pricing/pricing-alerts';
import { CheckoutMember } from './checkout-member';
import { CheckoutState } from './checkout-state';
import { InvalidItems } from './invalid-items';

/** The page's collaborators, which live and die with it. Each injects only those before it. */
export const CHECKOUT_PROVIDERS: Provider[] = [
  CheckoutState,
  InvalidItems,
  PaymentHost,
  // What the order consists of
  PricingAlerts,
  OfferedPayments,
  MethodPlace,
  CheckoutPayments,
  SavedCardRemoval,
  PayButton,
  CheckoutBenefits,
  CheckoutExtras,
  Fulfilment,
  AddressCompletion,
  PartnerCard,
  CheckoutMember,
  // Its price
  Tipping,
  OrderPayload,
  BillRenewal,
  CheckoutPricing,
  // Its way to the back end
  AfterOrder,
  OrderPoster,
  LeaveGuard,
  GuestSignUp,
  CheckoutAgreements,
  PlacingChecks,
  PayGate,
  PlaceOrder,
  TableOrder,
  Repayment,
];
