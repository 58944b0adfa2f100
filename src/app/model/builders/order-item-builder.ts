import { CacheMapService } from '../../util/caching/cache-map.service';
import { Data } from '../data';
import type { Category } from '../menu/category';
import { Item } from '../menu/item';
import type { ItemGroup } from '../menu/item-group';
import type { OrderItem } from '../order/order-item';
import type { Store } from '../store/store';
import { assembleLine } from './assemble-line';
import { cloneIG, cloneItem } from './copies';
import { ModifierBuilder } from './modifier-builder';
import { originsOf, type Origins } from './origins';
import { record, sumOf, type Tallies } from './tally';

type Slot = ItemGroup | null | undefined;

/**
 * Assembles one order line from a guest's choices. They are kept by group index: 0 is the group of
 * the main item, k + 1 the k-th step of its set.
 */
export class OrderItemBuilder {
  category?: Category;
  /** The menu's groups that the choices are made from, by index. */
  originGroups: ItemGroup[] = [];
  /** Copies of the groups with the chosen items. Null: cleared; absent: never touched. */
  groups: Slot[] = [];
  /** Chosen units. */
  qmap: Tallies = [];
  /** Chosen weights. */
  wmap: Tallies = [];
  /** The line of the last build. */
  orderItem?: OrderItem;
  /** Optional groups, by id, that the guest agreed to leave as they are. */
  noNeedConfirm: Record<string, boolean> = {};

  constructor(public store: Store) {}

  setCategory(category: Category | undefined): void {
    this.category = category;
  }

  setOriginGroups(mainGroup: Slot, item: Item): void {
    this.originGroups = [...(mainGroup ? [mainGroup] : []), ...(item.groups ?? [])];
  }

  /** Finds where in the menu the line was picked, and takes that category. */
  findOrigins(line: OrderItem): Origins & { itemIg: ItemGroup | undefined } {
    const { menu } = this.store;
    const origins = originsOf(line, menu);
    this.category = origins.category;
    return { ...origins, itemIg: origins.item && menu?.rimap?.[origins.item.id]?.ig };
  }

  setItem(
    group: Slot,
    item: Item,
    index: number,
    quantity = 1,
    freshAddTime = true,
    copyModifiers = false,
  ): void {
    this.plusItem(group, item, index, quantity, freshAddTime, copyModifiers);
  }

  /** Adds one unit of the item, or sets its quantity when one is given. */
  plusItem(
    group: Slot,
    item: Item,
    index: number,
    quantity = 0,
    freshAddTime = true,
    copyModifiers = false,
  ): void {
    if (group) {
      delete this.noNeedConfirm[group.id];
      this.groups[index] ??= cloneIG(group);
    }
    item.modifiable = this.isModifiable(item);
    const entries = this.groups[index]?.items;
    if (!entries) return;

    // Each unit that can carry modifiers or a message is an entry of its own.
    const separate = item.modifiable || Item.isSetMessageLimit(item);
    let entry = separate ? undefined : entries.filter(({ id }) => id === item.id).at(-1);
    if (!entry) {
      entry = cloneItem(item, copyModifiers);
      entry.quantity = 0;
      if (!freshAddTime) entry.addTime = item.addTime;
      entries.push(entry);
    }
    setUnits(entry, quantity || entry.quantity + 1);
    record(this.qmap, index, item.id, entry.quantity, separate);
    record(this.wmap, index, item.id, entry.totalWeighting ?? 0, separate);
    this.orderItemBuilderChange();
  }

  /** Takes one unit off the item's latest entry, or without `anyAddTime` off this very entry. */
  minusItem(item: Item, index: number, anyAddTime = true): void {
    const entries = this.findItems(index);
    const entry = entries
      .filter(({ id, addTime }) => id === item.id && (anyAddTime || addTime === item.addTime))
      .at(-1);
    if (!entry) return;

    setUnits(entry, entry.quantity - 1);
    if (entry.quantity <= 0) Data.remove(entries, entry);
    const separate = this.isModifiable(item);
    record(this.qmap, index, item.id, -1, separate);
    record(this.wmap, index, item.id, -(entry.weighting ?? 0), separate);
    this.orderItemBuilderChange();
  }

