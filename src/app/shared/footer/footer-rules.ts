import type { Agreement } from '../../model/member/agreement';

/** The logo of each payment key; other keys have none. */
export const PAYMENT_LOGOS: ReadonlyMap<string, string> = new Map(
  Object.entries({
    creditcard: 'ios-payment-ccard',
    googlepay: 'ios-payment-gpay',
    google: 'ios-payment-gpay',
    applepay: 'ios-payment-apple',
    gopay: 'ios-payment-gopay',
    ewallet: 'ios-payment-ewallet',
    qris: 'ios-payment-qris',
    virtualaccount: 'ios-payment-virtualaccount',
    alipay: 'ios-payment-alipay',
    alipayHK: 'ios-payment-alipay-hk',
    alipayCN: 'ios-payment-alipay-cn',
    cash: 'ios-payment-cashpay',
    gcash: 'ios-payment-gcash-new',
    paymaya: 'ios-payment-paymaya',
    master: 'ios-payment-mastercard',
    visa: 'ios-payment-visa',
    JCB: 'ios-payment-JCB',
    chargetoroom: 'ios-payment-chargetoroom',
    payme: 'ios-payment-payme',
    wechat: 'ios-payment-wechat',
    octopus: 'ios-payment-octopus',
    unionpay: 'ios-payment-unionpay',
  }),
);

/** The footer's own rule, which works before the agreement service is loaded. */
export function isValidInFooter(
  { enabled, trigger, channels, modes }: Agreement,
  asked: { trigger: string; channel: string; mode?: string },
): boolean {
  return (
    !!enabled &&
    (!trigger || trigger.includes(asked.trigger)) &&
    (!channels?.length || channels.includes(asked.channel)) &&
    (!asked.mode || !modes?.length || modes.includes(asked.mode))
  );
}
