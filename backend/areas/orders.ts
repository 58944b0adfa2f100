/*
 * Places an order from the request's JSON body, and finds it again by the id in the address.
 */
import { answer, type Area, idOf, refuse } from '../area.ts';
import type { Json } from '../records.ts';

/** Placing an order, and asking how it stands. */
export const orders: Area = (app, world) => {
  app.post('/api/v1/menu/order.json', async (c) => {
    const order = world.placeOrder(await c.req.json<Json>());
    // Can be built only after placing, as it needs the order's id: 7 gives the path /qr?order=7 on
    // the request's own origin.
    order['qrcodeUrl'] = `${new URL(c.req.url).origin}/qr?order=${order.id}`;
    return c.json({ data: order, uuid: order['uuid'] });
  });

  app.get('/api/v1/menu/order/:file', (c) => {
    const order = world.orders.get(idOf(c));
    return order
      ? answer(c, order)
      : refuse(c, 404, 'unknown-order', 'We could not find this order.');
  });
};
