/*
 * Takes order records from the client and either prices them with `quote` or places them with
 * `postOrder`. The three routes that place an order share `post`, so they answer and fail in the
 * same way. Paying again for a known order goes through `repayOrder` and returns its result as it
 * is.
 */
import type { Context } from 'hono';
import { answer, type Area, type Env, idOf, memberOf, Refusal } from '../../area.ts';
import { postOrder, repayOrder } from '../../ordering/placing/post-order.ts';
import { quote } from '../../ordering/quote.ts';
import type { OrderRecord } from '../../ordering/records.ts';

/** Pricing an order, placing it, and asking how it stands. */
export const orders: Area = (app, world) => {
  const posterOf = (c: Context) => ({
    member: memberOf(c, world),
    origin: new URL(c.req.url).origin,
  });

  // Values in `fixed` are spread last and so override the body. That is how a checkout keeps its
  // type and takes its table from the parameters, whatever the record says.
  async function post(c: Context<Env>, fixed: OrderRecord = {}): Promise<Response> {
    const record = { ...(await c.req.json<OrderRecord>()), ...fixed };
    try {
      const placed = postOrder(world, record, posterOf(c));
      const { data, charge } = placed;
      // Who buys a card or a top-up reads the charge in the order itself.
      if (['membership', 'ecredit'].includes(data.type ?? ''))
        return answer(c, { ...data, charge });
      // Other orders keep `data` and `charge` apart, with the `uuid` repeated at the top level.
      return c.json({ ...placed, uuid: data.uuid });
    } catch (error) {
      // Here, unlike in pricing, clients know a full slot by its message.
      const isFull = error instanceof Refusal && error.errorKey === 'TIMESLOT_FULL';
      // Only the message changes, to the key itself; the status stays. Every other error passes
      // through untouched.
      throw isFull ? new Refusal(error.status, error.errorKey, error.errorKey) : error;
    }
  }

  app.post('/api/v1/menu/calculate.json', async (c) =>
    answer(c, quote(world, await c.req.json<OrderRecord>(), memberOf(c, world))),
  );

  app.post('/api/v1/menu/order.json', async (c) => {
    // Any non-empty `calculate` turns this address into pricing, and the record never reaches
    // `postOrder`.
    if (!c.var.params['calculate']) return post(c);
    return answer(c, quote(world, await c.req.json<OrderRecord>(), memberOf(c, world)));
  });
  app.post('/api/v1/menu/orders.json', (c) => post(c));
  app.post('/api/v1/menu/checkout.json', (c) =>
    post(c, { type: 'checkout', spot: c.var.params['spot'] }),
  );

  app.post('/api/v1/menu/reprocesspayment.json', async (c) => {
    const record = await c.req.json<OrderRecord>();
    const order = world.knownOrder(c.var.params['orderId']);
    return c.json(repayOrder(world, order, record, posterOf(c)));
  });

  app.get('/api/v1/menu/order/:file', (c) => answer(c, world.knownOrder(idOf(c))));
};
