/*
 * Prices sample takeaways for the first member of a fresh world and checks which codes, offers and
 * card discounts take effect. The rows change a few fields of the sample order and name the
 * figures expected of `quote`.
 */
import { expect, it } from 'vitest';
import { World } from '../../world.ts';
import { quote } from '../quote.ts';
import type { OrderRecord } from '../records.ts';
import { lineOf, takeaway } from '../sample-orders.ts';

const ELDER = { role: 'elder' };
const withIds = (...ids: number[]) => ids.map((id) => ({ id }));

// Without a `groupSize` the card discount covers the whole basket, 24.8; two holders in a party of
// four cover half of it, 12.4.
it.each<[string, OrderRecord, object]>([
  [
    'the code of a coupon set, without echoing it',
    { promoCode: 'SET-B' },
    { discount: 5, promotions: withIds(504), promoCode: undefined },
  ],
  ['a known code below its minimum', { promoCodes: ['BIG500'] }, { discount: 0, promoCodes: [] }],
  [
    'what a code and an offer unlock',
    { promoCode: 'SWEET', offers: withIds(71) },
    {
      availableUnlockDiscountIds: [501, 503],
      availableUnlockDiscounts: { 501: { offerIds: [71] } },
    },
  ],
  [
    'offers for other modes',
    {},
    { availableOffers: withIds(71, 72), unavailableOffers: withIds(73, 76, 77) },
  ],
  [
    'an offer that has had its tea',
    { offers: withIds(71), orderitems: [{ ...lineOf('free-green'), discountId: '501#71' }] },
    { offers: withIds(71), availableUnlockDiscountIds: [] },
  ],
  ['a card', { storeId: 92, identifications: [ELDER] }, { discount: 24.8 }],
  [
    'two cards in a party of four',
    { storeId: 92, identifications: [ELDER, ELDER], groupSize: 4 },
    { discount: 12.4 },
  ],
])('prices %s', (_, record, figures) => {
  const world = new World();
  // Figures that a row leaves out are not compared, but a list must agree in length, so no further
  // ids may turn up.
  expect(quote(world, takeaway(record), world.members[0])).toMatchObject(figures);
});
