/*
 * Tests the search dialog on the bistro's menu: what a text finds, which clicks on a found item
 * lead to a selection, and which keywords are remembered. Searches are run by calling the dialog's
 * methods directly, so no test waits for the typing delay.
 */
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@test/fakes/fake-phone';
import { type BistroOptions, openBistro } from '@test/records/bistro';
import { drawDialog } from '@test/records/sets';
import { PlatformService } from '../../../../core/shell/platform.service';
import { CartService } from '../../../../engine/cart/cart.service';
import { ExclusiveItemService } from '../../../../engine/menu/exclusive-item.service';
import type { Category } from '../../../../model/menu/category';
import { Verification } from '../../../menu/actions/verification';
import { SearchItemDialogComponent } from './search-item-dialog.component';

function openSearch(options?: BistroOptions) {
  const bistro = openBistro(options);
  const { dialog } = drawDialog(SearchItemDialogComponent, {});
  // Builds the index at once, since the dialog itself does so only after its first frame.
  dialog.parseCat(bistro.store.menu!.categories!);
  return { ...bistro, dialog };
}

describe('the search dialog', () => {
  // ' RIC ' is trimmed and matched in any case, and 'tea' is also found inside 'steak'. The
  // noodles match by name but are offered in another mode, so they drop out.
  it.each([
    [' RIC ', ['rice']],
    ['tea', ['steak', 'tea', 'small tea']],
    ['noodles', []],
  ])('finds for "%s" what is offered in this mode, each variation on its own', (text, found) => {
    const { dialog } = openSearch({ items: { noodles: { modes: ['byod'] } } });
    dialog.fControl.setValue(text);
    dialog.onSearch();
    const items = dialog.searchResults!.flatMap((hit) => hit.items.map(({ itemObj }) => itemObj));
    expect(items.map(({ id }) => id)).toEqual(found);
    expect(items.flatMap(({ variations }) => variations)).toEqual([]);
  });

  it.each<[string, (category: Category) => unknown, number]>([
    ['a plain item', () => undefined, 1],
    [
      'no item in preparation',
      () => vi.spyOn(CartService.prototype, 'isPreparing').mockReturnValue(true),
      0,
    ],
    [
      'no members-only item in a browser',
      () => vi.spyOn(ExclusiveItemService.prototype, 'existInExclusive').mockReturnValue(true),
      0,
    ],
    [
      'no item whose question the guest refuses',
      (category) => {
        category.verificationGroupIds = ['age'];
        vi.spyOn(Verification.prototype, 'canAsk').mockReturnValue(true);
        vi.spyOn(Verification.prototype, 'viewWarning').mockResolvedValue(false);
      },
      0,
    ],
  ])('passes on %s', async (_, arrange, selections) => {
    const { dialog } = openSearch();
    // Replaced by a stub, so a click that passes is counted without opening or adding anything.
    const selected = vi.spyOn(dialog, 'itemSelected').mockReturnValue();
    vi.spyOn(dialog.dialogService, 'showDownloadAppDialog').mockImplementation(vi.fn());
    const [{ catObj, items }] = dialog.dsSearchItems;
    arrange(catObj);
    dialog.itemClicked(catObj, catObj.groups[0], items[0].itemObj, 'add');
    // The gate may answer through promises. A timer runs after those that are ready to settle, so
    // the count below is final.
    await new Promise((answered) => setTimeout(answered));
    expect(selected).toHaveBeenCalledTimes(selections);
  });

  it('keeps each confirmed keyword once, and puts the keyboard of a phone away', () => {
    const phone = new FakePhone();
    const { dialog } = openSearch({ providers: [phone.provider] });
    // The keyboard is only hidden inside an app container, which a test is not by default.
    vi.spyOn(TestBed.inject(PlatformService), 'isNative').mockReturnValue(true);
    for (const text of ['abc', ' ', 'ABC', ' abc ']) {
      dialog.fControl.setValue(text);
      dialog.confirmSearch();
    }
    // Hidden on all four presses, the blank one included, whereas the list gains only two
    // keywords: ' abc ' is trimmed to the 'abc' already there.
    expect(phone.callsOf('keyboard.hide')).toHaveLength(4);
    expect(dialog.recent.keywords).toEqual(['abc', 'ABC']);
  });
});
