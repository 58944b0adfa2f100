import { type FinishRule, PAYMENT_FAILED } from '../../../framework/base/finish';

/** For gateways where an answer without an address means that the method is not set up yet. */
export const finishAtAddressOrApologise: FinishRule = ({ charge: { paymentUrl } }) =>
  paymentUrl ? { goTo: paymentUrl } : PAYMENT_FAILED;
