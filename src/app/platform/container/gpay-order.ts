import type { Order } from '../../model/order/order';

/** The calls of the Google Pay mini app's container. Its script defines them. */
export interface GPayContainer {
  createOrder(record: GPayOrderRecord): Promise<{ orderId: string }>;
  requestPayment(request: object): Promise<{
    paymentMethodData: { tokenizationData: { token: string } };
  }>;
}

declare global {
  interface Window {
    microapps?: GPayContainer;
  }
}

export type GPayOrderRecord = ReturnType<typeof gpayOrderRecord>;

/** The container serves Singapore only, whatever the store's currency. */
const money = (amount = 0) => ({ currency: 'SGD', value: amount.toFixed(2) });

/** An order as the container lists it. A table's order, paid later, has no transaction. */
export function gpayOrderRecord(order: Order, transactionId?: string) {
  const lines = (order.subs?.length ? order.subs : [order]).flatMap((part) => part.orderitems);
  return {
    title: 'Your Order',
    imageUrl: `https://${location.host}/img/logo.jpg`,
    items: lines.flatMap((line) =>
      line.groups
        .flatMap((group) => group.items)
        .map((item) => ({
          title: item.name,
          quantity: item.quantity * line.quantity,
          price: money(item.price),
        })),
    ),
    total: money(order.grandTotal),
    status: { type: 'PENDING', label: 'Processing...' },
    ...(transactionId && { payments: [{ id: transactionId }] }),
  };
}

/** Enters the order in the container, and answers the id that it has there. */
export async function createGPayOrder(order: Order, transactionId?: string): Promise<string> {
  if (!window.microapps) throw new Error('Google Pay is not available.');
  const { orderId } = await window.microapps.createOrder(gpayOrderRecord(order, transactionId));
  return orderId;
}
