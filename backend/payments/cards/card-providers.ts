import { html } from 'hono/html';
import { readFileSync } from 'node:fs';
import { type Area, refuse } from '../../area.ts';
import { providerOrigin } from '../provider-origin.ts';
import { providerDocument } from '../provider-page.ts';
import { knownCharge } from '../settle.ts';
import { tokenOf } from './tokens.ts';

export const CARDS = '/stand-ins/cards';
const SCRIPTS = ['stripe', 'omise', 'xendit', 'google-pay'];

const sourceOf = (name: string) => readFileSync(`backend${CARDS}/${name}.js`, 'utf8');

/** Code behind the kit that the providers' scripts share, in a scope of its own. */
export const withCardKit = (code: string, provider = ''): string =>
  `((PROVIDER) => {\n${sourceOf('kit')}\n${code}})('${provider}');`;

export const cardScript = (name: string, provider?: string): string =>
  withCardKit(sourceOf(name), provider);

/** The card issuer's 3-D Secure step. Each button leads to its address. */
function issuerPage(method: 'get' | 'post', approval: string, refusal: string): string {
  const form = html`<form method="${method}">
    <button formaction="${approval}">Approve</button>
    <button formaction="${refusal}">Refuse</button>
  </form>`;
  return String(providerDocument('3-D Secure', form));
}

/** The same for a posted charge, which it settles through that charge's page. */
export const issuerPageOf = (page: string): string =>
  issuerPage('post', `${page}/paid`, `${page}/declined`);

/** What the card providers serve, and the two addresses of our back end that only they need. */
export const cardProviders: Area = (app, world) => {
  const serve = (name: string, path: string) =>
    app.get(`${CARDS}/${path}`, (c) =>
      c.body(cardScript(name, providerOrigin(c.req.url)), 200, {
        'content-type': 'text/javascript',
      }),
    );
  for (const name of SCRIPTS) serve(name, `${name}.js`);
  serve('session', 'form/version/:version/merchant/:merchant/session.js');

  // The Mastercard gateway's, without which its fields take no card
  app.post(`${CARDS}/hosted-session`, (c) => c.json({}));

  app.get(`${CARDS}/issuer`, (c) =>
    c.html(
      issuerPage('get', '/api/v1/asset/close/success.html', '/api/v1/asset/close/failed.html'),
    ),
  );

  // PayMaya's token address
  app.post(`${CARDS}/payment-tokens`, async (c) => {
    const { card } = await c.req.json<{ card: { number: string } }>();
    // The key is the name of a Basic login without a password.
    const [, login = ''] = c.req.header('authorization')?.split('Basic ') ?? [];
    if (!atob(login).endsWith(':')) return refuse(c, 400, 'NO_KEY', 'The key is missing.');
    if (!/^\d{15,16}$/.test(card.number)) {
      return refuse(c, 400, 'INVALID_CARD', 'The card number is invalid.');
    }
    return c.json({ paymentTokenId: tokenOf(card.number) });
  });

  // The profile's `applePay`
  app.post('/api/v1/pay/applepay.json', (c) => c.json({ merchantSessionIdentifier: 'stand-in' }));

  // Where the Mastercard gateway's second version goes on after it has begun to authenticate
  app.get('/api/v1/pay/authenticate.json', (c) => {
    const { id, order } = knownCharge(world, c.var.params['chargeId']);
    const authPayerHtml = issuerPageOf(`${providerOrigin(c.req.url)}/stand-ins/pay/${id}`);
    return c.json({ data: [order], charge: { id, paymentInfo: { authPayerHtml } } });
  });
};
