import type { PlacedOrder } from '../../../../model/order/placed-order';

type Names = Record<string, string | undefined>;
/** The first part that the method's name contains gives the label. */
type Parts = [part: string, name: string][];

const WALLETS_AND_CASH: Names = {
  apple: 'applepay',
  google: 'googlepay',
  wechat: 'wechat',
  payme: 'payme',
  alipay: 'alipay',
  'alipay-hk': 'alipayHK',
  'alipay-cn': 'alipayCN',
  cash: 'cash',
  cod: 'cod',
};

const BY_SUBPAY: Names = { ...WALLETS_AND_CASH, ecredit: 'ewallet' };

const BY_PAYMENT: Names = {
  ...WALLETS_AND_CASH,
  oepay: 'oepay',
  octopus: 'oepay',
  grabpay: 'grabpay',
  midTrans: 'midTrans',
  Xendit: 'xendit',
  creditcard: 'creditcard',
  bancontact: 'creditcard',
  mpgs: 'creditcard',
  visaCreditcard: 'visaCreditcard',
  masterCreditcard: 'masterCreditcard',
  gcash: 'gcash',
  pms: 'charge-to-room',
  chope: 'chope',
  razer: 'razer',
};

const CARDS: Parts = [
  ['visa', 'visaCreditcard'],
  ['master', 'masterCreditcard'],
];
const WITHIN_MPAY: Parts = [
  ['alipay', 'alipay'],
  ['wechat', 'wechat'],
  ['octopus', 'oepay'],
  ['oepay', 'oepay'],
];

/** The key of the name of the order's payment method; empty for one that we do not know. */
export function paymentLabel({ payment, subpay = '' }: Pick<PlacedOrder, 'payment' | 'subpay'>) {
  const name =
    payment && (BY_SUBPAY[subpay] ?? BY_PAYMENT[payment] ?? guess(payment.toLowerCase()));
  return name ? `payments.${name}` : '';
}

/** Points of sale name their methods freely, such as "MPAY-Octopus". */
function guess(payment: string): string | undefined {
  const parts: Parts = [
    ...CARDS,
    ...(payment.includes('mpay') ? WITHIN_MPAY : []),
    ['cash', 'cash'],
  ];
  return parts.find(([part]) => payment.includes(part))?.[1];
}
