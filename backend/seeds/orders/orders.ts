/** What member 101 has ordered: one order of each kind. */
import { courierOf } from '../../ordering/hand-over.ts';
import { newOrder } from '../../ordering/placing/new-order.ts';
import { quote } from '../../ordering/quote.ts';
import type { Line, OrderRecord } from '../../ordering/records.ts';
import { lineOf, takeaway } from '../../ordering/sample-orders.ts';
import type { Json, Order } from '../../records.ts';
import type { World } from '../../world.ts';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
/**
 * Ids follow the order of the list, from 901 to 906. The qrcode of the last order spells out 906,
 * so inserting or moving an entry breaks that match.
 */
const FIRST_ID = 901;

export interface PastOrder {
  record: OrderRecord;
  /** The statuses that it has gone through. */
  statuses: string[];
  /** How long ago it was placed, in ms. */
  age?: number;
  /** Laid over the kept order. */
  changes?: Json;
}

const one = (id: string) => ({ id, quantity: 1 });

/** A line can be ordered again only when it names its category and its dish's group. */
export function inCategory(categoryId: string, line: Line): Line {
  // Only the first group, which holds the dish, gets a new id; the courses keep theirs. For 'sets'
  // it becomes sets-items, while set-main stays. The result is a new line, and the one passed in
  // is unchanged.
  const [main, ...courses] = line.groups;
  return { ...line, categoryId, groups: [{ ...main, id: `${categoryId}-items` }, ...courses] };
}

const noodles = inCategory(
  'noodles',
  lineOf('beef-noodles', 2, {
    mgroups: [{ id: 'noodle-kind', items: [one('hand-pulled')] }],
    custom: { message: ['Broth on the side, please'] },
  }),
);
const curry = inCategory('noodles', lineOf('curry-rice', 2));
const lunchSet = inCategory('sets', {
  quantity: 1,
  groups: [
    { items: [one('lunch-set')] },
    { id: 'set-main', items: [one('set-fish')] },
    { id: 'set-side', items: [one('set-cucumber')] },
    { id: 'set-drink', items: [one('set-jasmine')] },
  ],
});

const READY = ['paid', 'scheduled', 'ready'];
/**
 * Extends READY, so a completed order passes through the same statuses first.
 */
const DONE = [...READY, 'completed'];
const CONTACT = { username: 'Mei Chan', countryCode: '+852', phone: '55120101' };

/**
 * A function rather than a constant, because the courier's fields and the coupon's share link
 * depend on the origin.
 */
const pastOrders = (origin: string): PastOrder[] => [
  {
    record: takeaway({ orderitems: [lunchSet, noodles], usedPoints: 200 }),
    statuses: DONE,
    age: DAY,
    changes: {
      taxes: [
        { name: 'Sales tax', amount: 12.1, inclusive: 1 },
        { name: 'Packaging levy', amount: 1, inclusive: 1 },
      ],
    },
  },
  {
    record: takeaway({ type: 'delivery', addressId: 1, orderitems: [curry] }),
    statuses: READY,
    age: 25 * MINUTE,
    changes: { ...courierOf(origin), deliveryStatus: 'picked' },
  },
  {
    record: takeaway({
      orderitems: [noodles],
      pickupMethod: 'curbside',
      pickupInfo: { vehicle: 'Van', plate: 'HM 2026', vehicleColor: 'White' },
    }),
    statuses: READY,
    age: 15 * MINUTE,
  },
  {
    record: {
      type: 'takeaway',
      storeId: 31,
      subs: [
        { storeId: 31, orderitems: [inCategory('burgers', lineOf('cheeseburger'))] },
        { storeId: 32, orderitems: [inCategory('bakes', lineOf('croissant', 2))] },
      ],
    },
    statuses: DONE,
    age: 2 * DAY,
  },
  { record: takeaway({ orderitems: [curry] }), statuses: ['paying', 'failed'], age: 40 * MINUTE },
  {
    record: takeaway({
      orderitems: [
        lineOf('moon-cake', 1, { coupons: [{ shareLink: `${origin}/?coupon=WELCOME` }] }),
      ],
    }),
    statuses: DONE,
    age: 3 * DAY,
    changes: { displayQr: true, qrcode: 'half-moon-order-906' },
  },
];

/** Their times follow the world's clock, so a journey calls this once it has started. */
export function seedOrders(world: World, origin: string): void {
  pastOrders(origin).forEach((past, index) => keepOrder(world, origin, past, FIRST_ID + index));
}

/** Keeps an order of member 101 that costs no stock and no points any more. */
export function keepOrder(world: World, origin: string, past: PastOrder, id?: number): Order {
  // Without an age the order counts as placed right now.
  const { record, statuses, age = 0, changes } = past;
  const member = world.members.find((each) => each.id === 101);
  // CONTACT is spread first, so a record that brings its own username or phone keeps it.
  const priced = quote(world, { ...CONTACT, ...record }, member);
  const order = newOrder(world, priced, { member, origin }, id);
  const create = world.now() - age;
  // Whole days only: an order 25 minutes old gives 0 and keeps its business day, while one of 36
  // hours would go back a single day.
  const daysAgo = Math.floor(age / DAY) * DAY;
  // Moves the business day that newOrder set back by those days. That value has to parse as a
  // date, since toISOString throws on an invalid one; the next line keeps only the part before the
  // T.
  const business = new Date(Date.parse(String(order['business'])) - daysAgo).toISOString();
  Object.assign(order, { create, business: business.split('T')[0], payment: 'creditcard' });

  // The sale gets the moment the order was placed, not the time of seeding. The order that went
  // from paying to failed skips this, so it is not marked as paid here.
  if (statuses.includes('paid')) {
    world.saleOf(order).takenAt = create;
    order.paid = true;
  }
  // Each status goes through world.moveOrder in the listed order, rather than the last one being
  // written straight onto the order.
  for (const status of statuses) world.moveOrder(order, status);
  // Passes the status that the order already has, so this call serves to lay the changes over it
  // once the statuses are done. Orders without changes pass undefined.
  return world.moveOrder(order, order.status, changes);
}
