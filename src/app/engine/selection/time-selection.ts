import { inject, Injectable } from '@angular/core';
import {
  type Event,
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  Router,
} from '@angular/router';
import { filter, take } from 'rxjs';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../core/context/directory/directory-context-manager';
import { OrderContext } from '../../core/context/order/order-context';
import { PlatformService } from '../../core/shell/platform.service';
import { RoutingService } from '../../platform/navigation/routing.service';
import { DialogService, type FetchDialog } from '../../ui/dialogs/dialog.service';
import { CartAvailability } from '../cart/cart-availability';
import { OrderContextManager } from '../loading/order-context-manager';
import { OrderManager } from '../order/order-manager';

/** What the time selection answers. */
export interface TimeSelectionResult {
  cancelled?: boolean;
  userSelectTime?: number;
  error?: 'timeSlotUnavailable';
}

interface TimeSelectionInput {
  forceSetDefault: boolean;
  disallowAsap: boolean;
  showCloseButton: boolean;
  resetSelection: boolean;
}

const TIME_SELECTION = 'directory/time-selection';
const KEEP_UNLOCKS = { keepUnlockItems: true };

/** Has the guest choose when the order is wanted, and brings cart, prices and menu to that time. */
@Injectable({ providedIn: 'root' })
export class TimeSelection {
  private readonly dialogService = inject(DialogService);
  private readonly platformService = inject(PlatformService);
  private readonly routingService = inject(RoutingService);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly orderContext = inject(OrderContext);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly orderManager = inject(OrderManager);
  private readonly availability = inject(CartAvailability);
  private readonly navigationOver = inject(Router).events.pipe(filter(leavesRouterIdle));

  /** From the opening until the answer is handled, or the dialog is left without one. */
  inProgress = false;

  /**
   * Opens the dialog, unless it is open. `confirmDialog` asks whether the lines that cannot be had
   * at the new time may go; without it they stay.
   */
  open(
    input: TimeSelectionInput,
    confirmDialog?: FetchDialog | null,
    onAnswer?: ((result: TimeSelectionResult) => void) | null,
  ): void {
    if (this.inProgress || this.isOpen()) return;
    this.inProgress = true;
    const onDone = () => (this.inProgress = false);

    // Going back in history closes the dialog without an answer.
    const leaving = this.navigationOver
      .pipe(
        filter(() => !this.isOpen()),
        take(1),
      )
      .subscribe(onDone);

    const callback = (result: TimeSelectionResult) => {
      leaving.unsubscribe();
      this.inProgress = !result.cancelled;
      if (result.cancelled) return;
      this.handleAfterChangeTime(result, confirmDialog, () => onAnswer?.(result), onDone);
    };

    const extras = { queryParams: { disableClose: true } };
    const shown = { ...input, callback };
    if (this.platformService.isDesktop()) {
      this.routingService.navigateModal(TIME_SELECTION, shown, extras);
    } else {
      this.routingService.navigateBottomPopup(TIME_SELECTION, shown, extras);
    }
  }

  /** Brings the bars, the prices and the categories of the loaded menu to the confirmed time. */
  followOrderTime(): void {
    const { store, mode, spot } = this.orderContext;
    if (store) this.directoryContext.publishDefaultSharedData(store, mode, !!spot);
    this.orderContextManager.refreshPriceRule(true, KEEP_UNLOCKS);
  }

  /** Passes the answer on, unless the guest rather keeps the lines than the new time. */
  private handleAfterChangeTime(
    { userSelectTime }: TimeSelectionResult,
    confirmDialog: FetchDialog | null | undefined,
    passOn: () => void,
    onDone: () => void,
  ): void {
    if (typeof userSelectTime !== 'number') {
      passOn();
      return onDone();
    }

    const { validOrder, invalidOrderItems } = this.availability.checkAvailabilityOrderItemOnCart(
      userSelectTime,
      null,
      null,
      null,
      true,
    );
    if (!invalidOrderItems.length || !confirmDialog) {
      this.adoptSelectedTime();
      passOn();
      return onDone();
    }

    const data = { orderItems: invalidOrderItems, trigger: 'changeTime' };
    this.dialogService
      .openFetched<{ action?: string }>(confirmDialog, data)
      .afterClosed()
      .subscribe((answer) => {
        if (answer?.action === 'yes') {
          this.adoptSelectedTime();
          this.orderManager.clearOrderItems();
          this.orderManager.reconstructOrder(validOrder, true, KEEP_UNLOCKS);
          passOn();
        }
        onDone();
      });
  }

  private isOpen(): boolean {
    return this.routingService.getAuxProfile().path === TIME_SELECTION;
  }

  private adoptSelectedTime(): void {
    this.directoryContextManager.setFinalState(false);
    this.followOrderTime();
  }
}

/** A navigation has ended, and no other has taken its place. */
export function leavesRouterIdle(event: Event): boolean {
  if (event instanceof NavigationCancel) {
    return event.code === NavigationCancellationCode.GuardRejected;
  }
  return [NavigationEnd, NavigationError, NavigationSkipped].some((end) => event instanceof end);
}
