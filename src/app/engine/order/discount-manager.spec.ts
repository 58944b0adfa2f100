/*
 * Runs promotions against a real order of 100 and compares which ones were applied and what is
 * left to pay. Sketches from `off` become `Discount` models, which the manager changes as it
 * applies them. Several tests therefore apply the same records again, to show that nothing left on
 * them or on the order alters the next result.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { makeStore } from '@test/records/store';
import { Data } from '../../model/data';
import { Discount } from '../../model/discount/discount';
import { DiscountManager } from './discount-manager';
import { OrderManager } from './order-manager';

/**
 * The amount doubles as the id, so the ids expected below also tell what came off. `more` is
 * spread last and can replace any member.
 */
const off = (amount: number, more: object = {}) => ({
  id: amount,
  enabled: true,
  conditions: [{ type: 'all' }],
  benefits: [{ type: 'amount', amount }],
  ...more,
});

/**
 * The app is set up before anything is injected, and the order is created before the item is added
 * to it. MYR is not among the currencies discounted in cents, so 1.26 comes off as 1.3.
 */
function orderOf100() {
  setUpApp();
  const orders = TestBed.inject(OrderManager);
  const store = makeStore({ currency: 'MYR', items: [{ id: 'feast', price: 100 }] });
  const order = orders.createOrder(store, 'takeaway');
  orders.addSingleItemById('feast');
  return { store, order, discounts: TestBed.inject(DiscountManager) };
}

describe('DiscountManager', () => {
  const unlock = { benefits: [{ type: 'unlock', code: 'gifts' }], unlocks: [{ id: 'gifts' }] };
  // Measured after earlier discounts: 10 off leaves 90, which is below 95, so the 5 that follows
  // is refused.
  const from95 = { conditions: [{ type: 'total', amount: 95, discounted: true }] };
  const halfOffOne = {
    conditions: [{ type: 'all' }, { type: 'item', code: 'all' }],
    benefits: [{ type: 'fixedamount', fixedamount: 50 }],
  };

  // prettier-ignore
  it.each([
    ['one exclusive promotion', [off(5, { alone: true }), off(10, { alone: true, priority: 1 }), off(1)], [10, 1], 89],
    ['an exclusive unlock beside it', [off(0, { alone: true, ...unlock }), off(5, { alone: true })], [0, 5], 95],
    ['the top priority of a group', [3, 5, 5].map((priority, i) => off(i + 1, { group: 'g', priority })), [2, 3], 95],
    ['none that is off or out of its period', [off(5, { enabled: false }), off(7, { periods: ['NIGHT'] })], [], 100],
    ['thresholds after earlier discounts', [off(10, from95), off(5, from95)], [10], 90],
    ['through the condition on items', [off(0, halfOffOne)], [0], 50],
    ['a discount to one place', [off(1.26)], [1.26], 98.7],
  ])('applies %s, the same on every run', (_, records, applied, grandTotal) => {
    const { order, discounts } = orderOf100();
    const promotions = Data.toDataArray(Discount, records);
    for (let run = 0; run < 2; run++) {
      // The second run starts with 10 already off in the threshold case; unless the total is first
      // recalculated to 100, its condition of 95 would fail.
      discounts.applyPromotions(order, promotions);
      expect([order.discounts.map(({ id }) => id), order.grandTotal]).toEqual([applied, grandTotal]);
    }
  });

  it.each([
    ['one that the order has reached', {}, true],
    ['one that asks for more', { conditions: [{ type: 'total', amount: 101 }] }, false],
    ['one that is off', { enabled: false }, false],
    ['one out of its period', { periods: ['NIGHT'] }, false],
    ['one without conditions', { conditions: [] }, false],
    ['one that gives nothing', { benefits: [] }, false],
  ])('says whether a promotion could apply: %s', (_, members, expected) => {
    const { store, order, discounts } = orderOf100();
    const [promotion] = Data.toDataArray(Discount, [off(5, members)]);
    expect(discounts.checkPromotionConditionCanApply(order, promotion, store)).toBe(expected);
    // Asking must not touch the order, even when the answer is yes.
    expect([order.discounts, order.grandTotal]).toEqual([[], 100]);
  });

  it('forgets what a discount exceeded once the bill has grown', () => {
    const { order, discounts } = orderOf100();
    const promotions = Data.toDataArray(Discount, [off(130)]);
    discounts.applyPromotions(order, promotions);
    expect([order.grandTotal, order.overpay]).toEqual([0, 30]);
    TestBed.inject(OrderManager).addSingleItemById('feast');
    // Two feasts make 200, so the full 130 now fits and 70 remains, with no excess left from the
    // first bill.
    discounts.applyPromotions(order, promotions);
    expect([order.grandTotal, order.overpay]).toEqual([70, 0]);
  });

  it("applies a food court's own promotions, also from plain records", () => {
    const { order, discounts } = orderOf100();
    const all = Data.toDataArray(Discount, [
      off(5, { brandIds: [7] }),
      off(10, { enabled: false }),
    ]);
    // Puts a plain record where the conversion had made a model. The promotion is also switched
    // off, which a food court's order ignores.
    Object.assign(all[1], { conditions: [{ type: 'all' }] });
    expect(discounts.getAvailableDiscount(all, 7)).toEqual([all[0]]);
    for (let run = 0; run < 2; run++) {
      // The former 10 has to go back on before the second run, or the total would fall to 80.
      discounts.applyWholeOrderDiscounts(order, discounts.getAvailableDiscount(all, null, true));
      expect([order.discount, order.grandTotal]).toEqual([10, 90]);
    }
  });
});
