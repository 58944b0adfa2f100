/*
 * Pins down the payment rules with tables of cases: when an order is free, which entry and
 * sub-payment are chosen, and when an entry keeps its component.
 */
import { makeOrder } from '@test/records/order';
import type { PaymentEntry } from '../../../../payment';
import { entryToChoose, isFreePaymentAllowed, isUnchanged, subPaymentOf } from './payment-rules';

const alone = { reward: { extra: { alone: true } } };

// A charge of 0 is not enough: it also takes used points, offers that are all `alone`, or dishes
// priced in points. One ordinary offer beside an `alone` one undoes it, and so does a charge of 20
// for shipping.
it.each([
  [{ chargeAmount: 0 }, 'money', false],
  [{ chargeAmount: 0, usedPointsAmt: 5 }, 'money', true],
  [{ chargeAmount: 1, usedPointsAmt: 5 }, 'money', false],
  [{ chargeAmount: 0, offers: [alone] }, 'money', true],
  [{ chargeAmount: 0, offers: [alone, {}] }, 'money', false],
  [{ chargeAmount: 0 }, 'points', true],
  [{ chargeAmount: 20, shipping: 20 }, 'points', false],
])('an order priced %j, with dishes for %s, is free: %s', (figures, price, isFree) => {
  const cart = {
    isAllItemPoints: () => price === 'points',
    isAllowCheckoutZeroTotal: () => false,
  };
  expect(isFreePaymentAllowed(makeOrder(figures), cart)).toBe(isFree);
});

describe('entryToChoose', () => {
  const entry = (name: string, sub?: string) => ({ name, gateway: 'g', sub }) as PaymentEntry;
  const [cash, cheque] = [entry('cash'), entry('cheque')];
  // Both share name and gateway, so only `sub` tells them apart.
  const [card, otherCard] = [entry('card', 'token1'), entry('card', 'token2')];

  // The card of before is a copy here, so it must be found by content, while `toBe` demands the
  // object from the list.
  it.each([
    ['the first', [cash, card], null, false, cash],
    ['none, where the guest must choose', [cash, card], null, true, null],
    ['the only one, even there', [cash], null, true, cash],
    ['the very card of before', [cash, card, otherCard], { ...otherCard }, false, otherCard],
    ['the first, when that of before has gone', [cash, cheque], card, false, cash],
    ['none then, where the guest must choose', [cash, cheque], card, true, null],
    ['the only one then, even there', [cash], card, true, cash],
  ])('takes %s', (_, entries, before, guestMustChoose, chosen) => {
    expect(entryToChoose(entries, before, guestMustChoose)).toBe(chosen);
  });
});

// An earlier choice missing from the label, such as Table, falls back to the first part; without a
// label the result is null.
it.each([
  ['Counter, Kiosk', undefined, 'Counter'],
  ['Counter, Kiosk', 'Kiosk', 'Kiosk'],
  ['Counter, Kiosk', 'Table', 'Counter'],
  [undefined, 'Kiosk', null],
])('of "%s" and the earlier choice %s, the sub-payment is %s', (label, earlier, chosen) => {
  expect(subPaymentOf({ label } as PaymentEntry, earlier)).toBe(chosen);
});

// An extra `returnUrl` on the earlier config is no change, but another key or label list is.
it.each([
  [{ id: 1, key: 'k' }, { id: 1, key: 'k', returnUrl: '/back' }, true],
  [{ id: 1, key: 'k2' }, { id: 1, key: 'k' }, false],
  [{ id: 2, label: ['a'] }, { id: 2, label: ['b'] }, false],
  [undefined, undefined, true],
])('an entry of %j that was made from %j keeps its component: %s', (config, earlier, keeps) => {
  // Both entries share this class, so only their configs can make a difference.
  const component = class {};
  const entryOf = (record?: object) => ({ component, config: record }) as unknown as PaymentEntry;
  expect(isUnchanged(entryOf(config), entryOf(earlier))).toBe(keeps);
});
