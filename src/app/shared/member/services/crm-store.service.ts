import { inject, Injectable } from '@angular/core';
import { storeClock } from '../../../core/context/directory/store-clock';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { type Id, sameId } from '../../../model/id';
import { isAtTable, type OrderMode } from '../../../model/order/order-mode';
import { Store } from '../../../model/store/store';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';
import { CrmBaseService } from '../../../ui/crm-base.service';
import { TimeService } from '../../../util/time/time.service';
import { CrmAddressService } from './crm-address.service';
import { NativeHandleService } from './native-handle.service';

/** What is ordered where. An empty text stands for "not said". */
interface Visit {
  store: Store;
  mode: OrderMode;
  spot: string;
  key: string;
  member: MemberRecord;
}

/** The member area's link to ordering: the store that was picked, and the way to its menu. */
@Injectable({ providedIn: 'root' })
export class CrmStoreService extends CrmBaseService {
  private readonly addressService = inject(CrmAddressService);
  private readonly nativeHandleService = inject(NativeHandleService);
  private readonly routingService = inject(CrmRoutingService);
  private readonly timeService = inject(TimeService);

  /** Sign-in is to open as a small pop-up. */
  private useLoginPopup = false;

  // A host that serves one store sets these.
  storeId?: Id;
  mode: OrderMode = '';
  spot = '';
  spotKey = '';

  currentStore?: Store;
  /** The promotion that goes along with the next opening of the menu. */
  promoType?: string;
  promoId?: Id;

  isSingleStoreMode(): boolean {
    return (
      !!this.storeId && !!(this.mode || this.spot) && this.isValidStore(this.storeId, this.mode)
    );
  }

  /** Makes the brand's store of that id the current one, or none when there is no such store. */
  isValidStore(storeId: Id, mode: OrderMode = ''): boolean {
    if (!sameId(this.currentStore?.id, storeId)) {
      this.currentStore = this.context.brand?.stores?.find(({ id }) => sameId(id, storeId));
    }
    return !!this.currentStore && (!mode || this.hasMode(this.currentStore, mode));
  }

  setUseLoginPopup(flag: boolean): void {
    this.useLoginPopup = flag;
  }

  getUseLoginPopup(): boolean {
    return this.useLoginPopup;
  }

  setCurrentStore(store: Store): void {
    this.currentStore = store;
  }

  hasMode(store: Store, mode: OrderMode): boolean {
    return !!store.modes?.includes(mode);
  }

  isCurrentStoreOpened(): boolean {
    return !!this.currentStore && this.isStoreOpened(this.currentStore);
  }

  /** Whether the store is open now, by its own clock. */
  isStoreOpened(store: Store): boolean {
    if (store.closed) return false;
    const zoned = { timezone: store.timezone, brand: this.context.brand ?? undefined };
    return Store.isOpeningHours(store, storeClock(zoned, this.timeService.getTime()));
  }

  setByodPromoItem(type: string, id: Id): void {
    this.promoType = type;
    this.promoId = id;
  }

  clearByodPromoItem(): void {
    this.promoType = this.promoId = undefined;
  }

  /** Opens the current store's menu. It does nothing for a mode the store lacks, or a delivery to nowhere. */
  openByod(mode: OrderMode = '', spot = '', key = ''): void {
    const store = this.currentStore;
    if (!store || (mode && !this.hasMode(store, mode))) return;
    const member = this.context.member ?? {};
    if (mode === 'delivery') {
      const address = this.addressService.getSelectAddress();
      if (!address?.id) return console.log('missing address id');
      member.address = address;
    }

    const visit = { store, mode, spot, key, member };
    if (this.nativeHandleService.isNative()) {
      this.nativeHandleService.openByod(this.scanAddress(visit), member);
    } else {
      this.openMenu(visit);
    }
  }

  private openMenu({ store, mode, spot, key, member }: Visit): void {
    const { userLang, brand } = this.context;
    // Queries merge: null takes away the table or the address of an earlier visit.
    const queryParams = {
      locale: userLang,
      spot: spot || null,
      key: key || null,
      addressId: mode === 'delivery' ? member.address?.id : null,
    };
    const state = {
      store,
      storeId: store.id,
      promoType: this.promoType,
      promoId: this.promoId,
      // The history keeps this beyond a sign-out.
      member: { ...member, sessionId: undefined },
      preloader: true,
      preLoaderColor: brand?.colors?.primary,
      logoSrc: brand?.images?.['logo']?.source,
      fromStandardCrm: true,
      autoNextClick: true,
      isApp: false,
    };
    const path = `/order/store/${store.id}/mode/${mode || 'byod'}`;
    this.routingService.navigate(path, { queryParams, state });
    this.clearByodPromoItem();
  }

  /** The container's browser shares nothing with this page, so the session travels in the address. */
  private scanAddress({ store, mode, spot, key }: Visit): string {
    const { userLang, membership } = this.context;
    const isActive = !membership?.status || membership.status === 'active';
    const query = Object.entries({
      store: store.id,
      page: 'byod',
      locale: userLang,
      mode: !isAtTable(mode) && mode,
      spot,
      key,
      session: isActive && this.configs.getSessionId(),
    }).flatMap(([name, value]) => (value ? `${name}=${encodeURIComponent(value)}` : []));
    return `${this.configs.getApi()}/scan?${query.join('&')}`;
  }
}
