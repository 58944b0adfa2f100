import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { concatMap, map, type Observable, Subscription } from 'rxjs';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../../core/context/directory/directory-context-manager';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { DirectoryService } from '../../../engine/directory/directory.service';
import { OrderManager } from '../../../engine/order/order-manager';
import type { Id } from '../../../model/id';
import { Store } from '../../../model/store/store';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { DeliveryNotAvailableAlertDialogComponent } from '../../../shared/dialogs/address/delivery-not-available-alert-dialog.component';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { isPickedForGuest, pickStore, readStorePick, searchLimit } from './store-pick';

/** The stores that deliver to an address, for the guest to choose from. There may be none. */
export interface StoreChoice {
  address: DeliveryAddress;
  /** The address was saved just now, and is there when the guest returns. */
  saveAddressFlag: boolean;
  availableStores: Store[];
}

/** What differs between the screens on which an address is settled. */
export interface SearchHost {
  /** A list of saved addresses takes answers that are held, and its stores count as a view. */
  readonly isList: boolean;
  loadAvailableStores(choice: StoreChoice): void;
  /** The guest has read that nobody delivers there. */
  addressRefused(): void;
}

/**
 * Finds who delivers to a saved address, and hands over to ordering or lets the guest choose. Make
 * one where `inject()` works; it stops with its screen.
 */
export class StoreSearch {
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly directoryService = inject(DirectoryService);
  private readonly dialogService = inject(DialogService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly destroyRef = inject(DestroyRef);

  readonly settings = readStorePick(inject(SettingManager));
  /** That of the screen below, whatever is loaded meanwhile. */
  private readonly ownStoreId = this.context.store?.id;
  private running = Subscription.EMPTY;

  constructor(private readonly host: SearchHost) {}

  get inProgress(): boolean {
    return !this.running.closed;
  }

  searchAvailableStoresAndNavigate(address: DeliveryAddress, saveAddressFlag: boolean): void {
    // Any other mode would drop the address when the choice is confirmed.
    this.directoryContextManager.setSelectedMode(this.directoryContext.DELIVERY);
    if (this.context.court) this.searchCourt(address, saveAddressFlag);
    else if (this.orderContext.fixedStoreId) this.askOwnStore(address);
    else this.searchBrand(address, saveAddressFlag);
  }

  /** Catering comes from the present store, which is only asked whether it delivers there. */
  cateringAddressConfirm(address: DeliveryAddress): void {
    this.run(this.isServed(address), (isServed) => {
      if (!isServed) return this.refuse();
      this.directoryContextManager.setSelectedMode(this.directoryContext.DELIVERY);
      this.select(address, this.ownStoreId);
      this.directoryService.confirmAndNavigateToStartOrder();
    });
  }

  /** A food court offers all its stalls that deliver, even a single one. */
  private searchCourt(address: DeliveryAddress, saveAddressFlag: boolean): void {
    this.run(this.isServed(address), (isServed) => {
      if (isServed) this.reportView();
      const stalls = this.context.court?.stores ?? [];
      const availableStores = stalls.filter(({ modes }) => isServed && modes?.includes('delivery'));
      this.host.loadAvailableStores({ address, saveAddressFlag, availableStores });
    });
  }

  private askOwnStore(address: DeliveryAddress): void {
    this.run(this.isServed(address), (isServed) => {
      if (!isServed) return this.refuse();
      this.reportView();
      this.resetTime();
      return this.handOver(address, this.orderContext.storeId ?? '');
    });
  }

  private searchBrand(address: DeliveryAddress, saveAddressFlag: boolean): void {
    const { context, settings } = this;
    const brandId = context.brandId ?? context.store?.brandId;
    const query = { addressId: address.id, limit: searchLimit(settings) };
    const search = this.directoryService.searchAvailableStore(
      brandId,
      context.country,
      query,
      this.host.isList,
    );
    this.run(search, (availableStores) => {
      if (!isPickedForGuest(settings, availableStores.length)) {
        return this.host.loadAvailableStores({ address, saveAddressFlag, availableStores });
      }
      this.reportView();
      this.resetTime();
      const store = pickStore(availableStores, (candidate) => this.isOpen(candidate));
      return this.handOver(address, store.id, store);
    });
  }

  /** Into ordering, with what that store has of the cart. */
  private async handOver(address: DeliveryAddress, storeId: Id, store?: Store): Promise<void> {
    this.select(address, storeId);
    if (this.orderManager.order?.orderitems.length) {
      const { DELIVERY } = this.directoryContext;
      await this.directoryService.checkAvailabilityOrderItemOnCart(storeId, DELIVERY, store);
    } else {
      this.directoryService.confirmAndNavigateToStartOrder(true, false, store);
    }
  }

  private select(address: DeliveryAddress, storeId: Id | undefined): void {
    this.directoryContextManager.setSelectedDeliveryAddress(address);
    this.directoryContextManager.setSelectedStoreId(storeId ? { id: storeId } : null);
  }

  /** A chosen time survives only a change of the address. */
  private resetTime(): void {
    if (this.directoryContext.changeLocationMode) return;
    this.directoryContextManager.setSchedule(true, null, null);
  }

  /** At the time that the order will have. */
  private isOpen(store: Store): boolean {
    const { directoryContext: context } = this;
    const time = context.getUnixTime(context.tempState);
    return Store.isOpeningHours(store, context.storeClock(store, time));
  }

  private isServed({ id }: DeliveryAddress): Observable<boolean> {
    return this.directoryService
      .callAvailabilityAPI({ addressId: id }, this.host.isList)
      .pipe(map(([first]) => !!first?.couriers?.length));
  }

  private refuse(): void {
    this.dialogService
      .openComponent(DeliveryNotAvailableAlertDialogComponent, { showAddedAddress: false })
      .afterClosed()
      .subscribe(() => this.host.addressRefused());
  }

  private reportView(): void {
    if (this.host.isList) this.analyticsService.trackViewLocationList();
  }

  /** The search lasts until its outcome has been dealt with. A later one takes its place. */
  private run<T>(answer: Observable<T>, then: (answer: T) => void | Promise<void>): void {
    this.running.unsubscribe();
    this.running = answer
      .pipe(
        concatMap(async (result) => then(result)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ error: (error) => this.dialogService.showError(error) });
  }
}
