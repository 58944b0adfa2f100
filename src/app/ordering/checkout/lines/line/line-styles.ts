/** How the three views of an order draw its lines, for one store and for a food court. */
import type { Item } from '../../../../model/menu/item';
import type { OrderItem } from '../../../../model/order/order-item';

/**
 * The cart panel, the checkout's list that can be edited, and its summary. That shows the cart's own
 * lines, or those of a priced order, which no longer count the units that a dish includes.
 */
export type LinesView = 'cart' | 'list' | 'summary' | 'priced';

export interface Amount {
  value: number;
  unit: 'money' | 'points';
}

/** The number before an item's name; none when undefined. */
type Count = (item: Item, line: OrderItem) => number | undefined;
type UnitPrice = (item: Item, line: OrderItem) => Amount | undefined;

/** How an item shows in the line's first group (`main`), or in a later one (`part`). */
export interface RowStyle {
  count?: Count;
  price?: UnitPrice;
  remarks?: boolean;
}

export interface ModifierStyle {
  shows(modifier: Item): boolean;
  /** The units to name, with the price; without it only the name shows. */
  units?(modifier: Item): number;
  /** A plus sign stands before the name. */
  added?: boolean;
}

export interface LineStyle {
  lists(line: OrderItem): boolean;
  main: RowStyle;
  part: RowStyle;
  modifiers: ModifierStyle;
  /** A line that is bought with points says so, in place of its price. */
  points?: boolean;
  /** What a voucher pays for is taken off the line's price. */
  vouchers?: boolean;
}

const own: Count = (item) => item.quantity;
const ofLine: Count = (_, line) => line.quantity;
/** The cart shows other quantities between minus and plus. */
const ofContainer: Count = (_, { isContainer, quantity }) => (isContainer ? quantity : undefined);
const inAll: Count = (item, line) => item.quantity * line.quantity;

const price = ({ price }: Item): Amount => ({ value: price, unit: 'money' });
const surcharge = (item: Item) => (item.price > 0 ? price(item) : undefined);
const ifModifiable =
  (unitPrice: UnitPrice): UnitPrice =>
  (item, line) =>
    line.modifiable ? unitPrice(item, line) : undefined;
const orPoints =
  (unitPrice: UnitPrice): UnitPrice =>
  (item, line) =>
    // An item without a price in points has -1.
    isPointsLine(line)
      ? { value: Math.max(0, item.points), unit: 'points' }
      : unitPrice(item, line);

const quantity = (modifier: Item) => modifier.quantity;
const beyondIncluded = ({ quantity, baseQty }: Item) => quantity - (baseQty ?? 0);
const isAdded = (modifier: Item) => beyondIncluded(modifier) > 0;
const isVisible = ({ marker }: Item) => marker !== 'invisible';

const notOfType =
  (...types: string[]) =>
  ({ category }: OrderItem) =>
    !types.includes(category?.type ?? '');
/** What a discount unlocks has a place of its own. */
const isSold = (line: OrderItem) => !!line.isContainer || notOfType('unlock')(line);
/** Charges and cutlery are lines too, but the checkout has rows of its own for them. */
const isDish = (line: OrderItem) =>
  notOfType('checkout', 'accessory')(line) && line.category?.name !== 'Other Service';

export function isPointsLine({ categoryType }: OrderItem): boolean {
  return categoryType === 'points';
}

export const LINE_STYLES: Record<LinesView, Record<'store' | 'court', LineStyle>> = {
  cart: {
    store: {
      lists: isDish,
      main: { count: ofContainer, price: ifModifiable(surcharge), remarks: true },
      part: { count: own, price: ifModifiable(surcharge), remarks: true },
      modifiers: {
        shows: (modifier) => isAdded(modifier) && isVisible(modifier),
        units: beyondIncluded,
        added: true,
      },
      points: true,
      vouchers: true,
    },
    court: {
      lists: isSold,
      main: { count: ofContainer },
      part: { count: inAll },
      modifiers: { shows: isAdded, added: true },
      vouchers: true,
    },
  },
  list: {
    store: {
      lists: (line) => isDish(line) && isSold(line),
      main: { count: ofLine, price: ifModifiable(price), remarks: true },
      part: { count: own, price: ifModifiable(price), remarks: true },
      modifiers: {
        shows: isAdded,
        units: beyondIncluded,
        added: true,
      },
      points: true,
    },
    court: {
      lists: isSold,
      main: { count: inAll },
      part: { count: inAll },
      modifiers: { shows: isAdded, added: true },
    },
  },
  summary: summaryStyles(beyondIncluded),
  priced: summaryStyles(quantity),
};

function summaryStyles(units: (modifier: Item) => number): Record<'store' | 'court', LineStyle> {
  return {
    store: {
      lists: () => true,
      main: { count: inAll, price: ifModifiable(orPoints(price)) },
      part: { count: own, price: orPoints(surcharge), remarks: true },
      modifiers: { shows: (modifier) => units(modifier) > 0 && isVisible(modifier), units },
      points: true,
    },
    court: {
      lists: () => true,
      main: { count: inAll },
      part: {},
      modifiers: { shows: (modifier) => units(modifier) > 0, units },
    },
  };
}
