/*
 * Gathers the rows by which a payment configuration finds its component into one injectable table.
 * The rows are drawn from the component classes listed here, and those of the aggregator, which
 * come ready made, are put behind them. A new component therefore has to join the class list, or
 * no configuration can reach it through this table. Its place in that list matters when its row
 * overlaps with another, while the order of the imports has no effect. All classes are imported
 * statically, so whoever imports the token loads the code of every listed component as well.
 */
import { InjectionToken } from '@angular/core';
import { type PaymentRow, rowsOf } from '../framework/methods/payment-row';
import { AdyenCreditCardComponent } from './adyen/adyen-credit-card.component';
import { AGGREGATOR_ROWS } from './aggregator/aggregator-rows';
import { OmiseCreditCardComponent } from './card-form/omise/omise-credit-card.component';
import { OmiseGoogleComponent } from './card-form/omise/omise-google.component';
import { PaymayaCreditCardPaymentComponent } from './card-form/paymaya/paymaya-credit-card-payment.component';
import { XenditCreditCardPaymentComponent } from './card-form/xendit/xendit-credit-card-payment.component';
import { MpgsCreditcardV2Component } from './mpgs/cards/mpgs-creditcard-v2.component';
import { MpgsCreditcardComponent } from './mpgs/cards/mpgs-creditcard.component';
import { MpgsAppleComponent } from './mpgs/mpgs-apple.component';
import { MpgsGoogleComponent } from './mpgs/mpgs-google.component';
import { CashPaymentComponent, PosCashPaymentComponent } from './offline/cash.components';
import { CodCashComponent } from './offline/cod-cash.component';
import {
  PayNowQrcodePaymentComponent,
  XenditQrcodePaymentComponent,
  XenditVirtualAccountPaymentComponent,
} from './offline/pending.components';
import { OctopusRedirectComponent } from './redirect/apps/octopus';
import { EftOepayRedirectComponent, OepayRedirectComponent } from './redirect/apps/oepay';
import { PaymeRedirectPaymentComponent } from './redirect/apps/payme';
import { IcbcWechatRedirectComponent, WechatRedirectComponent } from './redirect/apps/wechat';
import { WechatMpayComponent } from './redirect/apps/wechat-mpay';
import { AsiapayCreditCardRedirectComponent } from './redirect/forms/asiapay';
import {
  C2pCreditCardRedirectComponent,
  C2pV2CreditcardRedirectPaymentComponent,
} from './redirect/forms/c2p';
import { Ipay88Component } from './redirect/forms/ipay88';
import { MerchantwarriorCreditCardRedirectComponent } from './redirect/forms/merchantwarrior';
import { NetsPayRedirectComponent } from './redirect/forms/nets';
import {
  PaymentasiaAlipayRedirectComponent,
  PaymentasiaCreditCardRedirectComponent,
  PaymentasiaFpsRedirectComponent,
  PaymentasiaUnionpayRedirectComponent,
  PaymentasiaWechatRedirectComponent,
} from './redirect/forms/paymentasia';
import { RazerRedirectComponent } from './redirect/forms/razer';
import { AlipayEftCnComponent, AlipayEftHkComponent } from './redirect/pages/eft';
import { GcashRedirectPaymentComponent } from './redirect/pages/gcash';
import { GopayPaymentComponent } from './redirect/pages/gopay';
import { IcbcAlipayRedirectComponent } from './redirect/pages/icbc';
import { KsherRedirectPaymentComponent } from './redirect/pages/ksher';
import {
  AlipayMpayCnComponent,
  AlipayMpayHkComponent,
  CredicardMasterRedirectPaymentComponent,
  CredicardVisaRedirectPaymentComponent,
  OctopusRedirectMpayComponent,
  WechatMobileRedirectMpayComponent,
} from './redirect/pages/mpay';
import { PaymayaRedirectPaymentComponent } from './redirect/pages/paymaya';
import { XenditEwalletRedirectPaymentComponent } from './redirect/pages/xendit-ewallet';
import { PmsChargeToRoomComponent } from './room/pms-charge-to-room.component';
import { StripeCreditcardV2Component } from './stripe/cards/stripe-creditcard-v2.component';
import { StripeCreditcardComponent } from './stripe/cards/stripe-creditcard.component';
import {
  StripeNativeApplepayComponent,
  StripeNativeGooglepayComponent,
} from './stripe/stripe-native-wallets.components';
import { StripeV2MethodsPaymentComponent } from './stripe/stripe-v2-methods-payment.component';
import {
  StripeApplepayComponent,
  StripeGooglepayComponent,
} from './stripe/stripe-wallets.components';
import { AlipayHkMiniComponent } from './wallets/alipay-hk-mini.component';
import { ChopeMiniComponent } from './wallets/chope-mini.component';
import { GcashMiniComponent } from './wallets/gcash-mini.component';
import { StripeGpayminiComponent } from './wallets/stripe-gpaymini.component';
import { WechatWebOpenComponent } from './wallets/wechat-web-open.component';

