/*
 * Covers the tag filter from the tap to the order: the rule for the next selection, the row of tag
 * buttons, and the list of matching items. The selection rule is called directly, while the two
 * components are rendered against a sample bistro. Items in the result are also tapped, to see
 * what reaches the order summary.
 */
import { TestBed } from '@angular/core/testing';
import { bistroStore, openBistro } from '@test/records/bistro';
import { render } from '@test/render';
import { ExclusiveItemService } from '../../../../engine/menu/exclusive-item.service';
import { InventoryService } from '../../../../engine/menu/inventory.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { FilterTagsListComponent } from './filter-tags-list.component';
import { toggleTag } from './tag-selection';
import { TagsFilterResultComponent } from './tags-filter-result.component';

// Each row holds the selection before the tap, the tapped tag and the selection after it. In the
// fifth row, taking B out of ['B'] leaves nothing, so toggleTag falls back to ['All'].
it.each([
  [['All'], 'All', ['All']],
  [['All'], 'A', ['A']],
  [['A'], 'B', ['A', 'B']],
  [['A', 'B'], 'A', ['B']],
  [['B'], 'B', ['All']],
  [['A', 'B'], 'All', ['All']],
])('from %j a tap on %s gives %j', (selection, name, next) => {
  expect(toggleTag(selection, name)).toEqual(next);
});

describe('the row of tags', () => {
  it('offers the item tags of the current menu', () => {
    // Of these three, just Spicy is expected as a button beside All: Iced is not an item badge,
    // and Recommendation is left out under the settings below.
    const badges = [
      { name: 'Spicy', type: 'item' },
      { name: 'Recommendation', type: 'item' },
      { name: 'Iced', type: 'variation-filter' },
    ];
    const { context } = openBistro({ menu: { badges }, settings: { hideCouponTag: true } });
    const row = render(FilterTagsListComponent);
    expect(row.texts('button')).toEqual(['All', 'Spicy']);
    // The row that is already drawn has to follow the new menu.
    context.setMenu(bistroStore({ menu: { badges: [{ name: 'New', type: 'item' }] } }, 6));
    expect(row.texts('button')).toEqual(['All', 'New']);
  });
});

describe('the result', () => {
  // Steak carries tag B but is sold for dine-in alone, so its absence from the results shows that
  // the sales check works beside the tag check.
  const items = {
    noodles: { tags: ['A', 'B'] },
    rice: { tags: ['B'] },
    steak: { tags: ['B'], modes: ['dinein'] },
  };
  // Joins id and price, so that one comparison covers the items, their order and their prices.
  const found = ({ searchResults }: TagsFilterResultComponent) =>
    searchResults.flatMap((result) =>
      result.items.map(({ itemObj }) => `${itemObj.id} ${itemObj.price}`),
    );

  it('lists once each item that has one of the tags and is sold now, at its current price', () => {
    const { context } = openBistro({ items });
    const result = render(TagsFilterResultComponent, { tag: ['A', 'B'] });
    expect(found(result.component)).toEqual(['noodles 60', 'rice 45']);

    // In the new menu the noodles have lost their tags and the rice costs 40 instead of 45. No
    // input changes, so ngDoCheck has to notice the new categories.
    context.setMenu(bistroStore({ items: { rice: { tags: ['B'], price: 40 } } }));
    result.set();
    expect(found(result.component)).toEqual(['rice 40']);

    result.set({ tag: ['C'] });
    expect(result.all('.empty')).toHaveLength(1);
  });

  it('is no way round the rule for members-only items', () => {
    const { summary } = openBistro({ items, settings: { menu: { quickAlacarte: true } } });
    TestBed.inject(ExclusiveItemService).setExclusiveItems(['noodles']);
    const invite = vi
      .spyOn(TestBed.inject(DialogService), 'showDownloadAppDialog')
      .mockImplementation(vi.fn());
    // Tag B matches noodles and rice. The tap on the noodles has to end in the invitation, and the
    // tap on the rice in the order.
    for (const tile of render(TagsFilterResultComponent, { tag: ['B'] }).all('.tile')) tile.click();
    expect(summary()).toEqual(['1 rice']);
    expect(invite).toHaveBeenCalledOnce();
  });

  it('marks an item that is being made, and does not add it', () => {
    const { summary } = openBistro({ items, settings: { menu: { quickAlacarte: true } } });
    // This stock entry puts the noodles in the state of being made; the rice has no entry and
    // stays on sale.
    TestBed.inject(InventoryService).inventoryManager.inventory = { noodles: -999 };
    const result = render(TagsFilterResultComponent, { tag: ['B'] });
    for (const tile of result.all('.tile')) tile.click();
    expect(result.texts('.making h3')).toEqual(['noodles']);
    expect(summary()).toEqual(['1 rice']);
  });
});
