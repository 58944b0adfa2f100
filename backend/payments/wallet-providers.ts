import { serveStatic } from '@hono/node-server/serve-static';
import { answer, type Area, Refusal } from '../area.ts';
import { cardScript } from './cards/card-providers.ts';
import { DECLINED } from './cards/tokens.ts';
import { knownCharge, settle } from './settle.ts';

const WALLETS = '/stand-ins/wallets';
const DROP_IN = `${WALLETS}/checkoutshopper/sdk/:version`;

/** A script of `stand-ins/wallets/`, behind the kit of the card providers' scripts. */
export const walletScript = (name: string, wallet?: string): string =>
  cardScript(`../wallets/${name}`, wallet);

/** What the wallets and the drop-in serve, and the addresses of our back end that only they need. */
export const walletProviders: Area = (app, world) => {
  const serve = (name: string, folder: string) =>
    app.get(`${folder}/${name}.js`, (c) =>
      c.body(walletScript(name), 200, { 'content-type': 'text/javascript' }),
    );
  serve('wechat', WALLETS);
  serve('mini-program', WALLETS);
  serve('google-pay-mini', WALLETS);
  app.get(`${DROP_IN}/adyen.js`, (c) =>
    c.body(walletScript('adyen', c.req.param('version')), 200, {
      'content-type': 'text/javascript',
    }),
  );
  app.get(`${DROP_IN}/adyen.css`, serveStatic({ path: `backend${WALLETS}/adyen.css` }));

  // What a mini program knows of its user
  app.get(`${WALLETS}/member`, (c) => c.json(world.walletUser.member ?? null));
  app.post(`${WALLETS}/auth-code`, (c) => {
    const { phone } = world.walletUser;
    return c.json(phone ? { authCode: world.once.makeToken(phone) } : null);
  });

  // A wallet has taken the money.
  app.post(`${WALLETS}/pay/:id`, (c) => {
    settle(world, knownCharge(world, c.req.param('id')), 'paid');
    return c.json({});
  });

  // A charge's `successUrl`
  app.get('/api/v1/pay/success.json', (c) => {
    const { order, posted } = knownCharge(world, c.var.params['chargeId']);
    return answer(c, posted['gateway'] === 'gcash' ? { orders: [order] } : [order]);
  });

  // The drop-in's `verifyUrl`. Without details it only tells how the order stands.
  app.post('/api/v1/pay/details.json', async (c) => {
    const charge = knownCharge(world, c.var.params['chargeId']);
    const { details } = await c.req.json<{ details?: { result: string } }>();
    if (details) settle(world, charge, details.result === 'Approve' ? 'paid' : 'declined');
    if (details && charge.state === 'declined') throw new Refusal(406, 'DECLINED', DECLINED);
    return answer(c, [charge.order]);
  });

  app.get('/api/v1/pay/wechatsession.json', (c) => {
    const timestamp = String(Math.floor(world.now() / 1000));
    const signature = `signed ${c.var.params['url']}`;
    return answer(c, { timestamp, nonceStr: 'stand-in', signature });
  });

  app.post('/api/v1/menu/close.json', async (c) => {
    const order = world.knownOrder((await c.req.json<{ orderId: number }>()).orderId);
    if (order.paid) throw new Refusal(409, 'ORDER_PAID', 'This order is paid.');
    return answer(c, world.moveOrder(order, 'cancelled'));
  });
};
