import type { Order } from '../../model/order/order';
import { gpayOrderRecord } from './gpay-order';

const burger = { name: 'Burger', price: 3.5, quantity: 1 };
const cheese = { name: 'Cheese', price: 0.5, quantity: 2 };
const orderitems = [{ quantity: 2, groups: [{ items: [burger] }, { items: [cheese] }] }];

describe('gpayOrderRecord', () => {
  it.each([
    ["a store's order", { orderitems }, 'T1', [{ id: 'T1' }]],
    [
      "a food court's, not paid yet",
      { orderitems: [], subs: [{ orderitems }] },
      undefined,
      undefined,
    ],
  ])('lists every chosen item of %s', (_case, order, transactionId, payments) => {
    const record = gpayOrderRecord({ ...order, grandTotal: 9 } as unknown as Order, transactionId);
    expect(record.items).toEqual([
      { title: 'Burger', quantity: 2, price: { currency: 'SGD', value: '3.50' } },
      { title: 'Cheese', quantity: 4, price: { currency: 'SGD', value: '0.50' } },
    ]);
    expect([record.total.value, record.payments]).toEqual(['9.00', payments]);
  });
});
