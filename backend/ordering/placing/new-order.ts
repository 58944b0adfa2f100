import { randomUUID } from 'node:crypto';
import type { Json, Member, Store } from '../../records.ts';
import type { World } from '../../world.ts';
import { itemsOf, listing } from '../pricing/lines.ts';
import type { LineGroup, Order, PricedLine, PricedOrder } from '../records.ts';

const FIRST_ID = 1001;
const HOUR = 3_600_000;

/** Who posts an order, and to which address. */
export interface Poster {
  member?: Member;
  origin: string;
}

/** The record that is kept of a priced order. Its first move puts it into the world. */
export function newOrder(
  world: World,
  priced: PricedOrder,
  { member, origin }: Poster,
  id = Math.max(FIRST_ID - 1, ...[...world.orders.keys()].map(Number)) + 1,
): Order {
  const order: Order = {
    ...unmoved(world, priced, id),
    ...handOver(world, priced, member),
    subs: priced.subs?.map((sub, index) => unmoved(world, sub, id * 100 + index + 1)),
    memberId: member?.id,
    // Away from a table it only proves, at the check-in, that the guest has the order.
    session: priced['session'] ?? randomUUID(),
    extra: { ...(priced['extra'] as Json), sourceUrl: priced['sourceUrl'] },
    qrcodeUrl: `${origin}/qr?order=${id}`,
    availableOffers: undefined,
    unavailableOffers: undefined,
  };
  Object.assign(world.saleOf(order), { buyer: member, origin });
  return order;
}

function unmoved(world: World, priced: PricedOrder, id: number): Order {
  // Whoever buys a card buys it from the brand.
  const store = world.store(priced.storeId ?? priced.subs?.[0].storeId);
  const timezone = String(store?.['timezone'] ?? 'GMT+8');
  const storeClock = new Date(world.now() + Number(timezone.slice('GMT'.length)) * HOUR);
  const brand = world.brand(store?.['brandId']);
  return {
    ...priced,
    subs: undefined,
    id,
    orderNo: String(id),
    status: '',
    statusHistory: [],
    statusUrl: `/order/status/${id}.json`,
    update: 0,
    paid: false,
    create: world.now(),
    business: storeClock.toISOString().slice(0, 'YYYY-MM-DD'.length),
    timezone,
    store:
      store && only(store, /^(id|name(_.+)?|location|fullPhone|timezone|images|virtual|extra)$/),
    brandId: brand['id'],
    brand: only(brand, /^(id|name(_.+)?|extra)$/),
    orderitems: store ? priced.orderitems.map((line) => listedLine(line, store)) : [],
  };
}

/** Where and how the order reaches the guest. */
function handOver(world: World, priced: PricedOrder, member?: Member): Json {
  const addresses = member ? world.addressBook(member) : [];
  const location = world.store(priced.storeId)?.['location'] as Json | undefined;
  const points = (location?.['pickupPoints'] ?? []) as Json[];
  const chosen = (records: Json[], key: string) =>
    structuredClone(records.find((record) => String(record['id']) === String(priced[key])));
  return {
    pickup: priced['pickupTime'],
    pickupPoint: chosen(points, 'pickupPointId'),
    pickupStatus: priced['pickupMethod'] === 'curbside' ? 'pending' : undefined,
    address: chosen(addresses, 'addressId'),
  };
}

/** The line with the names and pictures that its items have in the menu. */
function listedLine(line: PricedLine, { menu }: Store): PricedLine {
  const listed = (groups: LineGroup[]): LineGroup[] =>
    groups.map((group) => ({
      ...group,
      items: group.items.map((item) => ({
        ...only(listing(menu, item, group['id']), /^(name(_.+)?|images)$/),
        ...item,
        mgroups: item.mgroups && listed(item.mgroups),
      })),
    }));
  return { ...line, groups: listed(line.groups), itemIds: itemsOf(line).map(({ id }) => id) };
}

function only(record: Json, names: RegExp): Json {
  return Object.fromEntries(Object.entries(record).filter(([name]) => names.test(name)));
}
