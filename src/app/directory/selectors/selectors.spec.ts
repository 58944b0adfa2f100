import { makeOrder } from '@test/records/order';
import type { OrderMode } from '../../model/order/order-mode';
import type { Period } from '../../model/time/period';
import { servedModes } from './served-modes';
import { stallOrder } from './stall-order';

it.each<[OrderMode[], Pick<Period, 'modes'>[], OrderMode[]]>([
  [['takeaway', 'dinein', 'delivery'], [], ['takeaway', 'dinein']],
  [['dinein', 'takeaway'], [{ modes: ['takeaway'] }], ['takeaway']],
  [
    ['dinein', 'takeaway'],
    [{ modes: ['all'] }, { modes: ['takeaway'] }],
    ['dinein', 'takeaway'],
  ],
  [['dinein'], [{ modes: [] }], ['dinein']],
  [['delivery'], [], []],
])('a store with the modes %j in the periods %j lists %j', (modes, periods, listed) => {
  expect(servedModes({ modes }, periods)).toEqual(listed);
});

describe('what is ordered at a stall', () => {
  const line = (quantity: number, total: number, categoryType = '') => ({
    quantity,
    total,
    categoryType,
  });
  const sub = (storeId: number, total: number, orderitems: object[]) =>
    Object.assign(makeOrder({ storeId, orderitems }), { total });

  it.each([
    [31, { grandTotal: 100, count: 4 }],
    [32, { grandTotal: 0, count: 0 }],
    [33, { grandTotal: 0, count: 0 }],
  ])('%i: %j', (storeId, expected) => {
    const subs = [
      sub(31, 110, [line(2, 30), line(2, 20), line(1, 10, 'unlockItem')]),
      sub(32, 10, [line(1, 10, 'unlockItem')]),
    ];
    expect(stallOrder(subs, storeId)).toEqual(expected);
  });
});
