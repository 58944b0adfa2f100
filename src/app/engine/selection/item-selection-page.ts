import { Directive, inject } from '@angular/core';
import { OrderContext } from '../../core/context/order/order-context';
import { BasePage } from '../../ui/base-page';
import { DeepLinkService } from '../../platform/container/deep-link.service';
import type { AuxExtras } from '../../platform/navigation/history/aux-profile';
import { showCartNotice } from '../cart/cart-notices';
import { CartService } from '../cart/cart.service';
import { ITEM_DIALOGS } from '../cart/dialog-routes';
import { isUnlockCategoryType, linesOf } from '../cart/order-lines';
import { hasUnlockRoom } from '../cart/unlock-room';
import { LayoutService } from '../loading/layout.service';
import type { Category } from '../../model/menu/category';
import { Item } from '../../model/menu/item';
import type { ItemGroup } from '../../model/menu/item-group';
import type { OrderItem } from '../../model/order/order-item';
import { OrderManager } from '../order/order-manager';
import type {
  ItemDialogInput,
  ItemSelectionOpt,
  ModifiersDialogResult,
  VariationsDialogResult,
} from './item-dialog-input';
import { OrderFlowManager } from './order-flow-manager';
import { isChosenByFilters, isLineOf, variationListOf } from './variations';

/** A tap on an item, with the place where it was tapped. */
export interface ItemSelection {
  category: Category;
  itemgroup: ItemGroup;
  item: Item;
  type?: 'add' | 'remove';
  isRecommend?: boolean;
  isCoupon?: boolean;
  opt?: Opt;
}

/** A tap on a menu, or an item that a discount link brings in while ordering or at checkout. */
export type ItemFlowContext = 'normal' | 'order' | 'checkout';

type Opt = ItemSelectionOpt | null;

/**
 * The base of every screen and dialog from which an item can go into the cart. It decides whether a
 * tap adds the item at once or which dialogs follow, and closes them when they have answered.
 */
@Directive()
export class ItemSelectionPage extends BasePage {
  readonly orderManager = inject(OrderManager);
  readonly cartService = inject(CartService);
  readonly orderContext = inject(OrderContext);
  readonly layoutService = inject(LayoutService);
  readonly orderFlowManager = inject(OrderFlowManager);
  readonly deepLinkService = inject(DeepLinkService);

  itemSelected(selection: ItemSelection): void {
    const { category, itemgroup, item, type = 'add', isRecommend, isCoupon, opt } = selection;
    const { storeId } = this.orderContext;
    if (this.court && storeId) {
      // Without an order of its own, the store's item would land in another store's.
      if (!this.orderManager.findOm(storeId)) return;
      this.orderManager.switchManager(storeId);
    }
    if (type === 'remove') return this.removeItemHandle(category, itemgroup, item);

    // With variations it is not yet known whose stock counts.
    if (!item.variations && !this.ensureStock(this.orderManager, item, 1)) return;
    if (!this.canAddItem(item)) return showCartNotice(this.dialogService, this.t, 'itemMax');
    if (this.orderManager.checkOrderMaxItem(1)) {
      const amount = this.orderManager.store?.menu?.maxItems;
      return showCartNotice(this.dialogService, this.t, 'orderFull', { amount });
    }
    this.menuLayoutHandle(category, itemgroup, item, isRecommend, opt, null, isCoupon);
  }

  /** Starts the flow that fits the item's layout and variations; null when it is sold out. */
  menuLayoutHandle(
    category: Category,
    itemgroup: ItemGroup,
    item: Item,
    isRecommend = false,
    opt?: Opt,
    editOi?: OrderItem | null,
    isCoupon = false,
  ): null | void {
    const tapped = [category, itemgroup, item] as const;
    if (this.layoutService.getSetLayout(item) === 'multi-steps') {
      return this.parentItemsHandle_multiSteps(...tapped, isRecommend, opt, editOi, isCoupon);
    }
    if (this.isParent(item)) return this.parentItemsHandle(...tapped, isRecommend, opt);
    if (this.cartService.isSoldout(item)) return null;
    return this.itemHandle(...tapped, 'normal', isRecommend, opt);
  }

