import { type Id, sameId } from '../../../model/id';
import type { Item } from '../../../model/menu/item';
import type { Offer } from '../../../model/order/offer';
import type { Order } from '../../../model/order/order';
import { OrderItem } from '../../../model/order/order-item';
import { ResortOrFilterUnlockItemPipe } from '../../../ui/pipes/order/resort-or-filter-unlock-item.pipe';
import {
  type Amount,
  isPointsLine,
  LINE_STYLES,
  type LineStyle,
  type LinesView,
  type ModifierStyle,
} from './line/line-styles';

/** The lines of one store. */
export interface LineBlock {
  /** Set in a food court. */
  storeId?: Id;
  showsName: boolean;
  style: LineStyle;
  lines: OrderItem[];
}

/** One item of a line. */
export interface LineRow {
  item: Item;
  /** It was chosen in a set, and its price comes on top. */
  isPart: boolean;
  count?: number;
  price?: Amount;
  remarks: string[];
  modifiers: ModifierRow[];
}

export interface ModifierRow {
  item: Item;
  count?: number;
  price?: number;
}

const unlockedLast = new ResortOrFilterUnlockItemPipe();

/** What a view lists of an order: one block, or one for each stall of a food court. */
export function lineBlocks(order: Order, view: LinesView): LineBlock[] {
  const { store, court } = LINE_STYLES[view];
  const isSummary = view === 'summary' || view === 'priced';
  if (!order.subs?.length) {
    const lines = isSummary ? unlockedLast.transform(order.orderitems) : order.orderitems;
    return [{ showsName: false, style: store, lines: lines.filter(store.lists) }];
  }
  return order.subs
    .filter(({ orderitems }) =>
      orderitems.some((line) => isSummary || !OrderItem.isUnlockOrderItem(line)),
    )
    .map(({ storeId, total, orderitems }) => ({
      storeId,
      showsName: !isSummary || total > 0,
      style: court,
      lines: orderitems.filter(court.lists),
    }));
}

export function lineRows(line: OrderItem, style: LineStyle): LineRow[] {
  return line.groups.flatMap(({ items }, position) => {
    const isPart = position > 0;
    const { count, price, remarks } = isPart ? style.part : style.main;
    return items.map((item) => ({
      item,
      isPart,
      count: count?.(item, line),
      price: price?.(item, line),
      remarks: remarks ? [item.custom?.message ?? []].flat().filter(Boolean) : [],
      modifiers: modifierRows(item, style.modifiers),
    }));
  });
}

/** What all units of the line cost. `vouchers` are the selected coupons that pay for an item. */
export function lineAmount(line: OrderItem, style: LineStyle, vouchers: Offer[] = []): Amount {
  if (style.points && isPointsLine(line)) {
    // A priced line has the first, a line of the cart the second.
    return { value: (line.usedPoints || line.points) * line.quantity, unit: 'points' };
  }
  const isCovered = style.vouchers && line.category?.type === 'unlock';
  const paying = isCovered ? vouchers.filter(({ id }) => sameId(id, line.offerId)).length : 0;
  const covered = paying * (OrderItem.getMainItem(line)?.price ?? 0);
  return { value: line.total * line.quantity - covered, unit: 'money' };
}

function modifierRows({ mgroups }: Item, { shows, units }: ModifierStyle): ModifierRow[] {
  return (mgroups ?? [])
    .flatMap(({ items }) => items)
    .filter(shows)
    .map((item) => (units ? { item, count: units(item), price: item.price } : { item }));
}
