import { inject, Injectable } from '@angular/core';
import { firstValueFrom, map, type Observable, tap } from 'rxjs';
import { apiPath } from '../../../core/backend/api-path';
import { DataService } from '../../../core/backend/data.service';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { Data } from '../../../model/data';
import { type Id, sameId } from '../../../model/id';
import { Court } from '../../../model/store/court';
import { Store } from '../../../model/store/store';
import { HeldAnswers } from './held-answers';

/** Where an order is to go: a saved address, a postal code or a point. */
export interface Destination {
  addressId?: Id | null;
  postal?: string | null;
  latitude?: number | null;
  longitude?: number | null;
}

/** Without a courier, the store does not deliver there. */
export interface Availability {
  store?: Partial<Store>;
  couriers?: { id: Id; minutes?: number }[];
}

const ADDRESSES = '/api/v1/store/address.json';
const AUTOFILL = '/api/v1/store/address/autofill.json';
const AVAILABILITY = '/api/v1/shipping/availability.json';
const DEFAULT_COUNTRY = 'HK';

const addressOf = (id: Id) => apiPath`/api/v1/store/address/${id}.json`;

/** The back end's calls for the address book and for who delivers where. Callers show the errors. */
@Injectable({ providedIn: 'root' })
export class DeliveryService {
  private readonly dataService = inject(DataService);
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly memberContext = inject(MemberContext);
  private readonly held = new HeldAnswers();

  // The address book

  /** Completes without an answer when somebody else has signed in meanwhile. */
  getSavedAddress(useCache = true): Observable<DeliveryAddress[]> {
    const query = { ...this.scope, includeLastDelivered: false };
    return this.held
      .get<DeliveryAddress[] | null>(ADDRESSES, query, useCache)
      .pipe(map((book) => (Array.isArray(book) ? book.map(this.noteBook) : [])));
  }

  saveAddress(address: DeliveryAddress): Observable<DeliveryAddress> {
    const form = { ...this.withCountry(address), brandId: this.context.brandId };
    return this.changeBook(
      this.dataService.postWithParams<DeliveryAddress>(ADDRESSES, form).pipe(map(this.noteBook)),
    );
  }

  editAddress(address: DeliveryAddress, id: Id, locale = 'multi'): Observable<DeliveryAddress> {
    const form = { ...this.withCountry(address), ...(locale && { locale }) };
    return this.changeBook(
      this.dataService.putWithParams<DeliveryAddress>(addressOf(id), form).pipe(map(this.noteBook)),
    );
  }

  deleteAddress(id: Id): Observable<unknown> {
    const { country } = this.context;
    const deletion = this.dataService.deleteWithParams(addressOf(id), { country });
    return this.changeBook(deletion).pipe(
      tap(() => {
        const chosen = this.directoryContext.state?.deliveryAddress;
        // Else the next delivery would still be meant for it.
        if (chosen && sameId(chosen.id, id)) void this.directoryContext.forgetDeliveryAddress();
      }),
    );
  }

  /** For whoever has changed the address book by a call of its own. */
  forgetAddresses(): void {
    this.held.forget();
  }

  // Looking an address up, without saving it

  getTempAddress(
    address: DeliveryAddress,
    country?: string | null,
    autofill = true,
    geocode = true,
  ): Observable<DeliveryAddress> {
    const form = { autofill, geocode, type: 'temp', country: country || null, ...address };
    return this.dataService.putWithParams(ADDRESSES, form);
  }

  getTempAddressUsingKeyword(query: { keyword?: string }): Observable<DeliveryAddress[]> {
    return this.autofill({ latitude: '', longitude: '', ...query });
  }

  /** The addresses around a point, the nearest first. */
  getTempAddressUsingLongLat(
    longitude: number,
    latitude: number,
    force = false,
  ): Observable<DeliveryAddress[]> {
    return this.autofill({ latitude, longitude, ...(force && { forcePutCache: true }) });
  }

  // Who delivers

  /** The stores that deliver there. The first one's courier is kept for the order. */
  searchAvailableStore(
    brandId: Id | null | undefined,
    country: string | null | undefined,
    query: Destination & { limit?: number; storeId?: Id | null },
    useCache = true,
  ): Observable<Store[]> {
    const { court } = this.context;
    const { addressId, storeId, limit } = query;
    const search = court
      ? { courtId: court.id, addressId }
      : { brandId, storeId, ...destinationParams(query) };
    return this.availability({ ...search, country, limit }, useCache).pipe(
      map((entries) => entries.filter(({ couriers }) => couriers?.length)),
      tap(([first]) => {
        if (first) this.directoryContext.courierId = first.couriers?.[0].id;
      }),
      map((served) => served.flatMap(({ store }) => (store ? Data.toData(Store, store) : []))),
    );
  }

  /** Whether the order's food court, or else its store, delivers there. */
  callAvailabilityAPI(query: Destination, useCache = true): Observable<Availability[]> {
    const { courtId, country } = this.context;
    const sender = courtId ? { courtId } : { storeId: this.orderContext.storeId };
    return this.availability({ ...sender, country, ...destinationParams(query) }, useCache);
  }

  getAvailability(params: object): Promise<Availability[]> {
    return firstValueFrom(this.availability({ ...params }, true), { defaultValue: [] });
  }

  /** The minutes from the confirmed store to the confirmed address; nothing when nobody can say. */
  async getCourierTime(): Promise<number | undefined> {
    const { deliveryAddress, storeId } = this.directoryContext.state ?? {};
    if (!deliveryAddress?.id) return undefined;
    const params = { addressId: deliveryAddress.id, storeId };
    const [first] = await this.getAvailability(params).catch(() => []);
    return first?.couriers?.[0]?.minutes;
  }

  getCourtMenu(courtId = this.context.courtId): Observable<Court> {
    return this.dataService
      .get(apiPath`/api/v1/menu/court/${courtId}.json`, this.scope, true)
      .pipe(map((court) => Data.toData(Court, court)));
  }

  private get scope(): object {
    const { groupId, country } = this.context;
    return { groupId, locale: 'multi', country };
  }

  private withCountry({ savedByGuest, ...address }: DeliveryAddress): DeliveryAddress {
    return { ...address, country: this.context.country || DEFAULT_COUNTRY };
  }

  /** Whoever signs in later has another book. */
  private readonly noteBook = (address: DeliveryAddress): DeliveryAddress =>
    address && this.memberContext.isGuest() ? { ...address, savedByGuest: true } : address;

  /** Also after a failure: the change may have been made, and only its answer lost. */
  private changeBook<T>(change: Observable<T>): Observable<T> {
    const forget = () => this.held.forget();
    return change.pipe(tap({ next: forget, error: forget }));
  }

  private autofill<T>(query: object): Observable<T> {
    const { brandId, userLang } = this.context;
    return this.dataService.postWithParams(AUTOFILL, { brandId, locale: userLang, ...query });
  }

  private availability(params: object, useCache: boolean): Observable<Availability[]> {
    return this.held
      .get<Availability[] | null>(AVAILABILITY, params, useCache)
      .pipe(map((entries) => (Array.isArray(entries) ? entries : [])));
  }
}

/** Half a point is no point. */
function destinationParams({ addressId, postal, latitude, longitude }: Destination): Destination {
  const hasPoint = latitude != null && longitude != null;
  return {
    addressId: addressId || null,
    postal: postal || null,
    ...(hasPoint && { latitude, longitude }),
  };
}
