import type { Context } from 'hono';
import type { Json, Order } from '../records.ts';
import { savedCards } from '../seeds/members/saved-cards.ts';
import type { World } from '../world.ts';

/** A way to pay as a store lists it. The guest's `charge` is a copy of it, with additions. */
export interface Config extends Json {
  gateway: string;
  method?: string;
  sub?: string;
}

/** One attempt to pay an order. */
export interface Charge {
  id: string;
  order: Order;
  state: 'open' | 'paid' | 'declined' | 'cancelled';
  /** The `charge` that came with the order. */
  posted: Json;
}

export interface SavedCard extends Json {
  id: number;
  memberId: number;
  value: string;
  gateway: string;
}

/** What the payment side of the back end keeps. */
export class Payments {
  readonly charges = new Map<string, Charge>();
  /** What Stripe knows of the intents that it has been paid, by their secrets. */
  readonly intents = new Map<string, 'succeeded' | 'requires_capture'>();
  cards: SavedCard[] = structuredClone(savedCards);
}

/** A payment that a gateway is asked to start. */
export interface Attempt {
  world: World;
  charge: Charge;
  /** Our own origin, and that under which the providers are served. */
  origin: string;
  providerOrigin: string;
  /** The provider's page for this charge. */
  page: string;
}

export interface Started {
  /** "paid" at once, or "scheduled" to be paid in person. Otherwise the order is "paying". */
  status?: 'paid' | 'scheduled';
  /** Members of the answer's `charge`, besides `id` and `gateway`. */
  charge?: Json;
  /** Changes to the order, such as its `payInfo`. */
  order?: Json;
}

/** One row of the gateway table. */
export interface Gateway {
  /** As the pay counter lists it. `PROVIDER_ORIGIN` may stand in its texts. */
  config: Config;
  /** Which posted charges are this row's, where gateway, method and sub do not tell. */
  accepts?(posted: Json): boolean;
  /** The answer of `pay/config.json`: a session, an intent, or the methods on offer. */
  prepare?(c: Context, world: World): Json;
  /** To decline, throw a `Refusal`: neither order nor charge is then kept. */
  start(attempt: Attempt): Started;
}
