/*
 * Checks the heights that `layOutSections` works out from item counts, first for a single category
 * without groups, then for the order, keys and titles that groups bring.
 */
import { Data } from '../../../../model/data';
import { Category } from '../../../../model/menu/category';
import { layOutSections } from './sections';

const PHONE = {
  itemsPerRow: 2,
  rowHeight: 280,
  headerHeight: 40,
  catGroupTitleHeight: 80,
  wide: false,
};
/**
 * The `url` counts: without it the head would still grow, but the gap of 10 would be missing.
 */
const BANNER = { images: { banner: { url: 'b.png' } } };

function category(id: string, items: number, more = {}): Category {
  const parentItems = Array.from({ length: items }, (_, id) => ({ id }));
  return Data.toData(Category, { id, groups: [{ parentItems }], ...more });
}

describe('layOutSections', () => {
  // Five items at two a row fill three rows, 3 * 280 = 840. The plain title bar adds 40, a banner
  // 60 + 10, a description 80; with both, the description's 80 and the gap of 10 count.
  it.each([
    ['no items', 0, {}, false, 1],
    ['no group', 0, { groups: [] }, false, 1],
    ['a title bar', 5, {}, false, 880],
    ['a banner', 5, BANNER, false, 910],
    ['a description', 5, { desc: 'Hot' }, false, 920],
    ['both', 5, { desc: 'Hot', ...BANNER }, false, 930],
    ['a banner, on a wide screen', 5, BANNER, true, 990],
    ['the type "checkout"', 5, { type: 'checkout' }, false, undefined],
  ])('measures a category with %s', (_, items, more, wide, height) => {
    expect(layOutSections([category('a', items, more)], { ...PHONE, wide })[0].height).toBe(height);
  });

  it('follows the groups, each with its title above the first category that is there', () => {
    // The unknown id drops out before positions are counted, so `b` opens the first group: 280 +
    // 40 + 80 = 400.
    const groups = [
      { id: 1, categoryIds: ['gone', 'b', 'a'] },
      { id: 2, categoryIds: ['a'] },
    ];
    const sections = layOutSections([category('a', 1), category('b', 1)], PHONE, groups);
    expect(sections.map(({ key, opens, height }) => [key, opens?.id, height])).toEqual([
      ['1/b', 1, 400],
      ['1/a', undefined, 320],
      ['2/a', 2, 400],
    ]);
  });
});
