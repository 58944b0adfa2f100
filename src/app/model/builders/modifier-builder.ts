import { CacheMapService } from '../../util/caching/cache-map.service';
import { Data } from '../data';
import { MathUtil } from '../math-util';
import { Item } from '../menu/item';
import type { ItemGroup } from '../menu/item-group';
import type { Index } from '../menu/menu';
import { OrderItem } from '../order/order-item';
import type { Store } from '../store/store';
import { findPartner, replaceRemovedModifiers } from './absent-modifiers';
import { cloneIG, cloneItem } from './copies';
import { priceOfUnits } from './unit-total';

/** The stored form of "none" for half of a pair, which stays listed so that the kitchen sees it. */
const LISTED_AT_ZERO = -1;

/**
 * Records the modifiers chosen for the entries of one line. Throughout, `item` is the entry that
 * carries them (told apart by `addTime` and `id`), `group` a modifier group and `modifier` its item.
 */
export class ModifierBuilder {
  /** The menu's versions of the line's entries that offer modifiers. */
  items: Item[] = [];
  /** Copies of the groups with the chosen modifiers, by `createModifierMapKey`. */
  mods: Record<string, ItemGroup[]> = {};
  /** Chosen units, by `createQuantityMapKey`. */
  qmap: Record<string, number> = {};
  /** What those units cost, by the same key. */
  pmap: Record<string, number> = {};
  /** The chosen one of each set of mutually exclusive modifiers, by their `mgroup`. */
  mmap: Record<string, Item | null> = {};

  constructor(
    public store: Store,
    public orderitem?: OrderItem,
    only?: readonly Item[] | null,
  ) {
    if (!orderitem) return;
    this.addExisting();
    this.items = this.findItems(orderitem).filter((item) => !only || this.findById(only, item.id));
  }

  /** The menu's versions of the line's entries that offer modifiers. */
  static findItems(store: Store, line?: OrderItem | null): Item[] {
    if (!line) return [];
    const offered = line.groups.flatMap((group) => store.menu?.gmap?.[group.id]?.items ?? []);
    const byId = new Map(offered.map((item) => [item.id, item]));
    return entriesOf(line).flatMap(({ id, addTime, step }) => {
      const item = byId.get(id);
      return item && Item.isModifiable(item)
        ? [Object.assign(new Item(), item, { addTime, step })]
        : [];
    });
  }

  /** Turns each included modifier that was taken off into one unit of its absent partner. */
  static build(line: OrderItem, menuItems: Index<Item> = {}): OrderItem {
    replaceRemovedModifiers(line, menuItems);
    return line;
  }

  /** Writes the choices into the line. The caller flattens and prices it again. */
  build(): OrderItem | undefined {
    for (const entry of entriesOf(this.orderitem)) {
      const groups = this.mods[this.createModifierMapKey(entry)];
      entry.mgroups = groups?.length ? groups : null;
    }
    return this.orderitem;
  }

  /** What the modifiers add to one unit of the line. */
  getTotal(): number {
    const total = Object.values(this.pmap).reduce((sum, price) => sum + price, 0);
    return MathUtil.round(total, 2);
  }

  clear(): void {
    this.mods = {};
    this.qmap = {};
    this.pmap = {};
    this.modifierChange();
  }

  createModifierMapKey(item: Item): string {
    return `${item.addTime}.${item.id}`;
  }

  createQuantityMapKey(item: Item, group: ItemGroup, modifier: Item): string {
    return `${this.createModifierMapKey(item)}.${modifier.id}.${group.id}`;
  }

  isKeyForItem(key: string, item: Item): boolean {
    return key.startsWith(`${this.createModifierMapKey(item)}.`);
  }

  /** The chosen units; before any choice, those that the item includes. */
  getQuantity(item: Item, group: ItemGroup, modifier: Item): number {
    const chosen = this.qmap[this.createQuantityMapKey(item, group, modifier)];
    return Number.isFinite(chosen) ? chosen : modifier.baseQty || 0;
  }

  has(item: Item, group: ItemGroup, modifier: Item): boolean {
    return this.getQuantity(item, group, modifier) > 0;
  }

  /** The units of all modifiers of the group. */
  getMGroupQTY(item: Item, group: ItemGroup): number {
    return group.items.reduce((sum, modifier) => sum + this.getQuantity(item, group, modifier), 0);
  }

  /** The unit price of an included modifier once the guest takes more than is included, else 0. */
  getPrice(item: Item, group: ItemGroup, modifier: Item): number {
    const extra = modifier.baseQty && this.getQuantity(item, group, modifier) > modifier.baseQty;
    return extra ? modifier.price : 0;
  }

  getSelectedModifierCount(item: Item): number {
    return Object.entries(this.qmap)
      .filter(([key, units]) => units > 0 && this.isKeyForItem(key, item))
      .reduce((sum, [, units]) => sum + units, 0);
  }

  /** The stored form of a quantity: less the included units unless `raw`; -1 for "listed at 0". */
  getQty(quantity: number, modifier: Item, raw = false): number {
    const offered = this.findItem(modifier);
    if (!offered) return quantity;
    if (quantity === 0 && offered.absentId) return LISTED_AT_ZERO;
    return Math.max(0, raw ? quantity : quantity - offered.baseQty);
  }

