/*
 * Turns one ordered line into the rows of a card. The line is flattened, and each entry then gets
 * its quantity and right-hand column from one of two functions, by whether the card stands in the
 * member area. recentRows has the last word on the column: it may drop it, or put the line's total
 * there.
 */
import type { PlacedLine, PlacedOrderItem } from '../../../../model/order/placed-order';
import { FlattenItemPipe } from '../../../../ui/pipes/order/flatten-item.pipe';

export interface RowStyle {
  memberArea: boolean;
  screen: 'mobile' | 'tablet' | 'desktop';
  /** The guest is ordering at a table. */
  atTable: boolean;
  hidesPrices: boolean;
}

/** A dish, a part of it or a modifier on a recent order's card. */
export interface RecentRow {
  item: PlacedLine;
  isMain: boolean;
  showsName: boolean;
  /** Stands after the name. */
  quantity?: number;
  /** The right-hand column holds one of the two, or nothing. */
  end?: { price?: number; quantity?: number };
}

const flatten = new FlattenItemPipe();

export function recentRows(line: PlacedOrderItem, style: RowStyle): RecentRow[] {
  const rowOf = style.memberArea ? memberAreaRow : brandEditionRow;
  return flatten.transform(line).map((item, position) => {
    // Relies on the flattened list starting with the dish itself.
    const isMain = position === 0;
    const row = { item, isMain, showsName: true };
    const total = isMain && style.atTable ? { price: line.total ?? 0 } : undefined;
    const { end, ...rest } = rowOf(row, line, style);
    // On a phone in the member area the quantity stands after the name, and there is no column.
    const hasColumn = !style.hidesPrices && !(style.memberArea && style.screen === 'mobile');
    return { ...rest, end: hasColumn ? (total ?? end) : undefined };
  });
}

function brandEditionRow(row: RecentRow): RecentRow {
  const { quantity = 1, price = 0 } = row.item;
  return {
    ...row,
    quantity: quantity > 1 ? quantity : undefined,
    end: !row.isMain && price > 0 ? { price } : undefined,
  };
}

function memberAreaRow(row: RecentRow, line: PlacedOrderItem, style: RowStyle): RecentRow {
  const { quantity: own = 1, marker } = row.item;
  // The row is kept without name or figures, not removed.
  if (marker === 'invisible') return { ...row, showsName: false };
  // A count of one gives way to the line's: for two noodles with three eggs, the dish shows 2 and
  // the eggs 3.
  const quantity = own > 1 ? own : line.quantity;
  return {
    ...row,
    quantity: style.screen === 'desktop' ? undefined : quantity,
    end: style.atTable ? undefined : { quantity },
  };
}
