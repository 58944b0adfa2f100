import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../core/context/main-context';
import { OrderContext } from '../../core/context/order/order-context';
import { SettingManager } from '../../core/context/setting-manager';
import type { Category } from '../../model/menu/category';
import { Item } from '../../model/menu/item';
import { DeepLinkService } from '../../platform/container/deep-link.service';
import { RoutingService } from '../../platform/navigation/routing.service';
import { AnalyticsService } from '../../platform/tracking/analytics.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { showCartNotice, showStockAlert } from '../cart/cart-notices';
import { CartService } from '../cart/cart.service';
import { ITEM_DIALOGS } from '../cart/dialog-routes';
import { LineUnits } from '../cart/line-units';
import { isUnlockCategoryType } from '../cart/order-lines';
import { LayoutService } from '../loading/layout.service';
import { OrderManager } from '../order/order-manager';
import type { ItemSelection, ItemTap } from './item-dialog-input';
import { ItemDialogs, MENU } from './item-dialogs';
import { OrderFlowManager } from './order-flow-manager';
import { isChosenByFilters, variationListOf } from './variations';

/** A tap on a menu, or an item that a discount link brings in while ordering or at checkout. */
export type ItemFlowContext = 'normal' | 'order' | 'checkout';

/**
 * The way of an item into the cart: decides whether a tap adds it at once or which dialogs follow,
 * and closes them when they have answered.
 */
export class ItemFlow {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  private readonly settingManager = inject(SettingManager);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly orderFlowManager = inject(OrderFlowManager);
  private readonly cartService = inject(CartService);
  private readonly lineUnits = inject(LineUnits);
  private readonly layoutService = inject(LayoutService);

  private readonly dialogs: ItemDialogs;

  constructor(private readonly opener = MENU) {
    this.dialogs = new ItemDialogs(opener);
  }

  itemSelected({ type = 'add', ...tap }: ItemSelection): void {
    const { category, item } = tap;
    const { storeId } = this.orderContext;
    if (this.context.court && storeId) {
      // Without an order of its own, the store's item would land in another store's.
      if (!this.orderManager.findOm(storeId)) return;
      this.orderManager.switchManager(storeId);
    }
    if (type === 'remove') return this.removeItemHandle(category, item);

    // With variations it is not yet known whose stock counts.
    if (!item.variations && !this.ensureStock(this.orderManager, item, 1)) return;
    if (!this.cartService.canAddItem(item)) {
      return showCartNotice(this.dialogService, this.t, 'itemMax');
    }
    if (this.orderManager.checkOrderMaxItem(1)) {
      const amount = this.orderManager.store?.menu?.maxItems;
      return showCartNotice(this.dialogService, this.t, 'orderFull', { amount });
    }
    this.menuLayoutHandle(tap);
  }

  /** Starts the flow that fits the item's layout and variations. One that is sold out starts none. */
  menuLayoutHandle(tap: ItemTap): void {
    const { item } = tap;
    if (this.isMultiSteps(item)) this.parentItemsHandle_multiSteps(tap);
    else if (this.isParent(item)) this.parentItemsHandle(tap);
    else if (!this.cartService.isSoldout(item)) this.itemHandle(tap);
  }

  /** Whether that flow begins with a dialog for the item's variation. */
  asksForVariation({ itemgroup, item }: ItemTap): boolean {
    return this.isMultiSteps(item)
      ? isChosenByFilters(itemgroup, variationListOf(item))
      : this.isParent(item);
  }

  /** Goes on with an item whose variation is settled: as a set or as a single item. */
  itemHandle(tap: ItemTap, flow: ItemFlowContext = 'normal', closeAll = false): void {
    const { category, itemgroup, item, isRecommend = false } = tap;
    if (!this.isQueued()) this.analyticsService.trackSelectItem(category, itemgroup, item);
    else if (this.opener.isFromSearchItemFlow()) {
      this.deepLinkService.addPendingSearchItem(item, false);
    } else this.deepLinkService.addPendingItem(item.id, false, isRecommend);

    if (Item.isSet(category, item)) this.dialogs.comboHandle(tap);
    else this.alacarteItemHandle(tap, flow, closeAll);
  }

  private parentItemsHandle({ category, itemgroup, item, isRecommend, opt = null }: ItemTap): void {
    if (this.isQueued()) this.deepLinkService.addPendingItem(item.id, false);
    else this.analyticsService.trackSelectItem(category, itemgroup, item);

    const list = variationListOf(item);
    // The options are about the tapped item. Only an unlocked item needs them for its variations
    // too: its opener waits for their callback.
    const passedOn = category.type === 'unlockItem' ? opt : null;
    const tap = { category, itemgroup, item, isRecommend, opt: passedOn };
    if (isChosenByFilters(itemgroup, list)) {
      const closeAll = isUnlockCategoryType(category.type);
      this.filterVariationsItemsHandle(tap, list, (chosen) =>
        this.itemHandle({ ...tap, item: chosen }, 'normal', closeAll),
      );
    } else {
      this.variationsItemsHandle(tap, list);
    }
  }