  /** Records a quantity, without regard to limits. */
  setMod(item: Item, group: ItemGroup, modifier: Item, quantity: number, quiet = false): void {
    const groups = (this.mods[this.createModifierMapKey(item)] ??= []);
    const chosenGroup = this.findById(groups, group.id) ?? append(groups, cloneIG(group));
    const { items } = chosenGroup;
    const chosen = this.findById(items, modifier.id) ?? append(items, cloneItem(modifier));

    const key = this.createQuantityMapKey(item, group, modifier);
    const stored = this.getQty(quantity, modifier, true);
    chosen.quantity = Math.max(0, stored);
    if (stored === 0) {
      Data.remove(items, chosen);
      if (!items.length) Data.remove(groups, chosenGroup);
      delete this.qmap[key];
      delete this.pmap[key];
    } else {
      this.qmap[key] = chosen.quantity;
      this.pmap[key] = priceOfUnits(modifier, chosen.quantity);
    }
    if (!quiet) this.modifierChange();
  }

  /** One unit more, up to the modifier's `max`, else the group's. */
  plus(item: Item, group: ItemGroup, modifier: Item, quiet = false): void {
    const quantity = this.getQuantity(item, group, modifier);
    const limit = modifier.max || group.max;
    this.choose(item, group, modifier, limit > quantity ? quantity + 1 : quantity, quiet);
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

  /** Takes back all that was chosen in one group. */
  clearForItem(item: Item, group: ItemGroup): void {
    const groups = this.mods[this.createModifierMapKey(item)];
    const chosenGroup = this.findById(groups, group.id);
    if (!chosenGroup) return;
    Data.remove(groups, chosenGroup);
    for (const modifier of chosenGroup.items) {
      const key = this.createQuantityMapKey(item, group, modifier);
      this.qmap[key] = this.pmap[key] = 0;
    }
    this.modifierChange();
  }

  /** Records the modifiers that a line holds. */
  transfer(line: OrderItem): void {
    for (const entry of entriesOf(line)) this.recordChosen(entry);
    this.modifierChange();
  }

  /** Whether the group has room for one more unit. If so, `mmap` is ready for `clearSameMGroup`. */
  canAdd(item: Item, group: ItemGroup, _modifier?: Item): boolean {
    this.mmap = {};
    if (!(group.max > this.getMGroupQTY(item, group))) return false;
    this.noteExclusive(group.items.filter((modifier) => this.has(item, group, modifier)));
    return true;
  }

  /** Makes way for the modifier: drops the chosen one that it excludes. */
  clearSameMGroup(item: Item, group: ItemGroup, modifier: Item): void {
    if (!modifier.mgroup) return;
    const rival = this.mmap[modifier.mgroup];
    if (rival) this.setMod(item, group, rival, 0);
    this.mmap[modifier.mgroup] = modifier;
  }

  clearMmapBykey(mgroup: string): void {
    this.mmap[mgroup] = null;
  }

  /** Takes over the line's modifiers. An entry without any gets the regular half of each pair. */
  addExisting(): void {
    for (const entry of entriesOf(this.orderitem)) {
      if (entry.mgroups?.length) {
        this.recordChosen(entry);
        this.noteExclusive(entry.mgroups.flatMap((group) => group.items));
      } else {
        for (const group of this.findItem(entry)?.mgroups ?? []) this.chooseRegular(entry, group);
      }
    }
    this.modifierChange();
  }

  findAbsentItemByAbsentid(modifier: Item, items: readonly Item[] = []): Item | undefined {
    return findPartner(modifier, items);
  }

  /** The menu's version of an item. */
  findItem(item: Item): Item | null {
    return this.store.menu?.imap?.[item.id] ?? null;
  }

  findItems(line?: OrderItem | null): Item[] {
    return ModifierBuilder.findItems(this.store, line);
  }

  findById<T extends { id: unknown }>(
    list: readonly T[] | null | undefined,
    id: T['id'],
  ): T | null {
    return list?.find((element) => element.id === id) ?? null;
  }

  /** Drops the answers that screens have memoised about the choices. */
  modifierChange(): void {
    CacheMapService.clearItemAndModifierMap();
  }

  private choose(item: Item, group: ItemGroup, modifier: Item, quantity: number, quiet: boolean) {
    const partner = modifier.absentId && findPartner(modifier, group.items);
    if (partner) this.setMod(item, group, partner, 0, true);
    this.setMod(item, group, modifier, quantity, quiet);
  }

  private chooseRegular(item: Item, group: ItemGroup): void {
    for (const absence of group.items) {
      const regular =
        absence.baseQty === 0 && absence.absentId && findPartner(absence, group.items);
      if (regular) this.choose(item, group, regular, Math.max(1, regular.baseQty), true);
    }
  }

  private recordChosen(entry: Item): void {
    for (const group of entry.mgroups ?? []) {
      // A copy of the list: after `build` it is the very one that `setMod` edits.
      for (const modifier of [...group.items]) {
        this.setMod(entry, group, modifier, modifier.quantity, true);
      }
    }
  }

  private noteExclusive(chosen: readonly Item[]): void {
    for (const modifier of chosen) {
      if (modifier.mgroup) this.mmap[modifier.mgroup] = modifier;
    }
  }
}

function entriesOf(line: OrderItem | undefined): Item[] {
  return line ? OrderItem.getFlattenItems(line, false) : [];
}

function append<T>(list: T[], element: T): T {
  list.push(element);
  return element;
}
