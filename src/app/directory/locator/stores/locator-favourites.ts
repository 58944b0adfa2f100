import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, filter, type Observable, startWith, switchMap } from 'rxjs';
import { sameSession } from '../../../core/answers';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { memberChanges } from '../../../core/context/member/member-changes';
import { MemberContext } from '../../../core/context/member/member-context';
import { Data } from '../../../model/data';
import { listsFeature } from '../../../model/features';
import type { Id } from '../../../model/id';
import { Store } from '../../../model/store/store';
import { CrmDataService } from '../../../shared/member/services/crm-data.service';
import { FavoriteStoreService } from './favorite-store.service';

interface Bookmark {
  store?: Partial<Store>;
  favorite?: boolean;
}

const BOOKMARKS = '/api/v1/store/bookmark.json';
const TYPE = 'Store';

/** The block of marked stores above the locator's list. The page provides one of its own. */
@Injectable()
export class LocatorFavourites {
  private readonly context = inject(MemberContext);
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(CrmDataService);
  private readonly marks = inject(FavoriteStoreService);
  private readonly destroyRef = inject(DestroyRef);

  readonly canSave = listsFeature(this.context.crm, 'save-store');
  savedStore: Store[] = [];
  /** Those that were marked at some time while the page was open, by id. */
  private readonly known = new Map<string, Store>();

  /** Calls back whenever the bookmarks of whoever is signed in have replaced those of the device. */
  followBookmarks(taken: () => void): void {
    // Somebody may sign in above the page.
    memberChanges(this.context)
      .pipe(
        startWith(null),
        filter(() => this.isOn),
        switchMap(() => this.fetchBookmarks()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((bookmarks) => {
        this.take(bookmarks ?? []);
        taken();
      });
  }

  /**
   * Fits the block to the marks. Stores of the brand stand in it while they are listed; the back
   * end's, of which a list holds only a few, always.
   */
  updateBookmarkList(listed: readonly Store[], onlyListed: boolean): void {
    if (!this.isOn) return;
    const marked = listed.filter(({ id }) => this.marks.isFavorite(id));
    for (const store of marked) this.known.set(String(store.id), store);
    this.savedStore = onlyListed
      ? marked
      : [...this.known.values()].filter(({ id }) => this.marks.isFavorite(id));
  }

  /** Calls back at once, and again when the back end has refused the change. */
  toggle(storeId: Id, changed: () => void): void {
    const favorite = !this.marks.isFavorite(storeId);
    const mark = (isFavorite: boolean) => {
      this.marks.setStoreFavorite(storeId, isFavorite);
      changed();
    };
    mark(favorite);
    const params = { type: TYPE, contentId: storeId, favorite };
    this.marks.bookmarks
      .change(this.dataService.postWithParams(BOOKMARKS, params))
      .subscribe({ error: () => mark(!favorite) });
  }

  private get isOn(): boolean {
    return this.canSave && this.context.isSignedIn();
  }

  /** Without an answer, the device's own marks serve. */
  private fetchBookmarks(): Observable<Bookmark[] | null> {
    this.marks.load();
    const { brand, brandId } = this.context;
    const params = { type: TYPE, brandId, groupId: brand?.groupId };
    return this.marks.bookmarks
      .ask(() => this.dataService.get<Bookmark[] | null>(BOOKMARKS, params))
      .pipe(
        sameSession(this.configService),
        catchError((error: unknown) => {
          console.warn(error);
          return EMPTY;
        }),
      );
  }

  private take(bookmarks: Bookmark[]): void {
    const entries = bookmarks.flatMap(({ store, favorite = false }) =>
      store?.id ? [{ store: Data.toData(Store, store), favorite }] : [],
    );
    for (const { store } of entries) this.known.set(String(store.id), store);
    this.marks.storeFavoriteMap = Object.fromEntries(
      entries.map(({ store, favorite }) => [store.id, favorite]),
    );
    this.marks.save();
  }
}
