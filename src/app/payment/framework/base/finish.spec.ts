/*
 * Runs `finishByType` once for each row of a table and compares the whole result, so an extra
 * member with a value fails a row as well. The order and the configuration are the same
 * throughout; a row varies the charge and the facts about the device. As the function is plain, no
 * Angular set-up is needed.
 */
import { BUILD_SETTINGS } from '../../../util/build-settings';
import type { PostedCharge } from '../methods/payment-records';
import type { Situation } from '../methods/situation';
import { finishByType, PAYMENT_FAILED } from './finish';

const PAGE = 'https://pay.test/page';
/**
 * Stands in a charge's `paymentUrl` where a gateway wants a form. The expected `fields` hold the
 * same text, because parsing it is left to the step that posts.
 */
const FIELDS = '{"ref":"7"}';
/**
 * Its gateway counts when a charge names none: `card` alone ends in the form `c2p-payment`. iPay88
 * posts `payInfo.charge`, since its `paymentUrl` is the form's action.
 */
const order = { id: 7, gateway: 'c2p', payInfo: { charge: { RefNo: 7 } } };
/**
 * The two addresses differ, so that a row shows which member was read.
 */
const config = {
  paymentUrl: 'https://pay.test/form/',
  formPostUrl: 'https://pay.test/asia',
  merchantToken: 'T1',
};
const card = { type: 'creditcard', paymentUrl: FIELDS };
const form = (action: string, id: string, more = {}) => ({
  post: { action, fields: FIELDS, id, ...more },
});
/**
 * The title is the bare key, because the test passes `String` as `translate`.
 */
const paymeParams = { qrData: PAGE, qrCodeTitle: 'payments.payme-hint', isShowPaymeQrcode: true };

// prettier-ignore
it.each<[string, PostedCharge, Partial<Situation>, object]>([
  ['no address', { type: 'gcash' }, {}, { handOver: { order } }],
  ['a page', { type: 'gcash', paymentUrl: PAGE }, {}, { goTo: PAGE }],
  ['a card page', { ...card, gateway: 'maya', paymentUrl: PAGE }, {}, { goTo: PAGE }],
  ['the GoPay app', { paymentUrl: 'gopay://pay' }, { ios: true }, { goTo: BUILD_SETTINGS.gojekStorePages.ios }],
  ["the order's gateway", card, {}, form(config.paymentUrl, 'c2p-payment')],
  ['AsiaPay', { ...card, gateway: 'asiapay' }, {}, form(config.formPostUrl, 'asiapay-payment')],
  ['Razer', { type: 'razer', paymentUrl: FIELDS }, {}, form(config.paymentUrl, 'razer-payment')],
  ['PaymentAsia of any type', { gateway: 'paymentasia', type: 'fps', paymentUrl: FIELDS }, {},
    form('https://pay.test/form/T1', 'paymentasia-payment', { bare: true })],
  ['iPay88', { ...card, subtype: 'ipay88', paymentUrl: PAGE }, {}, { post: { action: PAGE, fields: { RefNo: 7 } } }],
  ['PayMe on a phone', { type: 'payme', paymentUrl: PAGE }, {}, { goTo: PAGE }],
  ['PayMe on a PC', { type: 'payme', paymentUrl: PAGE }, { pc: true },
    { handOver: { order, isShowQrcodePage: true, params: paymeParams } }],
  ['a Xendit wallet', { type: 'Xendit', subtype: 'eWallet', paymentUrl: PAGE }, {}, { goTo: PAGE }],
  ['any other of Xendit', { type: 'Xendit', paymentUrl: PAGE }, {}, PAYMENT_FAILED],
  ['an unknown type', { type: 'barter', paymentUrl: PAGE }, {}, PAYMENT_FAILED],
])('finishes %s', (_, charge, facts, expected) => {
  // A row names just the facts it depends on. One left out reads as undefined, so PayMe with `{}`
  // counts as not on a PC.
  const situation = facts as Situation;
  expect(finishByType({ order, charge, config, situation, translate: String })).toEqual(expected);
});
