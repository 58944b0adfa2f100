/* Takes what is not available out of groups, in place. */
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';

type ItemTest = (item: Item) => boolean;

/** The parent items to show. One that cannot be shown gives its place to its variations. */
export function narrowItems(group: ItemGroup, isAvailable: ItemTest, isShown: ItemTest): Item[] {
  if (!group.parentItems) return [];
  const items = group.parentItems.flatMap((parent) => {
    const variations = parent.variations?.filter(isAvailable);
    if (!isAvailable(parent) || !isShown(parent)) return variations ?? [];
    parent.variations = variations;
    return parent;
  });
  if (items.length !== group.parentItems.length) group.parentItems = items;
  return items;
}

/** Narrows the groups, and the steps of the sets that stay in them. */
export function narrowGroups(
  groups: readonly ItemGroup[],
  isAvailable: (group: ItemGroup, item: Item) => boolean,
  admitsUser: (group: ItemGroup) => boolean,
): void {
  // A set's iterator also visits what is added on the way, and each group only once.
  const pending = new Set(groups);
  for (const group of pending) {
    group.parentItems &&= group.parentItems.filter((item) => {
      item.variations &&= item.variations.filter((variation) => isAvailable(group, variation));
      return admitsUser(group) && isAvailable(group, item);
    });
    for (const item of group.parentItems ?? []) item.groups?.forEach((step) => pending.add(step));
  }
}