  parentItemsHandle(
    category: Category,
    itemgroup: ItemGroup,
    item: Item,
    isRecommend = false,
    opt: Opt = null,
  ): void {
    if (this.isQueued()) this.deepLinkService.addPendingItem(item.id, false);
    else this.analyticsService.trackSelectItem(category, itemgroup, item);

    const list = variationListOf(item);
    // The options are about the tapped item. Only an unlocked item needs them for its variations
    // too: its opener waits for their callback.
    const passedOn = category.type === 'unlockItem' ? opt : null;
    if (isChosenByFilters(itemgroup, list)) {
      this.filterVariationsItemsHandle(category, itemgroup, list, 'normal', isRecommend, passedOn);
    } else {
      this.variationsItemsHandle(category, itemgroup, list, isRecommend, passedOn);
    }
  }

  parentItemsHandle_multiSteps(
    category: Category,
    itemgroup: ItemGroup,
    item: Item,
    isRecommend = false,
    opt?: Opt,
    editOi?: OrderItem | null,
    isCoupon = false,
  ): void {
    if (!this.isQueued()) this.analyticsService.trackSelectItem(category, itemgroup, item);

    const list = variationListOf(item);
    const rest = [isRecommend, opt, editOi, isCoupon] as const;
    if (isChosenByFilters(itemgroup, list)) {
      this.filterVariationsItemsHandle(category, itemgroup, list, 'multi-steps', ...rest);
    } else {
      this.variationsItemsHandle_MultiStepsCombo(category, itemgroup, item, list, ...rest);
    }
  }

  variationsItemsHandle(
    category: Category,
    itemgroup: ItemGroup,
    variationsItems: Item[],
    isRecommend = false,
    opt?: Opt,
  ): void {
    const input = { category, mainItemGroup: itemgroup, variationsItems };
    this.askForVariation(ITEM_DIALOGS.variations, input, null, (item) =>
      this.itemHandle(category, itemgroup, item, 'normal', isRecommend, opt, true),
    );
  }

  filterVariationsItemsHandle(
    category: Category,
    itemgroup: ItemGroup,
    variationsItems: Item[],
    flow: 'normal' | 'multi-steps' = 'normal',
    isRecommend = false,
    opt?: Opt,
    editOi?: OrderItem | null,
    isCoupon = false,
  ): void {
    const input = { category, mainItemGroup: itemgroup, variationsItems, editOi, isCoupon };
    this.askForVariation(ITEM_DIALOGS.filterVariations, input, opt, (item) => {
      const chosen = [category, itemgroup, item] as const;
      const closeAll = isUnlockCategoryType(category.type);
      if (flow === 'normal') this.itemHandle(...chosen, 'normal', isRecommend, opt, closeAll);
      else this.variationsItemsHandle_MultiStepsCombo(...chosen, [item], isRecommend, opt);
    });
  }

  variationsItemsHandle_MultiStepsCombo(
    category: Category,
    mainItemGroup: ItemGroup,
    baseItem: Item,
    variationsItems: Item[],
    isRecommend = false,
    opt?: Opt,
    editOi?: OrderItem | null,
    isCoupon = false,
  ): void {
    const isUnlockItem = isUnlockCategoryType(category.type);
    const input = {
      isUnlockItem,
      category,
      mainItemGroup,
      variationsItems,
      baseItem,
      isRecommend,
      opt,
      editOi,
      isCoupon,
    };
    this.openItemDialog(ITEM_DIALOGS.multiSteps, input, () => {
      this.orderManager.setSelectedOffer(this.orderManager.currentOfferId, 'add');
      if (this.keepsOpenerOpen(isUnlockItem)) this.routingService.navigateCloseModalTo();
      else this.routingService.navigateCloseAllModal();
    });
  }

  /** Goes on with an item whose variation is settled: as a set or as a single item. */
  itemHandle(
    category: Category,
    itemgroup: ItemGroup,
    item: Item,
    flow: ItemFlowContext = 'normal',
    isRecommend = false,
    opt?: Opt,
    closeAll = false,
  ): void {
    if (!this.isQueued()) this.analyticsService.trackSelectItem(category, itemgroup, item);
    else if (this.isFromSearchItemFlow()) this.deepLinkService.addPendingSearchItem(item, false);
    else this.deepLinkService.addPendingItem(item.id, false, isRecommend);

    const isUnlock = isUnlockCategoryType(category.type);
    const tapped = [category, itemgroup, item] as const;
    if (Item.isSet(category, item)) this.comboHandle(...tapped, isUnlock, isRecommend, opt);
    else this.alacarteItemHandle(...tapped, isUnlock, flow, isRecommend, opt, closeAll);
  }

