import type { Json, Member } from '../../records.ts';
import type { World } from '../../world.ts';
import type { Order, PricedOrder } from '../records.ts';

const FIRST_ID = 1001;

/** Who posts an order, and to which address. */
export interface Poster {
  member?: Member;
  origin: string;
}

/** The record that is kept of a priced order. Its first move puts it into the world. */
export function newOrder(world: World, priced: PricedOrder, { member, origin }: Poster): Order {
  const id = Math.max(FIRST_ID - 1, ...[...world.orders.keys()].map(Number)) + 1;
  const order: Order = {
    ...unmoved(priced, id),
    subs: priced.subs?.map((sub, index) => unmoved(sub, id * 100 + index + 1)),
    memberId: member?.id,
    pickup: priced['pickupTime'],
    extra: { ...(priced['extra'] as Json), sourceUrl: priced['sourceUrl'] },
    qrcodeUrl: `${origin}/qr?order=${id}`,
    availableOffers: undefined,
    unavailableOffers: undefined,
  };
  world.saleOf(order).buyer = member;
  return order;
}

function unmoved(priced: PricedOrder, id: number): Order {
  return {
    ...priced,
    subs: undefined,
    id,
    status: '',
    statusHistory: [],
    statusUrl: `/order/status/${id}.json`,
    update: 0,
    paid: false,
  };
}
