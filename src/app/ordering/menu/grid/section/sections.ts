/* The arithmetic of the grid: every height follows from counts, so nothing has to be measured. */
import { sameId } from '../../../../model/id';
import type { Category } from '../../../../model/menu/category';
import type { Item } from '../../../../model/menu/item';
import type { CategoryGroup } from '../../../../model/menu/menu';

export interface Measures {
  itemsPerRow: number;
  rowHeight: number;
  headerHeight?: number;
  catGroupTitleHeight: number;
  /** A tablet or a desktop, where banners and descriptions get more room. */
  wide: boolean;
}

export interface Section {
  /** Tells the sections apart: a category can stand in two groups. */
  key: string;
  /** The position among the available categories. */
  index: number;
  category: Category;
  /** The category group whose title stands above it. */
  opens?: CategoryGroup;
  items: Item[];
  tilesHeight: number;
  /** None for a category that belongs to the checkout. */
  height?: number;
}

/** What stands above the tiles in place of the plain title bar. */
const HEAD_HEIGHTS = { wide: 140, description: 80, banner: 60 };
const BANNER_GAP = 10;

const itemsOf = (category: Category) => category.groups?.at(0)?.parentItems ?? [];

function tilesHeight(category: Category, { itemsPerRow, rowHeight }: Measures): number {
  return Math.ceil(itemsOf(category).length / itemsPerRow) * rowHeight;
}

function headHeight({ desc, images }: Category, { wide, headerHeight = 0 }: Measures): number {
  if (!desc && !images?.['banner']) return headerHeight;
  if (wide) return HEAD_HEIGHTS.wide;
  return desc ? HEAD_HEIGHTS.description : HEAD_HEIGHTS.banner;
}

/** The height of a category's tiles and what stands above them. */
function categoryHeight(category: Category, measures: Measures): number {
  const tiles = tilesHeight(category, measures);
  return tiles ? tiles + headHeight(category, measures) : 1;
}

/** One section for each category: in their own order, or in that of the groups when given. */
export function layOutSections(
  categories: readonly Category[],
  measures: Measures,
  groups?: readonly CategoryGroup[],
): Section[] {
  const places = groups
    ? groups.flatMap((group) =>
        (group.categoryIds ?? [])
          .flatMap((id) => categories.find((category) => sameId(category.id, id)) ?? [])
          .map((category, position) => ({
            key: `${group.id}/${category.id}`,
            category,
            opens: position ? undefined : group,
            extra: position ? 0 : measures.catGroupTitleHeight,
          })),
      )
    : categories.map((category) => ({
        key: `${category.id}`,
        category,
        extra: category.images?.['banner']?.url ? BANNER_GAP : 0,
      }));

  return places.map(({ extra, ...place }, index) => ({
    ...place,
    index,
    items: itemsOf(place.category),
    tilesHeight: tilesHeight(place.category, measures),
    height:
      place.category.type === 'checkout'
        ? undefined
        : categoryHeight(place.category, measures) + extra,
  }));
}
