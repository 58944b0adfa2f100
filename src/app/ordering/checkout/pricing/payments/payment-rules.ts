import type { OrderManager } from '../../../../engine/order/order-manager';
import type { Order } from '../../../../model/order/order';
import { isSameEntry, type PaymentEntry } from '../../../../payment';

type Cart = Pick<OrderManager, 'isAllItemPoints' | 'isAllowCheckoutZeroTotal'>;

/** Whether nothing is to be paid. An amount of 0 needs a reason: alone it may be a wrong price. */
export function isFreePaymentAllowed(priced: Order, cart: Cart): boolean {
  const { chargeAmount, promotions, usedPoints, usedPointsAmt, offers } = priced;
  if (chargeAmount > 0) return false;
  return (
    cart.isAllItemPoints() ||
    !!promotions?.some(({ allowZeroTotal }) => allowZeroTotal) ||
    usedPoints > 0 ||
    usedPointsAmt > 0 ||
    (offers.length > 0 && offers.every(({ reward }) => reward?.extra?.alone)) ||
    cart.isAllowCheckoutZeroTotal(chargeAmount)
  );
}

export interface ButtonFacts {
  /** A pickup method must be chosen and is not. */
  awaitsPickupMethod: boolean;
  isPaymentValid: boolean;
  isLocked: boolean;
  awaitsPoints: boolean;
  hasContent: boolean;
}

/** While the pickup method is missing the button looks ready, since a press asks for it. */
export function looksDisabled(facts: ButtonFacts): boolean {
  if (facts.awaitsPickupMethod) return false;
  return !facts.isPaymentValid || facts.isLocked || facts.awaitsPoints || !facts.hasContent;
}

/**
 * The entry to choose from a new list: the earlier choice if it is still there, else the usual one,
 * or none where the guest must choose among several.
 */
export function entryToChoose(
  entries: readonly PaymentEntry[],
  chosen: PaymentEntry | null,
  guestMustChoose: boolean,
  usual: PaymentEntry | null = entries[0] ?? null,
): PaymentEntry | null {
  const otherwise = guestMustChoose && entries.length > 1 ? null : usual;
  if (!chosen) return otherwise;
  // An aggregator's saved cards share name and gateway.
  const alike = entries.filter((e) => e.name === chosen.name && e.gateway === chosen.gateway);
  return alike.find((entry) => isSameEntry(entry, chosen)) ?? alike[0] ?? otherwise;
}

/** Whether a new list brings the entry as it was. Its component may have noted more in the old record. */
export function isUnchanged(entry: PaymentEntry, earlier: PaymentEntry | null): boolean {
  if (entry.component !== earlier?.component) return false;
  const { config = {} } = earlier;
  return Object.entries(entry.config ?? {}).every(
    ([name, value]) => JSON.stringify(value) === JSON.stringify(config[name]),
  );
}

/** The earlier choice while the entry still lists it, else the first. */
export function subPaymentOf(
  entry: PaymentEntry | null | undefined,
  earlier?: string | null,
): string | null {
  const names = entry?.label?.split(',').map((name) => name.trim()) ?? [];
  return names.find((name) => name === earlier) ?? names[0] ?? null;
}
