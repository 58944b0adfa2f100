/*
 * Turns one search criterion at a time into a list of stores that grows by pages. A search enters
 * through onSearch(), which rewrites all criteria and then goes to search(), by way of
 * searchAround() if the guest's position is wanted. From there the pager calls fetch() for its
 * pages, and the stores are also published to the shared directory context. The first search runs
 * on init, around the guest's position.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  Input,
  type OnInit,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map, type Observable, of, Subscription, switchMap } from 'rxjs';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../core/context/directory/directory-context-manager';
import type { GeoPosition } from '../../core/context/directory/directory-state';
import type { OrderMode } from '../../model/order/order-mode';
import type { Store } from '../../model/store/store';
import { BlockedLocationAlertDialogComponent } from '../../shared/dialogs/blocked-location-alert-dialog.component';
import { IconComponent } from '../../shared/pictures/icon.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { BaseComponent } from '../../ui/base.component';
import { SORTED_BY } from './results/sorted-by';
import { StoreFinder } from './results/store-finder.service';
import { StorePager } from './results/store-pager';
import { StoreResultsComponent } from './results/store-results.component';
import type { StoreSearch } from './results/store-search';
import { SearchBarComponent } from './search-bar.component';
import { MemberLastStoreComponent } from './shortcuts/member-last-store.component';
import { QueueTicketBannerComponent } from './shortcuts/queue-ticket-banner.component';

const LOADING = 'directory.components.takeaway.loading-msg';
const DETECTING = 'directory.components.takeaway.detecting-location-msg';

/** Finds a store to order from in a mode, or to queue at. It scrolls with whatever holds it. */
@Component({
  selector: 'app-takeaway',
  imports: [
    IconComponent,
    MemberLastStoreComponent,
    QueueTicketBannerComponent,
    SearchBarComponent,
    StoreResultsComponent,
    TranslatePipe,
  ],
  templateUrl: './takeaway.component.html',
  styleUrl: './takeaway.component.scss',
  providers: [StorePager],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TakeawayComponent extends BaseComponent implements OnInit {
  protected readonly pager = inject(StorePager);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly storeFinder = inject(StoreFinder);

  /** "dinein", "takeaway", "preorder" or "queue". */
  @Input({ required: true }) mode!: OrderMode;

  keyword = '';
  postal?: string | null;
  /** Where the chosen region is. */
  regionLatLng?: GeoPosition | null;
  /** Whether the search is about a place. */
  useLocation = true;
  /** The brand lists no stores until the guest has said what to look for. */
  needsCriterion = false;
  sortByType?: StoreSearch['type'];
  message = LOADING;

  /** The guest's position is being found, or the dialog about it is open. */
  protected locating = Subscription.EMPTY;
  /**
   * Once true it stays true while the component lives, even if a later search does find a
   * position.
   */
  private hasMissedPosition = false;

  constructor() {
    super();
    // Registered here because inject() needs the injection context. The arrow function reads
    // locating at the end, so the latest subscription is closed, not the empty one it starts with.
    inject(DestroyRef).onDestroy(() => this.locating.unsubscribe());
  }

  /** What the stores are near to. */
  protected get place(): GeoPosition | null | undefined {
    // A chosen region goes before the guest's own position. Keyword and postal searches have no
    // place, even when the position is known.
    return this.useLocation ? (this.regionLatLng ?? this.directoryContext.position) : null;
  }

  protected get sortedBy(): string | undefined {
    return this.sortByType && SORTED_BY[this.sortByType];
  }

  ngOnInit(): void {
    this.searchAround();
  }

  /** A search has one criterion: each takes the place of the last. */
  onSearch({ type, keyword, lat, lng }: StoreSearch): void {
    // Otherwise a position that arrives late, or a dialog closed late, would start another search
    // over this one.
    this.locating.unsubscribe();
    this.sortByType = type;
    // Both kinds of text arrive in the same property. A postal search for "999077" leaves keyword
    // empty and sets postal; a keyword search does the reverse.
    this.keyword = (type === 'keyword' && keyword) || '';
    this.postal = type === 'postal' ? keyword : null;
    // Takes both coordinates or none.
    this.regionLatLng = lat && lng ? { latitude: lat, longitude: lng } : null;
    this.useLocation = type === 'region' || type === 'useCurrentLocation';
    if (type === 'useCurrentLocation') this.searchAround();
    else this.search();
  }

  search(): void {
    const { directoryContext } = this;
    this.needsCriterion = !this.isUseAnyFilter();
    // The former list has to go as well, here and in the shared context, or stores of the last
    // search would stay in view. No request is made.
    if (this.needsCriterion) {
      this.pager.clear();
      directoryContext.next('stores', null);
      return;
    }
    this.pager.search({
      // The criteria are read when a page is asked for, not when the search begins, so they may
      // change only together with a new search.
      fetch: (offset) => this.fetch(offset),
      onPage: (stores, isFirst) => {
        // Counted once for a search, however many pages follow.
        if (isFirst) this.analyticsService.trackViewLocationList();
        directoryContext.next('stores', stores);
      },
    });
  }

  /**
   * Unless the setting hides the default stores, this is true without any criterion. With it, a
   * region, a known position, a keyword or a postal code is needed.
   */
  isUseAnyFilter(): boolean {
    const hasPlace = !!this.regionLatLng || !!this.directoryContext.position;
    const isOptional = !this.settingManager.get('hideDefaultStoresInDirectory');
    return isOptional || hasPlace || !!this.keyword || !!this.postal;
  }

  /** The first miss of a position is passed over; from then on the guest is told why. */
  private searchAround(): void {
    this.message = LOADING;
    // The search begins only when this stream emits: at once after a position or a first miss,
    // otherwise when the dialog has closed. The emitted value is not used, as place reads the
    // position from the directory context.
    this.locating = this.directoryContextManager
      .getPosition()
      .pipe(
        switchMap((position) => {
          if (position) this.message = DETECTING;
          // Has to be read before the next line sets the flag. On the first miss it is false and
          // the search goes on; on the second it is true and the dialog opens. In the other order
          // the first miss would open it too.
          const isTold = !position && this.hasMissedPosition;
          this.hasMissedPosition ||= !position;
          return isTold
            ? this.dialogService.openComponent(BlockedLocationAlertDialogComponent).afterClosed()
            : of(position);
        }),
      )
      .subscribe(() => this.search());
  }

  /**
   * A store that is not listed becomes null instead of being dropped, so a page keeps the length
   * it was fetched with: three stores with an e-shop in the middle give store, null, store.
   */
  private fetch(offset: number): Observable<(Store | null)[]> {
    const { mode, keyword, postal, place, directoryContext } = this;
    const criteria = { keyword, postal, place };
    // Catering has a request of its own, which takes no mode, and its answer skips the filter
    // below.
    if (directoryContext.isCatering()) return this.storeFinder.findCatering(criteria, offset);
    const isListed = (store: Store) =>
      !store.extra?.['isEShop'] && (mode !== 'queue' || store.hasFeature('queuing'));
    return this.storeFinder
      .find(mode, criteria, offset)
      .pipe(map((stores) => stores.map((store) => (isListed(store) ? store : null))));
  }
}
