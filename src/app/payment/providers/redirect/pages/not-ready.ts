import type { FinishRule } from '../../../framework/base/finish';

const NOT_READY = { fail: { title: '', message: '该功能还没完善，敬请期待！' } };

/** For gateways where an answer without an address means that the method is not set up yet. */
export const finishAtAddressOrApologise: FinishRule = ({ charge: { paymentUrl } }) =>
  paymentUrl ? { goTo: paymentUrl } : NOT_READY;
