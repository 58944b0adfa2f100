import { TestBed } from '@angular/core/testing';
import { type BistroOptions, openBistro } from '@test/bistro';
import { FakePhone } from '@test/fake-phone';
import { drawDialog } from '@test/sets';
import { PlatformService } from '../../../../platform/shell/platform.service';
import { SearchItemDialogComponent } from './search-item-dialog.component';

function openSearch(options?: BistroOptions) {
  const bistro = openBistro(options);
  const { dialog } = drawDialog(SearchItemDialogComponent, {});
  dialog.parseCat(bistro.store.menu!.categories!);
  return { ...bistro, dialog };
}

describe('the search dialog', () => {
  it.each([
    [' RIC ', ['rice']],
    ['tea', ['steak', 'tea', 'small tea']],
    ['noodles', []],
  ])('finds for "%s" what is offered in this mode, each variation on its own', (text, found) => {
    const { dialog } = openSearch({ items: { noodles: { modes: ['byod'] } } });
    dialog.fControl.setValue(text);
    dialog.onSearch();
    const items = dialog.searchResults.flatMap((hit) => hit.items.map(({ itemObj }) => itemObj));
    expect(items.map(({ id }) => id)).toEqual(found);
    expect(items.flatMap(({ variations }) => variations)).toEqual([]);
  });

  it('keeps each confirmed keyword once, and puts the keyboard of a phone away', () => {
    const phone = new FakePhone();
    const { dialog } = openSearch({ providers: [phone.provider] });
    vi.spyOn(TestBed.inject(PlatformService), 'isNative').mockReturnValue(true);
    for (const text of ['abc', ' ', 'ABC', ' abc ']) {
      dialog.fControl.setValue(text);
      dialog.confirmSearch();
    }
    expect(phone.callsOf('keyboard.hide')).toHaveLength(4);
    expect(dialog.recentSearchKeywords).toEqual(['abc', 'ABC']);
  });
});
