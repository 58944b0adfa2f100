/*
 * Prices whole orders against the seeded stores and members. The table lays a few fields over a
 * takeaway of two curries, prices the result for one prepared member and compares just the figures
 * that the case is about. The other tests cover claims that must earn nothing and a food court
 * with two stalls.
 */
import { describe, expect, it } from 'vitest';
import { members, offers } from '../../seeds/members/members.ts';
import { court, stalls } from '../../seeds/places/court.ts';
import { stores } from '../../seeds/places/stores.ts';
import type { OrderRecord } from '../records.ts';
import { lineOf, takeaway } from '../sample-orders.ts';
import { priceOrder } from './price-order.ts';

const starStreet = stores.find(({ id }) => id === 5)!;
/**
 * The balance is fixed at 1280 and offer 72 is picked out, because the cases below count on both.
 */
const mei = {
  ...members[0],
  membership: { usablePoints: 1280 },
  offers: offers.filter(({ id }) => id === 72),
};
const price = (more: OrderRecord) => priceOrder(takeaway(more), starStreet, mei);

/**
 * One unit is included. The clean form charges both units as sent, 68 + 2 × 3 = 74; the full form
 * takes `baseQty` off first, 68 + 1 × 3 = 71.
 */
const withPickles = (quantity: number) =>
  lineOf('beef-noodles', 1, { mgroups: [{ items: [{ id: 'pickles', quantity, baseQty: 1 }] }] });

describe('priceOrder', () => {
  // In the first case 124 - 10 + 20 + 5 = 139, whatever the posted total of 1 says, and 500 points
  // pay 50 of it. At the same 10 points to the dollar, a bill of 124 takes no more than 1240.
  it.each<[string, OrderRecord, object]>([
    [
      'a delivery with a code, a tip and points',
      { type: 'delivery', promoCode: 'MOON10', tips: 5, usedPoints: 500, grandTotal: 1 },
      { discount: 10, shipping: 20, grandTotal: 139, usedPointsAmt: 50, chargeAmount: 89 },
    ],
    [
      'a delivery below the minimum',
      { type: 'delivery', orderitems: [lineOf('dan-dan')] },
      { total: 56, status: 'failed', exception: { code: 492, extras: { minDeliveryTotal: 80 } } },
    ],
    [
      'a code worth more than the order',
      { promoCode: 'SAVE50', orderitems: [lineOf('rice', 4)] },
      { promoCode: 'SAVE50', fullDiscount: 50, discount: 40, chargeAmount: 0 },
    ],
    ['more points than the bill', { usedPoints: 1280 }, { usedPoints: 1240, chargeAmount: 0 }],
    ['an offer', { offers: [{ id: 72 }] }, { discount: 20, offers: [{ id: 72 }] }],
    [
      'an offer below its minimum',
      { offers: [{ id: 72 }], orderitems: [lineOf('rice')] },
      { discount: 0, offers: [], availableOffers: [], unavailableOffers: [{ id: 72 }] },
    ],
    [
      'one price of the menu and one made up',
      { orderitems: [lineOf('aged-tea', 1, { price: 68 }), lineOf('rice', 1, { price: 1 })] },
      { total: 78 },
    ],
    ['extra pickles in the clean form', { orderitems: [withPickles(2)] }, { total: 74 }],
    [
      'the same in the full form',
      { type: 'preorder', orderitems: [withPickles(2)] },
      { total: 71 },
    ],
  ])('prices %s', (_, record, figures) => {
    expect(price(record)).toMatchObject(figures);
  });

  it('refuses an unknown code, and gives nobody the offer of another', () => {
    expect(() => price({ promoCode: 'NOPE' })).toThrow(expect.objectContaining({ status: 464 }));
    // The record may name offer 72, but it counts only if the customer holds it.
    const sam = { ...members[1], offers: [] };
    expect(priceOrder(takeaway({ offers: [{ id: 72 }] }), starStreet, sam).discount).toBe(0);
  });

  it('prices each stall of a food court by its own menu', () => {
    // These subs name no store; their position pairs them with the stalls: 58 + 2 × 18 = 94.
    const subs = [lineOf('cheeseburger'), lineOf('croissant', 2)].map((l) => ({ orderitems: [l] }));
    expect(priceOrder({ type: 'takeaway', subs }, { court, stalls })).toMatchObject({
      grandTotal: 94,
      subs: [
        { storeId: 31, total: 58 },
        { storeId: 32, total: 36 },
      ],
    });
  });
});
