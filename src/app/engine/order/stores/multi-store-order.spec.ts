/*
 * Checks that an order over several stores splits into one part for each store, and that the parts
 * add up to the whole to the cent. `orderFrom` turns a sketch into stores, one manager with one
 * order, and the `MultiStoreOrder` that divides it. A table then compares six figures of each part
 * with sums worked by hand, and the later tests cover numbering, taxes, the joint bill and the
 * choice of master store.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { type ItemSketch, makeStore, placeOf } from '@test/records/store';
import type { Order } from '../../../model/order/order';
import type { OrderMode } from '../../../model/order/order-mode';
import { singleItemLine } from '../lines/lines';
import { StoreOrderManager } from '../store-order-manager';
import { MultiStoreOrder } from './multi-store-order';
import { initOrdersMes } from './orders-summary';

/**
 * Currency, menu and settings go to the first store alone; the other stores get just their item
 * and a printer.
 */
interface Sketch {
  /** So many units of one item from each store. */
  lines: [units: number, item: Omit<ItemSketch, 'id'>][];
  currency?: string;
  menu?: object;
  settings?: object;
  type?: OrderMode;
  order?: Partial<Order>;
}

/** Stores 5, 6 and so on. The first sets the charges. */
function orderFrom({ lines, currency, menu, settings, type = 'byod', order: members }: Sketch) {
  setUpApp();
  const stores = lines.map(([, item], index) =>
    makeStore({
      id: 5 + index,
      items: [{ id: `dish ${index}`, ...item }],
      printers: [{ id: 50 + index }],
      ...(index === 0 && { currency, currencySign: 'S$', menu: { ...menu, settings } }),
    }),
  );
  const manager = TestBed.runInInjectionContext(() => new StoreOrderManager());
  // Members of the sketch come last and so override the order number or add a discount or
  // shipping.
  const order = manager.createOrder(stores[0], type, { orderNo: '12', ...members });
  const split = new MultiStoreOrder(manager);
  // Comes before the lines, since adding a line prices the order and the master's charges must
  // hold by then.
  split.setStores(stores, 5);
  for (const [index, [units]] of lines.entries()) {
    const { category, group, item } = placeOf(stores[index], `dish ${index}`);
    // Built from the line's own store. The manager's `createOrderItem` would use the store that
    // the order was created with.
    manager.addOrderItem(singleItemLine(stores[index], category, group, item, units));
  }
  return { stores, manager, order, split };
}

/**
 * The places match the columns of the table below; charges that an order lacks count as 0.
 */
const figures = ({ total, discount, handling, serviceCharge = 0, tax = 0, grandTotal }: Order) => [
  total,
  discount,
  handling,
  serviceCharge,
  tax,
  grandTotal,
];
const gst = (rate1: number, more?: object) => ({ itemType: 'all', rate1, alias1: 'GST', ...more });
const cup = { price: 1.05, serviceChargeable: true };

/**
 * The service charge is 10% of 3.15, rounded to 0.32. Two parts take 0.11 and the first takes the
 * 0.10 that is left. The tax of 0.28 splits the same way, into 0.10, 0.09 and 0.09.
 */
const cents: Sketch = {
  currency: 'SGD',
  lines: [1, 1, 1].map((units) => [units, cup]),
  menu: { serviceCharge: 10, taxRules: [gst(0.09)] },
};
/**
 * The first part bears the pickup charge of 2 besides 1 for each of its two packed units, which
 * makes 4. The second has just the 0.5 of its own item.
 */
const takeaway: Sketch = {
  currency: 'HKD',
  type: 'takeaway',
  lines: [
    [2, { price: 48, packing: 1 }],
    [1, { price: 15.9, handling: 0.5 }],
  ],
  menu: { pickupCharge: 2, pickupItemCharge: 1 },
};
/**
 * Rounds the whole bill of 116.4 down to 116. The first part bears the 0.4, so it falls from 100
 * to 99.6.
 */
const trimmed = {
  checkoutTrimDecimals: true,
  checkoutTrimDecimalsMode: 'rounddown',
  checkoutTrimDecimalsPlace: 0,
};
/**
 * The discount follows the item totals, 6 and 4, and tax is due on the remaining 54 and 36. The
 * first part also carries the delivery charge and the shipping: 60 - 6 + 5 + 3 + 5.4 = 67.4.
 */
const delivery: Sketch = {
  currency: 'SGD',
  type: 'delivery',
  lines: [
    [1, { price: 60 }],
    [1, { price: 40 }],
  ],
  menu: { deliveryCharge: 5, taxRules: [gst(0.1)] },
  order: { discount: 10, shipping: 3 },
};
/**
 * The included GST on 100 is 9.09, shared as 4.54 and 4.55. The wine falls under its own rule
 * instead: 20% of 30 is 6, added on top.
 */
