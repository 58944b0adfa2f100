import type { Item } from '../menu/item';
import type { OrderItem } from '../order/order-item';

/** The item that gives a line its name. */
export function mainItemOf(line: OrderItem): Item | undefined {
  return line.items?.[0] ?? line.groups?.[0]?.items?.[0];
}

/** The items of the line's groups. Modifiers follow their item and are marked as such. */
export function flatItems(line: OrderItem, withModifiers: boolean): Item[] {
  const items = (line.groups ?? []).flatMap((group) => group.items);
  if (!withModifiers) return items;
  return items.flatMap((item) => {
    const modifiers = (item.mgroups ?? []).flatMap((group) => group.items);
    for (const modifier of modifiers) modifier.modifier = true;
    return [item, ...modifiers];
  });
}

export function unitsOf(lines: readonly { quantity: number }[]): number {
  return lines.reduce((units, line) => units + line.quantity, 0);
}
