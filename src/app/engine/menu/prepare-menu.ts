/*
 * A menu arrives as flat lists that name each other by id. Preparing it resolves the ids into
 * links, completes patches from their base items, folds variations under their parents and builds
 * the indexes. It runs on every load of menus with thousands of items: keep it to straight loops.
 */
import type { Id } from '../../model/id';
import type { Category } from '../../model/menu/category';
import type { Item } from '../../model/menu/item';
import type { ItemGroup } from '../../model/menu/item-group';
import { linkedCategories } from '../../model/menu/item-places';
import type { Index, Menu } from '../../model/menu/menu';

export type MenuRecord = Item | ItemGroup | Category;

type Indexes = Required<Pick<Menu, 'gmap' | 'cmap' | 'imap'>>;

const newIndex = <T>(): Index<T> => Object.create(null);

/** Prepares the menu in place, and answers the records whose pictures it may show. */
export function prepareMenu(menu: Menu): MenuRecord[] {
  const indexes: Indexes = { gmap: newIndex(), cmap: newIndex(), imap: newIndex() };
  const records = new Set<MenuRecord>();
  const addItems = (items: Item[] = []) => {
    for (const item of items) records.add((indexes.imap[item.id] = item));
  };

  addItems(menu.items);
  for (const group of menu.groups ?? []) {
    records.add((indexes.gmap[group.id] = group));
    if (!menu.items) addItems(group.items);
    processVariations(group, indexes.imap);
  }
  for (const category of linkedCategories(menu)) {
    records.add((indexes.cmap[category.id] = category));
    linkCategory(category, indexes);
    for (const item of category.groups[0]?.items ?? []) records.add(item);
  }
  Object.assign(menu, indexes, { _places: undefined });
  return [...records];
}

function knownGroups(ids: readonly Id[] | undefined, gmap: Index<ItemGroup>): ItemGroup[] {
  const groups: ItemGroup[] = [];
  for (const id of ids ?? []) {
    const group = gmap[id];
    if (group) groups.push(group);
  }
  return groups;
}

function linkCategory(category: Category, { gmap, imap }: Indexes): void {
  category.groups = knownGroups(category.groupIds, gmap);
  category.groups.forEach((group, position) => {
    if (position === 0) linkMainItems(group, gmap, imap);
    checkIg(group, gmap, imap);
    for (const item of group.items) imap[item.id] = item;
  });
}

/** Only the items of a category's first group can be sets. */
function linkMainItems(main: ItemGroup, gmap: Index<ItemGroup>, imap: Index<Item>): void {
  main.items.forEach((item, position) => {
    patchItem(imap, item);
    if (item.groupIds?.length) {
      item.groups = knownGroups(item.groupIds, gmap);
      for (const step of item.groups) checkIg(step, gmap, imap);
    }
    const parentGroup = item.pgroupId ? gmap[item.pgroupId] : undefined;
    if (parentGroup) checkIg((item.pgroup = parentGroup), gmap, imap);
    item.igPos = position;
  });
}

/** Folds the group's variations under their parents and lists what is left as `parentItems`. */
export function processVariations(group: ItemGroup, imap: Index<Item>): void {
  if (!group.items) return;
  // An item leaves this map when it becomes a variation: it cannot take any after that.
  const possibleParents = new Map<string, Item>();
  for (const item of group.items) {
    patchItem(imap, item);
    item.variations = [];
    possibleParents.set(String(item.id), item);
  }
  group.parentItems = group.items.filter((item) => {
    const parent = item.parentId ? possibleParents.get(String(item.parentId)) : undefined;
    if (!parent || parent.id === item.id) return true;
    parent.variations?.push(item);
    possibleParents.delete(String(item.id));
    return false;
  });
}

/** Completes a patch from its base item. Its own 0, false, "" or [] counts as left out. */
export function patchItem(imap: Index<Item>, item: Item): void {
  if (!item['@id']) return;
  const base = imap[item['@id']];
  if (!base) {
    console.log('CRITICAL ERROR NO BASE ITEM');
    return;
  }
  for (const name of Object.keys(base) as (keyof Item)[]) inherit(item, base, name);
}

function inherit<K extends keyof Item>(item: Item, base: Item, name: K): void {
  const own = item[name];
  if (!own || (Array.isArray(own) && !own.length)) item[name] = base[name];
}

/** Completes the group's patches and links their modifier groups. */
export function checkIg(group: ItemGroup, gmap: Index<ItemGroup>, imap: Index<Item>): void {
  for (const item of group.items) {
    patchItem(imap, item);
    checkMods(item, gmap, imap);
  }
}

export function checkMods(item: Item, gmap: Index<ItemGroup>, imap: Index<Item>): void {
  if (!item.mgroupIds?.length) return;
  item.mgroups = knownGroups(item.mgroupIds, gmap);
  imap[item.id] = item;
}

/** The items that a prepared menu reserves for members, by their own id or by their category. */
export function exclusiveItemIds({ memberExclusives, cmap, gmap = {} }: Menu): Id[] {
  const listed = (ids?: Id[]) => (Array.isArray(ids) ? ids : []);
  const ofCategories = listed(memberExclusives?.memberExclusivesForCat)
    .flatMap((id) => knownGroups(cmap?.[id]?.groupIds, gmap))
    .flatMap((group) => group.items.map((item) => item.id));
  return [...new Set([...listed(memberExclusives?.memberExclusivesForItem), ...ofCategories])];
}
