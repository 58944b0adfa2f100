import { CacheMapService } from '../../util/caching/cache-map.service';
import { Data } from '../data';
import { Item } from '../menu/item';
import type { ItemGroup } from '../menu/item-group';
import { OrderItem } from '../order/order-item';
import type { Store } from '../store/store';
import { findPartner } from './absent-modifiers';
import { cloneIG, cloneItem } from './copies';

/**
 * Records the modifiers chosen for the entries of one line. Throughout, `item` is the entry that
 * carries them (told apart by `addTime` and `id`), `group` a modifier group and `modifier` its item.
 */
export class ModifierBuilder {
  /** The menu's versions of the line's entries that offer modifiers. */
  items: Item[] = [];
  /** Copies of the groups with the chosen modifiers, by entry. */
  protected readonly mods: Record<string, ItemGroup[]> = {};
  /** Chosen units, by entry, modifier and group. */
  private readonly qmap: Record<string, number> = {};

  constructor(
    public store: Store,
    public orderitem?: OrderItem,
  ) {
    if (!orderitem) return;
    this.addExisting();
    this.items = this.findItems(orderitem);
  }

  /** Writes the choices into the line. The caller flattens and prices it again. */
  build(): OrderItem | undefined {
    for (const entry of entriesOf(this.orderitem)) {
      const groups = this.mods[entryKey(entry)];
      entry.mgroups = groups?.length ? groups : null;
    }
    return this.orderitem;
  }

  /** The menu's versions of the line's entries that offer modifiers. */
  findItems(line?: OrderItem | null): Item[] {
    const { gmap } = this.store.menu ?? {};
    const offered = (line?.groups ?? []).flatMap((group) => gmap?.[group.id]?.items ?? []);
    const byId = new Map(offered.map((item) => [item.id, item]));
    return entriesOf(line).flatMap(({ id, addTime, step }) => {
      const item = byId.get(id);
      return item && Item.isModifiable(item)
        ? [Object.assign(new Item(), item, { addTime, step })]
        : [];
    });
  }

  /** The other half of a pair such as "pickles / no pickles". */
  findAbsentItemByAbsentid(modifier: Item, items: readonly Item[]): Item | undefined {
    return findPartner(modifier, items);
  }

  /** The chosen units; before any choice, those that the item includes. */
  getQuantity(item: Item, group: ItemGroup, modifier: Item): number {
    return this.qmap[unitsKey(entryKey(item), group, modifier)] ?? (modifier.baseQty || 0);
  }

  /** The units of all modifiers of the group. */
  getMGroupQTY(item: Item, group: ItemGroup): number {
    return group.items.reduce((sum, modifier) => sum + this.getQuantity(item, group, modifier), 0);
  }

  /** Whether the group has room for one more unit. */
  canAdd(item: Item, group: ItemGroup): boolean {
    return group.max > this.getMGroupQTY(item, group);
  }

  /** Records a quantity, without regard to limits. */
  setMod(item: Item, group: ItemGroup, modifier: Item, quantity: number): void {
    this.record(item, group, modifier, quantity);
    this.modifierChange();
  }

  /** One unit more, up to the modifier's `max`, else the group's. */
  plus(item: Item, group: ItemGroup, modifier: Item): void {
    const quantity = this.getQuantity(item, group, modifier);
    const limit = modifier.max || group.max;
    this.choose(item, group, modifier, limit > quantity ? quantity + 1 : quantity);
    this.modifierChange();
  }

  /** One unit less, down to the modifier's `min`. The last unit gives way to its absent partner. */
  minus(item: Item, group: ItemGroup, modifier: Item): void {
    const before = this.getQuantity(item, group, modifier);
    const quantity = before > (modifier.min ?? Infinity) ? before - 1 : before;
    const partner = modifier.absentId && findPartner(modifier, group.items);
    // A tap at 0 must not count the partner up.
    if (partner && quantity === 0 && (before > 0 || !this.has(item, group, partner))) {
      this.plus(item, group, partner);
    }
    this.setMod(item, group, modifier, quantity);
  }

