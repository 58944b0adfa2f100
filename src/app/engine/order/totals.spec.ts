import { makeOrder } from '@test/records/order';
import { type ItemSketch, makeStore, placeOf } from '@test/records/store';
import { cloneItem } from '../../model/builders/copies';
import { unitTotal } from '../../model/builders/unit-total';
import type { Order } from '../../model/order/order';
import { OrderItem } from '../../model/order/order-item';
import { singleItemLine } from './lines/lines';
import { calculateTotals } from './totals';

/** So many units of an item, with at most one modifier. */
type Line = [units: number, item: Omit<ItemSketch, 'id'>, modifier?: object];

interface Bill {
  currency?: string;
  lines: Line[];
  menu?: object;
  settings?: object;
  order?: Partial<Order>;
  pointsFactor?: number;
}

function price({ currency, lines, menu, settings, order: members, pointsFactor }: Bill): Order {
  const store = makeStore({
    items: lines.map(([, item], id) => ({ id: `i${id}`, ...item })),
    menu: { ...menu, settings },
  });
  const order = makeOrder({ type: 'byod', ...members });
  order.orderitems = lines.map(([units, , modifier], id) => {
    const { category, group, item } = placeOf(store, `i${id}`);
    const line = singleItemLine(store, category, group, item, units);
    OrderItem.flattenItems(line);
    if (modifier) line.items.push(Object.assign(cloneItem(item), modifier));
    line.total = unitTotal(line.items);
    return line;
  });
  const live = store.menu?.settings ?? {};
  calculateTotals(order, { ...live, menu: store.menu, currency, settings: live, pointsFactor });
  return order;
}

const s = { serviceChargeable: true };
const rule = (rate1: number, more?: object) => ({ itemType: 'all', rate1, alias1: 'GST', ...more });
const trimmed = (bill: Bill, mode: string, place: number): Bill => ({
  ...bill,
  settings: {
    ...bill.settings,
    checkoutTrimDecimals: true,
    checkoutTrimDecimalsMode: mode,
    checkoutTrimDecimalsPlace: place,
  },
});

const table: Bill = {
  currency: 'SGD',
  lines: [[2, { price: 12.8, ...s }, { price: 1.5, quantity: 2 }]],
  menu: { serviceCharge: 10, taxRules: [rule(0.09)] },
  settings: { serviceChargeTaxable: true },
};
const takeaway: Bill = {
  currency: 'HKD',
  order: { type: 'takeaway' },
  lines: [
    [2, { price: 48, packing: 1 }],
    [1, { price: 15.9, handling: 0.5 }],
  ],
  menu: { pickupCharge: 2, pickupItemCharge: 1 },
};
const included: Bill = {
  currency: 'SGD',
  lines: [[1, { price: 10, ...s }, { price: 3, baseQty: 1, quantity: 2 }]],
  menu: { serviceCharge: 10, taxRules: [rule(0.1)] },
};
const cents: Bill = {
  currency: 'SGD',
  lines: [
    [1, { price: 1.05, ...s }],
    [1, { price: 1.05, ...s }],
    [1, { price: 1.05, ...s }],
  ],
  menu: { serviceCharge: 10, taxRules: [rule(0.09)] },
};
const served: Bill = {
  currency: 'HKD',
  lines: [[1, { price: 100, ...s }]],
  order: { discount: 20 },
  menu: { serviceCharge: 10 },
};
const afterDiscount = { serviceChargeApplyAfterDiscounted: true };
const inclusive: Bill = {
  currency: 'SGD',
  lines: [[2, { price: 50 }]],
  menu: { taxRules: [rule(0.1, { inclusive: true })] },
};
const taxGroups: Bill = {
  currency: 'SGD',
  lines: [
    [1, { price: 40 }],
    [1, { price: 30, taxGroup: 'wine' }],
    [1, { price: 20, taxGroup: 'book' }],
  ],
  menu: {
    taxRules: [
      rule(0.5, { priority: 1 }),
      rule(0.1, { priority: 2 }),
      rule(0.2, { priority: 2, itemType: 'wine', alias1: 'Duty' }),
    ],
  },
};
const taxed: Bill = { ...served, currency: 'SGD', menu: { taxRules: [rule(0.1)] } };
const flat = (taxIncluded: boolean): Bill => ({
  currency: 'HKD',
  lines: [[1, { price: 110 }]],
  menu: { tax: 10, taxIncluded },
  order: { taxes: [{ amount: 7.5 }] },
});
const everything: Bill = {
  currency: 'SGD',
  order: { type: 'takeaway', discount: 5 },
  lines: [
    [3, { price: 7.45, packing: 2, ...s }],
    [1, { price: 12.2, ...s }],
  ],
  menu: { pickupCharge: 1, pickupItemCharge: 0.3, serviceCharge: 10, taxRules: [rule(0.09)] },
  settings: { serviceChargeTaxable: true, handlingChargeTaxable: true },
};
const delivery = (price: number, deliveryCharge: number, shipping: number): Bill => ({
  currency: 'SGD',
  lines: [[1, { price }]],
  menu: { deliveryCharge },
  order: { type: 'delivery', shipping },
});
const plain = (price: number, currency?: string): Bill => ({ currency, lines: [[1, { price }]] });

