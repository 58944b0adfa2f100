import { CacheMapService } from '../../util/caching/cache-map.service';
import { cloneDeep } from '../../util/clone-deep';
import { Data } from '../data';
import type { Category } from '../menu/category';
import { Item } from '../menu/item';
import { ItemGroup } from '../menu/item-group';
import type { OrderItem } from '../order/order-item';
import type { Store } from '../store/store';
import { assembleLine } from './assemble-line';
import { cloneIG, cloneItem, cloneOrderItem, createEmptyCategory } from './copies';
import { ModifierBuilder } from './modifier-builder';
import { originsOf, type Origins } from './origins';
import { record, sumOf, type Tallies } from './tally';
import { unitTotal } from './unit-total';

type Slot = ItemGroup | null | undefined;

/**
 * Assembles one order line from a guest's choices. They are kept by group index: 0 is the group of
 * the main item, k + 1 the k-th step of its set.
 */
export class OrderItemBuilder {
  static readonly cloneIG = cloneIG;
  static readonly cloneItem = cloneItem;
  static readonly cloneOrderItem = cloneOrderItem;
  static readonly createEmptyCategory = createEmptyCategory;

  category?: Category;
  /** The menu's groups that the choices are made from, by index. */
  originGroups: ItemGroup[] = [];
  /** Copies of the groups with the chosen items. Null: cleared; absent: never touched. */
  groups: Slot[] = [];
  /** Chosen units. */
  qmap: Tallies = [];
  /** Chosen weights. */
  wmap: Tallies = [];
  /** The flattened items of the last build. */
  items: Item[] = [];
  /** The line of the last build. */
  orderItem?: OrderItem;
  /** Optional groups, by id, that the guest agreed to leave as they are. */
  noNeedConfirm: Record<string, boolean> = {};
  noNeedConfirmButtonFlag = false;

  constructor(public store: Store) {}

  setCategory(category: Category | undefined): void {
    this.category = category;
  }

  setOriginGroups(mainGroup: Slot, item: Item): void {
    this.originGroups = [...(mainGroup ? [mainGroup] : []), ...(item.groups ?? [])];
  }

  getOriginGroups(): ItemGroup[] {
    return this.originGroups;
  }

  /** Finds where in the menu the line was picked, and takes that category. */
  findOrigins(line: OrderItem): Origins & { itemIg: ItemGroup | undefined } {
    const origins = this.findOriwithStore(line, this.store);
    return { ...origins, itemIg: origins.item && this.store.menu?.rimap?.[origins.item.id]?.ig };
  }

  /** Like `findOrigins`, in the menu of another store. */
  findOriwithStore(line: OrderItem, store: Store): Origins {
    const origins = originsOf(line, store.menu);
    this.category = origins.category;
    return origins;
  }

  /** A builder with the same choices that can be changed on its own. */
  clone(): OrderItemBuilder {
    const twin = new OrderItemBuilder(this.store);
    twin.setCategory(this.category);
    this.copyTo(twin);
    return twin;
  }

  copyTo(target: OrderItemBuilder): void {
    target.groups = cloneDeep(this.groups).map((group) => group && Data.toData(ItemGroup, group));
    target.items = Data.toDataArray(Item, cloneDeep(this.items));
    target.qmap = cloneDeep(this.qmap);
    target.wmap = cloneDeep(this.wmap);
    this.orderItemBuilderChange();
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
    item.modifiable = this.checkIsModifiable(group, item);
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
    this.saveQuantity(index, item.id, entry.quantity, separate);
    this.saveItemWeighting(index, item.id, entry.totalWeighting ?? 0, separate);
  }

  /** Takes one unit off the item's latest entry, or without `anyAddTime` off this very entry. */
  minusItem(group: Slot, item: Item, index: number, anyAddTime = true): void {
    const entries = this.findItems(index);
    const entry = entries
      .filter(({ id, addTime }) => id === item.id && (anyAddTime || addTime === item.addTime))
      .at(-1);
    if (!entry) return;

    setUnits(entry, entry.quantity - 1);
    if (entry.quantity <= 0) Data.remove(entries, entry);
    const separate = this.checkIsModifiable(group, item);
    this.saveQuantity(index, item.id, -1, separate);
    this.saveItemWeighting(index, item.id, -(entry.weighting ?? 0), separate);
  }

