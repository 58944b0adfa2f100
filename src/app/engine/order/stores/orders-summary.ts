import type { Id } from '../../../model/id';
import { Order } from '../../../model/order/order';
import type { Store } from '../../../model/store/store';
import { sumUp } from '../pricing/court-sums';

type Entry = { store?: Pick<Store, 'currencySign'> } | undefined;

/** Several orders as one bill; none without orders. */
export function initOrdersMes(
  orders: Order[],
  promotions: Order['promotions'],
  storeMap: Record<Id, Entry>,
) {
  if (!orders.length) return undefined;
  const [{ storeId = '', takeout }] = orders;
  const sums = new Order();
  sumUp(sums, orders);
  return {
    total: sums.total,
    tax: sums.tax,
    serviceCharge: sums.serviceCharge,
    grandTotal: sums.grandTotal,
    discount: 0,
    pointsFactor: 0,
    pointEarned: 0,
    currencySign: storeMap[storeId]?.store?.currencySign ?? '',
    orderitems: orders.flatMap(({ orderitems }) => orderitems),
    promotions,
    promoCodes: [],
    discounts: [],
    takeout,
  };
}