  comboHandle(
    category: Category,
    mainItemGroup: ItemGroup,
    mainItem: Item,
    isUnlockItem = false,
    isRecommend = false,
    opt?: Opt,
  ): void {
    const input = { mainItem, category, mainItemGroup, isUnlockItem, isRecommend, opt };
    this.openItemDialog(ITEM_DIALOGS.combo, input, () => {
      // A variation dialog that stayed open above an unlock would hand out a second item.
      if (isUnlockItem) this.routingService.navigateCloseModalTo();
      else if (!this.isCloseAllDialogAfterAddToCart()) this.routingService.navigateCloseModal();
      else this.routingService.navigateCloseAllModal();
    });
  }

  /** Opens the single-item dialog, or with quick add asks only for what cannot be left out. */
  alacarteItemHandle(
    category: Category,
    itemgroup: ItemGroup,
    item: Item,
    isUnlockItem = false,
    flow: ItemFlowContext = 'normal',
    isRecommend = false,
    opt?: Opt,
    closeAll = false,
  ): void {
    const isUnlock = isUnlockItem && flow !== 'order';
    const isQuick =
      flow === 'checkout' ||
      (flow === 'normal' && this.settingManager.get('menu.quickAlacarte', false));
    // While taps are queued, the dialog's guard asks for the ordering mode.
    if (!isQuick || this.isQueued()) {
      return this.popUpAlacarteDialog(category, itemgroup, item, isUnlock, isRecommend, opt);
    }

    const target = this.targetManager(isUnlock);
    if (!target) return;
    const prompts =
      this.cartService.isRequiredModifier(item) ||
      this.settingManager.get('menu.alwaysPromptModifier', false);
    const asksModifiers = prompts && !!item.mgroups?.length;
    const startsLine = asksModifiers || !target.findOrderItem(item, false);
    const units = startsLine ? Math.max(item.min ?? 1, 1) : 1;
    if (!this.ensureStock(target, item, units)) return;

    if (asksModifiers) {
      const line = target.createOrderItem(category, itemgroup, item);
      if (!line) return;
      line.quantity = units;
      return this.openModifier(line, isRecommend, isUnlock, opt, closeAll);
    }

    // The unlock dialog stays open, but not a variation dialog above it.
    if (isUnlock ? closeAll : this.routingService.isAux()) this.routingService.navigateCloseModal();
    const line = target.addSingleItem(category, itemgroup, item, false, isRecommend, '', true);
    if (prompts && line) this.analyticsService.trackAddToCart(line);
    if (isUnlock) opt?.callbackAfterAddToCart?.(item, line, opt);
  }

  popUpAlacarteDialog(
    category: Category,
    mainItemGroup: ItemGroup,
    mainItem: Item,
    isUnlockItem = false,
    isRecommend = false,
    opt?: Opt,
  ): void {
    const input = { mainItem, category, mainItemGroup, isUnlockItem, isRecommend, opt };
    this.openItemDialog(ITEM_DIALOGS.alacarte, input, () => {
      if (this.keepsOpenerOpen(isUnlockItem)) this.routingService.navigateCloseModalTo();
      else this.routingService.navigateCloseAllModal();
    });
  }

  /** Asks for the modifiers of a line that is in no order yet, and adds it. */
  openModifier(
    orderItem: OrderItem,
    isRecommend = false,
    isUnlockItem = false,
    opt?: Opt,
    closeAll = false,
  ): void {
    const onAnswer = (result?: ModifiersDialogResult) => {
      const line = result?.orderItem;
      if (line) this.targetManager(isUnlockItem)?.addOrderItem(line, isRecommend);
      opt?.callbackAfterAddToCart?.(line, line, opt);

      if (isUnlockItem) this.routingService.navigateCloseModalTo();
      else if (closeAll) this.routingService.navigateCloseAllModal();
      else this.routingService.navigateCloseModal();
    };
    const input = { orderItem, edit: false };
    this.dialogService.openAux(ITEM_DIALOGS.modifiers, input, { autoClose: false }, onAnswer);
  }

  /** As `openModifier`, straight into the cart; the answer closes all dialogs. */
  modifierClicked(orderItem: OrderItem): void {
    const onAnswer = (result?: ModifiersDialogResult) => {
      if (result?.orderItem) this.orderManager.addOrderItem(result.orderItem);
    };
    this.dialogService.openAux(ITEM_DIALOGS.modifiers, { orderItem, edit: false }, {}, onAnswer);
  }

