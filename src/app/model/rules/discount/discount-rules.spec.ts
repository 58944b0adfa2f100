/*
 * Fixes the discount rules by example on one small order, from testing a condition to the amount
 * that a benefit takes off. The tables hold plain records, which `discountOf` turns into the
 * classes whose methods are called. Testing a condition writes to it, and applying one also writes
 * to the order, the discount and the benefit, so the table cases build their records afresh. The
 * last block needs no order and checks only the rounding.
 */
import { makeOrder } from '@test/records/order';
import { makeStore } from '@test/records/store';
import { Data } from '../../data';
import { Benefit } from '../../discount/benefit';
import { Condition } from '../../discount/condition';
import { Discount } from '../../discount/discount';
import { Order } from '../../order/order';

/** Two burgers at 30 with cheese at 4, a tea at 10, and a wine at 50 that takes no discount. */
function sampleOrder(members: object = {}): Order {
  const cheese = { items: [{ id: 'cheese', price: 4, quantity: 1 }] };
  // `total` is the price of one unit with its extras, 30 + 4 for the burger. The item is spread
  // last, so its own price of 30 replaces that total; the tea and the wine keep it.
  const line = (groupId: string, quantity: number, total: number, item: object) => ({
    categoryId: groupId,
    quantity,
    total,
    groups: [{ id: groupId, items: [{ quantity: 1, price: total, ...item }] }],
  });
  // The total is 2 × 34 + 10 + 50 = 128. The grand total is set apart from it at 90, so a result
  // shows which of the two was used.
  const order = makeOrder({
    total: 128,
    grandTotal: 90,
    handling: 2,
    orderitems: [
      line('mains', 2, 34, { id: 'burger', price: 30, mgroups: [cheese] }),
      line('drinks', 1, 10, { id: 'tea' }),
      line('drinks', 1, 50, { id: 'wine', discountable: false }),
    ],
    ...members,
  });
  // The lines above are given only groups, while the rules read `line.items`, so this has to run
  // before a condition is tested.
  Order.flattenItems(order);
  return order;
}

/**
 * The condition and benefit returned are the ones inside the discount, so what the rules write on
 * them can be read back. `members` comes last and may replace any default.
 */
function discountOf(condition: object, benefit: object = {}, members: object = {}) {
  const record = { id: 1, name: 'Deal', conditions: [condition], benefits: [benefit], ...members };
  const discount = Data.toData(Discount, record);
  return { discount, condition: discount.conditions![0], benefit: discount.benefits![0] };
}

