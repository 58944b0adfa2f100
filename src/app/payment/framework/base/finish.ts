/** How a posted order that is not paid yet goes on. Plain functions; `PaymentExit` carries it out. */
import type { PaymentConfig } from '../../../core/context/init/init-document';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import type { CheckoutPageHandleParams, PostedCharge } from '../methods/payment-records';
import type { Situation } from '../methods/situation';

export interface HiddenForm {
  action: string | undefined;
  /** A record, or its JSON text. */
  fields: unknown;
  id?: string;
  /** The provider refuses a field named "submit". */
  bare?: boolean;
}

export type Finish =
  | { goTo: string }
  | { post: HiddenForm }
  | { handOver: CheckoutPageHandleParams }
  | { fail: { title: string; message: string } };

export interface Posted {
  order: PlacedOrder;
  charge: PostedCharge;
  config: PaymentConfig;
  situation: Situation;
  translate(key: string): string;
}

export type FinishRule = (posted: Posted) => Finish;

export const PAYMENT_FAILED = {
  fail: { title: 'byod.pages.checkout-page.payment-failed', message: 'payments.cannot-continue' },
};

/** The types whose `paymentUrl` is simply the provider's page. */
// prettier-ignore
const PAGE_TYPES = [
  'creditcard', 'midTrans', 'gcash', 'alipay-hk', 'alipay-cn', 'alipay', 'payme', 'wechat',
  'octopus', 'mpay',
];

/** The card gateways that take a form, and the member of their configuration that says where. */
const CARD_FORMS: Partial<Record<string, 'paymentUrl' | 'formPostUrl'>> = {
  c2p: 'paymentUrl',
  merchantwarrior: 'paymentUrl',
  asiapay: 'formPostUrl',
};

/** Does what the charge's gateway and type ask for. */
export const finishByType: FinishRule = (posted) => {
  const { order, charge, situation } = posted;
  const { paymentUrl, type = '', subtype } = charge;
  if (!paymentUrl) return { handOver: { order } };
  if (paymentUrl.startsWith('gopay')) {
    return { goTo: BUILD_SETTINGS.gojekStorePages[situation.ios ? 'ios' : 'android'] };
  }
  const form = hiddenForm(posted);
  if (form) return { post: form };
  if (type === 'payme' && situation.pc) return { handOver: paymeCode(posted) };
  if (type === 'Xendit') return subtype === 'eWallet' ? { goTo: paymentUrl } : PAYMENT_FAILED;
  return PAGE_TYPES.includes(type) ? { goTo: paymentUrl } : PAYMENT_FAILED;
};

/** Goes to the charge's address, whatever its type. Without one the order's page tells how it stands. */
export const finishAtAddress: FinishRule = ({ order, charge: { paymentUrl } }) =>
  paymentUrl ? { goTo: paymentUrl } : { handOver: { order } };

/** The same for gateways where an answer without an address means that the method is not set up yet. */
export const finishAtAddressOrFail: FinishRule = ({ charge: { paymentUrl } }) =>
  paymentUrl ? { goTo: paymentUrl } : PAYMENT_FAILED;

/** The pending page, with a code for the PayMe app of the guest's phone. */
export function paymeCode({ order, charge, translate }: Posted): CheckoutPageHandleParams {
  const qrCodeTitle = translate('payments.payme-hint');
  const params = { qrData: charge.paymentUrl, qrCodeTitle, isShowPaymeQrcode: true };
  return { isShowQrcodePage: true, order, params };
}

function hiddenForm({ order, charge, config }: Posted): HiddenForm | undefined {
  const { paymentUrl: fields, type, subtype } = charge;
  const gateway = charge.gateway || order.gateway || '';
  if (gateway === 'paymentasia') {
    const action = config.paymentUrl && config.paymentUrl + (config.merchantToken ?? '');
    return { action, fields, id: 'paymentasia-payment', bare: true };
  }
  if (type === 'razer') return { action: config.paymentUrl, fields, id: 'razer-payment' };
  if (type !== 'creditcard') return undefined;
  if (subtype === 'ipay88') return { action: charge.paymentUrl, fields: order.payInfo?.['charge'] };
  const member = CARD_FORMS[gateway];
  return member && { action: config[member], fields, id: `${gateway}-payment` };
}
