import type { OrderItemBuilder } from '../../model/builders/order-item-builder';
import type { Item } from '../../model/menu/item';
import type { ItemGroup } from '../../model/menu/item-group';
import { unitsOf } from '../../model/rules/order-line';

/** A placeholder stands for "nothing" in a group that the till needs filled. Guests never see it. */
export function isPlaceholder(item: Item): boolean {
  return item.marker === 'invisible';
}

/** A group that offers only placeholders asks nothing of the guest. */
export function isInvisibleGroup({ min, max, items }: ItemGroup): boolean {
  return min === 1 && max === 1 && items?.length > 0 && items.every(isPlaceholder);
}

/** All that a group offers: each item, followed by its variations. */
export function choicesOf(group: ItemGroup): Item[] {
  return group.items.flatMap((item) => [item, ...(item.variations ?? [])]);
}

/** Whether the item has modifier groups, but none that the guest could see. */
export function isAllMGroupInvisibleBySubItem({ mgroups }: Item): boolean {
  return !!mgroups?.length && mgroups.every(isInvisibleGroup);
}

export function countsByWeight(group: ItemGroup): boolean {
  return group.itemCountType === 'weighting';
}

/**
 * A tap on an item of a group: one more in a repeatable group, on or off in any other.
 * Answers whether a unit was added. Groups that count by weight are limited by their dialogs.
 */
export function chooseItem(builder: OrderItemBuilder, item: Item, group: ItemGroup): boolean {
  const chosenIndex = builder.getItemGroupIndex_hasSelected(group);
  const index = chosenIndex >= 0 ? chosenIndex : builder.getItemGroupIndex_allGroups(group);
  clearPlaceholders(builder, group, index, item);

  if (!group.repeat && builder.getQuantityInGroup(index, item.id) > 0) {
    builder.minusItem(item, index);
    builder.build();
    return false;
  }
  if (!countsByWeight(group)) {
    const isFull = builder.getItemGroupItemsQuantity(group) >= group.max;
    if (!group.repeat && group.max === 1) builder.clearItems(index);
    else if (isFull && (group.repeat || group.max > 1)) return false;
  }
  builder.plusItem(group, item, index);
  builder.build();
  return true;
}

/** One unit of the item less in the group. */
export function discardItem(builder: OrderItemBuilder, item: Item, group: ItemGroup): void {
  builder.minusItem(item, builder.getItemGroupIndex_hasSelected(group));
  builder.build();
  restorePlaceholder(builder, group, item);
}

/** Placeholders and real choices exclude each other: the kind being added drives the other out. */
function clearPlaceholders(
  builder: OrderItemBuilder,
  group: ItemGroup,
  index: number,
  added: Item,
): void {
  if (index < 0 || countsByWeight(group)) return;
  const chosen = builder.getGroupById(group.id)?.items ?? [];
  for (const item of chosen.filter((entry) => isPlaceholder(entry) !== isPlaceholder(added))) {
    for (let units = item.quantity || 1; units > 0; units--) builder.minusItem(item, index);
  }
}

/** Puts the group's placeholder back once its last real choice is gone. */
function restorePlaceholder(builder: OrderItemBuilder, group: ItemGroup, removed: Item): void {
  if (countsByWeight(group) || isPlaceholder(removed)) return;
  const placeholder = group.items.find(isPlaceholder);
  const index = builder.getItemGroupIndex_hasSelected(group);
  if (!placeholder || index < 0 || builder.getItemGroupItemsQuantity(group) > 0) return;
  builder.plusItem(group, placeholder, index);
  builder.build();
}

/** Whether these menu items have modifiers to show; with `requiredOnly`, some that must be chosen. */
export function offersModifiers(menuItems: Item[], requiredOnly: boolean): boolean {
  const groups = menuItems.flatMap((item) => item.mgroups ?? []);
  return (
    groups.some((group) => group.items?.some((option) => option.name)) &&
    (!requiredOnly || groups.some((group) => group.min > 0))
  );
}

/** Whether the chosen entry of an item reaches the minimum of every modifier group it has on the menu. */
export function hasRequiredModifiers(chosen: Item, menuItem: Item | undefined): boolean {
  return (menuItem?.mgroups ?? []).every((group) => {
    if (!(group.min > 0) || isInvisibleGroup(group)) return true;
    const options = chosen.mgroups?.find(({ id }) => id === group.id)?.items ?? [];
    // An included modifier is not listed until the guest changes it.
    const included = group.items
      .filter((option) => !options.some(({ id }) => id === option.id))
      .reduce((sum, { baseQty }) => sum + (baseQty || 0), 0);
    return unitsOf(options) + included >= group.min;
  });
}
