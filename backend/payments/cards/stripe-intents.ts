/** Stripe's side of an intent. It knows of a payment at once, and our back end a little later. */
import { setTimeout as pause } from 'node:timers/promises';
import type { Area } from '../../area.ts';
import type { World } from '../../world.ts';
import type { Charge } from '../records.ts';
import { isPayable, settle } from '../settle.ts';
import { CARDS } from './card-providers.ts';
import { DECLINED, readToken, saveCard } from './tokens.ts';

const WEBHOOK_DELAY = 500;

/** All attempts at one order share an intent, so that it can be paid only once. */
export const secretOf = ({ id, order, posted }: Charge): string =>
  `${posted['paymentIntentId'] ?? `pi_${order.uuid ?? id}`}_secret`;

/** What Stripe's webhook does, and our back end's question: a paid intent pays its last attempt. */
export function hearOfIntent(world: World, secret: string): void {
  const { charges, intents } = world.payments;
  const charge = [...charges.values()].filter(isPayable).find((each) => secretOf(each) === secret);
  if (charge && intents.has(secret)) settle(world, charge, 'paid');
}

export const stripeIntents: Area = (app, world) => {
  app.post(`${CARDS}/confirm`, async (c) => {
    const { secret, token: carrier, keep } = await c.req.json<Record<string, unknown>>();
    const { charges, intents } = world.payments;
    const confirmed = intents.get(`${secret}`);
    if (confirmed) {
      const error = {
        type: 'invalid_request_error',
        code: 'payment_intent_unexpected_state',
        message: 'This PaymentIntent has already succeeded.',
        payment_intent: { status: confirmed },
      };
      return c.json({ error });
    }
    const charge = [...charges.values()]
      .filter(isPayable)
      .find((each) => secretOf(each) === secret);
    if (!charge) return c.json({ refused: 'No such payment intent.' });

    const token = readToken(carrier);
    if (token.outcome === 'declined') {
      settle(world, charge, 'declined');
      return c.json({ refused: DECLINED });
    }
    if (keep) saveCard(world, charge, 'stripeV2', token);
    const status = charge.posted['captureMethod'] === 'manual' ? 'requires_capture' : 'succeeded';
    intents.set(secretOf(charge), status);
    void pause(WEBHOOK_DELAY).then(() => hearOfIntent(world, secretOf(charge)));
    return c.json({ paymentIntent: { status } });
  });
};
