import { MathUtil } from '../math-util';
import type { Item } from '../menu/item';
import type { ItemGroup } from '../menu/item-group';
import type { Index } from '../menu/menu';
import { OrderItem } from '../order/order-item';
import { cloneItem } from './copies';
import { entryKey, ModifierBuilder, unitsKey } from './modifier-builder';
import { priceOfUnits } from './unit-total';

/** A builder that also says what the chosen modifiers cost. */
export class PricedModifierBuilder extends ModifierBuilder {
  /**
   * Turns each included modifier that was taken off into one unit of its absent partner, for a
   * reader that knows no units at 0.
   */
  static build(line: OrderItem, menuItems: Index<Item> = {}): OrderItem {
    for (const group of line.items.flatMap((item) => item.mgroups ?? [])) {
      group.items = withoutRemoved(group.items, menuItems);
    }
    OrderItem.flattenItems(line);
    return line;
  }

  /** What the chosen units cost beyond those included, by entry, modifier and group. */
  get pmap(): Record<string, number> {
    const prices: Record<string, number> = {};
    for (const [entry, groups] of Object.entries(this.mods)) {
      for (const group of groups) {
        for (const modifier of group.items) {
          prices[unitsKey(entry, group, modifier)] = priceOfUnits(modifier, modifier.quantity);
        }
      }
    }
    return prices;
  }

  /** What the modifiers add to one unit of the line. */
  getTotal(): number {
    const total = Object.values(this.pmap).reduce((sum, price) => sum + price, 0);
    return MathUtil.round(total, 2);
  }

  /** The unit price of an included modifier once the guest takes more than is included, else 0. */
  getPrice(item: Item, group: ItemGroup, modifier: Item): number {
    const { baseQty, price } = modifier;
    return baseQty && this.getQuantity(item, group, modifier) > baseQty ? price : 0;
  }

  /** The units of all modifiers chosen for the entry. */
  getSelectedModifierCount(item: Item): number {
    const chosen = this.mods[entryKey(item)]?.flatMap((group) => group.items) ?? [];
    return chosen.reduce((sum, { quantity }) => sum + quantity, 0);
  }

  /** Records the modifiers that a line holds. */
  transfer(line: OrderItem): void {
    for (const entry of OrderItem.getFlattenItems(line)) {
      this.recordChosen(entry, entry.mgroups ?? []);
    }
    this.modifierChange();
  }
}

function withoutRemoved(modifiers: readonly Item[], menuItems: Index<Item>): Item[] {
  return modifiers.flatMap((modifier) => {
    const absentId = menuItems[modifier.id]?.absentId;
    if (modifier.quantity !== 0 || !modifier.baseQty || !absentId) return [modifier];

    // The partner of this very entry: another dish of the set may have one of its own.
    const listed = modifiers.find(({ id }) => id === absentId);
    if (listed) listed.quantity = 1;
    const partner = menuItems[absentId];
    return listed || !partner ? [] : [Object.assign(cloneItem(partner), { quantity: 1 })];
  });
}
