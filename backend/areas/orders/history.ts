/*
 * Reads back orders that were already placed and lets a guest report at the kerb. Both lists run
 * through the same `list` helper: the route supplies the rule for whose orders count, and the
 * request's parameters narrow that down. The other routes look up one order by its id and work on
 * it directly.
 */
import { renderSVG } from 'uqr';
import { answer, type Area, idOf, memberOf, Refusal } from '../../area.ts';
import { isPayable } from '../../payments/settle.ts';
import type { Order } from '../../records.ts';

type Params = Partial<Record<string, string>>;

/** What each parameter of a list asks of an order. */
const FILTERS: Record<string, (order: Order, wanted: string) => boolean> = {
  // An order fits if its type is among the wanted ones, so "delivery,dinein" takes either. An
  // order without a type is compared as an empty text.
  type: ({ type = '' }, types) => types.split(',').includes(type),
  status: ({ status }, wanted) => status === wanted,
  courtId: (order, id) => String(order['courtId']) === id,
  spot: ({ spot }, wanted) => spot === wanted,
  since: (order, time) => Number(order['create']) >= Number(time),
};

/** Orders that have been placed: their lists, their codes, the check-in and the payment's fate. */
export const history: Area = (app, world) => {
  // A parameter that is missing or empty filters nothing. The newest order comes first, with the
  // higher id first on a tie, and the limit is cut last, so it counts orders that passed the
  // filters. A missing limit becomes NaN, then `undefined`, which keeps the whole list.
  const list = (params: Params, belongs: (order: Order) => boolean) =>
    [...world.orders.values()]
      .filter(belongs)
      .filter((order) =>
        Object.entries(FILTERS).every(([name, fits]) => !params[name] || fits(order, params[name])),
      )
      .sort((a, b) => Number(b['create']) - Number(a['create']) || b.id - a.id)
      .slice(0, Number(params['limit']) || undefined);

  app.get('/api/v1/menu/history.json', (c) => {
    const { params } = c.var;
    const asker = memberOf(c, world) ?? world.sessions.get(params['session'] ?? '');
    const belongs = (order: Order) => {
      const { buyer } = world.saleOf(order);
      if (buyer && buyer.id === asker?.id) return true;
      // A member's orders do not stay behind on the device.
      const isOfGuests = (buyer?.guest ?? true) && (asker?.guest ?? true);
      // The order and the asker must both be without a full member. The test for a given
      // `deviceId` matters: without it, an order that has no device would equal a request that
      // names none.
      return isOfGuests && !!params['deviceId'] && order['deviceId'] === params['deviceId'];
    };
    return answer(c, list(params, belongs));
  });

  app.get('/api/v1/menu/order.json', (c) => {
    const { storeId, spot, session } = c.var.params;
    const isOfTable = (order: Order) =>
      order.storeId === Number(storeId) && order.spot === spot && order['session'] === session;
    return answer(c, list(c.var.params, isOfTable));
  });

  app.put('/api/v1/menu/order/:file', (c) => {
    const { pickupStatus, token } = c.var.params;
    const order = world.knownOrder(idOf(c));
    if (token !== order['session'])
      throw new Refusal(403, 'WRONG_TOKEN', 'This is not your order.');
    // The order's own status is passed back unchanged, so the check-in itself asks for nothing but
    // a new `pickupStatus`.
    return answer(c, world.moveOrder(order, order.status, { pickupStatus }));
  });

  app.get('/api/v1/pay/status.json', (c) => {
    const order = world.knownOrder(c.var.params['orderId']);
    const charges = [...world.payments.charges.values()];
    const isOpen = charges.some((charge) => charge.order === order && isPayable(charge));
    // A payment has failed once the order is not taken and no charge for it can still be paid.
    // While one payable charge is left, the answer stays false.
    return c.json({ failed: !world.isTaken(order) && !isOpen });
  });

  app.get('/qr', (c) => {
    const { id, uuid } = world.knownOrder(c.req.query('order'));
    return c.body(renderSVG(uuid ?? String(id)), 200, { 'Content-Type': 'image/svg+xml' });
  });
};
