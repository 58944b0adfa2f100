/*
 * Loads, adds and removes bookmarks, and mirrors them in `favoriteItems`. Loads and changes pass
 * through the same `ChangingRecord`, so that a list asked for before a change does not undo it.
 * `setFavoriteItem` and `removeFavoriteItem` touch memory only; the bookmark methods call them
 * once the back end has answered. A sign-out empties the list.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, firstValueFrom, of } from 'rxjs';
import { ChangingRecord, sameSession } from '../../core/answers';
import { DataService } from '../../core/backend/data.service';
import { onSignOut } from '../../core/context/member/sign-outs';
import { type Id, sameId } from '../../model/id';
import { BaseService } from '../../ui/base.service';

interface Bookmark {
  contentId: Id;
}

/** The member's favourite items, in step with the back end's bookmarks. */
@Injectable({ providedIn: 'root' })
export class FavoriteItemService extends BaseService {
  private readonly dataService = inject(DataService);

  private readonly bookmarks = new ChangingRecord();

  readonly bookmarkUrl = '/api/v1/store/bookmark.json';
  favoriteItems: Id[] = [];

  constructor() {
    super();
    onSignOut(() => (this.favoriteItems = []));
  }

  /** Adds the member's bookmarks to the list. A failure leaves it as it is. */
  async getBookmarks(): Promise<void> {
    const request = () => this.dataService.get<Bookmark[]>(this.bookmarkUrl, this.scope());
    // `catchError` comes last, so that a failure in the steps before it becomes an empty list,
    // which adds nothing.
    const answers = this.bookmarks.ask(request).pipe(
      sameSession(this.configs),
      catchError(() => of([])),
    );
    const bookmarks = await firstValueFrom(answers, { defaultValue: [] });
    if (!Array.isArray(bookmarks)) return;
    for (const { contentId } of bookmarks) this.setFavoriteItem(contentId);
  }

  /**
   * A refused post rejects before the list is touched, so the caller has to handle the failure.
   */
  async setBookmarkItem(itemId: Id): Promise<void> {
    this.setFavoriteItem(await this.post(itemId));
  }

  async deleteBookmarkItem(itemId: Id): Promise<void> {
    this.removeFavoriteItem(await this.post(itemId, { favorite: false }));
  }

  setFavoriteItem(itemId: Id): void {
    if (!this.favoriteItems.some((id) => sameId(id, itemId))) this.favoriteItems.push(itemId);
  }

  /**
   * Builds a new array, whereas adding pushes into the present one, so a reference kept elsewhere
   * goes stale here.
   */
  removeFavoriteItem(itemId: Id): void {
    this.favoriteItems = this.favoriteItems.filter((id) => !sameId(id, itemId));
  }

  private async post(contentId: Id, extra?: object): Promise<Id> {
    const form = { ...this.scope(), contentId, ...extra };
    const request = this.dataService.postWithParams<Bookmark | undefined>(this.bookmarkUrl, form);
    // An answer that names no id counts as a confirmation of the id that was sent.
    return (await firstValueFrom(this.bookmarks.change(request)))?.contentId ?? contentId;
  }

  private scope() {
    const { brandId, groupId } = this.context;
    return { brandId, groupId, type: 'Item', locale: 'en' };
  }
}
