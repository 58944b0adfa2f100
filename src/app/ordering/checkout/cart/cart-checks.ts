import { type DestroyRef, inject, Injectable, Injector } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { CartAvailability } from '../../../engine/cart/cart-availability';
import { OrderLimits } from '../../../engine/order/order-limits';
import { OrderManager } from '../../../engine/order/order-manager';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { importAgain } from '../../../util/import-again';
import { localized } from '../../../util/localized';
import type { Suggestions } from './suggestions';

/** What stands between the cart and the checkout. */
@Injectable({ providedIn: 'root' })
export class CartChecks {
  private readonly injector = inject(Injector);
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  private readonly settings = inject(SettingManager);
  private readonly dialogService = inject(DialogService);
  private readonly analytics = inject(AnalyticsService);
  private readonly priceDisplay = inject(PriceDisplayPipe);
  private readonly orderManager = inject(OrderManager);
  private readonly orderContext = inject(OrderContext);
  private readonly orderLimits = inject(OrderLimits);
  private readonly availability = inject(CartAvailability);
  private readonly flow = inject(OrderFlowManager);

  /** Suggestions wait in a dialog on the way to the checkout, and not in the cart. */
  get suggestsInDialog(): boolean {
    return this.settings.get('upSellItemPopup');
  }

  get total(): number {
    return this.orderManager.order?.total ?? 0;
  }

  /** The least total for the order's mode; 0 when there is none. */
  get minimum(): number {
    return this.orderLimits.getMinOrderAmount() ?? 0;
  }

  /** Calls `goOn` when all is well. Else the first check that fails has told the guest. */
  async run(
    suggestions: Suggestions | undefined,
    cart: DestroyRef,
    goOn: () => void,
  ): Promise<void> {
    if (this.flow.isMenuFirstFlowAndNotConfirmed()) return this.flow.smartShowModeSelector();

    const objection = this.belowMinimum() ?? this.shortOfStock() ?? this.aboveMaximum();
    if (objection) return void this.dialogService.showAlert('', objection);

    if (suggestions && this.suggestsInDialog) {
      return this.dialogService.openAux('order/dialog/upsell', suggestions, {}, () => {
        goOn();
        const { order } = this.orderManager;
        if (order) this.analytics.trackContinueCheckout(order);
      });
    }
    if (this.orderManager.mode !== 'delivery' || (await this.isStillDelivered(cart))) goOn();
  }

  /** What to tell about an order below the store's minimum or above its maximum. */
  outsideLimits(): string | undefined {
    return this.belowMinimum() ?? this.aboveMaximum();
  }

  private belowMinimum(): string | undefined {
    if (this.total >= this.minimum) return undefined;
    const price = `${this.context.currencySign} ${this.minimum}`;
    return this.t.instant('byod.components.cart.min-order-update', { price });
  }

  /** In a food court only the stock of the open stall is known. */
  private shortOfStock(): string | undefined {
    const { multi, order } = this.orderManager;
    const known = multi ? this.orderManager.findOm(this.orderContext.storeId)?.order : order;
    const [short] = known ? this.availability.checkOutOfStockOrder(known) : [];
    if (!short) return undefined;
    const [{ item, stock }] = short.oosItems;
    return this.t.instant('byod.components.cart.current-stock', {
      item: localized(item, this.context.userLang),
      // Below 0 the figure is a mark, such as "hidden".
      stock: Math.max(0, stock),
    });
  }

  private aboveMaximum(): string | undefined {
    const { valid, maxAmountAllowed } = this.orderLimits.isMaxOrderAmountAllowedBreached();
    if (valid) return undefined;
    const amount = this.priceDisplay.transform(maxAmountAllowed, true, this.context);
    return this.t.instant('byod.components.cart.max-order-amount-reached', { amount });
  }

  /** Loaded on use: the cart comes with every menu, and most need no directory. */
  private async isStillDelivered(cart: DestroyRef): Promise<boolean> {
    let failure: unknown;
    const code = await import('./delivery-check')
      .catch(importAgain<typeof import('./delivery-check')>)
      .catch((error: unknown) => void (failure = error));
    if (code) return this.injector.get(code.DeliveryCheck).passes(cart);
    if (!cart.destroyed && !(await DialogService.missingCodeHandler?.(failure))) {
      const text = this.t.instant('byod.components.cart.delivery-availability-error');
      this.dialogService.showAlert('', text);
    }
    return false;
  }
}
