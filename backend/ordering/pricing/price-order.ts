/*
 * Turns a posted order into its figures. Each store's lines are priced by its menu and discounted
 * there; for a food court the stalls' results are added up and the court's own discounts follow on
 * the sum. The baskets used on the way are handed back as counters, from which codes, offers and
 * unlocks are answered. Points come last, because they are limited by the grand total with
 * delivery and tip in it.
 */
import type { Court, Store } from '../../records.ts';
import { amountIn, cents, sumOf } from '../money.ts';
import type { Customer, Discount, Figures, Goods, OrderRecord, PricedOrder } from '../records.ts';
import { type Courier, deliveryOf, handlingOf, serviceOf } from './charges.ts';
import { applyDiscounts, claimsOf, type Counter, echoCodes, sortOffers } from './discounts.ts';
import { type Form, priceLine } from './lines.ts';
import { type Loyalty, redeemPoints } from './points.ts';
import { unlocksOf } from './unlocks.ts';

/** A food court, with the store of each of the order's `subs`, in their order. */
export interface FoodCourt {
  court: Court;
  /**
   * The first one also stands for the whole order in `settle`, with its courier and loyalty
   * settings.
   */
  stalls: Store[];
}

export type Seller = Store | FoodCourt;

export function storesOf(seller: Seller): Store[] {
  return isCourt(seller) ? seller.stalls : [seller];
}

/** What an order costs. No total of the request is believed, and nothing is changed. */
export function priceOrder(record: OrderRecord, seller: Seller, member?: Customer): PricedOrder {
  // Outside a court the record is passed as its own part; `atStore` tells a stall's order by the
  // two being different objects.
  const { goods, counters } = isCourt(seller)
    ? atCourt(record, seller, member)
    : atStore(record, record, seller, member);
  const claims = {
    ...echoCodes(record, counters, goods.promotions),
    ...sortOffers(record, counters, member),
    ...unlocksOf(counters, goods.promotions),
  };
  return settle({ ...goods, ...claims }, storesOf(seller)[0], member);
}

/** Adds delivery and tip, and says how the sum is to be paid. */
export function settle(goods: Goods, store: Store, member?: Customer): PricedOrder {
  const courier = store['courier'] as Courier | undefined;
  const delivery = goods.type === 'delivery' ? deliveryOf(goods.total, courier) : { shipping: 0 };
  const tips = amountIn(goods.tips);
  // Shipping and tip join after the discount, which therefore never reduces them.
  const grandTotal = cents(netOf(goods) + delivery.shipping + tips);
  const crm = store['crm'] as Loyalty | undefined;
  const points = redeemPoints(goods, { ...goods, grandTotal }, crm, member);
  const chargeAmount = cents(grandTotal - points.usedPointsAmt);
  // The order of the spreads matters: the points really used replace the number wished for, and
  // the final sums replace the net ones that `goods` came with.
  return {
    ...goods,
    ...delivery,
    ...points,
    tips,
    grandTotal,
    chargeAmount,
    eqvEcreditAmt: goods['canUseEcredit'] ? chargeAmount : 0,
  };
}

/**
 * `priceTier` calls this with an empty list, to fill in the figures of an order without lines.
 */
export function addUp(parts: Figures[]): Figures {
  const sum = (figure: Exclude<keyof Figures, 'promotions'>) =>
    sumOf(parts, (part) => part[figure]);
  return {
    total: sum('total'),
    usedPointsForItem: sum('usedPointsForItem'),
    promotions: parts.flatMap(({ promotions }) => promotions),
    fullDiscount: sum('fullDiscount'),
    discount: sum('discount'),
    handling: sum('handling'),
    service: sum('service'),
  };
}

function isCourt(seller: Seller): seller is FoodCourt {
  return 'stalls' in seller;
}

function netOf({ total, discount, handling, service }: Figures): number {
  return cents(total - discount + handling + service);
}

/** Prices one store's `part` of the order, which outside a food court is all of it. */
function atStore(part: OrderRecord, record: OrderRecord, store: Store, member?: Customer) {
  const { id: storeId, menu } = store;
  // A stall's order and a pre-order travel as they are saved.
  const form: Form = part !== record || record.type === 'preorder' ? 'full' : 'clean';
  const lines = (part.orderitems ?? []).map((line) => priceLine(line, menu, form));
  // A line's total is for one unit, so two curries at 62 make 124.
  const total = sumOf(lines, (line) => line.total * line.quantity);
  const counter: Counter = {
    discounts: (menu['discounts'] ?? []) as Discount[],
    basket: { record, member, storeId, lines, total, ...claimsOf(record, member) },
  };
  const figures: Figures = {
    total,
    usedPointsForItem: sumOf(lines, ({ usedPoints = 0, quantity }) => usedPoints * quantity),
    ...applyDiscounts(counter),
    handling: handlingOf(lines, menu, record.type),
    service: serviceOf(lines, menu, record.type),
  };
  const net = netOf(figures);
  // `part` goes first so that the computed values overwrite posted ones. The type is the whole
  // order's. For a stall the net sum stays as its grand total, without delivery, tip or points.
  const goods: PricedOrder = {
    ...part,
    ...figures,
    storeId,
    type: record.type,
    orderitems: lines,
    subs: undefined,
    grandTotal: net,
    chargeAmount: net,
  };
  return { goods, counters: [counter] };
}

function atCourt(record: OrderRecord, { court, stalls }: FoodCourt, member?: Customer) {
  // The nth sub is priced by the nth stall, so a caller that drops subs must do it before looking
  // up the stores, as `quote` does.
  const parts = (record.subs ?? []).map((sub, n) => atStore(sub, record, stalls[n], member));
  const subs = parts.map(({ goods }) => goods);
  const sums = addUp(subs);
  const lines = subs.flatMap(({ orderitems }) => orderitems);
  // The court's basket holds the lines of all stalls and their total before discounts, and has no
  // `storeId`.
  const counter: Counter = {
    discounts: (court['discounts'] ?? []) as Discount[],
    basket: { record, member, lines, total: sums.total, ...claimsOf(record, member) },
  };
  const own = applyDiscounts(counter);
  // Stalls and court may together grant more than the goods cost: 30 and 80 on a total of 100 give
  // a `fullDiscount` of 110 but a `discount` of 100.
  const goods = {
    ...record,
    ...sums,
    courtId: court.id,
    orderitems: [],
    subs,
    promotions: [...sums.promotions, ...own.promotions],
    fullDiscount: cents(sums.fullDiscount + own.fullDiscount),
    discount: Math.min(cents(sums.discount + own.discount), sums.total),
  };
  return { goods, counters: [...parts.flatMap(({ counters }) => counters), counter] };
}
