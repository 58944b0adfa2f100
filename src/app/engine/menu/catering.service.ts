import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, filter, type Subscription } from 'rxjs';
import { apiPath } from '../../core/backend/api-path';
import { DataService } from '../../core/backend/data.service';
import type { DeliveryAddress } from '../../core/context/directory/directory-state';
import { onSignOut } from '../../core/context/member/sign-outs';
import type { Id } from '../../model/id';
import type { Store } from '../../model/store/store';

export type DistributeMethod = 'takeaway' | 'delivery';

/** How a catering order reaches the guest: picked up at a store, or delivered to an address. */
@Injectable({ providedIn: 'root' })
export class CateringService {
  private readonly dataService = inject(DataService);

  distributeMethod: DistributeMethod = 'takeaway';
  /** As the back end sent it. */
  pickupStore?: Partial<Store> | null;
  deliveryAddress?: DeliveryAddress | null;
  private pickupStoreRequest?: Subscription;

  constructor() {
    // The method goes with the address, or an earlier pickup store would let a delivery pass.
    onSignOut(() => this.deliveryAddress && this.resetCatering());
  }

  setDistributeMethod(method: DistributeMethod): void {
    this.distributeMethod = method;
  }

  getDistributeMethod(): DistributeMethod {
    return this.distributeMethod;
  }

  /** The mode; for catering, the way in which the food reaches the customer. */
  wayOf(mode: string | null | undefined): string | null | undefined {
    return mode === 'catering' ? this.distributeMethod : mode;
  }

  setPickupStore(store: Partial<Store> | null | undefined): void {
    this.pickupStoreRequest?.unsubscribe();
    this.pickupStore = store;
  }

  /** Fetches the store. The one before stays until it arrives, and when it does not. */
  setPickupStoreId(storeId: Id): void {
    this.pickupStoreRequest?.unsubscribe();
    this.pickupStoreRequest = this.dataService
      .get<Partial<Store> | null>(apiPath`/api/v1/store/store/${storeId}.json`)
      .pipe(
        filter((store) => store?.id != null),
        catchError(() => EMPTY),
      )
      .subscribe((store) => (this.pickupStore = store));
  }

  setDeliveryAddress(address: DeliveryAddress | null | undefined): void {
    this.deliveryAddress = address;
  }

  /** Whether the day is chosen, and where the food goes or is fetched. */
  isCompleted(selection?: { scheduleDate?: unknown } | null): boolean {
    return !!selection?.scheduleDate && !!(this.getDeliveryAddressId() || this.getPickupStoreId());
  }

  getPickupStoreId(): Id | undefined {
    return this.pickupStore?.id;
  }

  getDeliveryAddressId(): Id | undefined {
    return this.deliveryAddress?.id;
  }

  resetCatering(): void {
    this.setPickupStore(undefined);
    this.deliveryAddress = undefined;
    this.distributeMethod = 'takeaway';
  }
}
