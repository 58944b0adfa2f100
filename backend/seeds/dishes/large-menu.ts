/*
 * Builds a menu of any size by arithmetic on the index alone, with no random numbers or clock.
 * Dishes are made first in one flat list, then cut into consecutive categories, and the modifier
 * groups they name are made last under matching ids. The ids are tied only by their "options-"
 * pattern, so both places must change together.
 */
import type { Menu } from '../../records.ts';
import { about, group, item, menu, option, picture, section } from '../brand/writing.ts';

/**
 * Spreading the string splits it by code point, so an emoji stays whole where an index into the
 * string would give half of it.
 */
const PICTURES = [...'🍜🍛🍲🥟🍤🥒🥬🍱🍵🧋🍮🥮'];
const WORDS = ['Braised', 'Crispy', 'Steamed', 'Smoked', 'Chilled', 'Golden', 'Peppered'];
const FOODS = ['beef', 'prawns', 'tofu', 'noodles', 'dumplings', 'greens', 'duck', 'rice', 'eel'];
const MODIFIER_GROUPS = 40;

const times = <T>(count: number, make: (index: number) => T) =>
  Array.from({ length: count }, (_, index) => make(index));

/** A menu for the benchmarks, the same on every run. Each item has two of 40 modifier groups. */
export function largeMenu({ items = 1000, categories = 40 } = {}): Menu {
  // Prices run from 20 to 99: dish 3 costs 20 + 111 % 80 = 51. The group numbers wrap at 40, so
  // dish 35 gets groups 35 and 2; being 7 apart, the two never coincide.
  const dish = (n: number) =>
    item(
      `item-${n}`,
      `${WORDS[n % WORDS.length]} ${FOODS[n % FOODS.length]} no. ${n}|第${n}號菜式`,
      20 + ((n * 37) % 80),
      about('Cooked to order, with what the market had this morning.|即叫即製，選用當日新鮮食材。'),
      picture(PICTURES[n % PICTURES.length]),
      {
        backendId: `B${n}`,
        serviceChargeable: true,
        packing: 1,
        mgroupIds: [n, n + 7].map((k) => `options-${k % MODIFIER_GROUPS}`),
      },
    );
  const dishes = times(items, dish);

  // Bounds may be fractions, which slice cuts down to whole numbers. Ten dishes in four categories
  // are cut at 0, 2, 5, 7 and 10, so none is lost or repeated.
  const sections = times(categories, (c) =>
    section(
      `category-${c}`,
      `Category ${c + 1}|分類${c + 1}`,
      dishes.slice((c * items) / categories, ((c + 1) * items) / categories),
      picture(PICTURES[c % PICTURES.length]),
    ),
  );
  const modifiers = times(MODIFIER_GROUPS, (g) =>
    group(
      `options-${g}`,
      `Options ${g + 1}`,
      times(6, (o) => option(`option-${g}-${o}`, `Option ${o + 1}`, o)),
      { modifier: true, min: 0, max: 3 },
    ),
  );
  return menu(sections, modifiers);
}
