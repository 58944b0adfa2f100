import type { Category } from './category';
import type { ItemGroup } from './item-group';
import type { Item } from './item';
import type { Index, Menu } from './menu';

/** Where the menu first lists an item: category, item group, item. */
export interface ItemPlace {
  c: Category;
  ig: ItemGroup;
  i: Item;
}

/** The categories of every kind that link to the menu's groups: none in a menu without groups. */
export function linkedCategories(menu: Menu): Category[] {
  if (!menu.groups?.length) return [];
  const { categories, recommendation, unlocks, accessories, accessories2, gifts, pass } = menu;
  return [categories, recommendation, unlocks, accessories, accessories2, gifts, pass].flatMap(
    (listed) => listed ?? [],
  );
}

/** The places of a prepared menu's items, by their `id` and by their `backendId`. */
export function itemPlaces(menu: Menu): Index<ItemPlace> {
  const places: Index<ItemPlace> = Object.create(null);
  for (const c of linkedCategories(menu)) {
    for (const ig of c.groups) for (const i of ig.items) addReverse(places, c, ig, i);
  }
  return places;
}

/** Notes where an item is listed, unless an earlier place is known. */
function addReverse(places: Index<ItemPlace>, c: Category, ig: ItemGroup, i: Item): void {
  const place = (places[i.id] ??= { c, ig, i });
  if (i.backendId) places[i.backendId] ??= place;
}
