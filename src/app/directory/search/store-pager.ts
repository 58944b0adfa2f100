import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { DialogService } from '../../core/ui/dialog.service';
import type { Store } from '../../engine/models/store/store';

/** One search, which is asked for page by page. */
export interface StoreQuery {
  /** Fetches the page that begins at the offset. */
  fetch: (offset: number) => Observable<Store[]>;
  /** Which of the fetched stores are listed; all unless given. */
  keep?: (store: Store) => boolean;
}

/**
 * A list of stores that grows by a page at a time. Every list provides one of its own:
 * `providers: [StorePager]`.
 */
@Injectable()
export class StorePager {
  protected readonly dialogService = inject(DialogService);

  /** None before the first answer. */
  stores: Store[] | null = null;
  /** A request is under way. */
  fetching = false;

  /** Replaces the list by the first page of a search. */
  search(_query: StoreQuery): void {}

  /** Asks for the next page, unless one is on its way. */
  more(): void {}
}
