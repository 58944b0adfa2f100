import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { type Area, type Env, Refusal, refuse } from './area.ts';
import { assets } from './areas/brand/assets.ts';
import { banners } from './areas/brand/banners.ts';
import { content } from './areas/brand/content.ts';
import { inbox } from './areas/brand/inbox.ts';
import { pictures } from './areas/brand/pictures.ts';
import { accountDeletion } from './areas/members/account-deletion.ts';
import { accounts } from './areas/members/accounts.ts';
import { members } from './areas/members/members.ts';
import { outsideSignIns } from './areas/members/outside-sign-ins.ts';
import { partner } from './areas/members/partner.ts';
import { passwords } from './areas/members/passwords.ts';
import { history } from './areas/orders/history.ts';
import { live } from './areas/orders/live.ts';
import { menus } from './areas/orders/menus.ts';
import { orders } from './areas/orders/orders.ts';
import { outbox } from './areas/outbox.ts';
import { delivery } from './areas/places/delivery.ts';
import { queues } from './areas/places/queues.ts';
import { stores } from './areas/places/stores.ts';
import { tables } from './areas/places/tables.ts';
import { times } from './areas/places/times.ts';
import { providers } from './areas/providers.ts';
import { benefits } from './areas/rewards/benefits.ts';
import { campaign } from './areas/rewards/campaign.ts';
import { estamps } from './areas/rewards/estamps.ts';
import { gifts } from './areas/rewards/gifts.ts';
import { rewards } from './areas/rewards/rewards.ts';
import { wallet } from './areas/rewards/wallet.ts';
import { testArea } from './areas/test-area.ts';
import { Faults } from './faults.ts';
import { hotel } from './hotel/hotel.ts';
import { payments } from './payments/payments.ts';
import { type ReceivedRequest, receive } from './received-request.ts';
import { World } from './world.ts';

const AREAS: Area[] = [
  banners,
  assets,
  accounts,
  passwords,
  accountDeletion,
  outsideSignIns,
  outbox,
  payments,
  times,
  campaign,
  content,
  stores,
  members,
  pictures,
  delivery,
  queues,
  wallet,
  inbox,
  menus,
  tables,
  benefits,
  rewards,
  gifts,
  estamps,
  orders,
  history,
  partner,
  hotel,
  live,
  providers,
  testArea,
];

/**
 * The stand-in for the ordering back end. Each instance has a world of its own in memory, so that
 * journeys run side by side. Tests steer it through this object; no address does.
 */
export class Backend {
  readonly app = new Hono<Env>();
  /** What the back end knows. Change it in place before the page asks. */
  readonly world = new World();
  readonly faults = new Faults();
  readonly requests: ReceivedRequest[] = [];
  /** Requests that neither an area nor a file of the site answered. */
  readonly unknownRequests: string[] = [];

  constructor() {
    const { app, world } = this;
    app.use(cors({ origin: (origin) => origin, credentials: true, exposeHeaders: ['Date'] }));
    app.use('/api/*', async (c, next) => {
      const request = await receive(c.req);
      this.requests.push(request);
      c.set('params', request.params);
      c.header('Date', new Date(world.now()).toUTCString());
      await next();
    });
    app.use(this.faults.middleware);
    for (const area of AREAS) area(app, world);
    app.onError((error, c) => {
      if (error instanceof Refusal) return refuse(c, error.status, error.errorKey, error.message);
      console.error(error);
      return refuse(c, 500, 'crashed', error.message);
    });
    app.notFound((c) => {
      this.unknownRequests.push(`${c.req.method} ${c.req.path}`);
      return refuse(c, 404, 'unknown-address', 'Nothing lies at this address.');
    });
  }

  /** The requests to the API whose path contains this text, oldest first. */
  requestsTo(path: string): ReceivedRequest[] {
    return this.requests.filter((request) => request.path.includes(path));
  }
}
