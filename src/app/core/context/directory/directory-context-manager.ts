import { inject, Injectable } from '@angular/core';
import type { ConfigType } from 'dayjs';
import { map, Observable, of, timeout } from 'rxjs';
import { Data } from '../../../model/data';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Location } from '../../../model/store/location';
import { Store } from '../../../model/store/store';
import type { Slot } from '../../../model/time/slot';
import { DELAYS } from '../../../util/delays';
import { DataService } from '../../backend/data.service';
import { ConfigService } from '../../backend/profile/config.service';
import { injectLater } from '../../inject-later';
import { LOCATION_SERVICE, ORDER_CONTEXT_MANAGER } from '../../upper-services';
import { DirectoryContext } from './directory-context';
import {
  copySelection,
  type DeliveryAddress,
  describeSchedule,
  type GeoPosition,
} from './directory-state';

const PAGE_SIZE = 10;
/** In metres: wide enough that a position only sorts the stores. */
const SEARCH_RADIUS = 1_000_000;
const STORE_SUMMARY_MEMBER = /name|hint|location/;

/** A store that caters, with how much it can still take and where. */
export interface CateringPlace {
  quota: number;
  store: Partial<Store>;
  location?: Partial<Location>;
}

/** Edits and confirms the selection of `DirectoryContext`, and finds the stores to choose from. */
@Injectable({ providedIn: 'root' })
export class DirectoryContextManager {
  private readonly directoryContext = inject(DirectoryContext);
  private readonly dataService = inject(DataService);
  private readonly configService = inject(ConfigService);
  private readonly locationService = injectLater(LOCATION_SERVICE);
  private readonly orderContextManager = injectLater(ORDER_CONTEXT_MANAGER);

  /** One page of the brand's stores that offer a mode, or queuing for the mode "queue". */
  searchStores(
    brandId: string | number,
    mode: OrderMode,
    channel?: string | null,
    geo?: object | null,
    offset?: number | null,
    prefix?: string | null,
    postal?: string | null,
    country?: string | null,
    locale?: string | null,
  ): Observable<Store[]> {
    const offer = mode === 'queue' ? 'feature:queuing' : `modes:${mode}`;
    const params = {
      brandId,
      postal,
      country,
      locale: locale || this.configService.getLocale(),
      limit: PAGE_SIZE,
      offset,
      q: [prefix, offer, channel && `channels:${channel}`].filter(Boolean).join(' '),
      ...around(geo),
    };
    return this.dataService
      .get<object[]>('/api/v1/store/store.json', params, true)
      .pipe(map((stores) => Data.toDataArray(Store, stores)));
  }

  /** One page of the places that offer catering, as the back end sends them. */
  searchCateringStore(
    brandId: string | number,
    geo?: object | null,
    offset?: number | null,
    q?: string | null,
    postal?: string | null,
    country?: string | null,
  ): Observable<CateringPlace[]> {
    const kind = { brandId, type: 'location', mode: 'catering' };
    const params = { ...kind, postal, country, limit: PAGE_SIZE, offset, q, ...around(geo) };
    return this.dataService.get<CateringPlace[]>('/api/v1/shop/slots.json', params, true);
  }

  /** The known position, else a fresh one from the device; null when it gives none in time. */
  getPosition(): Observable<GeoPosition | null> {
    if (this.directoryContext.position) return of(this.directoryContext.position);
    const measured = new Observable<GeoPosition | null>((subscriber) => {
      this.locationService().getGps((position) => {
        this.directoryContext.setPosition(position);
        subscriber.next(position);
        subscriber.complete();
      });
    });
    // Guests may leave the browser's question open. An answer that comes late serves the next search.
    return measured.pipe(timeout({ first: DELAYS.gpsTimeout, with: () => of(null) }));
  }

  setSelectedMode(mode: OrderMode | null): void {
    this.directoryContext.tempState.mode = mode;
  }

  setSelectedStoreId(store?: Pick<Store, 'id'> | null): void {
    this.directoryContext.tempState.storeId = store?.id ?? null;
  }

  /** Keeps just enough of the store to name it, in the confirmed selection too. */
  setSelectedStore(store: Partial<Store> | null | undefined): void {
    const { state, tempState } = this.directoryContext;
    const members = Object.entries(store ?? {}).filter(([name]) => STORE_SUMMARY_MEMBER.test(name));
    tempState.store = Object.fromEntries(members) as Partial<Store>;
    if (state) state.store = tempState.store;
  }

  setEstimatedTimeInMins(minutes: number | null): void {
    this.directoryContext.tempState.estimatedTimeInMins = minutes;
  }

  setSelectedDeliveryAddress(address: DeliveryAddress | null): void {
    this.directoryContext.tempState.deliveryAddress = address;
  }

  setExpectedDeliveryTime(time: string | number | null): void {
    this.directoryContext.tempState.expectedDeliveryTime = time;
    this.directoryContext.next('expectedDeliveryTime', time);
  }

  setSchedule(asap: boolean, date?: ConfigType, slot?: Partial<Slot> | null): void {
    Object.assign(this.directoryContext.tempState, {
      asap,
      scheduleDate: date,
      scheduleTime: slot,
      humanScheduleTime: describeSchedule(date, slot),
    });
  }

  /** Makes the edited selection the confirmed one and saves it. */
  setFinalState(confirm = true): void {
    const context = this.directoryContext;
    const formerAddress = context.state?.deliveryAddress;
    const state = (context.state = copySelection(context.tempState));
    if (confirm) this.orderContextManager().setAllConfirmed();
    if (state.mode !== context.DELIVERY) {
      state.deliveryAddress = null;
    } else if (!state.deliveryAddress) {
      state.deliveryAddress = formerAddress ?? null;
      if (formerAddress) context.tempState.deliveryAddress = formerAddress;
    }
    void context.save();
  }

  /** Notes the session under which the directory's data was fetched. */
  updateLastSid(): void {
    this.directoryContext.lastSid = this.configService.getSessionId();
  }
}

function around(geo?: object | null): object {
  return geo ? { ...geo, radius: SEARCH_RADIUS } : {};
}
