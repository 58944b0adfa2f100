import { v4 as uuid } from 'uuid';
import { MathUtil } from '../../../model/math-util';
import type { Menu } from '../../../model/menu/menu';
import type { Order } from '../../../model/order/order';
import { deliveryCharge, takeawayCharge } from '../pricing/charges';
import { applyTax } from '../pricing/taxes';
import type { Terms } from '../pricing/terms';
import { amountDue, calculateTotals } from '../totals';

const TO_THE_CENT = {
  checkoutTrimDecimals: true,
  checkoutTrimDecimalsMode: 'roundhalfup',
  checkoutTrimDecimalsPlace: 2,
};

/** What one store's part of an order is priced by: to the cent, whatever the bill is rounded to. */
export function partTerms(terms: Terms): Terms {
  return { ...terms, settings: { ...terms.settings, ...TO_THE_CENT } };
}

/** Prices a part by the rules of the whole. What an order pays once falls on its `first` part. */
export function calculateOrderSafe(order: Order, terms: Terms, first: boolean): Order {
  const handling = (part: Order, menu?: Menu) => getHandlingSafe(part, menu, first);
  calculateTotals(order, terms, handling, getTaxSafe);
  if (!first) order.overpay = 0;
  order.uuid = uuid();
  return order;
}

export function getHandlingSafe(order: Order, menu: Menu | undefined, first: boolean): number {
  if (!order.orderitems.length) return 0;
  const takeaway = handleTakeawayChargeSafe(order, menu, first);
  return takeaway + handleDeliveryChargeSafe(order, menu, first);
}

export function handleTakeawayChargeSafe(order: Order, menu: Menu | undefined, first: boolean) {
  return takeawayCharge(order, first ? menu : { ...menu, pickupCharge: 0 });
}

export function handleDeliveryChargeSafe(order: Order, menu: Menu | undefined, first: boolean) {
  return first ? deliveryCharge(order, menu) : 0;
}

/** The tax to add. The part's `taxes` go by the names of their rates, not by those of the rules. */
export function getTaxSafe(order: Order, terms: Terms): number {
  return applyTax(order, terms, ({ amount, inclusive }, alias) => ({
    name: alias,
    value: amount,
    inclusive,
  }));
}

/** Spreads what rounding the parts one by one has left over, so that they come to the whole. */
export function addUp(parts: Order[], whole: Order): void {
  settle(parts, 'discount', whole.discount);
  settle(parts, 'serviceCharge', whole.serviceCharge);
  settle(parts, 'tax', whole.tax);
  for (const { name, value } of whole.taxes ?? []) {
    const shares = parts.flatMap(({ taxes = [] }) => taxes.filter((tax) => tax.name === name));
    settle(shares, 'value', value);
  }
  for (const part of parts) part.grandTotal = Math.max(0, MathUtil.round(amountDue(part), 2));
  settle(parts, 'grandTotal', whole.grandTotal);
}

type Figure = 'discount' | 'serviceCharge' | 'tax' | 'value' | 'grandTotal';

/** The largest share bears the difference. */
function settle(shares: Partial<Record<Figure, number>>[], name: Figure, whole = 0): void {
  const amountOf = (share: (typeof shares)[number]) => share[name] ?? 0;
  const [largest] = [...shares].sort((a, b) => amountOf(b) - amountOf(a));
  const rest = shares.reduce((left, share) => left - amountOf(share), whole);
  if (largest) largest[name] = MathUtil.round(amountOf(largest) + rest, 2);
}
