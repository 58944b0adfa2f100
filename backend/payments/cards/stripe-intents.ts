/** Stripe's side of an intent. It knows of a payment at once, and our back end a little later. */
import { html } from 'hono/html';
import { setTimeout as pause } from 'node:timers/promises';
import type { Area } from '../../area.ts';
import type { World } from '../../world.ts';
import { amountOf, providerDocument } from '../provider-page.ts';
import type { Charge } from '../records.ts';
import { isPayable, settle } from '../settle.ts';
import { CARDS } from './card-providers.ts';
import { DECLINED, readToken, saveCard } from './tokens.ts';

const WEBHOOK_DELAY = 500;
const BANK = `${CARDS}/bank`;

/** All attempts at one order share an intent, so that it can be paid only once. */
export const secretOf = ({ id, order, posted }: Charge): string =>
  `${posted['paymentIntentId'] ?? `pi_${order.uuid ?? id}`}_secret`;

const chargeOf = ({ payments }: World, secret: unknown) =>
  [...payments.charges.values()].filter(isPayable).find((charge) => secretOf(charge) === secret);

/** What Stripe's webhook does, and our back end's question: a paid intent pays its last attempt. */
export function hearOfIntent(world: World, secret: string): void {
  const charge = chargeOf(world, secret);
  if (charge && world.payments.intents.has(secret)) settle(world, charge, 'paid');
}

function takeMoney(world: World, charge: Charge) {
  const status = charge.posted['captureMethod'] === 'manual' ? 'requires_capture' : 'succeeded';
  world.payments.intents.set(secretOf(charge), status);
  void pause(WEBHOOK_DELAY).then(() => hearOfIntent(world, secretOf(charge)));
  return status;
}

export const stripeIntents: Area = (app, world) => {
  app.post(`${CARDS}/confirm`, async (c) => {
    const { secret, token: carrier, keep } = await c.req.json<Record<string, unknown>>();
    const confirmed = world.payments.intents.get(`${secret}`);
    if (confirmed) {
      const error = {
        type: 'invalid_request_error',
        code: 'payment_intent_unexpected_state',
        message: 'This PaymentIntent has already succeeded.',
        payment_intent: { status: confirmed },
      };
      return c.json({ error });
    }
    const charge = chargeOf(world, secret);
    if (!charge) return c.json({ refused: 'No such payment intent.' });

    const token = readToken(carrier);
    if (token.outcome === 'declined') {
      settle(world, charge, 'declined');
      return c.json({ refused: DECLINED });
    }
    if (keep) saveCard(world, charge, 'stripeV2', token);
    return c.json({ paymentIntent: { status: takeMoney(world, charge) } });
  });

  // The page of a bank, for the methods that are paid there. Both outcomes lead back the same way.
  app.get(BANK, (c) => {
    const charge = chargeOf(world, c.req.query('secret'));
    const form = html`<form method="post">
      <button name="outcome" value="succeeded">Pay</button>
      <button name="outcome" value="failed">Decline</button>
    </form>`;
    return c.html(providerDocument(charge ? amountOf(charge) : 'No such payment', form));
  });

  app.post(BANK, async (c) => {
    const { secret = '', back = '' } = c.req.query();
    const outcome = String((await c.req.parseBody())['outcome']);
    const charge = chargeOf(world, secret);
    if (charge && outcome === 'succeeded') takeMoney(world, charge);
    else if (charge) void pause(WEBHOOK_DELAY).then(() => settle(world, charge, 'declined'));
    const address = new URL(back);
    address.searchParams.set('payment_intent', secret.replace('_secret', ''));
    address.searchParams.set('payment_intent_client_secret', secret);
    address.searchParams.set('redirect_status', outcome);
    return c.redirect(address.href, 303);
  });
};