  /** Empties a group. */
  clearItems(index: number): void {
    this.groups[index] = null;
    this.qmap[index] = {};
    this.wmap[index] = {};
    this.orderItemBuilderChange();
  }

  /** Takes over a line's main item and set choices. */
  transferAllItems(line: Pick<OrderItem, 'groups'>, steps: readonly ItemGroup[]): void {
    for (const group of line.groups) {
      const index = this.findIndexByGroups(steps, group) + 1;
      for (const item of group.items) this.setItem(group, item, index, item.quantity, false, true);
    }
  }

  findItems(index: number): Item[] {
    return this.groups[index]?.items ?? [];
  }

  getQuantityInGroup(index: number, id: Item['id']): number {
    return this.qmap[index]?.[id] ?? 0;
  }

  /** The units of all items chosen in the group. */
  getItemGroupItemsQuantity(group: Slot): number {
    return sumOf(this.qmap[this.getItemGroupIndex_hasSelected(group)]);
  }

  /** The number of entries in a group. */
  getChoices(index: number): number {
    return this.findItems(index).filter((item) => item.quantity).length;
  }

  getGroupById(id: ItemGroup['id']): ItemGroup | null {
    return this.groups.find((group) => group?.id === id) ?? null;
  }

  getItemGroupIndex_hasSelected(group: Slot): number {
    return this.findIndexByGroups(this.groups, group);
  }

  getItemGroupIndex_allGroups(group: Slot): number {
    return this.findIndexByGroups(this.originGroups, group);
  }

  findIndexByGroups(groups: readonly Slot[], group: Slot): number {
    return group ? groups.findIndex((other) => other?.id === group.id) : -1;
  }

  isGroupCompleted(group: Slot): boolean {
    if (!group) return true;
    if (group.itemCountType !== 'weighting') {
      return this.isEnough(group, this.getItemGroupItemsQuantity(group), group.min, group.max);
    }
    if (!group.maxItemWeighting) return true;
    const weight = this.getTotalWeightOfAllSelectedItemsInItemGroup(group);
    return this.isEnough(group, weight, group.minItemWeighting, group.maxItemWeighting);
  }

  /** Whether `count` more units of the item stay within the group's weight limit. */
  isWeightValidForNextAdd(group: Slot, item: Item, count: number): boolean {
    if (!group?.maxItemWeighting) return true;
    const weight = this.getTotalWeightOfAllSelectedItemsInItemGroup(group);
    return weight + count * (item.weighting ?? 0) <= group.maxItemWeighting;
  }

  getTotalWeightOfAllSelectedItemsInItemGroup(group: Slot): number {
    return sumOf(this.wmap[this.getItemGroupIndex_hasSelected(group)]);
  }

  getTotalItemWeightInItemGroup(index: number, id: Item['id']): number {
    return this.wmap[index]?.[id] ?? 0;
  }

  /** The line, sharing its groups and items with this builder; null without a category. */
  build(quantity?: number): OrderItem | null {
    if (!this.category) {
      console.log('ERROR! Category must be set!');
      return null;
    }
    if (!this.store.id) console.warn('store is empty! ');
    const line = assembleLine(
      this.category,
      this.groups.filter((group) => !!group),
    );
    line.quantity = quantity || 1;
    line.storeId = this.store.id;
    return (this.orderItem = line);
  }

  /** Gives the last built line its regular choice of each pair such as "pickles / no pickles". */
  autoAddAbsentItem(): void {
    this.orderItem = new ModifierBuilder(this.store, this.orderItem).build();
  }

  /** Drops the answers that screens have memoised about the choices. */
  orderItemBuilderChange(): void {
    CacheMapService.clearItemAndModifierMap();
  }

  /** Asks the menu, since the copies in a line hold only the chosen modifiers. */
  private isModifiable(item: Item): boolean {
    return Item.isModifiable(this.store.menu?.imap?.[item.id] ?? item);
  }

  private isEnough(group: ItemGroup, amount: number, min?: number, max?: number): boolean {
    if ((min !== undefined && min <= amount) || amount === max) return true;
    return group.optional && ((group.skippable && !min) || !!this.noNeedConfirm[group.id]);
  }
}

function setUnits(entry: Item, quantity: number): void {
  entry.quantity = quantity;
  if (entry.weighting) entry.totalWeighting = entry.weighting * quantity;
}
