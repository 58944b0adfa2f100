import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, firstValueFrom } from 'rxjs';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';
import { MINUTE } from '../../../util/time/clock-text';
import { OrderManager } from '../../order/order-manager';
import { DeliveryService } from '../delivery/delivery.service';
import { TimeSlotsService } from './time-slots.service';

const USUAL_PREPARATION_MINUTES = 15;
const USUAL_COURIER_MINUTES = 40;

/** How much notice a store needs, by its own settings. Times are on the store's clock. */
@Injectable({ providedIn: 'root' })
export class LeadTimeService {
  private readonly directoryContext = inject(DirectoryContext);
  private readonly orderManager = inject(OrderManager);
  private readonly deliveryService = inject(DeliveryService);
  private readonly timeSlots = inject(TimeSlotsService);

  getDelayTime(mode: OrderMode | null | undefined, store: Store | null | undefined): number {
    return Number(mode === 'delivery' ? store?.pos?.deliveryDelay : store?.pos?.pickupDelay) || 0;
  }

  /** That of the open order; without one, the store's base time. */
  getPreparationTime(store: Store | null | undefined): number {
    const ofOrder = this.orderManager.getPreparetionTime();
    return ofOrder ?? store?.pos?.basePrep ?? USUAL_PREPARATION_MINUTES;
  }

  /** The earliest time at which the guest can have an order that is placed now. */
  async getCurrentTimeWithDelayTimestamp(mode: OrderMode, store: Store): Promise<number> {
    const delay = this.getDelayTime(mode, store);
    const preparation = this.getPreparationTime(store);
    const addressId = this.directoryContext.state?.deliveryAddress?.id;
    const after = (minutes: number) => this.timeSlots.now(store) + minutes * MINUTE;
    if (mode !== 'delivery' || !addressId) return after(delay + preparation);

    const [first] = await firstValueFrom(
      this.deliveryService.callAvailabilityAPI({ addressId }).pipe(catchError(() => EMPTY)),
      { defaultValue: [] },
    );
    const courier = first?.couriers?.[0]?.minutes ?? USUAL_COURIER_MINUTES;
    return after(Math.max(preparation + courier, delay));
  }
}