describe('Condition', () => {
  const gold = { member: { tier: 'Gold' } };
  const card = { payment: 'creditcard', payments: [{ cardNo: '4111' }] };
  // The last column is how often the condition applies. With handling, 128 + 2 just reaches 130,
  // but a discounted total compares 90 and misses 100. A plain `itemgroup` ignores its count of 5,
  // while `itemgroup_count` divides 4 units by 2. `exitemgroup` fails as soon as one line is in
  // the group, whereas `exitem` just leaves the tea out and counts 3 units. Failing order types,
  // seats and sources leave the number at 1.
  it.each([
    [{ type: 'ALL' }, {}, true, 1],
    [{ type: 'welcome' }, {}, false, 1],
    [{}, {}, false, 1],
    [{ type: 'guest' }, {}, true, 1],
    [{ type: 'guest' }, gold, false, 0],
    [{ type: 'member', member: true, tiers: ['Gold'] }, gold, true, 1],
    [{ type: 'member', member: true, tiers: ['Jade'] }, gold, false, 0],
    [{ type: 'member', member: true }, { member: { method: 'device' } }, false, 0],
    [{ type: 'total', amount: 50 }, {}, true, 2],
    [{ type: 'total', amount: 100, discounted: true }, {}, false, 0],
    [{ type: 'total', amount: 130, applyHandling: true }, {}, true, 1],
    [{ type: 'item', code: 'tea,wine', count: 2 }, {}, true, 1],
    [{ type: 'item', code: 'All' }, {}, true, 4],
    [{ type: 'item_count', code: 'burger', count: 3 }, {}, false, 0],
    [{ type: 'itemgroup', code: 'drinks', count: 5 }, {}, true, 2],
    [{ type: 'itemgroup_count', code: 'mains,drinks', count: 2 }, {}, true, 2],
    [{ type: 'itemgroup_count', code: 'drinks', count: 3 }, {}, false, 0],
    [{ type: 'exitemgroup', code: 'drinks' }, {}, false, 0],
    [{ type: 'exitemgroup', code: 'sweets' }, {}, true, 4],
    [{ type: 'exitem', code: 'tea' }, {}, true, 3],
    [{ type: 'code', code: 'SAVE' }, { promoCode: 'save' }, false, 0],
    [{ type: 'code', code: 'SAVE', ignoreCase: true }, { promoCodes: ['save'] }, true, 1],
    [{ type: 'cardprefix', prefix: '41' }, card, true, 1],
    [{ type: 'offer', code: '7' }, { offers: [{ campaignId: 7 }] }, true, 1],
    [{ type: 'reward', code: '7' }, { offers: [{ campaignId: 7 }] }, false, 0],
    [{ type: 'ordertype', code: 'takeaway,delivery' }, { type: 'delivery' }, true, 1],
    [{ type: 'ordertype', code: 'takeaway,delivery' }, { type: 'dinein' }, false, 1],
    [{ type: 'seats', amount: 4 }, { seats: 4 }, false, 1],
    [{ type: 'source', source: ['app'] }, { source: 'app' }, true, 1],
    [{ type: 'source' }, { source: 'app' }, false, 1],
    [{ type: 'points', couponPoint: '50' }, { usedPoints: 50 }, true, 1],
  ])('%j on an order with %j holds: %s, %d times', (given, members, satisfied, applicable) => {
    const { condition, discount } = discountOf(given);
    // This call also sets `applicable`, so it has to come before the next check.
    expect(condition.isSatisfied(sampleOrder(members), discount)).toBe(satisfied);
    expect(condition.applicable).toBe(applicable);
  });

  it('counts neither what it unlocks nor lines that have an item discount', () => {
    const order = sampleOrder();
    // The drinks that the discount unlocks, 10 + 50, are taken off the 128, and the remaining 68
    // do not reach 100.
    const total = discountOf({ type: 'total', amount: 100 }, { type: 'unlock', code: 'drinks' });
    expect(total.condition.isSatisfied(order, total.discount)).toBe(false);

    // The tea now carries discount 2 at item level, so it no longer counts for discount 1.
    order.orderitems[1].discounts = [Data.toData(Discount, { id: 2, level: 'item' })];
    const tea = discountOf({ type: 'item', code: 'tea' });
    expect(tea.condition.isSatisfied(order, tea.discount)).toBe(false);
  });

  it('is cloned from a plain record with its level and display', () => {
    const tiers = ['Gold'];
    // The record has neither level nor display, and its count of 0 becomes 1. The list of tiers
    // must be a copy, or a change to the clone would reach the record.
    const clone = Condition.cloneCondition({ type: 'member', tiers, count: 0 });
    expect(clone).toMatchObject({ level: 'order', display: 'Member', count: 1, tiers });
    expect(clone.tiers).not.toBe(tiers);
  });
});

