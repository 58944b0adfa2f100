/*
 * Drives the favourites against a faked back end and compares the list that remains. The tests
 * cover confirmed and refused changes, a removal that crosses a load, and the end of a member's
 * session. Answers are flushed by hand, so each test decides which one arrives first.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { FavoriteItemService } from './favorite-item.service';

describe('FavoriteItemService', () => {
  it('follows the bookmarks, but only as far as the back end confirms them', async () => {
    const { http } = setUpApp();
    const favorites = TestBed.inject(FavoriteItemService);
    const request = () => http.expectOne(({ url }) => url.includes('/store/bookmark.json'));
    // The call has already sent its request when it arrives here as an argument, so it can be
    // answered before it is awaited.
    const answer = async (call: Promise<void>, data: unknown) => {
      const sent = request();
      sent.flush({ data });
      await call;
      return String(sent.request.body);
    };

    await answer(favorites.getBookmarks(), [{ contentId: 'tea' }, { contentId: 'cake' }]);
    await answer(favorites.setBookmarkItem('tea'), { contentId: 'tea' });
    const form = await answer(favorites.deleteBookmarkItem('cake'), { contentId: 'cake' });
    expect(form).toContain('contentId=cake&favorite=false');

    const refused = favorites.setBookmarkItem('soup');
    // The refusal reaches the caller, and "soup" must not have entered the list.
    request().flush('', { status: 500, statusText: 'Down' });
    await expect(refused).rejects.toMatchObject({ status: 500 });
    expect(favorites.favoriteItems).toEqual(['tea']);
  });

  it('a heart that is taken off while the bookmarks are on their way stays off', async () => {
    const { http } = setUpApp();
    const favorites = TestBed.inject(FavoriteItemService);
    const requests = () => http.match(({ url }) => url.includes('/store/bookmark.json'));
    favorites.setFavoriteItem('cake');

    const loaded = favorites.getBookmarks();
    const [older] = requests();
    const removed = favorites.deleteBookmarkItem('cake');
    requests()[0].flush({ data: { contentId: 'cake' } });
    await removed;
    // The older load may be cancelled or merely ignored, and a second one may follow. Either way
    // its "cake" must not return after the confirmed removal.
    if (!older.cancelled) older.flush({ data: [{ contentId: 'cake' }] });
    requests()[0]?.flush({ data: [{ contentId: 'tea' }] });
    await loaded;
    expect(favorites.favoriteItems).toEqual(['tea']);
  });

  it('belong to one member', () => {
    const { bus } = setUpApp();
    const favorites = TestBed.inject(FavoriteItemService);
    bus.next('member', { id: 1, guest: false });
    favorites.setFavoriteItem('tea');
    bus.next('member', null);
    expect(favorites.favoriteItems).toEqual([]);
  });
});
