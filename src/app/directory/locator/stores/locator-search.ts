import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { defer, EMPTY, finalize, type Observable } from 'rxjs';
import { latestOnly } from '../../../core/answers';
import { SystemConfigService } from '../../../core/backend/profile/system-config.service';
import type { DeliveryAddress, GeoPosition } from '../../../core/context/directory/directory-state';
import { MemberContext } from '../../../core/context/member/member-context';
import type { Store } from '../../../model/store/store';
import { CrmDialogService } from '../../../shared/member/dialogs/crm-dialog.service';
import { CrmStoreService } from '../../../shared/member/services/crm-store.service';
import type { FormRegion } from '../../../util/forms/form-definitions';
import { BrandStores } from './brand-stores';
import { LocatorFavourites } from './locator-favourites';
import { LocatorPosition } from './locator-position.service';
import { SearchedStores } from './searched-stores';
import { ALL_MODES, type LocatorMode, type StoreSource } from './store-source';

/** The stores that the locator lists, and what the guest searches by. The page provides one. */
@Injectable()
export class LocatorSearch {
  private readonly context = inject(MemberContext);
  private readonly systemConfigService = inject(SystemConfigService);
  private readonly dialogService = inject(CrmDialogService);
  private readonly storeService = inject(CrmStoreService);
  private readonly searchedStores = inject(SearchedStores);
  private readonly positions = inject(LocatorPosition);
  private readonly favourites = inject(LocatorFavourites);
  private readonly destroyRef = inject(DestroyRef);

  /** The brand's own stores, where they came with it. */
  private readonly brandStores = this.context.brand?.stores?.length
    ? new BrandStores(this.context.brand.stores)
    : undefined;
  private readonly source: StoreSource = this.brandStores ?? this.searchedStores;
  /** One search at a time: the answer to one that another has replaced is dropped. */
  private readonly latest = latestOnly();

  filiteredStores: Store[] = [];
  /** Whether a store is open, by its id. It keeps what it was when the store first showed. */
  readonly openingMap: Record<string, boolean> = {};
  selectedMode: LocatorMode = ALL_MODES;
  /** Before the first search, and after one that failed, an empty list says nothing. */
  hasSearched = false;
  isLoading = false;
  gpsLoading = false;
  postalCode = '';
  selectedRegionIndex?: number;
  selectedSubRegionIndex?: number;
  /** The place that distances count from. */
  private place?: GeoPosition;
  private listPage = 1;
  private hasNextPage = false;

  get allStores(): readonly Store[] {
    return this.source.allStores;
  }

  /** Lists the brand's stores at once, and in the order of their distance when that is known. */
  start(): void {
    const { brandStores } = this;
    if (!brandStores || this.systemConfigService.crmHideStoresBeforeSelectFilter) return;
    this.show([...this.allStores]);
    this.ask(this.positions.measure(), 'gpsLoading').subscribe((place) => {
      if (place && this.selectedMode !== 'delivery') {
        this.show(brandStores.getCloestStores(place, Infinity));
      }
    });
  }

  selectMode(mode: LocatorMode): void {
    this.selectedMode = mode;
    this.postalCode = '';
    if (mode === 'addAddress' && this.brandStores) return;
    this.showKnown((store) => mode === ALL_MODES || !!store.modes?.some((one) => one === mode));
  }

  /** The search waits for a part of the region. */
  regionSelected(index: number): void {
    this.selectedRegionIndex = index;
    this.selectedSubRegionIndex = undefined;
  }

  subRegionSelected({ latitude, longitude }: FormRegion, index: number): void {
    this.selectedSubRegionIndex = index;
    this.postalCode = '';
    if (latitude != null && longitude != null) this.searchAround({ latitude, longitude });
  }

  gpsClicked(explains = true): void {
    this.postalCode = '';
    this.ask(this.positions.measure(), 'gpsLoading').subscribe((place) => {
      if (!place) return explains && this.positions.explainMissing();
      this.selectedRegionIndex = this.selectedSubRegionIndex = undefined;
      this.searchAround(place);
    });
  }

  postalCodeEntered(code: string | null): void {
    this.postalCode = code ?? '';
    if (!code) return this.showKnown(() => true);
    this.hasNextPage = false;
    this.ask(this.searchedStores.byPostal(code, this.selectedMode)).subscribe({
      next: (stores) => this.show(stores),
      error: this.tell,
    });
  }

  infiniteScrollTriggered(): void {
    if (!this.hasNextPage || this.selectedMode === 'delivery') return;
    this.fetchPage(this.listPage + 1);
  }

  /** Lists the nearest open store that delivers there. Calls back when nobody can say. */
  deliverTo(address: DeliveryAddress, failed: () => void): void {
    this.hasNextPage = false;
    this.filiteredStores = [];
    this.ask(this.searchedStores.deliveringTo(address)).subscribe({
      next: (stores) =>
        this.show(stores.filter((store) => this.storeService.isStoreOpened(store)).slice(0, 1)),
      error: (error: unknown) => {
        failed();
        this.tell(error);
      },
    });
  }

  /** Calls for what hangs on the list: the block of marked stores, and who is open. */
  readonly listChanged = (): void => {
    this.favourites.updateBookmarkList(this.filiteredStores, !!this.brandStores);
    this.updateOpeingHours([...this.filiteredStores, ...this.favourites.savedStore]);
  };

  private searchAround(place: GeoPosition): void {
    this.place = place;
    if (!this.brandStores) this.filiteredStores = [];
    this.fetchPage(1);
  }

  private fetchPage(page: number): void {
    this.ask(this.source.near(this.place, this.selectedMode, page)).subscribe({
      next: (stores) => {
        this.listPage = page;
        this.show(page > 1 ? [...this.filiteredStores, ...stores] : stores);
        const isFull = stores.length >= this.systemConfigService.crmMaxFetchStore;
        this.hasNextPage = this.source.hasPages && isFull;
      },
      error: this.tell,
    });
  }

  /** What is known without a search; of the back end's stores, none. */
  private showKnown(isWanted: (store: Store) => boolean): void {
    EMPTY.pipe(this.latest).subscribe();
    this.hasNextPage = false;
    this.show(this.allStores.filter(isWanted));
    this.hasSearched = !!this.brandStores;
  }

  private show(stores: Store[]): void {
    this.hasSearched = true;
    this.filiteredStores = stores;
    this.listChanged();
  }

  private updateOpeingHours(stores: readonly Store[]): void {
    for (const store of stores) {
      this.openingMap[store.id] ??= this.storeService.isStoreOpened(store);
    }
  }

  private ask<T>(
    request: Observable<T>,
    flag: 'isLoading' | 'gpsLoading' = 'isLoading',
  ): Observable<T> {
    const marked = defer(() => {
      this[flag] = true;
      return request.pipe(finalize(() => (this[flag] = false)));
    });
    return marked.pipe(this.latest, takeUntilDestroyed(this.destroyRef));
  }

  private readonly tell = (error: unknown): void => {
    this.hasSearched = false;
    this.dialogService.showError(error);
  };
}