describe('calculateTotals', () => {
  // Worked by hand: items, handling, service, tax, grand total.
  // prettier-ignore
  it.each<[string, Bill, number[]]>([
    ['taxed service at a table', table, [31.6, 0, 3.16, 3.13, 37.89]],
    ['the same in a currency of one place', { ...table, currency: 'HKD' }, [31.6, 0, 3.16, 3.1, 37.9]],
    ['tax at the place of the trimming', trimmed(table, 'rounddown', 0), [31.6, 0, 3.16, 3, 37]],
    ['packing and handling', takeaway, [111.9, 4.5, 0, 0, 116.4]],
    ['no packing at a table', { ...takeaway, order: {} }, [111.9, 0, 0, 0, 111.9]],
    ['trimmed down', trimmed(takeaway, 'rounddown', 0), [111.9, 4.5, 0, 0, 116]],
    ['trimmed up', trimmed(takeaway, 'roundup', 0), [111.9, 4.5, 0, 0, 117]],
    ['trimmed to a half', trimmed(takeaway, 'roundtonear5', 1), [111.9, 4.5, 0, 0, 116.5]],
    ['trimmed by an unknown mode', trimmed(takeaway, 'sideways', 0), [111.9, 4.5, 0, 0, 116]],
    ['an included unit, free but served and taxed', included, [13, 0, 1.6, 1.6, 16.2]],
    ['service and tax from unrounded sums', cents, [3.15, 0, 0.32, 0.28, 3.75]],
    ['service before the discount', served, [100, 0, 10, 0, 90]],
    ['service after the discount', { ...served, settings: afterDiscount }, [100, 0, 8, 0, 88]],
    ['service after too large a discount', { ...served, order: { discount: 150 }, settings: afterDiscount }, [100, 0, 0, 0, 0]],
    ['service after the discount on nothing', { ...served, lines: [[1, { price: 0, ...s }]], settings: afterDiscount }, [0, 0, 0, 0, 0]],
    ['service of another mode', { ...served, settings: { serviceChargeApplyOrderType: 'dinein' } }, [100, 0, 0, 0, 80]],
    ['service beside a modifier without a price', { ...served, lines: [[1, { price: 100, ...s }, { price: undefined, quantity: 1 }]] }, [100, 0, 10, 0, 90]],
    ['an inclusive tax', inclusive, [100, 0, 0, 0, 100]],
    ['tax groups and priorities', taxGroups, [90, 0, 0, 10, 100]],
    ['tax after the discount', taxed, [100, 0, 0, 8, 88]],
    ['tax that ignores the discount', { ...taxed, settings: { taxIgnoreDiscount: true } }, [100, 0, 0, 10, 90]],
    ['tax less the value of points', { ...taxed, order: { usedPointsToMoney: 300 }, pointsFactor: 0.1 }, [100, 0, 0, 7, 107]],
    ['a flat tax in place of old taxes', flat(false), [110, 0, 0, 10, 120]],
    ['an included flat tax in place of old taxes', flat(true), [110, 0, 0, 0, 110]],
    ['everything at once', everything, [34.55, 2.8, 3.46, 3.22, 39.03]],
    ['binary noise, trimmed down', trimmed(delivery(4.6, 3.55, 1.85), 'rounddown', 0), [4.6, 3.55, 0, 0, 10]],
    ['binary noise, trimmed up', trimmed(delivery(4.4, 3.7, 1.9), 'roundup', 0), [4.4, 3.7, 0, 0, 10]],
    ['a discount beyond the bill', { ...plain(60, 'HKD'), order: { discount: 90 } }, [60, 0, 0, 0, 0]],
    ['HKD', plain(12.36, 'HKD'), [12.36, 0, 0, 0, 12.4]],
    ['SGD', plain(12.36, 'SGD'), [12.36, 0, 0, 0, 12.36]],
    ['MYR', plain(12.36, 'MYR'), [12.36, 0, 0, 0, 12.36]],
    ['no currency', plain(12.36), [12.36, 0, 0, 0, 12.4]],
  ])('prices %s', (_, bill, figures) => {
    const { total, handling, serviceCharge, tax, grandTotal } = price(bill);
    expect([total, handling, serviceCharge, tax, grandTotal]).toEqual(figures);
  });

  it("states each line's service charge, and taxes that prices contain", () => {
    expect(price(cents).orderitems.map((line) => line.serviceCharge)).toEqual([0.11, 0.11, 0.11]);
    expect(price(inclusive).taxes).toMatchObject([{ amount: 9.09, inclusive: true, total: 100 }]);
  });
});