describe('applying a discount', () => {
  const burger = { type: 'item', code: 'burger' };
  const cheapest = { type: 'item_count', code: 'burger,tea' };
  const half = { type: 'percent', percent: 50 };
  // The total of 128 reaches 30 four times, but `max` allows three: 15. Ten per cent skips the
  // wine: 78 gives 7.8. A fixed price needs a line, so under `all` it gives 0. Half off two
  // burgers leaves the cheese out, 60 / 2 = 30, unless items are traversed: 68 / 2 = 34.
  it.each([
    [{ type: 'total', amount: 30 }, { type: 'amount', amount: 5, max: 3 }, 15, {}],
    [{ type: 'all' }, { type: 'percent', percent: 10 }, 7.8, { burger: 6.8, tea: 1 }],
    [{ type: 'all' }, { type: 'fixedamount', fixedamount: 5 }, 0, {}],
    [burger, { type: 'amount', amount: 5, max: 9 }, 10, { burger: 10 }],
    [burger, { type: 'fixedamount', fixedamount: 20, max: 2 }, 20, { burger: 20 }],
    [burger, { ...half, max: 2 }, 30, { burger: 30 }],
    [{ ...burger, traverseItemsDiscountable: true }, { ...half, max: 2 }, 34, { burger: 34 }],
    [{ type: 'item', code: 'wine' }, half, 0, {}],
    [cheapest, half, 5, { tea: 5 }],
    [cheapest, { type: 'amount', amount: 3, max: 2 }, 6, { burger: 3, tea: 3 }],
    [{ ...cheapest, count: 3 }, { type: 'amount', amount: 3, max: 2 }, 3, { tea: 3 }],
  ])('under %j the benefit %j gives %d', (given, giving, amount, byLine) => {
    const order = sampleOrder();
    const { condition, discount, benefit } = discountOf(given, giving);

    expect(condition.apply(order, discount, benefit)).toBeCloseTo(amount, 9);
    // An order-wide percentage marks the wine too, with a discount of 0, which this filter drops.
    const discounted = order.orderitems.filter((line) => line.discount);
    expect(Object.fromEntries(discounted.map((l) => [l.items[0].id, l.discount]))).toEqual(byLine);
  });

  it('marks the line, and notes what exceeds the grand total', () => {
    const order = sampleOrder();
    // Without a `max` the benefit goes to one unit, so the line of two burgers gets 100 once, and
    // 100 - 90 = 10 is overpaid.
    const giving = { type: 'amount', amount: 100 };
    const { condition, discount, benefit } = discountOf(burger, giving, { backendId: 'D1' });
    condition.apply(order, discount, benefit);

    expect(discount).toMatchObject({ overpay: 10, available: 1 });
    expect(order.orderitems[0]).toMatchObject({
      discountCode: 'D1',
      discountDesc: 'Deal',
      discountClaimed: 1,
      discounts: [discount],
    });
  });

  // An unlock counts as still to be taken while no unit of its category is ordered; the two drinks
  // settle the first case. A gift only has to be found among the discount's gifts, where the
  // number 7 matches the code '7'.
  it.each([
    [{ type: 'unlock', code: 'drinks' }, false, 2],
    [{ type: 'unlock', code: 'sweets' }, true, 0],
    [{ type: 'gift', code: '7' }, true, 0],
    [{ type: 'gift', code: '8' }, false, 0],
  ])('%j is still to be taken: %s', (giving, applied, used) => {
    const { condition, discount, benefit } = discountOf({ type: 'all' }, giving, {
      unlocks: [{ id: 'drinks' }, { id: 'sweets' }],
      gifts: [{}, { groups: [{ items: [{ id: 7 }] }] }],
    });
    condition.apply(sampleOrder(), discount, benefit);
    expect(benefit).toMatchObject({ applied, used });
  });

  // The exact share is 2.85. Rounding the discount gives 2.9; rounding the net turns 16.15 into
  // 16.2 and leaves 2.8. A store precision of 0 overrides the 1 passed in and gives 3. The round
  // mode affects only the line amount: 4.96 rounded down is 4.9.
  it.each([
    [{}, 2.85, 5],
    [{ discountRoundMethod: 'round2discount', discountRoundMode: 'rounddown' }, 2.9, 4.9],
    [{ discountRoundMethod: 'round2net', discountRoundMode: 'roundup' }, 2.8, 5],
    [{ discountRoundMethod: 'round2discount', discountRoundingPrecision: 0 }, 3, 5],
  ])('with %j, 15 per cent of 19 is %d and 4.96 becomes %d', (settings, percentage, rounded) => {
    const store = makeStore({ menu: { settings } });
    const benefit = Benefit.cloneBenefit({ percent: 15 });
    expect(benefit.discountRound(19, 1, store)).toBe(percentage);
    expect(benefit.orderItemDiscountRound(4.96, 1, store)).toBe(rounded);
  });
});
