import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  NgZone,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map, type Observable } from 'rxjs';
import type { GeoPosition } from '../../core/context/directory/directory-state';
import { Data } from '../../model/data';
import { Store } from '../../model/store/store';
import { LocationService } from '../../platform/device/location/location.service';
import { BlockedLocationAlertDialogComponent } from '../../shared/dialogs/blocked-location-alert-dialog.component';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../shared/pictures/icon.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../ui/base-page';
import { DrawnPart } from '../../util/page/drawn-part';
import { type PlaceMarker, storeMarkers } from '../landing/map-feeds';
import { MapComponent } from '../map/map.component';
import { SORTED_BY } from '../search/results/sorted-by';
import { StorePager } from '../search/results/store-pager';
import { StoreResultsComponent } from '../search/results/store-results.component';
import type { StoreSearch } from '../search/results/store-search';
import { SearchBarComponent } from '../search/search-bar.component';
import { listedStores } from './listed-stores';
import { StoreListCardComponent } from './store-list-card.component';

const PAGE_SIZE = 10;
/** In metres: far enough for any country. */
const RADIUS = 1_000_000;
/** Of the map around a chosen store. */
const STORE_ZOOM = 13;

/** All stores of the brand, beside a map where there is room for it. */
@Component({
  selector: 'app-store-list-page',
  imports: [
    ContainerLayoutComponent,
    IconComponent,
    MapComponent,
    NavBarComponent,
    SearchBarComponent,
    StoreListCardComponent,
    StoreResultsComponent,
    TranslatePipe,
  ],
  templateUrl: './store-list-page.component.html',
  styleUrl: './store-list-page.component.scss',
  providers: [StorePager],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreListPageComponent extends BasePage implements OnInit {
  protected readonly pager = inject(StorePager);
  private readonly locationService = inject(LocationService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly zone = inject(NgZone);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Each search keeps what the others have asked for, but for the place. */
  keyword?: string | null;
  postal?: string | null;
  /** Of the chosen region, or of the device. */
  regionLatLng?: GeoPosition | null;
  useLocation = false;
  sortByType?: StoreSearch['type'];
  /** Only the stores that a campaign has marked are listed. */
  readonly campaignStore = !!this.navParams.get('campaignStore');
  markers: PlaceMarker[] = [];

  protected readonly drawnPart = new DrawnPart();
  private map?: google.maps.Map;

  protected get sortedBy(): string | undefined {
    return this.sortByType && SORTED_BY[this.sortByType];
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.locationService.setDefaultLoc(this.context.brand?.country);
    this.search();
  }

  onSearch({ type, keyword, lat, lng }: StoreSearch): void {
    this.sortByType = type;
    const place = lat && lng ? { latitude: lat, longitude: lng } : null;
    this.regionLatLng = place;
    this.useLocation = !!place || type === 'useCurrentLocation';
    if (type === 'useCurrentLocation') return this.searchAround();
    if (type === 'keyword') this.keyword = keyword;
    if (type === 'postal') {
      this.keyword = null;
      this.postal = keyword;
    }
    this.search();
  }

  storeSelected(store: Store): void {
    const marker = this.markers.find(({ place }) => place === placeOf(store));
    if (marker) this.zone.runOutsideAngular(() => this.showOnMap(marker));
    this.routingService.navigateModal(
      `crm/brand/${this.context.brandId}/store-list/details/${store.id}`,
      {},
      { state: { store } },
    );
  }

  protected markerTapped({ place }: PlaceMarker): void {
    const store = this.pager.stores?.find((each) => placeOf(each) === place);
    if (store) this.storeSelected(store);
  }

  protected mapReady(map: google.maps.Map): void {
    this.map = map;
  }

  private search(): void {
    this.pager.search({
      // A map shows all stores at once.
      isWhole: this.platformService.isDesktop() && !this.useLocation,
      fetch: (offset) => this.fetch(offset),
      onPage: (stores, isFirst) => {
        this.markers = storeMarkers(stores, '', this.context.userLang, null);
        if (isFirst) this.showTop();
      },
    });
  }

  private fetch(offset: number): Observable<(Store | null)[]> {
    const { context, keyword, postal, useLocation, regionLatLng } = this;
    const isPaged = useLocation || !this.platformService.isDesktop();
    const params = {
      q: keyword ? `${keyword} ` : '',
      postal,
      country: context.country,
      brandId: context.brandId,
      locale: 'multi',
      ...(isPaged && { limit: PAGE_SIZE, offset }),
      ...(useLocation && regionLatLng && { ...regionLatLng, radius: RADIUS }),
    };
    const shown = offset > 0 ? (this.pager.stores ?? []) : [];
    return this.dataService
      .get<object[]>('/api/v1/store/store.json', params)
      .pipe(
        map((answer) => listedStores(Data.toDataArray(Store, answer), shown, this.campaignStore)),
      );
  }

  private searchAround(): void {
    this.pager.clear();
    this.locationService.getGps((position) => {
      if (this.destroyRef.destroyed || this.sortByType !== 'useCurrentLocation') return;
      this.regionLatLng = position;
      if (position) return this.search();
      this.dialogService
        .openComponent(BlockedLocationAlertDialogComponent)
        .afterClosed()
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe(() => this.search());
    });
  }

  private showTop(): void {
    this.host.querySelector('app-search-bar')?.scrollIntoView({
      behavior: 'smooth',
      block: 'nearest',
    });
  }

  private showOnMap({ position }: PlaceMarker): void {
    this.map?.setCenter(position);
    this.map?.setZoom(STORE_ZOOM);
  }
}

const placeOf = ({ id }: Store) => `store-${id}`;
