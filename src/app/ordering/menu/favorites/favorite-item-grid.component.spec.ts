/*
 * Checks the grid of favourites from the tiles down to the services behind it. One helper sets up
 * a bistro whose menu repeats the same items in two categories, then draws the grid for a given
 * list of favourites. The cases cover where tiles appear, how a removal is undone when the request
 * fails, and what a tap does while there is no order.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { settle } from '@test/pages/app';
import { openBistro } from '@test/records/bistro';
import { FavoriteItemService } from '../../../engine/loading/favorite-item.service';
import { DeepLinkService } from '../../../platform/container/deep-link.service';
import { OrderNowService } from '../../../platform/navigation/targets/order-now.service';
import { FavoriteItemGridComponent } from './favorite-item-grid.component';

function show(favorites: string[]) {
  // Both categories share one group, so each item on the menu has two places and should give two
  // tiles.
  const categories = ['mains', 'specials'].map((id) => ({ id, groupIds: ['mains-items'] }));
  const bistro = openBistro({ menu: { categories } });
  // Has to be set before the first change detection, since the grid reads the favourites in
  // ngOnInit.
  TestBed.inject(FavoriteItemService).favoriteItems = favorites;
  const fixture = TestBed.createComponent(FavoriteItemGridComponent);
  fixture.detectChanges();
  const element: HTMLElement = fixture.nativeElement;
  return { ...bistro, fixture, element, grid: fixture.componentInstance };
}

describe('FavoriteItemGridComponent', () => {
  it('has a tile for each place of a favourite, tied to that category', () => {
    // No item on the menu has the id "gone", so it gives no tile. The rest keep the order of the
    // favourites first and of the categories second.
    const { grid, element } = show(['rice', 'gone', 'noodles']);
    const taps: string[] = [];
    grid.selected.subscribe(({ item, category }) => taps.push(`${item.id} in ${category.id}`));
    element.querySelectorAll<HTMLElement>('app-item-card').forEach((card) => card.click());
    expect(taps).toEqual([
      'rice in mains',
      'rice in specials',
      'noodles in mains',
      'noodles in specials',
    ]);
  });

  it('drops the last favourite at once, and brings it back when the back end refuses', async () => {
    const { grid, element, fixture, place } = show(['rice']);
    const showError = vi.spyOn(grid.dialogService, 'showError').mockImplementation(vi.fn());
    // The promise is kept and not awaited yet, so that the empty grid can be seen while the
    // request is still open.
    const removal = grid.favoriteItemClick(place('rice').item);
    fixture.detectChanges();
    expect(element.textContent).toContain('No favourites on this menu yet');

    // Lets the pending work run until the request is out; expectOne fails if there is none.
    await settle();
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.includes('bookmark'))
      .flush(null, { status: 400, statusText: 'Refused' });
    // Does not reject, because favoriteItemClick catches the failure and reports it through
    // showError.
    await removal;
    expect(grid.items).toHaveLength(2);
    expect(showError).toHaveBeenCalledOnce();
  });

  it('without an order, opens the menu and leaves the item for it', () => {
    const { element, orders } = show(['rice']);
    // Replaces the getter, so that itemClick takes the path for a guest who has no order yet.
    vi.spyOn(orders, 'order', 'get').mockReturnValue(undefined);
    const orderNow = vi.spyOn(TestBed.inject(OrderNowService), 'orderNowHandle').mockReturnValue();
    element.querySelector<HTMLElement>('app-item-card')!.click();

    expect(orderNow).toHaveBeenCalledWith(expect.objectContaining({ storeMode: true, brandId: 1 }));
    expect(TestBed.inject(DeepLinkService).orderActions).toEqual([
      { action: 'addItem', params: { itemId: 'rice', isRecommend: true }, auto: false },
    ]);
  });
});
