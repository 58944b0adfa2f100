/** The file of each mark, between "ios-payment-" and ".svg". */
const MARKS = new Map(
  Object.entries({
    creditcard: 'ccard',
    googlepay: 'gpay',
    google: 'gpay',
    applepay: 'apple',
    gopay: 'gopay',
    ewallet: 'ewallet',
    qris: 'qris',
    virtualaccount: 'virtualaccount',
    alipay: 'alipay',
    alipayHK: 'alipay-hk',
    alipayCN: 'alipay-cn',
    cash: 'cashpay',
    gcash: 'gcash-new',
    paymaya: 'maya_m',
    master: 'mastercard',
    visa: 'visa',
    JCB: 'JCB',
    chargetoroom: 'chargetoroom',
    payme: 'payme',
    wechat: 'wechat',
    octopus: 'octopus',
    unionpay: 'unionpay',
    paynow: 'paynow',
    razer: 'razer',
    ksher: 'ksher',
    fps: 'fps',
  }),
);

/** The icon of a key of an entry's `iconName`; empty when it has none. */
export function paymentIcon(key: string): string {
  const mark = MARKS.get(key);
  return mark ? `ios-payment-${mark}` : '';
}

export function paymentIconPath(key: string): string {
  return `assets/icons/svg/${paymentIcon(key)}.svg`;
}
