import { type DestroyRef, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../../core/context/directory/directory-context-manager';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { CartAvailability } from '../../../engine/cart/cart-availability';
import { AddressTakeover } from '../../../engine/directory/delivery/address-takeover';
import { DirectoryService } from '../../../engine/directory/directory.service';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import { OrderManager } from '../../../engine/order/order-manager';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import { type Id, sameId } from '../../../model/id';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { Questions } from '../../menu/actions/questions';

/** Asks once more who delivers to the guest's address: that may have changed since it was chosen. */
@Injectable({ providedIn: 'root' })
export class DeliveryCheck {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly selection = inject(DirectoryContextManager);
  private readonly addressTakeover = inject(AddressTakeover);
  private readonly directoryService = inject(DirectoryService);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly orderManager = inject(OrderManager);
  private readonly availability = inject(CartAvailability);
  private readonly flow = inject(OrderFlowManager);
  private readonly dialogService = inject(DialogService);
  private readonly questions = new Questions();

  /**
   * True when the order's own store does. If another does, the cart moves there. Whoever has left the
   * cart meanwhile hears nothing.
   */
  async passes(cart: DestroyRef): Promise<boolean> {
    const storeId = await this.waitFor(this.servingStoreId()).catch(() => null);
    if (cart.destroyed) return false;
    if (storeId === null) return this.refuse('byod.components.cart.delivery-availability-error');
    if (!storeId && !this.addressId) {
      this.flow.askWhereTo();
      return false;
    }
    if (!storeId) return this.refuse('byod.components.cart.delivery-not-available');
    if (sameId(storeId, this.orderContext.storeId)) return true;

    if (await this.fitCartTo(storeId)) this.handOverTo(storeId);
    return false;
  }

  /** An earlier delivery, ordered again on another phone, leads to a menu without an address. */
  private get addressId(): Id | null | undefined {
    if (this.addressTakeover.strayed) return undefined;
    return this.directoryContext.state?.deliveryAddress?.id;
  }

  /** The order's own store if it is among those that deliver, as a food court's may all be. */
  private async servingStoreId(): Promise<Id | undefined> {
    if (!(await firstValueFrom(this.addressTakeover.settled()))) return undefined;
    const { state } = this.directoryContext;
    const { store } = this.orderManager;
    const brandId = this.context.brandId ?? store?.brandId;
    const query = { addressId: this.addressId, storeId: state?.storeId ?? store?.id };
    const useCache = false;
    const stores = await firstValueFrom(
      this.directoryService.searchAvailableStore(brandId, this.context.country, query, useCache),
    );
    const own = stores.find(({ id }) => sameId(id, this.orderContext.storeId));
    return (own ?? stores.at(0))?.id;
  }

  /** Drops the lines that the other store lacks. False when the guest would rather keep them. */
  private async fitCartTo(storeId: Id): Promise<boolean> {
    if (this.orderManager.isEmpty()) return true;
    // Without that menu the cart moves as it is, and the menu page sorts it out.
    const split = await this.waitFor(this.splitCartAt(storeId)).catch(() => undefined);
    if (!split?.invalidOrderItems.length) return true;
    if (!(await this.questions.mayDrop(split.invalidOrderItems, 'checkout'))) return false;
    this.orderManager.clearOrderItems();
    this.orderManager.reconstructOrder(split.validOrder);
    return true;
  }

  private async splitCartAt(storeId: Id) {
    const menu = this.orderContextManager.getMenuWithoutChangeAnyContext(storeId, 'delivery');
    const store = this.context.court ? null : await firstValueFrom(menu);
    const time = this.directoryContext.getUnixTime();
    return this.availability.checkAvailabilityOrderItemOnCart(time, 'delivery', store);
  }

  private handOverTo(id: Id): void {
    // The hand-over confirms the pending selection, which may hold what the guest only looked at.
    this.directoryContext.cloneStateToTemp();
    this.selection.setSelectedStoreId({ id });
    const copyOrder = true;
    void this.directoryService.confirmAndNavigateToStartOrder(copyOrder);
  }

  private waitFor<T>(answer: Promise<T>): Promise<T> {
    this.dialogService.superloading(true);
    return answer.finally(() => this.dialogService.superloading(false));
  }

  private refuse(key: string): false {
    this.dialogService.showAlert('', this.t.instant(key));
    return false;
  }
}