  /** Makes way for the modifier: drops the chosen one that it excludes. */
  clearSameMGroup(item: Item, group: ItemGroup, { mgroup }: Item): void {
    const rival = group.items.findLast(
      (other) => mgroup && other.mgroup === mgroup && this.has(item, group, other),
    );
    if (rival) this.setMod(item, group, rival, 0);
  }

  /** Takes back all that was chosen in one group. */
  clearForItem(item: Item, group: ItemGroup): void {
    const groups = this.mods[entryKey(item)];
    const chosen = findById(groups, group.id);
    if (!chosen) return;
    Data.remove(groups, chosen);
    for (const modifier of chosen.items) this.qmap[unitsKey(entryKey(item), group, modifier)] = 0;
    this.modifierChange();
  }

  /** Takes over the line's modifiers. An entry without any gets the regular half of each pair. */
  private addExisting(): void {
    for (const entry of entriesOf(this.orderitem)) {
      if (entry.mgroups?.length) this.recordChosen(entry, entry.mgroups);
      else this.menuItem(entry)?.mgroups?.forEach((group) => this.chooseRegular(entry, group));
    }
    this.modifierChange();
  }

  protected recordChosen(entry: Item, groups: readonly ItemGroup[]): void {
    for (const group of groups) {
      // A copy of the list: after `build` it is the very one that `record` edits.
      for (const modifier of [...group.items]) {
        this.record(entry, group, modifier, modifier.quantity);
      }
    }
  }

  private chooseRegular(item: Item, group: ItemGroup): void {
    for (const absence of group.items) {
      const regular =
        absence.baseQty === 0 && absence.absentId && findPartner(absence, group.items);
      if (regular) this.choose(item, group, regular, Math.max(1, regular.baseQty));
    }
  }

  private choose(item: Item, group: ItemGroup, modifier: Item, quantity: number): void {
    const partner = modifier.absentId && findPartner(modifier, group.items);
    if (partner) this.record(item, group, partner, 0);
    this.record(item, group, modifier, quantity);
  }

  private record(item: Item, group: ItemGroup, modifier: Item, quantity: number): void {
    const groups = (this.mods[entryKey(item)] ??= []);
    const chosenGroup = findById(groups, group.id) ?? append(groups, cloneIG(group));
    const { items } = chosenGroup;
    const chosen = findById(items, modifier.id) ?? append(items, cloneItem(modifier));
    const key = unitsKey(entryKey(item), group, modifier);

    chosen.quantity = Math.max(0, quantity);
    // Half of a pair stays listed at 0, so that the kitchen sees it.
    if (chosen.quantity > 0 || (quantity === 0 && this.menuItem(modifier)?.absentId)) {
      this.qmap[key] = chosen.quantity;
      return;
    }
    Data.remove(items, chosen);
    if (!items.length) Data.remove(groups, chosenGroup);
    delete this.qmap[key];
  }

  private has(item: Item, group: ItemGroup, modifier: Item): boolean {
    return this.getQuantity(item, group, modifier) > 0;
  }

  private menuItem({ id }: Item): Item | undefined {
    return this.store.menu?.imap?.[id];
  }

  /** Drops the answers that screens have memoised about the choices. */
  protected modifierChange(): void {
    CacheMapService.clearItemAndModifierMap();
  }
}

export function entryKey({ addTime, id }: Item): string {
  return `${addTime}.${id}`;
}

/** `entry` is the key of the entry that carries the modifier. */
export function unitsKey(entry: string, group: ItemGroup, modifier: Item): string {
  return `${entry}.${modifier.id}.${group.id}`;
}

function entriesOf(line: OrderItem | null | undefined): Item[] {
  return line ? OrderItem.getFlattenItems(line) : [];
}

function findById<T extends { id: unknown }>(
  list: readonly T[] | undefined,
  id: T['id'],
): T | undefined {
  return list?.find((element) => element.id === id);
}

function append<T>(list: T[], element: T): T {
  list.push(element);
  return element;
}
