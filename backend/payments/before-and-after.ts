import { answer, type Area } from '../area.ts';
import type { OrderRecord } from '../ordering/records.ts';
import { hearOfIntent, secretOf } from './cards/stripe-intents.ts';
import { gatewayOf } from './charge-order.ts';
import { knownCharge } from './settle.ts';

/** What some gateways need before an order is posted, and the question how a charge has ended. */
export const beforeAndAfter: Area = (app, world) => {
  app.post('/api/v1/pay/config.json', async (c) => {
    const { charge = {} } = await c.req.json<OrderRecord>();
    return answer(c, gatewayOf(charge).prepare?.(c, world) ?? {});
  });

  app.post('/api/v1/pay/verify.json', (c) => {
    const charge = knownCharge(world, c.var.params['chargeId']);
    hearOfIntent(world, secretOf(charge));
    return answer(c, [charge.order]);
  });
};
