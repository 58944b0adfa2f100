import type { PaymentRow } from '../../framework/methods/payment-row';
import { OCTOPUS_ROWS } from './apps/octopus';
import { OEPAY_ROWS } from './apps/oepay';
import { PAYME_ROWS } from './apps/payme';
import { WECHAT_ROWS } from './apps/wechat';
import { WECHAT_MPAY_ROWS } from './apps/wechat-mpay';
import { ASIAPAY_ROWS } from './forms/asiapay';
import { C2P_ROWS } from './forms/c2p';
import { IPAY88_ROWS } from './forms/ipay88';
import { MERCHANTWARRIOR_ROWS } from './forms/merchantwarrior';
import { NETS_ROWS } from './forms/nets';
import { PAYMENTASIA_ROWS } from './forms/paymentasia';
import { RAZER_ROWS } from './forms/razer';
import { EFT_ROWS } from './pages/eft';
import { GCASH_ROWS } from './pages/gcash';
import { GOPAY_ROWS } from './pages/gopay';
import { ICBC_ROWS } from './pages/icbc';
import { KSHER_ROWS } from './pages/ksher';
import { MPAY_ROWS } from './pages/mpay';
import { PAYMAYA_ROWS } from './pages/paymaya';
import { XENDIT_EWALLET_ROWS } from './pages/xendit-ewallet';

/** Paid in a wallet's app, on a page that a form is posted to, or on one that has an address. */
export const REDIRECT_ROWS: PaymentRow[] = [
  ...OCTOPUS_ROWS,
  ...OEPAY_ROWS,
  ...PAYME_ROWS,
  ...WECHAT_ROWS,
  ...WECHAT_MPAY_ROWS,
  ...ASIAPAY_ROWS,
  ...C2P_ROWS,
  ...IPAY88_ROWS,
  ...MERCHANTWARRIOR_ROWS,
  ...NETS_ROWS,
  ...PAYMENTASIA_ROWS,
  ...RAZER_ROWS,
  ...EFT_ROWS,
  ...GCASH_ROWS,
  ...GOPAY_ROWS,
  ...ICBC_ROWS,
  ...KSHER_ROWS,
  ...MPAY_ROWS,
  ...PAYMAYA_ROWS,
  ...XENDIT_EWALLET_ROWS,
];
