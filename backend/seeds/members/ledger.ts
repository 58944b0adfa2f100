/** What members have gained and spent in the last 60 days. */
import type { Booking, Entry } from '../../ledger.ts';
import type { Json } from '../../records.ts';
import { bilingual } from '../brand/writing.ts';
import { stores } from '../places/stores.ts';
import { pastWallet } from './wallet.ts';

const DAY = 24 * 60 * 60_000;

/**
 * Something that happened once. pastBookings turns it into one to three entries, one for each
 * account that it touches.
 */
interface Event {
  /** How many days ago. */
  age: number;
  /**
   * Left out for a gain outside any store, such as the gift 44 days ago; its entries then have no
   * store.
   */
  storeId?: number;
  type: string;
  /**
   * Signed: what a member spends or loses again is negative.
   */
  points: number;
  /** Whether the points also count towards the next tier. */
  countsForTier?: boolean;
  more?: Json;
}

/**
 * A dollar brings one point, so amount serves as both: an order of 412 books 412 points.
 */
const order = (age: number, storeId: number, amount: number, mode = 'takeaway'): Event => ({
  age,
  storeId,
  type: 'order',
  points: amount,
  countsForTier: true,
  more: { amount, order: { type: mode } },
});

/** An order that was cancelled takes its points back. */
const rollback = (age: number, storeId: number, amount: number): Event => ({
  ...order(age, storeId, amount),
  type: 'rollback',
  points: -amount,
});

/**
 * Takes the price as a positive number and negates it. Without countsForTier, spending 400 points
 * books -400 on points and leaves the tier points as they are.
 */
const reward = (age: number, storeId: number, points: number, name: string): Event => ({
  age,
  storeId,
  type: 'redeem',
  points: -points,
  more: { reward: bilingual('name', name) },
});

/**
 * The points of member 101 add up to 1280 and those of member 102 to 100, so adding, removing or
 * changing an event changes the balance that the entries give.
 */
const events: Record<number, Event[]> = {
  101: [
    order(57.7, 5, 412, 'delivery'),
    order(50.9, 6, 248, 'dinein'),
    { age: 44, type: 'earn', points: 120, more: { reward: bilingual('name', 'Gift|禮物') } },
    order(38.7, 5, 520, 'delivery'),
    reward(31.9, 5, 400, 'A tea on us|請你飲茶'),
    order(27.7, 7, 368, 'dinein'),
    order(21.9, 5, 324),
    order(16.7, 6, 40),
    rollback(16.6, 6, 40),
    reward(12.7, 6, 800, '$ 80 off|減 $80'),
    order(9.9, 5, 186),
    order(5.7, 7, 246, 'dinein'),
    order(1.9, 5, 56),
  ],
  102: [
    order(52.7, 5, 186),
    order(33.9, 6, 210, 'dinein'),
    order(24.7, 5, 40),
    rollback(24.6, 5, 40),
    reward(15.9, 5, 540, 'Lunch for two|雙人午餐'),
    order(8.7, 5, 124),
    order(2.9, 6, 120, 'dinein'),
  ],
};

/** Who collects stamps and e-stamps, and what they were given for joining. */
const joiningGifts: Record<number, Partial<Record<Booking['account'], number>>> = {
  101: { stamps: 3, estamps: 18 },
};

/** Oldest first. Their times are counted from `now`. */
export function pastBookings(memberId: number, now: number): Entry[] {
  const joiningGift = joiningGifts[memberId];
  // At 60 days these lie before the oldest event, which is 57.7 days old. A member without a
  // joining gift gets an empty list.
  const joined = Object.entries(joiningGift ?? {}).map(([account, change]) => ({
    memberId,
    account: account as Booking['account'],
    change,
    type: 'earn',
    time: Math.round(now - 60 * DAY),
  }));
  const later = (events[memberId] ?? []).flatMap((event, index) => {
    const { age, storeId, type, points, countsForTier, more } = event;
    const store = stores.find(({ id }) => id === storeId);
    // The spread comes first, so more cannot override the member, type or time. The reference id
    // is shared by the entries of one event, starts at 700 for each member, and shifts when an
    // event is inserted earlier in the list.
    const activity = {
      ...more,
      memberId,
      type,
      time: Math.round(now - age * DAY),
      referenceId: 700 + index,
      store: store && { id: store.id, name: store.name, name_zh: store['name_zh'] },
    };
    const book = (account: Booking['account'], change: number) => ({
      ...activity,
      account,
      change,
    });
    // Stamps go only to members with a joining gift, and Math.sign makes them one per order
    // whatever its amount. For member 101 an order of 412 books 412 points, 412 tier points and 1
    // stamp; the rollback of 40 books -40, -40 and -1. For member 102 an order books two entries.
    return [
      book('points', points),
      ...(countsForTier ? [book('tierPoints', points)] : []),
      ...(countsForTier && joiningGift ? [book('stamps', Math.sign(points))] : []),
    ];
  });
  return [...joined, ...later, ...pastWallet(memberId, now)];
}
