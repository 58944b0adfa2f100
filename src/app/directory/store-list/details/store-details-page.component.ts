import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { apiPath } from '../../../core/backend/api-path';
import { storeClock } from '../../../core/context/directory/store-clock';
import { Data } from '../../../model/data';
import { type Id, sameId } from '../../../model/id';
import { weekdayOf } from '../../../model/rules/time/clock';
import { Store } from '../../../model/store/store';
import type { MapPosition } from '../../../platform/device/location/location.service';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { LoadingComponent } from '../../../shared/page/loading.component';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { TimeService } from '../../../util/time/time.service';
import { type DayHours, weekHours } from '../../cards/details/week-hours';
import type { MapMarker } from '../../map/map-marker';
import { MapComponent } from '../../map/map.component';
import { placeAbove } from './place-above';

const ZOOM = 17;
/** How far above the middle a store stands where its details lie over the map, in pixels. */
const ABOVE_DETAILS = 200;

/** One store: where it is, how to reach it and when it is open. */
@Component({
  selector: 'app-store-details-page',
  imports: [
    ContainerLayoutComponent,
    ImgComponent,
    LoadingComponent,
    LocaleStringPipe,
    MapComponent,
    SubBarComponent,
    TranslatePipe,
  ],
  templateUrl: './store-details-page.component.html',
  styleUrl: './store-details-page.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StoreDetailsPageComponent extends CrmBasePage {
  private readonly timeService = inject(TimeService);

  details?: Store;
  isLoading = false;
  /** The address names no store. */
  empty = false;
  closed = false;
  schedule: DayHours[] = [];
  /** 0 for Sunday, on the store's clock. */
  protected today?: number;
  protected center?: MapPosition;
  protected markers: MapMarker[] = [];
  protected readonly zoom = ZOOM;

  override ngOnInit(): void {
    super.ngOnInit();
    const storeId = this.navParams.get<Id>('storeId');
    const handedOver = this.navParams.handedOver<Partial<Store>>('store');
    if (storeId && sameId(handedOver?.id, storeId)) this.show(handedOver);
    else if (storeId) this.load(storeId);
    else {
      this.empty = true;
      this.back();
    }
  }

  protected centerOn({ position }: MapMarker): void {
    this.center = { ...position };
  }

  private load(storeId: Id): void {
    this.isLoading = true;
    this.dataService
      .get(apiPath`/api/v1/store/store/${storeId}.json`)
      .pipe(
        finalize(() => (this.isLoading = false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (record) => record && this.show(record),
        error: (error) => this.showError(error),
      });
  }

  private show(record: unknown): void {
    const store = Data.toData(Store, record);
    this.details = store;
    this.closed = !this.storeService.isStoreOpened(store);
    const zone = {
      timezone: store.timezone,
      brand: store.brand ?? this.context.brand ?? undefined,
    };
    this.today = weekdayOf(storeClock(zone, this.timeService.getTime()));
    this.schedule = weekHours(store, this.today);
    this.showPlace(store);
  }

  private showPlace({ location, name }: Store): void {
    const position = { lat: Number(location?.latitude), lng: Number(location?.longitude) };
    if (!position.lat || !position.lng) return;
    this.markers = [{ position, title: name, chosen: true }];
    const isBeside = this.platformService.isDesktop();
    this.center = isBeside ? position : placeAbove(position, ABOVE_DETAILS, ZOOM);
  }
}
