/** Topping up the e-wallet: an order of a brand, without a store or a kitchen. */
import { Refusal } from '../area.ts';
import { cents } from '../ordering/money.ts';
import { addUp } from '../ordering/pricing/price-order.ts';
import type { Order, OrderRecord, PricedOrder } from '../ordering/records.ts';
import type { Member } from '../records.ts';
import type { World } from '../world.ts';

const DISCOUNT = { from: 500, amount: 10 };

/** What an amount of money is in units of the wallet. */
export function unitsOf({ ecreditStore }: World, amount: number): number {
  return Math.round(amount * 10 ** (ecreditStore.smallestCurrencyUnit ?? 0));
}

export function priceTopUp(world: World, record: OrderRecord, member?: Member): PricedOrder {
  if (!member?.membership) throw new Refusal(401, 'no-member', 'Please sign in as a member.');
  const units = Number(record['ecreditPurchaseAmt']);
  const cost = Number(record['ecreditPurchaseCost']);
  if (!(units > 0) || unitsOf(world, cost) !== units || cost !== cents(cost)) {
    throw new Refusal(400, 'WRONG_AMOUNT', 'This top-up cannot be sold.');
  }
  const due = cost - (cost >= DISCOUNT.from ? DISCOUNT.amount : 0);
  const price = { total: due, grandTotal: due, chargeAmount: due };
  return { ...record, storeId: undefined, subs: undefined, orderitems: [], ...addUp([]), ...price };
}

/** Called once for an order, when it becomes paid. */
export function creditTopUp({ ledger }: World, order: Order, buyer?: Member): void {
  if (order.type !== 'ecredit' || !buyer) return;
  ledger.book({
    memberId: buyer.id,
    account: 'wallet',
    change: Number(order['ecreditPurchaseAmt']),
    type: 'order',
    details: order['payment'],
  });
}
