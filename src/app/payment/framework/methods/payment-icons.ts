import { PAYMENT_MARKS } from '../../../shared/pictures/payment-marks';

/** Those that a footer shows, and further ones. */
const ICONS = new Map([
  ...PAYMENT_MARKS,
  ['paymaya', 'ios-payment-maya_m'],
  ['paynow', 'ios-payment-paynow'],
  ['razer', 'ios-payment-razer'],
  ['ksher', 'ios-payment-ksher'],
  ['fps', 'ios-payment-fps'],
]);

/** The icon of a key of an entry's `iconName`; empty when it has none. */
export function paymentIcon(key: string): string {
  return ICONS.get(key) ?? '';
}

export function paymentIconPath(key: string): string {
  return `assets/icons/svg/${paymentIcon(key)}.svg`;
}
