import { inject, Injectable, type OnDestroy } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { filter, type Subscription, take } from 'rxjs';
import { OrderContext } from '../../../core/context/order/order-context';
import { Accessory2Service } from '../../../engine/cart/accessory2.service';
import { showCartNotice, showStockAlert } from '../../../engine/cart/cart-notices';
import { linesOf } from '../../../engine/cart/order-lines';
import { MenuManager } from '../../../engine/menu/menu-manager';
import { OrderCheckpoint } from '../../../engine/order/lines/order-checkpoint';
import { OrderManager } from '../../../engine/order/order-manager';
import type { ItemSelection, ItemSelectionOpt } from '../../../engine/selection/item-dialog-input';
import { ItemDialogs } from '../../../engine/selection/item-dialogs';
import { ItemFlow } from '../../../engine/selection/item-flow';
import type { Item } from '../../../model/menu/item';
import { unitsOf } from '../../../model/rules/order-line';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { DELAYS } from '../../../util/delays';
import { suggestionsFor } from '../cart/suggestions';
import { CheckoutState } from '../page/checkout-state';
import { PricingAlerts } from '../pricing/pricing-alerts';
import { AccessoryService } from './accessories/accessory.service';
import {
  AdditionalItemsDialogComponent,
  type AdditionalItemsInput,
  type AdditionalItemsResult,
} from './accessories/additional-items-dialog.component';
import { addOnRefusal, type AddOnRefusal } from './add-ons/add-on-checks';

/** For a brand that has emptied the text. */
const ONLY_EXTRAS = 'Cannot place order with only accessories. Please add at least one main item.';

/** What a guest adds or changes without leaving the checkout: accessories, add-ons, suggestions. */
@Injectable()
export class CheckoutExtras implements OnDestroy {
  private readonly t = inject(TranslateService);
  private readonly orderContext = inject(OrderContext);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly orderManager = inject(OrderManager);
  private readonly checkpoint = inject(OrderCheckpoint);
  private readonly menuManager = inject(MenuManager);
  private readonly accessoryService = inject(AccessoryService);
  private readonly addOns = inject(Accessory2Service);
  private readonly state = inject(CheckoutState);
  private readonly alerts = inject(PricingAlerts);
  private readonly itemFlow = new ItemFlow();
  private readonly itemDialogs = new ItemDialogs();
  private suggestionTaken?: Subscription;

  /** Known before the first drawing, so that their places do not open later. */
  readonly hasAccessories = Object.keys(this.accessoryService.getAccessoryMap()).length > 0;
  readonly upSellItems = this.setupSelling();
  hasAccessory2Sections = this.addOns.hasAccessory2Sections();
  /** Counted up to have the carousel read its sections again. */
  accessory2RefreshKey = 0;

  ngOnDestroy(): void {
    this.suggestionTaken?.unsubscribe();
    this.addOns.cancelScheduledAccessory2Calculate();
    this.addOns.setAccessory2ChangeHandlers({});
  }

  /** Drops add-ons that the order no longer allows, and follows the taps on them from now on. */
  start(): void {
    this.addOns.setAccessory2ChangeHandlers({
      onUiRefresh: () => this.refreshAccessory2Sections(),
      onCalculate: () => this.state.askForPrice(),
    });
    this.syncAccessory2WithGrandTotal();
    if (this.addOns.syncAccessory2WithMainItems()) this.priceIfPricedHere();
  }

  /** Puts the menu's default accessories into an order that lacks them. */
  addDefaultAccessories(): void {
    if (this.accessoryService.addDefaults()) this.state.askForPrice();
  }

  /** Has the guest set the quantities of the accessories, and brings the order in line. */
  addMoreItems(): void {
    const service = this.accessoryService;
    const accessories = service.getAccessoryMap();
    const quantities = service.getAccessoryQuantitiesFromOrder();
    const input: AdditionalItemsInput = {
      currencySign: this.orderManager.store?.currencySign,
      items: Object.entries(accessories).map(([backendId, item]) => {
        return { kind: 'accessory', item, backendId, initialQuantity: quantities[backendId] };
      }),
    };
    const ariaLabel = this.t.instant('byod.pages.checkout-page.select-additional-items');
    const options = { width: '900px', maxWidth: '95vw', ariaLabel };
    this.dialogService
      .openDialog<unknown, AdditionalItemsResult>(AdditionalItemsDialogComponent, input, options)
      .afterClosed()
      .subscribe((result) => {
        const changes = Object.entries(result?.accessoryQuantities ?? {}).map(([id, quantity]) =>
          service.setAccessoryQuantity(accessories[id], quantity),
        );
        if (changes.includes(true)) this.state.askForPrice({ skipUnlock: true });
      });
  }