  /** One unit less of a single item: a paid one before an unlocked one. Sets are removed in the cart. */
  removeItemHandle(category: Category, _itemgroup: ItemGroup, item: Item): void {
    if (Item.isSet(category, item)) return;
    const line =
      this.orderManager.findOrderItem(item) ??
      this.orderManager.getActiveManager()?.findOrderItem(item);
    if (line) this.cartService.minusHandle(line);
  }

  /** Reopens the flow of an item that was picked in an unlock dialog. */
  unlockOiEditHandle(
    item: Item,
    pick: {
      category: Category;
      itemgroup: ItemGroup;
      editOi?: OrderItem | null;
      isCoupon?: boolean;
    },
  ): void {
    const { category, itemgroup, editOi, isCoupon } = pick;
    this.menuLayoutHandle(category, itemgroup, item, false, null, editOi, isCoupon);
  }

  canAddItem(item: Item): boolean {
    return this.cartService.canAddItem(item);
  }

  canMinusItem(item: Item): boolean {
    return this.cartService.canMinusItem(item);
  }

  /** Whether the unlock being filled has room for another unit, beyond `extra` not yet in it. */
  canAddUnlockItem(max?: number, extra = 0): boolean {
    return hasUnlockRoom(this.cartService, max, extra);
  }

  showUnlockItemMaxAlert(max?: number): void {
    showCartNotice(this.dialogService, this.t, 'unlockMax', { amount: max });
  }

  getItemQuantity(item: Item): number {
    return this.orderManager.getQuantity(item) ?? 0;
  }

  /** Whether a tap on the item asks for its variation. */
  isParent(item: Item): boolean {
    return Item.isVariations(item, this.settingManager.get('singleChildShowVariation', false));
  }

  /** Whether the item, or one of its variations, went into the cart from this category. */
  checkSelected(category: Category, item: Item): boolean {
    const lines = linesOf(this.orderManager.getActiveManager()?.order);
    return lines.some((line) => line.categoryId === category.id && isLineOf(line, item));
  }

  /** The search dialog answers true. */
  isFromSearchItemFlow(): boolean {
    return false;
  }

  /** A dialog that stays open beneath the item dialogs answers false. */
  isCloseAllDialogAfterAddToCart(): boolean {
    return true;
  }

  getItemHandleModalOptions(opt?: Opt): AuxExtras {
    if (!opt?.mandatory && !opt?.deepLinkMode) return { autoClose: false };
    const queryParams = {
      ...(opt.mandatory && { disableClose: true }),
      ...(opt.deepLinkMode && { src: 'deepLink' }),
    };
    return { autoClose: false, queryParams };
  }

  private openItemDialog(route: string, input: ItemDialogInput, onAnswer: () => void): void {
    this.dialogService.openAux(route, input, this.getItemHandleModalOptions(input.opt), onAnswer);
  }

  /** A variation that is sold out leaves the dialog open for another choice. */
  private askForVariation(
    route: string,
    input: ItemDialogInput,
    opt: Opt | undefined,
    onChosen: (item: Item) => void,
  ): void {
    const onAnswer = (result?: VariationsDialogResult) => {
      if (result?.item && !this.cartService.isSoldout(result.item)) onChosen(result.item);
    };
    this.dialogService.openAux(route, input, this.getItemHandleModalOptions(opt), onAnswer);
  }

  /** Whether the stock covers that many more units; the guest is told when it does not. */
  private ensureStock(manager: OrderManager, item: Item, units: number): boolean {
    if (manager.checkInventory(item, (manager.getQuantity(item) ?? 0) + units)) return true;
    const params = { item: this.getLangValue(item, 'name') ?? '', stock: manager.getInv(item) };
    const message = this.t.instant('byod.components.cart.dialog-insufficient-stock', params);
    this.dialogService.showAlert('', message);
    return false;
  }

  /** Taps wait in a queue while the guest browses a menu without having chosen how to order. */
  private isQueued(): boolean {
    const flow = this.orderFlowManager;
    return flow.isMenuFirstFlowAndNotConfirmed() && flow.isOrderModeSelectionOnItemClick();
  }

  private keepsOpenerOpen(isUnlockItem: boolean): boolean {
    return isUnlockItem || !this.isCloseAllDialogAfterAddToCart();
  }

  private targetManager(isUnlockItem: boolean): OrderManager | null {
    return isUnlockItem ? this.cartService.unlockCatOrderManager : this.orderManager;
  }
}
