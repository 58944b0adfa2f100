/*
 * Serves the pages on which a guest settles a charge as if at a provider. A page shows one button
 * for each outcome, pressing it posts to a route that calls `settle`, and `wayBack` then picks the
 * address to return to from the state the charge is left in. The same document frame serves the
 * list of open payments and the pages that close a 3-D Secure step.
 */
import { html } from 'hono/html';
import type { Area } from '../area.ts';
import { providerOrigin } from './provider-origin.ts';
import type { Charge } from './records.ts';
import { isPayable, knownCharge, type Outcome, settle } from './settle.ts';

const PAY = '/stand-ins/pay';
/**
 * The keys are also the last part of the address that a button posts to, so they must agree with
 * the pattern of that route.
 */
const BUTTONS: Record<Outcome, string> = { paid: 'Pay', declined: 'Decline', cancelled: 'Cancel' };
const DECLINED = 'Your payment was declined.';

/** The frame of every page that a provider shows. */
export const providerDocument = (title: string, content: unknown) =>
  html`<!doctype html>
    <html lang="en">
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <link rel="icon" href="data:," />
      <title>${title}</title>
      <style>
        body {
          max-width: 20rem;
          margin: 3rem auto;
          font: 16px/1.5 system-ui;
        }
        button {
          width: 100%;
          margin-top: 0.5rem;
          padding: 0.75rem;
          font: inherit;
        }
      </style>
      <main>
        <h1>${title}</h1>
        ${content}
      </main>
    </html>`;

export function chargePage(charge: Charge) {
  // One form holds all the buttons, and the `formaction` of the pressed one chooses the outcome.
  const buttons = Object.entries(BUTTONS).map(
    ([outcome, text]) => html`<button formaction="${PAY}/${charge.id}/${outcome}">${text}</button>`,
  );
  // A charge can be open and still not payable. It is then called "closed", as "open" would
  // contradict the missing buttons.
  const state = charge.state === 'open' ? 'closed' : charge.state;
  return providerDocument(
    amountOf(charge),
    html`<p>${describe(charge)}</p>
      ${
        isPayable(charge)
          ? html`<form method="post">${buttons}</form>`
          : html`<p>This payment is ${state}.</p>`
      }`,
  );
}

/** The page on which a guest pays, and the pages that end a 3-D Secure step in its frame. */
export const providerPage: Area = (app, world) => {
  app.get(PAY, (c) => {
    const pages = providerOrigin(c.req.url) + PAY;
    const links = [...world.payments.charges.values()]
      .filter(isPayable)
      .map((open) => html`<p><a href="${pages}/${open.id}">${describe(open)}</a></p>`);
    return c.html(providerDocument('Open payments', links.length ? links : 'None.'));
  });

  app.on(['GET', 'POST'], `${PAY}/:id`, (c) =>
    c.html(chargePage(knownCharge(world, c.req.param('id')))),
  );

  // The pattern lets just the three outcomes through, which is what makes the cast to `Outcome`
  // below hold.
  app.post(`${PAY}/:id/:outcome{(?:paid|declined|cancelled)}`, (c) => {
    const charge = knownCharge(world, c.req.param('id'));
    settle(world, charge, c.req.param('outcome') as Outcome);
    // This must follow `settle`, since `wayBack` reads the new state. Status 303 makes the browser
    // fetch the next page with GET.
    return c.redirect(wayBack(charge) ?? `${PAY}/${charge.id}`, 303);
  });

  for (const verdict of ['success', 'failed']) {
    // The page runs inside a frame and reports its verdict to the page around it.
    const script = html`<script>
      parent.postMessage('${verdict}', '*');
    </script>`;
    app.get(`/api/v1/asset/close/${verdict}.html`, (c) => c.html(providerDocument('Done', script)));
  }
};

/** A code or a transfer has none: the guest's own page follows the order. */
export function wayBack({ state, order, posted }: Charge): string | undefined {
  // Every state but "paid" leads to the cancel address.
  const address = posted[state === 'paid' ? 'returnUrl' : 'cancelUrl'];
  if (typeof address !== 'string') return undefined;
  const filled = address.replaceAll('@orderId', String(order.id));
  if (state !== 'declined') return filled;
  // "/menu?cancel=true" gets "&error=…", while "/menu" would get "?error=…".
  return `${filled}${filled.includes('?') ? '&' : '?'}error=${encodeURIComponent(DECLINED)}`;
}

export const amountOf = ({ order }: Charge) => `$ ${order.chargeAmount}`;

const describe = ({ order, posted }: Charge) => `Order ${order.id}, by ${posted['gateway']}`;