  /** Reads the add-ons on offer anew. They may be for members only. */
  refreshAccessory2Sections(): void {
    this.hasAccessory2Sections = this.addOns.hasAccessory2Sections();
    this.accessory2RefreshKey++;
  }

  /** After a sign-out: add-ons go when a guest is offered none. */
  dropAddOnsOfMembers(): void {
    this.refreshAccessory2Sections();
    if (!this.hasAccessory2Sections && this.addOns.removeAllAccessory2Items())
      this.priceIfPricedHere();
  }

  /** After a price: add-ons go when the total no longer allows them. */
  syncAccessory2WithGrandTotal(): void {
    this.refreshAccessory2Sections();
    if (!this.addOns.syncAccessory2WithGrandTotal()) return;
    showCartNotice(this.dialogService, this.t, 'addOnsRemoved');
    this.priceIfPricedHere();
  }

  /** Opens the add-on's dialog within its limits, or says why it cannot be had. */
  accessory2ItemSelected({ category, itemgroup, item }: ItemSelection): void {
    const { addOns, orderManager } = this;
    // In a food court the add-ons are those of the store whose menu is loaded.
    orderManager.switchManager(this.orderContext.storeId);
    const refusal = addOnRefusal({
      thresholdReached: addOns.isGrandTotalReached(),
      hasMainItem: addOns.hasValidMainItem(),
      inStock: orderManager.checkInventory(item, (orderManager.getQuantity(item) ?? 0) + 1),
      withinLimits: addOns.canAddAccessory2Item(category, item),
      orderFull: !!orderManager.checkOrderMaxItem(1),
    });
    if (refusal) return this.refuse(refusal, item);

    const opt: ItemSelectionOpt = {
      mandatory: false,
      canModifyQty: true,
      maxQty: addOns.getMaxAddableQuantity(category, item) ?? undefined,
      validateCanAddQty: (_, quantity) => addOns.canAddAccessory2Quantity(category, item, quantity),
      callbackAfterAddToCart: () => addOns.scheduleAccessory2Calculate(),
    };
    this.itemDialogs.popUpAlacarteDialog({ category, itemgroup, item, opt });
  }

  accessory2ItemRemoved({ category, item }: ItemSelection): void {
    if (this.addOns.removeAccessory2Item(category, item)) this.addOns.scheduleAccessory2Calculate();
  }

  /** A suggestion goes the way of any tapped item, and that tells nobody when it has ended. */
  itemClicked(suggestion: ItemSelection): void {
    const before = unitsOf(linesOf(this.orderManager.order));
    this.suggestionTaken?.unsubscribe();
    this.suggestionTaken = this.orderContext
      .listen('order')
      .pipe(
        filter(() => unitsOf(linesOf(this.orderManager.order)) > before),
        take(1),
      )
      .subscribe(() => this.state.askForPrice({ delay: DELAYS.checkoutHook }));
    this.itemFlow.itemSelected(suggestion);
  }

  /** Ends the editing of the cart in place. */
  editCartHandle(): void {
    this.state.isEditing = false;
    this.checkpoint.clearOrderCheckpoint();
    this.addOns.syncAccessory2WithMainItems();
    if (this.orderManager.isEmpty()) return this.routingService.back();
    if (!this.checkHasValidMainItem()) return;
    this.addOns.cancelScheduledAccessory2Calculate();
    this.priceIfPricedHere();
  }

  /** False, after an alert that leads back, when the order holds nothing but extras. */
  checkHasValidMainItem(): boolean {
    if (this.orderManager.isEmpty() || this.addOns.hasValidMainItem()) return true;
    const key = this.addOns.hasAccessory2InCart()
      ? 'byod.pages.checkout-page.alert-accessory2-only-order'
      : 'byod.pages.checkout-page.alert-accessory-only-order';
    this.alerts.turnBack(this.t.instant(key) || ONLY_EXTRAS);
    return false;
  }

  private setupSelling(): ItemSelection[] {
    const suggestions = suggestionsFor(this.orderManager, this.menuManager);
    if (!suggestions) return [];
    const { category, itemGroup: itemgroup, items } = suggestions;
    return items.map((item) => ({ category, itemgroup, item, isRecommend: true }));
  }

  private refuse(refusal: AddOnRefusal, item: Item): void {
    if (refusal !== 'stock') {
      const amount = this.orderContext.store?.menu?.maxItems;
      return showCartNotice(this.dialogService, this.t, refusal, { amount });
    }
    showStockAlert(this.dialogService, this.t, item, this.orderManager.getInv(item));
  }

  private priceIfPricedHere(): void {
    if (this.state.isPricedHere) this.state.askForPrice();
  }
}
