/*
 * Checks how a prepared menu is linked, on small stores written as sketches. `makeStore` already
 * yields a prepared menu, so the tests mostly read its links, indexes and `parentItems` straight
 * away; the test on changed places also calls `prepareMenu` itself. `placeOf` answers the
 * category, group and item of an id.
 */
import { type ItemSketch, makeStore, placeOf } from '@test/records/store';
import type { Id } from '../../model/id';
import { exclusiveItemIds, prepareMenu } from './prepare-menu';

/**
 * A missing list stays undefined, so links that were never made cannot pass for an empty list.
 */
const ids = (records?: { id: Id }[] | null) => records?.map(({ id }) => id);

describe('prepareMenu', () => {
  it('links steps and modifiers, skips unknown ids, and indexes the first place of an item', () => {
    const tea = { id: 'tea', backendId: 'B7', modifiers: [{ id: 'ice', items: [{ id: 'less' }] }] };
    const store = makeStore({
      items: [tea, { id: 'set', pgroupId: 'gone', groupIds: ['gone', 'sides'] }],
      accessories: [{ id: 'extras', steps: [{ id: 'sides', items: [tea] }] }],
    });
    const { cmap, rimap, imap } = store.menu!;
    const set = placeOf(store, 'set').item;

    expect(ids(set.groups)).toEqual(['sides']);
    // Positions count from 0, so the set behind the tea has 1.
    expect([set.igPos, set.pgroup]).toEqual([1, undefined]);
    expect(ids(set.groups[0].items[0].mgroups)).toEqual(['ice']);
    expect(ids(cmap?.['extras']?.groups)).toEqual(['sides']);
    expect(rimap?.['B7']?.c.id).toBe('c1');
    expect(imap?.['less']?.name).toBe('less');
  });

  it('finds the places anew when a menu is prepared again', () => {
    const store = makeStore({ items: [{ id: 'tea' }], categories: [{ id: 'c2', items: [] }] });
    expect(placeOf(store, 'tea').category.id).toBe('c1');
    const [first, second] = store.menu!.categories!;
    // Moves the tea's group to c2; places remembered from the lookup above would still say c1.
    [first.groupIds, second.groupIds] = [second.groupIds, first.groupIds];
    prepareMenu(store.menu!);
    expect(placeOf(store, 'tea').category.id).toBe('c2');
  });

  // A folded item takes no more variations. In ABC, A goes under B before B goes under C; in BAC,
  // B is already folded when A looks for it, so A stays a parent.
  it.each([
    ['ABC', { C: ['B'] }],
    ['BAC', { A: [], C: ['B'] }],
    ['AC', { A: [], C: [] }],
  ])('folds the variations A of B and B of C, listed as %s', (order, expected) => {
    const parents: Record<string, string> = { A: 'B', B: 'C', C: 'C' };
    const store = makeStore({ items: [...order].map((id) => ({ id, parentId: parents[id] })) });
    const { parentItems = [] } = placeOf(store, 'A').group;
    expect(Object.fromEntries(parentItems.map((p) => [p.id, ids(p.variations)]))).toEqual(expected);
  });

  it('completes a patch from a base that comes later, and reports one without a base', () => {
    const log = vi.spyOn(console, 'log').mockImplementation(() => undefined);
    const base: ItemSketch = { id: 'base', price: 30, modifiers: [{ id: 'ice', items: [] }] };
    const store = makeStore({
      items: [
        { id: 'patch', '@id': 'base', price: 0 },
        { id: 'orphan', '@id': 'gone', price: 0 },
      ],
      categories: [{ id: 'c2', items: [base] }],
    });

    const { item } = placeOf(store, 'patch');
    // The patch's price of 0 counts as left out and becomes 30; its own name stays.
    expect([item.name, item.price, ids(item.mgroups)]).toEqual(['patch', 30, ['ice']]);
    expect(placeOf(store, 'orphan').item.price).toBe(0);
    expect(log).toHaveBeenCalledWith('CRITICAL ERROR NO BASE ITEM');
  });

  it('finds the items for members in every group of their categories', () => {
    const { menu } = makeStore({
      items: [{ id: 'a' }, { id: 'open' }],
      categories: [
        { id: 'club', items: [{ id: 'a' }], steps: [{ id: 's', items: [{ id: 'b' }] }] },
      ],
      menu: {
        memberExclusives: { memberExclusivesForItem: ['a'], memberExclusivesForCat: ['club'] },
      },
    });
    // `a` is reserved both by id and through the club, yet listed once; `b` comes from the club's
    // step.
    expect(exclusiveItemIds(menu!)).toEqual(['a', 'b']);
  });
});
