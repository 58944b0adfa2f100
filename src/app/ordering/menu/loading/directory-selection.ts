import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, firstValueFrom } from 'rxjs';
import { unchanged } from '../../../core/answers';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../../core/context/directory/directory-context-manager';
import { copySelection } from '../../../core/context/directory/directory-state';
import { MainContext } from '../../../core/context/main-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { DeliveryService } from '../../../engine/directory/delivery/delivery.service';
import { ScheduleService } from '../../../engine/directory/time/schedule.service';
import { TimeSlotsService } from '../../../engine/directory/time/time-slots.service';
import { type Id, sameId } from '../../../model/id';
import { isPaidLater, type OrderMode } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';

/** Where, and in which way, a page takes orders. */
interface Place {
  storeId?: Id | null;
  mode?: OrderMode | null;
  spot?: string | null;
}

/** Keeps the directory's selection of mode, store and time in line with the menu on show. */
@Injectable({ providedIn: 'root' })
export class DirectorySelection {
  private readonly bus = inject(SubscribeService);
  private readonly context = inject(MainContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly manager = inject(DirectoryContextManager);
  private readonly configService = inject(ConfigService);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly deliveryService = inject(DeliveryService);
  private readonly scheduleService = inject(ScheduleService);
  private readonly timeSlots = inject(TimeSlotsService);

  /** The guest had chosen a time that the store no longer offers, and the order has another one. */
  chosenTimeMoved = false;

  get isMissing(): boolean {
    return !this.directoryContext.state;
  }

  restore({ mode, spot, storeId }: Place): Promise<void> {
    return this.directoryContext.restoreFromStorage(mode, spot, storeId, this.context.brandId);
  }

  /** Makes the confirmed and the edited selection name this store and mode. */
  ensureDirectoryOrderState({ mode, storeId }: Place, store?: Store | null): void {
    this.chosenTimeMoved = false;
    const context = this.directoryContext;
    context.syncDeliveryContextFromState();
    const state = (context.state ??= {});
    const { tempState } = context;
    for (const selection of [state, tempState]) Object.assign(selection, { mode, storeId });
    if (store) this.manager.setSelectedStore(store);
    state.asap ??= true;
    tempState.asap ??= state.asap;
  }

  /** Goes back to "as soon as possible". */
  resetDirectoryTimeSelection({ mode, storeId }: Place): void {
    const context = this.directoryContext;
    context.state = {
      ...context.state,
      mode,
      storeId,
      asap: true,
      scheduleDate: null,
      scheduleTime: null,
      humanScheduleTime: null,
      expectedDeliveryTime: null,
    };
    context.cloneStateToTemp();
    context.initContextId();
    void context.save();
  }

  /** Delivers to the saved address of an earlier order; to none when that cannot be found. */
  async restoreReorderDeliveryAddress(addressId: Id): Promise<void> {
    const context = this.directoryContext;
    const isSame = unchanged(() => context.state?.deliveryAddress);
    // An address book needs a session, and on a first visit the guest's is still on its way.
    if (!this.configService.getSessionId()) await this.memberContextManager.checkGuestLogin();
    const saved = await firstValueFrom(
      this.deliveryService.getSavedAddress(false).pipe(catchError(() => EMPTY)),
      { defaultValue: [] },
    );
    // The guest has chosen another one meanwhile.
    if (context.state?.deliveryAddress && !isSame()) return;
    const address = (Array.isArray(saved) && saved.find(({ id }) => sameId(id, addressId))) || null;
    (context.state ??= {}).deliveryAddress = context.tempState.deliveryAddress = address;
    void context.save();
  }

  /** For an order that is wanted as soon as possible, finds out when that is. */
  estimateAsap({ storeId, mode }: Place): void {
    if (!this.directoryContext.state?.asap) return;
    this.directoryContext.estTime = this.timeSlots.createSlotTimeAsap(storeId, mode);
    this.manager.setSchedule(true, null, null);
  }

  /** Has the order time compared with the store's slots. True when it was moved; never fails. */
  checkTimeSlot(store: Store, mode: OrderMode, spot?: string | null): Promise<boolean> {
    const context = this.directoryContext;
    const before = copySelection(context.state ?? {});
    const isSame = unchanged(() => context.state);
    return new Promise((resolve) => {
      const done = () => {
        const isMoved = context.isTimeStateChange(before);
        // An order at a table, or for one that is waited for, has no time: it was another order's.
        this.chosenTimeMoved = isMoved && !before.asap && !isPaidLater(mode) && isSame();
        resolve(isMoved);
      };
      this.scheduleService
        .checkTimeAgainstTimeSlot(context.getUnixTime(), mode, spot, store, done)
        .catch(done);
    });
  }

  /**
   * Shows or hides the mode bar in this very turn. A broadcast comes later than the first tiles, and
   * none comes for a shut store, whose bar would go on telling of the store before.
   */
  showModeBar(isStoreOpen: boolean, { mode, spot }: Place): void {
    const { canAdvanceOrder } = this.directoryContext.canAdvanceOrder(mode, !!spot);
    this.bus.next('sharedData', { isStoreOpen, canAdvanceOrder });
  }

  /** Tells the bars whether the store is open and takes orders ahead. */
  broadcast(store: Store, mode: OrderMode, spot?: string | null): void {
    // The "ok" of a time that the guest chose and then gave up must not overrule a load's decision.
    delete this.directoryContext.sharedData.noServiceCode;
    this.directoryContext.publishDefaultSharedData(store, mode, !!spot);
  }
}
