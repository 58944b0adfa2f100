/** Buying a card of the loyalty programme: an order of a brand, without a store or a kitchen. */
import { memberRecord } from '../accounts/member-record.ts';
import { Refusal } from '../area.ts';
import type { Member } from '../records.ts';
import { cardOfTier, tiers } from '../seeds/members/tiers.ts';
import type { World } from '../world.ts';
import { addUp } from './pricing/price-order.ts';
import type { Order, OrderRecord, PricedOrder } from './records.ts';

const YEAR = 365 * 24 * 60 * 60_000;

/** The card costs what the programme says, whatever the record does. */
export function priceTier(record: OrderRecord, member?: Member): PricedOrder {
  const present = cardOfTier[String(member?.membership?.['tier'])];
  if (!present) throw new Refusal(401, 'no-member', 'Please sign in as a member.');
  const card = tiers.find(({ id }) => id === Number(record['memberTierItem']));
  if (!card?.purchasableForTierIds.includes(present.id)) {
    throw new Refusal(409, 'NOT_FOR_SALE', 'You cannot buy this card now.');
  }
  const fee = card.activateFee;
  const price = { total: fee, grandTotal: fee, chargeAmount: fee };
  return { ...record, storeId: undefined, subs: undefined, orderitems: [], ...addUp([]), ...price };
}

/** The buyer gets the card for a year, which a renewal adds to what is left. */
export function grantTier(world: World, order: Order, buyer?: Member): void {
  if (order.type !== 'membership' || !buyer?.membership) return;
  const names = Object.keys(cardOfTier);
  const tier = names.find((name) => cardOfTier[name].id === Number(order['memberTierItem']));
  const isRenewal = buyer.membership['tier'] === tier;
  const end = isRenewal ? Number(memberRecord(world, buyer).membership?.['expire']) : 0;
  const expire = Math.max(end, world.now()) + YEAR;
  Object.assign(buyer.membership, { tier, status: 'active', expire });
}
