import { makeOrder } from '@test/records/order';
import type { PaymentEntry } from '../../../../payment';
import { entryToChoose, isFreePaymentAllowed } from './payment-rules';

const alone = { reward: { extra: { alone: true } } };

it.each([
  [{ chargeAmount: 0 }, false],
  [{ chargeAmount: 0, usedPointsAmt: 5 }, true],
  [{ chargeAmount: 1, usedPointsAmt: 5 }, false],
  [{ chargeAmount: 0, offers: [alone] }, true],
  [{ chargeAmount: 0, offers: [alone, {}] }, false],
])('an order priced %j is free: %s', (figures, isFree) => {
  const cart = { isAllItemPoints: () => false, isAllowCheckoutZeroTotal: () => false };
  expect(isFreePaymentAllowed(makeOrder(figures), cart)).toBe(isFree);
});

describe('entryToChoose', () => {
  const entry = (name: string, sub?: string) => ({ name, gateway: 'g', sub }) as PaymentEntry;
  const [cash, cheque] = [entry('cash'), entry('cheque')];
  const [card, otherCard] = [entry('card', 'token1'), entry('card', 'token2')];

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
