import { memberRecord } from '../accounts/member-record.ts';
import { Refusal } from '../area.ts';
import type { Member, Store } from '../records.ts';
import { offersOf } from '../rewards/coupons.ts';
import { priceTopUp, unitsOf } from '../wallet/top-up.ts';
import type { World } from '../world.ts';
import { billFor } from './bill.ts';
import { isOpen, slotLoad } from './opening.ts';
import { priceOrder, type Seller, storesOf } from './pricing/price-order.ts';
import type { Customer, OrderRecord, PricedOrder } from './records.ts';
import { priceTier } from './tier-order.ts';

/** The price of a posted record, if its stores serve at the time that it asks for. */
export function quote(world: World, posted: OrderRecord, member?: Member): PricedOrder {
  // What is meant for the payment or the table's lock is neither answered nor kept.
  const record = { ...posted, charge: undefined, passcode: undefined };
  const customer = member && withOffers(world, member);
  if (record.type === 'checkout') return billFor(world, record, customer);
  if (record.type === 'membership') return priceTier(record, customer);
  if (record.type === 'ecredit') return priceTopUp(world, record, customer);

  // A stall that the guest only looked at has an order without lines.
  record.subs = record.subs?.filter(({ orderitems }) => orderitems?.length);
  const seller = sellerOf(world, record);
  if (record.type !== 'preorder') {
    for (const store of storesOf(seller)) checkTime(world, store, record);
  }
  const priced = priceOrder(record, seller, customer);
  const eqvEcreditAmt = posted['canUseEcredit'] ? unitsOf(world, priced.chargeAmount) : 0;
  return { ...priced, eqvEcreditAmt };
}

function withOffers(world: World, member: Member): Customer {
  const offers = offersOf(world, member.id);
  return { ...memberRecord(world, member), offers };
}

function sellerOf(world: World, record: OrderRecord): Seller {
  if (!record.subs?.length) return world.knownStore(record.storeId);
  const stalls = record.subs.map(({ storeId }) => world.knownStore(storeId));
  const court = world.courts.find(({ id }) => id === stalls[0]['courtId']);
  if (!court) throw new Refusal(404, 'unknown-court', 'We could not find this food court.');
  return { court, stalls };
}

function checkTime(world: World, store: Store, record: OrderRecord): void {
  const { pickupTime, schedule, timeSlotId } = record;
  // As soon as possible comes with a time too, but the kitchen must be at work now.
  const time = timeSlotId ? Number(pickupTime ?? schedule ?? world.now()) : world.now();
  if (!isOpen(store, time)) {
    throw new Refusal(409, 'STORE_CLOSED', `${store.name} is closed at this time.`);
  }
  if (!timeSlotId) return;
  const { used, quota } = slotLoad(world, store, timeSlotId);
  if (used >= quota) throw new Refusal(409, 'TIMESLOT_FULL', 'This time is fully booked.');
}
