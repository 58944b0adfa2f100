/* Availability checks shorten the lists of the records they are given, so they are given copies. */
import type { Item } from '../../model/menu/item';
import type { ItemGroup } from '../../model/menu/item-group';

/** A record of the same class with the same members. Enough for a category that is to be checked. */
export function shallowCopy<T extends object>(record: T): T {
  return Object.assign(Object.create(Object.getPrototypeOf(record)), record);
}

/**
 * Copies groups with every item and group below them, and shares all else. A record that is reached
 * on several ways is copied once. Calls that pass the same `modifierCopies` share their copies of
 * modifier groups, which are most of a large menu.
 */
export function copyGroups(
  groups: readonly ItemGroup[],
  modifierCopies = new Map<ItemGroup, ItemGroup>(),
): ItemGroup[] {
  const groupCopies = new Map<ItemGroup, ItemGroup>();
  const itemCopies = new Map<Item, Item>();

  function copyGroup(group: ItemGroup, copies = groupCopies): ItemGroup {
    let copy = copies.get(group);
    if (!copy) {
      copies.set(group, (copy = shallowCopy(group)));
      copy.items &&= copy.items.map(copyItem);
      copy.parentItems &&= copy.parentItems.map(copyItem);
    }
    return copy;
  }

  function copyItem(item: Item): Item {
    let copy = itemCopies.get(item);
    if (!copy) {
      itemCopies.set(item, (copy = shallowCopy(item)));
      copy.variations &&= copy.variations.map(copyItem);
      copy.groups &&= copy.groups.map((group) => copyGroup(group));
      copy.mgroups &&= copy.mgroups.map((group) => copyGroup(group, modifierCopies));
      copy.pgroup &&= copyGroup(copy.pgroup);
    }
    return copy;
  }

  return groups.map((group) => copyGroup(group));
}