/** Every component that a configuration can name. Where several rows fit one, the first is taken. */
const COMPONENTS = [
  CashPaymentComponent,
  CodCashComponent,
  PosCashPaymentComponent,
  PayNowQrcodePaymentComponent,
  XenditQrcodePaymentComponent,
  XenditVirtualAccountPaymentComponent,
  OctopusRedirectComponent,
  OepayRedirectComponent,
  EftOepayRedirectComponent,
  PaymeRedirectPaymentComponent,
  WechatRedirectComponent,
  IcbcWechatRedirectComponent,
  WechatMpayComponent,
  AsiapayCreditCardRedirectComponent,
  C2pCreditCardRedirectComponent,
  C2pV2CreditcardRedirectPaymentComponent,
  Ipay88Component,
  MerchantwarriorCreditCardRedirectComponent,
  NetsPayRedirectComponent,
  PaymentasiaAlipayRedirectComponent,
  PaymentasiaCreditCardRedirectComponent,
  PaymentasiaUnionpayRedirectComponent,
  PaymentasiaWechatRedirectComponent,
  PaymentasiaFpsRedirectComponent,
  RazerRedirectComponent,
  AlipayEftCnComponent,
  AlipayEftHkComponent,
  GcashRedirectPaymentComponent,
  GopayPaymentComponent,
  IcbcAlipayRedirectComponent,
  KsherRedirectPaymentComponent,
  AlipayMpayCnComponent,
  AlipayMpayHkComponent,
  WechatMobileRedirectMpayComponent,
  OctopusRedirectMpayComponent,
  CredicardVisaRedirectPaymentComponent,
  CredicardMasterRedirectPaymentComponent,
  PaymayaRedirectPaymentComponent,
  XenditEwalletRedirectPaymentComponent,
  MpgsCreditcardComponent,
  MpgsCreditcardV2Component,
  MpgsAppleComponent,
  MpgsGoogleComponent,
  StripeCreditcardComponent,
  StripeCreditcardV2Component,
  StripeV2MethodsPaymentComponent,
  StripeApplepayComponent,
  StripeNativeApplepayComponent,
  StripeGooglepayComponent,
  StripeNativeGooglepayComponent,
  OmiseCreditCardComponent,
  OmiseGoogleComponent,
  PaymayaCreditCardPaymentComponent,
  XenditCreditCardPaymentComponent,
  PmsChargeToRoomComponent,
  AlipayHkMiniComponent,
  ChopeMiniComponent,
  GcashMiniComponent,
  StripeGpayminiComponent,
  WechatWebOpenComponent,
  AdyenCreditCardComponent,
];

/** The payment manager's table. */
export const PAYMENT_ROWS = new InjectionToken<readonly PaymentRow[]>('PAYMENT_ROWS', {
  // Angular runs this factory when the token is first injected and then shares the result, so the
  // list is built once per app and once per test set-up. One class may bring several rows: flatMap
  // puts them side by side at the place of that class. The aggregator's rows stand last, so a
  // listed component wins where both fit. Everyone who injects the token holds the same array,
  // hence the readonly type: sorting it in place would change the choice for all. As rowsOf is
  // passed bare, it also receives the index and the list, which matters if it is given a second
  // parameter.
  factory: () => [...COMPONENTS.flatMap(rowsOf), ...AGGREGATOR_ROWS],
});
