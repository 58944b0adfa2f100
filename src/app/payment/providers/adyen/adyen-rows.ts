/*
 * Lists two payment rows that open the same drop-in component, one only inside the China wallet,
 * the other with no condition added here.
 */
import type { PaymentRow } from '../../framework/methods/payment-row';
import { ADYEN, AdyenCreditCardComponent, CHINA_WALLET } from './adyen-credit-card.component';

const DROP_IN = { ...ADYEN, component: AdyenCreditCardComponent };

export const ADYEN_ROWS: PaymentRow[] = [
  {
    ...DROP_IN,
    when: ({ container }) => container === CHINA_WALLET,
    name: 'alipay',
    icons: ['alipay'],
  },
  { ...DROP_IN, name: 'adyen-creditcard', icons: ['creditcard'] },
];
