import { DestroyRef, inject, Injectable } from '@angular/core';
import { type Observable, Subscription } from 'rxjs';
import type { Store } from '../../../model/store/store';
import { DialogService } from '../../../ui/dialogs/dialog.service';

/** The back end sends so many stores at a time. */
const PAGE_SIZE = 10;

/** One search, which is asked for page by page. */
export interface StoreQuery {
  /** Fetches the page that begins at the offset. Null stands for a store that is not listed. */
  fetch: (offset: number) => Observable<(Store | null)[]>;
  /** The first answer has all stores. */
  isWhole?: boolean;
  /** Hears of each page, with all that is listed now. */
  onPage?: (list: Store[], isFirst: boolean) => void;
}

/**
 * A list of stores that grows by a page at a time. Every list provides one of its own:
 * `providers: [StorePager]`. The directive `appNextPage` asks it for more.
 */
@Injectable()
export class StorePager {
  private readonly dialogService = inject(DialogService);
  private query?: StoreQuery;
  private request = Subscription.EMPTY;

  /** None before the first answer. */
  stores: Store[] | null = null;
  /** Where the page begins that is asked for next. One that has failed is asked for again. */
  offset = 0;
  /** A request is under way. */
  fetching = false;
  /** The last request has failed. */
  failed = false;
  /** The last page was full, so there may well be another. */
  mayHaveMore = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.request.unsubscribe());
  }

  /** Replaces the list by the first page of a search, once that has come. */
  search(query: StoreQuery): void {
    this.query = query;
    this.offset = 0;
    this.fetchPage(query);
  }

  /** Asks for the next page, unless one is on its way. */
  more(): void {
    const { query, fetching, failed } = this;
    if (query && !fetching && (failed || !query.isWhole)) this.fetchPage(query);
  }

  /** Ends the search and takes the list away. */
  clear(): void {
    this.request.unsubscribe();
    this.query = undefined;
    this.stores = null;
    this.fetching = this.failed = false;
  }

  private fetchPage(query: StoreQuery): void {
    const { offset } = this;
    // The answer to an earlier search would come too late.
    this.request.unsubscribe();
    this.fetching = true;
    this.failed = false;
    this.request = query.fetch(offset).subscribe({
      next: (page) => {
        const listed = offset > 0 ? (this.stores ?? []) : [];
        this.stores = [...listed, ...page.filter((store) => !!store)];
        this.offset = offset + PAGE_SIZE;
        this.mayHaveMore = !query.isWhole && page.length >= PAGE_SIZE;
        this.fetching = false;
        query.onPage?.(this.stores, offset === 0);
      },
      error: (error: unknown) => {
        this.failed = true;
        this.fetching = false;
        this.dialogService.showError(error);
      },
    });
  }
}
