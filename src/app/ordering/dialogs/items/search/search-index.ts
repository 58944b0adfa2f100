import { minPriceAlone } from '../../../../engine/selection/variations';
import type { Id } from '../../../../model/id';
import type { Category } from '../../../../model/menu/category';
import type { Item } from '../../../../model/menu/item';
import { ItemGroup } from '../../../../model/menu/item-group';
import { localized } from '../../../../util/localized';
import { workingCopyOf } from '../../kit/set-groups';

export interface SearchEntry {
  itemId: Id;
  /** The position among the category's published items. */
  itemIndex: number;
  /** The item's names in all of the brand's languages, joined. */
  name: string;
  /** A copy that offers no variations: each is found on its own. Made when first asked for. */
  readonly itemObj: Item;
}

export interface SearchCategory {
  categoryId: Id;
  categoryIndex: number;
  catObj: Category;
  items: SearchEntry[];
}

export type SearchResult = Pick<SearchCategory, 'catObj' | 'items'>;

export function buildIndex(categories: Category[], languages: string[]): SearchCategory[] {
  return categories.map((catObj, categoryIndex) => ({
    categoryId: catObj.id,
    categoryIndex,
    catObj,
    items: publishedItems(catObj).map((item, index) => entryOf(item, index, languages)),
  }));
}

/** The distinct names that a guest of this language reads, in code-unit order. */
export function namesIn(categories: Category[], language: string | null | undefined): string[] {
  const names = categories
    .flatMap(publishedItems)
    .flatMap((item) => localized(item, language) || []);
  return [...new Set(names)].sort();
}

/** The names that contain the text as typed, in any case; none for a blank text. */
export function suggestionsFor(text: string, names: string[]): string[] {
  const wanted = text.toLowerCase();
  return text.trim() ? names.filter((name) => name.toLowerCase().includes(wanted)) : [];
}

/** The entries on offer whose names contain the keyword, in menu order. */
export function findEntries(
  index: SearchCategory[],
  keyword: string,
  isOnOffer: (category: Category, item: Item) => boolean,
): SearchResult[] {
  const wanted = keyword.toLowerCase();
  return index
    .map(({ catObj, items }) => ({
      catObj,
      items: items.filter(
        (entry) => entry.name.toLowerCase().includes(wanted) && isOnOffer(catObj, entry.itemObj),
      ),
    }))
    .filter(({ items }) => items.length);
}

function publishedItems({ id, groups }: Category): Item[] {
  return groups?.[0] ? ItemGroup.getPublishedItemsWithMap(id, groups[0], 0) : [];
}

function entryOf(item: Item, itemIndex: number, languages: string[]): SearchEntry {
  let copy: Item | undefined;
  return {
    itemId: item.id,
    itemIndex,
    name: languages.map((language) => localized(item, language)).join(''),
    get itemObj() {
      const alone = { variations: [], minPrice: minPriceAlone(item) };
      return (copy ??= Object.assign(workingCopyOf(item), alone));
    },
  };
}
