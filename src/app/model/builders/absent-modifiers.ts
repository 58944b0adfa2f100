import type { Item } from '../menu/item';
import type { Index } from '../menu/menu';
import { OrderItem } from '../order/order-item';
import { cloneItem } from './copies';

// A modifier and its absence ("pickles", "no pickles") are a pair, tied by `absentId`.

/** The other half of the modifier's pair among the items. */
export function findPartner(modifier: Item, items: readonly Item[] = []): Item | undefined {
  return (
    items.find((item) => item.id === modifier.absentId) ??
    items.find((item) => item.absentId === modifier.id)
  );
}

/** Turns each included modifier that was taken off into one unit of its partner. */
export function replaceRemovedModifiers(line: OrderItem, menuItems: Index<Item>): void {
  const replace = (modifier: Item): Item[] => {
    const absentId = menuItems[modifier.id]?.absentId;
    if (modifier.quantity !== 0 || !modifier.baseQty || !absentId) return [modifier];

    const chosen = line.items.find((item) => item.id === absentId);
    if (chosen) {
      chosen.quantity = 1;
      return [];
    }
    const partner = menuItems[absentId];
    return partner ? [Object.assign(cloneItem(partner), { quantity: 1 })] : [];
  };

  for (const group of line.items.flatMap((item) => item.mgroups ?? [])) {
    group.items = group.items.flatMap(replace);
  }
  OrderItem.flattenItems(line);
}
