import { inject, Injectable } from '@angular/core';
import { NavigationStart } from '@angular/router';
import { filter, firstValueFrom, from, takeUntil } from 'rxjs';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../../core/context/directory/directory-context-manager';
import { MainContext } from '../../../core/context/main-context';
import { CART_DIALOG } from '../../../core/upper-services';
import { type Id, sameId } from '../../../model/id';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';
import { RoutingService } from '../../../platform/navigation/routing.service';
import type {
  InvalidCartAnswer,
  InvalidCartInput,
} from '../../../shared/dialogs/cart/clear-invalid-cart-item-confirm-dialog.component';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { CartAvailability, type SplitOrder } from '../../cart/cart-availability';
import { OrderContextManager } from '../../loading/order-context-manager';
import { OrderManager } from '../../order/order-manager';
import { DirectoryNavigation } from './directory-navigation';
import { HandOverService } from './hand-over.service';

/** A store as a list has it: without a menu. */
export type ListedStore = Pick<Store, 'id'> & Partial<Store>;

/**
 * Takes a tapped store to the hand-over, and asks first when the cart would lose by it. Until the
 * guest agrees only the edited selection changes. The promises do not wait for their answer.
 */
@Injectable({ providedIn: 'root' })
export class StoreChoiceService {
  private readonly context = inject(MainContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly orderManager = inject(OrderManager);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly availability = inject(CartAvailability);
  private readonly handOver = inject(HandOverService);
  private readonly navigation = inject(DirectoryNavigation);
  private readonly loadCartDialog = inject(CART_DIALOG);

  /** Of the list's mode only "queue" counts: the order's is the edited one. */
  async selectStore(store: ListedStore, listMode?: OrderMode | null): Promise<void> {
    const context = this.directoryContext;
    const { mode } = context.tempState;
    if (listMode === 'queue') return this.navigation.confirmAndNavigateToStartQueue(store.id);

    this.directoryContextManager.setSelectedStoreId(store);
    const changesMode = mode !== context.state?.mode;
    const losesTime = changesMode && !context.canAdvanceOrder(mode).canAdvanceOrder;
    // Who only changes the place keeps the time. A store that is closed then asks for another.
    if (losesTime || !context.changeLocationMode) {
      this.directoryContextManager.setSchedule(true, null, null);
    }

    // A food court's order has no lines of its own: they are those of its stores.
    const { order } = this.orderManager;
    if (order?.orderitems.length && !context.isCatering()) {
      await this.checkAvailabilityOrderItemOnCart(store.id, mode ?? '', store);
    } else if (this.context.courtId && changesMode && (order?.total ?? 0) > 0) {
      this.ask({ trigger: 'changeModeClearAll' }, () => {
        this.orderManager.clearOrderItems();
        this.goOn(store);
      });
    } else {
      this.goOn(store);
    }
  }

  /** Hands over with what that store has of the cart. A check that fails holds nobody up. */
  async checkAvailabilityOrderItemOnCart(
    storeId: Id,
    mode: OrderMode,
    tapped?: ListedStore,
  ): Promise<void> {
    const keepsStore = sameId(this.directoryContext.state?.storeId, storeId);
    const leaving = this.routingService.router.events.pipe(
      filter((event) => event instanceof NavigationStart),
    );
    const cart = await firstValueFrom(
      from(this.splitCart(storeId, mode).catch(() => null)).pipe(takeUntil(leaving)),
      { defaultValue: undefined },
    );
    // Whoever has gone elsewhere meanwhile, or tapped something else, is not fetched back.
    if (cart === undefined || !this.isEdited(storeId, mode)) return;
    if (!cart?.invalidOrderItems.length) return this.goOn(tapped);

    const trigger = keepsStore ? 'changeMode' : 'changeStore';
    this.ask({ trigger, orderItems: cart.invalidOrderItems }, () => {
      this.orderManager.clearOrderItems();
      this.orderManager.reconstructOrder(cart.validOrder);
      this.goOn(tapped);
    });
  }

  private isEdited(storeId: Id, mode: OrderMode): boolean {
    const { tempState } = this.directoryContext;
    return sameId(tempState.storeId, storeId) && (tempState.mode ?? '') === mode;
  }

  /** At the time that is about to be confirmed. A food court's order holds its menus already. */
  private async splitCart(storeId: Id, mode: OrderMode): Promise<SplitOrder> {
    const store = this.context.courtId
      ? null
      : await firstValueFrom(
          this.orderContextManager.getMenuWithoutChangeAnyContext(storeId, mode),
        );
    const time = this.directoryContext.getUnixTime(this.directoryContext.tempState);
    return this.availability.checkAvailabilityOrderItemOnCart(time, mode, store);
  }

  private ask(input: InvalidCartInput, onYes: () => void): void {
    this.dialogService
      .openFetched<InvalidCartAnswer>(this.loadCartDialog, input)
      .afterClosed()
      .subscribe((answer) => answer?.action === 'yes' && onYes());
  }

  private goOn(tapped?: ListedStore): void {
    this.handOver.confirmAndNavigateToStartOrder(true, false, tapped);
  }
}
