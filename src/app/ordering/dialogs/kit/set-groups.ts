import { copyGroups } from '../../../engine/menu/copy-records';
import type { OrderItemBuilder } from '../../../model/builders/order-item-builder';
import type { Category } from '../../../model/menu/category';
import { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';

/** A copy of the item whose groups a dialog may narrow without touching the menu. */
export function workingCopyOf(source: Item | undefined): Item {
  const item = Object.assign(new Item(), source);
  item.groups = copyGroups(item.groups ?? []);
  item.mgroups = copyGroups(item.mgroups ?? []);
  return item;
}

/** A set is made of the item's own groups, else of the other groups of its category. */
export function groupsOfSet(item: Item, category?: Category, mainGroup?: ItemGroup): ItemGroup[] {
  if (item.groups.length) return item.groups;
  return copyGroups((category?.groups ?? []).filter(({ id }) => id !== mainGroup?.id));
}

/** Variations may share a group, which each of them offers after its own. */
export function appendParentGroup(item: Item): void {
  if (!item.pgroupId || !item.pgroup) return;
  item.groups = [...item.groups, ...copyGroups([item.pgroup])];
  item.groupIds = [...item.groupIds, item.pgroupId];
}

/** A group that is limited by weight and names no minimum is complete while empty. */
export function startWeightsAtZero(groups: readonly ItemGroup[]): void {
  for (const group of groups) {
    if (group.itemCountType === 'weighting' && group.maxItemWeighting) group.minItemWeighting ??= 0;
  }
}

/** Whether there is only one way to complete the group. */
export function leavesNoChoice({ optional, min, max, repeat, items }: ItemGroup): boolean {
  return (
    !optional && min === max && items.length === (repeat ? 1 : min) && !items[0]?.variations?.length
  );
}

/**
 * The builder of an edited line finds the set's groups by itself, also those that this guest may
 * not see. This gives it the dialog's instead, each in the slot after its position.
 */
export function alignSlots(builder: OrderItemBuilder, groups: ItemGroup[]): void {
  const [mainGroup] = builder.originGroups;
  if (!mainGroup || !groups.length) return;
  const slots = [0, ...groups.map((group) => builder.getItemGroupIndex_allGroups(group))];
  builder.groups = slots.map((slot) => builder.groups[slot]);
  builder.qmap = slots.map((slot) => builder.qmap[slot]);
  builder.wmap = slots.map((slot) => builder.wmap[slot]);
  builder.originGroups = [mainGroup, ...groups];
  builder.build();
}