const wine: Sketch = {
  currency: 'SGD',
  lines: [
    [1, { price: 50 }],
    [1, { price: 50 }],
    [1, { price: 30, taxGroup: 'wine' }],
  ],
  menu: {
    taxRules: [gst(0.1, { inclusive: true }), { itemType: 'wine', rate1: 0.2, alias1: 'Duty' }],
  },
};
/**
 * Items without a price cost 10, so a discount of 10 on 30 leaves a cent over, which goes to the
 * first part.
 */
const tens: Sketch = { lines: [1, 1, 1].map((units) => [units, {}]), order: { discount: 10 } };

describe('MultiStoreOrder', () => {
  // Worked by hand: items, discount, handling, service, tax, grand total.
  // prettier-ignore
  it.each<[string, Sketch, number[][]]>([
    ['cents that rounding leaves over', cents, [[1.05, 0, 0, 0.1, 0.1, 1.25], [1.05, 0, 0, 0.11, 0.09, 1.25], [1.05, 0, 0, 0.11, 0.09, 1.25]]],
    ['packing, and one charge for the pickup', takeaway, [[96, 0, 4, 0, 0, 100], [15.9, 0, 0.5, 0, 0, 16.4]]],
    ['a bill that is trimmed', { ...takeaway, settings: trimmed }, [[96, 0, 4, 0, 0, 99.6], [15.9, 0, 0.5, 0, 0, 16.4]]],
    ['delivery and a discount before tax', delivery, [[60, 6, 5, 0, 5.4, 67.4], [40, 4, 0, 0, 3.6, 39.6]]],
    ['a discount that cannot be shared evenly', tens, [[10, 3.34, 0, 0, 0, 6.66], [10, 3.33, 0, 0, 0, 6.67], [10, 3.33, 0, 0, 0, 6.67]]],
    ['a discount beyond the bill', { ...tens, order: { discount: 60 } }, [[10, 20, 0, 0, 0, 0], [10, 20, 0, 0, 0, 0], [10, 20, 0, 0, 0, 0]]],
    ['a flat tax', { ...delivery, order: {}, menu: { tax: 10, taxIncluded: false } }, [[60, 0, 0, 0, 5.45, 65.45], [40, 0, 0, 0, 3.64, 43.64]]],
  ])('splits %s so that the parts come to the whole', (_, sketch, expected) => {
    const { order, split } = orderFrom(sketch);
    const parts = split.getMultiOrders(order, 5);
    expect(parts.map(figures)).toEqual(expected);
    const sums = figures(order).map((_, place) =>
      parts.reduce((sum, part) => sum + figures(part)[place], 0),
    );
    // Compared with a tolerance, because adding decimal fractions in floating point is not exact.
    sums.forEach((sum, place) => expect(sum).toBeCloseTo(figures(order)[place], 9));
  });

  it("gives each store its number, taxes and printers, and sums the parts' bills up", () => {
    const { stores, order, split } = orderFrom(wine);
    const parts = split.getMultiOrders(order);
    const included = { name: 'GST', inclusive: true };
    expect(parts).toMatchObject([
      { orderNo: '12A', storeId: 5, printers: [{ id: 50 }], taxes: [{ ...included, value: 4.54 }] },
      { orderNo: '12B', storeId: 6, printers: [{ id: 51 }], taxes: [{ ...included, value: 4.55 }] },
      { orderNo: '12C', storeId: 7, printers: [{ id: 52 }], taxes: [{ name: 'Duty', value: 6 }] },
    ]);
    // The whole and its three parts carry four different uuids.
    expect(new Set([order, ...parts].map(({ uuid }) => uuid)).size).toBe(4);

    const bill = initOrdersMes(parts, [], { 5: { store: stores[0] } });
    // The tax of 6 is the duty alone, since the included GST is already within the 130.
    expect(bill).toMatchObject({ total: 130, tax: 6, grandTotal: 136, currencySign: 'S$' });
    expect(bill?.orderitems.map(({ storeId }) => storeId)).toEqual([5, 6, 7]);
    expect(initOrdersMes([], [], {})).toBeUndefined();
  });

  it('charges what the master store does, and splits no order of a single store', () => {
    const { stores, manager, order, split } = orderFrom(takeaway);
    // The id comes as text here and still has to find the store whose id is the number 6.
    split.setStores(stores, '6');
    manager.calculate();
    // An unknown id falls back to the first store, not to the master. Store 6 sets no pickup
    // charges, so just the item's own 0.5 remains.
    expect([manager.getMasterStore().id, split.getStore(99).id, order.handling]).toEqual([
      6, 5, 0.5,
    ]);
    expect(split.getMultiOrders(order).map(({ handling }) => handling)).toEqual([0, 0.5]);
    order.multi = false;
    // The very same object comes back, not a copy.
    expect(split.getMultiOrders(order)[0]).toBe(order);
  });
});
