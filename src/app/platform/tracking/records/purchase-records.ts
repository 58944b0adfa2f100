/** The records of a placed order. */
import dayjs from 'dayjs';
import type { Order } from '../../../model/order/order';
import { OrderItem } from '../../../model/order/order-item';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import type { TrackedRecord } from '../../../util/tracked-values';
import { orderRecord, type Shop, webForm } from './ecommerce-records';
import { getName, withoutEmpty } from './tracked-things';

/** The codes by which the brand's reports know how an order was placed, and how it is served. */
const ORDER_METHOD = { app: '4', web: '1' };
const VISIT_TYPES: Record<string, string> = { takeaway: '2', delivery: '4' };
const EAT_IN = '1';

export type PurchaseRecord = ReturnType<typeof purchaseRecord>;

export const formatDateDDMMYY = (date = new Date()): string => dayjs(date).format('DDMMYY');
export const formatTimeHHMM = (date = new Date()): string => dayjs(date).format('HHmm');

const shortTransactionId = (order: Order) => order.transactionId?.slice(0, 10);

export function purchaseRecord(shop: Shop & { native: boolean }, order: Order, newStyle = false) {
  order.orderitems?.forEach((line) => OrderItem.flattenItems(line));
  return {
    currency: shop.currency,
    total: order.total,
    value: order.grandTotal,
    grandtotal: order.grandTotal,
    transaction_id: order.id,
    ...withoutEmpty({ transaction_id2: shortTransactionId(order) }),
    shipping: order.shipping,
    tax: order.tax,
    coupon: order.discountCode,
    discount: order.discount,
    service: order.service,
    handling: order.handling,
    business: order.business,
    tips: order.tips,
    container_user: order.containerUser,
    user_id: order.memberId,
    payref_id: order.payRefId,
    o: shop.native ? ORDER_METHOD.app : ORDER_METHOD.web,
    v: VISIT_TYPES[order.type ?? ''] ?? EAT_IN,
    store_id: order.store?.backendId || shop.store?.backendId || BUILD_SETTINGS.fallbackStoreId,
    items: orderRecord(shop, order, newStyle).items,
  };
}

/** The purchase as the web page pushes it onto the data layer, from a record with new-style items. */
export function purchaseWebForm(order: Order, purchase: PurchaseRecord): TrackedRecord {
  const { transaction_id, value, currency, items, o, v, store_id } = purchase;
  const offerNames = (order.offers ?? []).map((offer) => getName(offer.reward)).filter(Boolean);
  return {
    ...webForm('purchase', items),
    transaction_id,
    value,
    currency: currency || 'HKD',
    ...withoutEmpty({
      transaction_id2: shortTransactionId(order),
      coupon: offerNames.join(' + '),
      o,
      v,
      store_id,
    }),
  };
}

/** The event "GES", by which the engagement service learns of a visit made through the app. */
export function visitRecord(order: Order, purchase: PurchaseRecord): TrackedRecord {
  return withoutEmpty({
    store_id: `S${purchase.store_id}`,
    'Date DDMMYY': formatDateDDMMYY(),
    'Time HHMM': formatTimeHHMM(),
    'Order Method': purchase.o,
    'Visit Type': purchase.v,
    transaction_id: shortTransactionId(order),
    phone: order.phone,
  });
}