  private parentItemsHandle_multiSteps(tap: ItemTap): void {
    const { category, itemgroup, item, isRecommend, opt } = tap;
    if (!this.isQueued()) this.analyticsService.trackSelectItem(category, itemgroup, item);

    const list = variationListOf(item);
    if (isChosenByFilters(itemgroup, list)) {
      this.filterVariationsItemsHandle(tap, list, (chosen) => {
        const next = { category, itemgroup, item: chosen, isRecommend, opt };
        this.dialogs.variationsItemsHandle_MultiStepsCombo(next, [chosen]);
      });
    } else {
      this.dialogs.variationsItemsHandle_MultiStepsCombo(tap, list);
    }
  }

  private variationsItemsHandle(tap: ItemTap, variationsItems: Item[]): void {
    const input = { category: tap.category, mainItemGroup: tap.itemgroup, variationsItems };
    this.dialogs.askForVariation(ITEM_DIALOGS.variations, input, null, (item) =>
      this.itemHandle({ ...tap, item }, 'normal', true),
    );
  }

  private filterVariationsItemsHandle(
    { category, itemgroup, opt, editOi, isCoupon = false }: ItemTap,
    variationsItems: Item[],
    onChosen: (item: Item) => void,
  ): void {
    const input = { category, mainItemGroup: itemgroup, variationsItems, editOi, isCoupon };
    this.dialogs.askForVariation(ITEM_DIALOGS.filterVariations, input, opt, onChosen);
  }

  /** Opens the single-item dialog, or with quick add asks only for what cannot be left out. */
  private alacarteItemHandle(tap: ItemTap, flow: ItemFlowContext, closeAll: boolean): void {
    const { category, itemgroup, item, isRecommend = false, opt } = tap;
    const isUnlock = isUnlockCategoryType(category.type) && flow !== 'order';
    const isQuick =
      flow === 'checkout' || (flow === 'normal' && this.settingManager.get('menu.quickAlacarte'));
    // While taps are queued, the dialog's guard asks for the ordering mode.
    if (!isQuick || this.isQueued()) return this.dialogs.popUpAlacarteDialog(tap, isUnlock);

    const target = this.targetManager(isUnlock);
    if (!target) return;
    const prompts =
      this.cartService.isRequiredModifier(item) ||
      this.settingManager.get('menu.alwaysPromptModifier');
    const asksModifiers = prompts && !!item.mgroups?.length;
    const startsLine = asksModifiers || !target.findOrderItem(item, false);
    const units = startsLine ? Math.max(item.min ?? 1, 1) : 1;
    if (!this.ensureStock(target, item, units)) return;

    if (asksModifiers) {
      const line = target.createOrderItem(category, itemgroup, item);
      if (!line) return;
      line.quantity = units;
      return this.dialogs.openModifier(line, tap, target, isUnlock, closeAll);
    }

    // The unlock dialog stays open, but not a variation dialog above it.
    if (isUnlock ? closeAll : this.routingService.isAux()) this.routingService.navigateCloseModal();
    const line = target.addSingleItem(category, itemgroup, item, false, isRecommend, '', true);
    if (prompts && line) this.analyticsService.trackAddToCart(line);
    if (isUnlock) opt?.callbackAfterAddToCart?.(item, line, opt);
  }

  /** One unit less of a single item: a paid one before an unlocked one. Sets are removed in the cart. */
  private removeItemHandle(category: Category, item: Item): void {
    if (Item.isSet(category, item)) return;
    const line =
      this.orderManager.findOrderItem(item) ??
      this.orderManager.getActiveManager()?.findOrderItem(item);
    if (line) this.lineUnits.minusHandle(line);
  }

  /** Whether the stock covers that many more units; the guest is told when it does not. */
  private ensureStock(manager: OrderManager, item: Item, units: number): boolean {
    if (manager.checkInventory(item, (manager.getQuantity(item) ?? 0) + units)) return true;
    showStockAlert(this.dialogService, this.t, item, manager.getInv(item));
    return false;
  }

  private isMultiSteps(item: Item): boolean {
    return this.layoutService.getSetLayout(item) === 'multi-steps';
  }

  private isParent(item: Item): boolean {
    return Item.isVariations(item, this.settingManager.get('singleChildShowVariation'));
  }

  /** Taps wait in a queue while the guest browses a menu without having chosen how to order. */
  private isQueued(): boolean {
    const flow = this.orderFlowManager;
    return flow.isMenuFirstFlowAndNotConfirmed() && flow.isOrderModeSelectionOnItemClick();
  }

  private targetManager(isUnlockItem: boolean): OrderManager | null {
    return isUnlockItem ? this.cartService.unlockCatOrderManager : this.orderManager;
  }
}