  saveQuantity(index: number, id: Item['id'], units: number, accumulate = false): void {
    record(this.qmap, index, id, units, accumulate);
    this.orderItemBuilderChange();
  }

  saveItemWeighting(index: number, id: Item['id'], weight: number, accumulate = false): void {
    record(this.wmap, index, id, weight, accumulate);
    this.orderItemBuilderChange();
  }

  /** Empties a group; `isCleared` then tells it from one that was never touched. */
  clearItems(index: number): void {
    this.groups[index] = null;
    this.qmap[index] = {};
    this.wmap[index] = {};
    this.orderItemBuilderChange();
  }

  /** Forgets a group with all that was chosen in it. */
  deleteItem(index: number): void {
    this.groups[index] = this.qmap[index] = this.wmap[index] = null;
    this.orderItemBuilderChange();
  }

  /** Gives the group's first item one unit of a modifier, as its modifier group at `position`. */
  setModItem(index: number, modifierGroup: Slot, modifier: Item, position: number): void {
    const [owner] = this.findItems(index);
    if (!modifierGroup || !owner) return;
    const chosen = cloneIG(modifierGroup);
    chosen.items = [Object.assign(cloneItem(modifier), { quantity: 1 })];
    (owner.mgroups ??= [])[position] = chosen;
    this.orderItemBuilderChange();
  }

  /** Takes over a line's main item and set choices. */
  transferAllItems(line: OrderItem, steps: readonly ItemGroup[]): void {
    this.transfer(line.groups, steps);
  }

  findItems(index: number): Item[] {
    return this.groups[index]?.items ?? [];
  }

  /** The units of an item over all groups. */
  getQuantity(id: Item['id']): number {
    return this.qmap.reduce((sum, tally) => sum + (tally?.[id] ?? 0), 0);
  }

  getQuantityInGroup(index: number, id: Item['id']): number {
    return this.qmap[index]?.[id] ?? 0;
  }

  /** The units of all items chosen in the group. */
  getItemGroupItemsQuantity(group: Slot): number {
    return sumOf(this.qmap[this.getItemGroupIndex_hasSelected(group)]);
  }

  /** The ids of the items that were touched in a group. */
  getSelectedItems(index: number, positiveOnly = false): string[] {
    const tally = this.qmap[index] ?? {};
    return Object.keys(tally).filter((id) => !positiveOnly || tally[id] > 0);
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

  isCleared(index: number): boolean {
    return !this.groups[index] && !!this.qmap[index];
  }

  /** Whether the given group at `index`, or at any index in use, has an item with modifiers. */
  isModifiable(groups: readonly Slot[], index?: number | null): boolean {
    if (index == null) return [...this.groups.keys()].some((i) => this.isModifiable(groups, i));
    const group = groups[index];
    if (!group) console.log('item group not found!');
    return !!group?.items.some((item) => Item.isModifiable(item));
  }

  /** Asks the menu, since the copies in a line hold only the chosen modifiers. */
  checkIsModifiable(_group: Slot, item: Item): boolean {
    return Item.isModifiable(this.store.menu?.imap?.[item.id] ?? item);
  }

  isGroupCompleted(group: Slot): boolean {
    if (!group) return true;
    if (group.itemCountType === 'weighting') return this.isGroupCompletedByWeighting(group);
    return this.isEnough(group, this.getItemGroupItemsQuantity(group), group.min, group.max);
  }

  isGroupCompletedByWeighting(group: Slot): boolean {
    if (!group?.maxItemWeighting) return true;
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
    this.items = line.items;
    return (this.orderItem = line);
  }

  /** Sets the line's unit total. */
  calculateoi(line: OrderItem): void {
    line.total = unitTotal(line.items);
  }

  /** Gives the last built line its regular choice of each pair such as "pickles / no pickles". */
  autoAddAbsentItem(): void {
    this.orderItem = new ModifierBuilder(this.store, this.orderItem).build();
  }

  /** Drops the answers that screens have memoised about the choices. */
  orderItemBuilderChange(): void {
    CacheMapService.clearItemAndModifierMap();
  }

  private transfer(groups: readonly ItemGroup[], steps: readonly ItemGroup[]): void {
    for (const group of groups) {
      const index = this.findIndexByGroups(steps, group) + 1;
      for (const item of group.items) this.setItem(group, item, index, item.quantity, false, true);
    }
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
