import { inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import type { Discount } from '../../model/discount/discount';
import { sameId, type Id } from '../../model/id';
import type { Category } from '../../model/menu/category';
import { Item } from '../../model/menu/item';
import type { Menu } from '../../model/menu/menu';
import type { Offer } from '../../model/order/offer';
import { Order } from '../../model/order/order';
import { OrderItem } from '../../model/order/order-item';
import type { Store } from '../../model/store/store';
import { RoutingService } from '../../platform/navigation/routing.service';
import { cloneDeep } from '../../util/clone-deep';
import { DELAYS } from '../../util/delays';
import { MenuManager } from '../menu/menu-manager';
import { OrderManager } from '../order/order-manager';
import { CartBase } from './cart-base';
import {
  areChoicesOnOffer,
  findOutOfStock,
  isLineOnOffer,
  takeOutInvalid,
  type CartAvailability,
  type OutOfStockLine,
} from './line-availability';
import { linesOf, storeManagerOf } from './order-lines';
import {
  discountIdOfKey,
  entryKey,
  hasBenefit,
  unlockTypeOf,
  type UnlockEntry,
  type UnlockItemEntry,
} from './unlock/unlock-entry';
import { dropOffer, dropPromoCode } from './unlock/unlock-source';

/** The cart of the ordering screens: what discounts unlock, and what can still be had. */
@Injectable({ providedIn: 'root' })
export class CartService extends CartBase {
  private readonly injector = inject(Injector);
  private readonly directoryContext = inject(DirectoryContext);
  readonly routingService = inject(RoutingService);

  /** Holds the picks of an unlock dialog until they are confirmed. Never `clear` it: that deletes the saved carts. */
  unlockCatOrderManager: OrderManager | null = null;
  /** The units that the unlock being filled grants. */
  unlockItemsMaxAmount?: number;
  /** The category of the unlock being filled. */
  unlockCatCurrent?: Category;

  // By back-end id where there is one: two stores may each have an item of the same `id`.
  modifiableMap: Record<Id, boolean> = {};
  requiredModifierMap: Record<Id, boolean> = {};
  /** The discount that each entered coupon-set code unlocked. */
  couponSetKeyMap: Record<string, Id> = {};
  calculateOrder_checkoutPageCallback: (() => void) | null = null;
  /** Remembered until the order is posted. */
  promoCode: string | null = null;

  private dueCalculate?: () => void;

  // Unlocked lines

  /** Starts the unlock order with copies of the guest's earlier picks for the same discounts. */
  createUnlockCatOrderManager(entries: UnlockEntry[]): OrderManager {
    const manager = runInInjectionContext(this.injector, () => new OrderManager());
    manager.findsUnlockLines = true;
    const { court, store } = this.orderContext;
    const mode = this.orderContext.mode ?? this.orderManager.mode ?? '';
    if (this.orderManager.multi && court) {
      for (const entry of entries) manager.createSwitchCourtOrder(court, entry.store, mode);
    } else {
      manager.createOrder(store ?? entries[0].store, mode);
    }

    const keys = entries.map(entryKey);
    for (const target of manager.getManagers()) {
      const source = manager.multi ? this.orderManager.findOm(target.store.id) : this.orderManager;
      const picks = linesOf(source?.order).filter((line) =>
        keys.some((key) => sameId(key, line.discountId)),
      );
      if (!picks.length) continue;
      target.order?.orderitems.push(...cloneDeep(picks));
      target.calculate();
    }
    manager.calculateCourtOrder();
    return (this.unlockCatOrderManager = manager);
  }

  clearUnlockCatOrderManager(priceAgain = false): void {
    this.unlockCatOrderManager = null;
    if (priceAgain) this.runCalculateOrderCheckoutCallback();
  }

  addUnlockItemDirectlyToUnlockOrderManager(entry: UnlockItemEntry): void {
    const manager = this.unlockCatOrderManager;
    manager?.switchManager(entry.store.id);
    for (let unit = 0; unit < entry.max; unit++) {
      manager?.addSingleItem(entry.category, entry.itemGroup, entry.item);
    }
  }

  /** The first of these offers that pays for no line yet. */
  getVacantOfferIdInOrderManager(offerIds?: Id[]): Id | null {
    const lines = linesOf(this.orderManager.order);
    return offerIds?.find((id) => !lines.some(({ offerId }) => sameId(offerId, id))) ?? null;
  }

  removeAllRewardUnlockItem(): void {
    const lines = linesOf(this.orderManager.getActiveManager()?.order);
    this.removeUnlockLines(
      lines.filter((line) => line.unlockDiscountConditionType === 'reward' && line.discountId),
    );
  }

  removeUnlockItemByDiscountId(key: Id, storeId?: Id): void {
    if (storeId) this.orderManager.switchManager(storeId);
    this.orderManager.getActiveManager()?.removeUnlockByDiscountId(key);
  }

  /** After a pricing: the guest gives up the lines whose discount is gone, or goes back a page. */
  discountOIHandle(): void {
    const stale = linesOf(this.orderManager.order).filter(
      ({ discountId }) => discountId && !this.orderHasDiscount(discountIdOfKey(discountId)),
    );
    if (!stale.length) return;

    const onAnswer = (answer: string) => {
      if (answer !== 'confirm') {
        const actionAfterClosed = () => this.routingService.back();
        return this.routingService.navigateCloseAllModal({ actionAfterClosed });
      }
      this.removeUnlockLines(stale);
      this.routingService.navigateCloseAllModal();
      this.runCalculateOrderCheckoutCallback();
    };
    const question = this.t.instant('byod.dialogs.unlock-dialog.remove-unlock-item');
    this.byodDialogService?.showAlert('', question, onAnswer, true);
  }

  /** Drops the offer or the promo code that brought the discount, whatever the unlock's minimum. */
  orderPromoCodesOrOffersHanle(discount: Discount, _min?: number, offerId?: Id | null): void {
    const type = unlockTypeOf(discount);
    if (type === 'reward') dropOffer(this.orderManager, discount, offerId);
    if (type === 'promoCode') dropPromoCode(this.orderManager, discount, this.couponSetKeyMap);
  }

  /** The guest wants none of these unlocks: what brought them goes, once each, and so do the picks. */
  declineUnlocks(entries: UnlockEntry[]): void {
    const { orderManager: held } = this;
    const countHeld = () =>
      held.selectedOffers.length + held.promoCodes.length + (held.promoCode ? 1 : 0);
    const before = countHeld();
    const distinct = new Map(entries.map((entry) => [entryKey(entry), entry]));
    for (const { unlockDiscount, min, offerId } of distinct.values()) {
      this.orderPromoCodesOrOffersHanle(unlockDiscount, min, offerId);
    }
    this.unlockCatOrderManager?.clearOrderItems();
    // What went may have lowered the price too. If nothing went, a pricing would only ask again.
    if (countHeld() < before) this.runCalculateOrderCheckoutCallback();
  }

  /** The units that an unlock grants when its condition is met `applicable` times. */
  newlogicAboutBenefitMax(benefitMax: number, applicable: number, categoryMax?: number): number {
    return Math.min(benefitMax * applicable, categoryMax || Infinity);
  }

  /** Registers how the checkout prices its order again. What the one before had due is dropped. */
  setCalculateCallback(calculate?: () => void): void {
    this.dueCalculate = undefined;
    this.calculateOrder_checkoutPageCallback = () => {
      this.dueCalculate = calculate;
      setTimeout(() => this.runDueCalculateCallback(), DELAYS.checkoutHook);
    };
  }

  /** Does not wait any longer with a pricing that was asked for. */
  runDueCalculateCallback(): void {
    const calculate = this.dueCalculate;
    this.dueCalculate = undefined;
    calculate?.();
  }

  runCalculateOrderCheckoutCallback(): void {
    this.calculateOrder_checkoutPageCallback?.();
  }

  // Offers and promo codes

  /** Selects the member offer that waits in `bundledOffer`. */
  crmOfferHandle(): void {
    const manager = this.orderManager;
    const [offer] = manager.bundledOffer;
    if (!offer) return;
    if (this.settingManager.get('isMultiOffer', false)) {
      if (!this.isUsingOffer(manager.selectedOffers, offer)) manager.selectedOffers.push(offer);
      manager.bundledOffer.shift();
    } else {
      manager.selectedOffers = [offer];
      manager.bundledOffer.pop();
    }
  }

  isUsingOffer(offers: Offer[], offer: Offer): boolean {
    return offers.some(({ id }) => id === offer.id);
  }

  checkOrderHasAppliedPromoCode(code: string, severalCodes = false): boolean {
    const { order } = this.orderManager;
    return severalCodes ? !!order?.promoCodes?.includes(code) : order?.promoCode === code;
  }

  filterDiscountsByBenefitType(type: string, discounts?: Discount[] | null): Discount[] {
    return discounts?.filter((discount) => hasBenefit(discount, type)) ?? [];
  }

  saveCouponSetKeyMap(code: string, discountId: Id): void {
    this.couponSetKeyMap[code] = discountId;
  }

  getDiscountIdByCouponSetKey(code: string): Id | undefined {
    return Object.hasOwn(this.couponSetKeyMap, code) ? this.couponSetKeyMap[code] : undefined;
  }

  clearCartServiceDataAfterPostOrderJson(): void {
    this.promoCode = null;
  }

  // What can still be had

  /** Splits the cart, or the given order, by what is on offer at that time, in that mode and store. */
  checkAvailabilityOrderItemOnCart(
    time: number,
    mode: string | null = null,
    store: Store | null = null,
    order: Order | null = null,
    skipUnlock = false,
  ): CartAvailability {
    const validOrder = cloneDeep(order ?? this.orderManager.order) ?? new Order();
    const judge = (part: Order, at: Store | null | undefined, how?: string | null) => {
      const menu = at?.menu;
      if (!at || !menu) return [];
      const clock = this.storeClock(at, time);
      return takeOutInvalid(part, (line) =>
        this.isOrderItemValid(at, menu, mode ?? how, line, clock, skipUnlock),
      );
    };

    const invalidOrderItems = this.orderManager.multi
      ? (validOrder.subs ?? []).flatMap((sub) => {
          const manager = this.orderManager.findOm(sub.storeId);
          return judge(sub, manager?.store, manager?.mode);
        })
      : judge(validOrder, store ?? this.orderManager.store, this.orderManager.mode);
    // With fewer lines it is another order, which must not pass for one that was posted before.
    if (invalidOrderItems.length) validOrder.uuid = undefined;
    return { validOrder, invalidOrderItems };
  }

  /** Whether the line can be ordered at that time, which is on the store's clock. */
  isOrderItemValid(
    store: Store,
    menu: Menu,
    mode: string | null | undefined,
    line: OrderItem,
    time: number,
    skipUnlock = false,
  ): boolean {
    if (skipUnlock && OrderItem.isUnlockOrderItem(line)) return true;
    return isLineOnOffer(this.menuManager, line, { store, menu, mode, time });
  }

  /** The same split by the items alone; of a food-court order, for its last store's lines. */
  checkAvailabilityOrderItemOnCartBeforeChangeMode(time: number, mode: string): CartAvailability {
    const validOrder = cloneDeep(this.orderManager.order) ?? new Order();
    validOrder.orderitems = (validOrder.subs?.at(-1) ?? validOrder).orderitems;
    const store = this.orderManager.getStoreFromActiveManager();
    const menu = store?.menu;
    const invalidOrderItems = takeOutInvalid(validOrder, (line) => {
      if (!store || !menu) return false;
      const category = MenuManager.getCategory(menu, line.categoryId ?? '');
      const occasion = { store, menu, mode, time: this.storeClock(store, time) };
      return !!category && areChoicesOnOffer(this.menuManager, line, category, occasion);
    });
    return { validOrder, invalidOrderItems };
  }

  isVariationsAllSoldout(item?: Item | null): boolean {
    return !!item && [item, ...(item.variations ?? [])].every((entry) => this.isSoldout(entry));
  }

  checkOutOfStockOrder(order: Order): OutOfStockLine[] {
    return findOutOfStock(order, this.orderManager);
  }

  // Kinds of items

  isModifiable(item: Item): boolean {
    return (this.modifiableMap[this.getItemId(item)] ??= Item.isModifiable(item));
  }

  isRequiredModifier(item: Item): boolean {
    return (this.requiredModifierMap[this.getItemId(item)] ??=
      this.isModifiable(item) && !!item.mgroups?.some((group) => group.min > 0));
  }

  /** Whether the item leaves the guest something to choose. */
  isItemComboOrAlacarteHasModifier(category: Category, item: Item): boolean {
    return Item.isSet(category, item) || Item.isModifiable(item);
  }

  /** Neither a set nor a parent of variations. */
  isALaCarteItem(category: Category, item: Item): boolean {
    return (
      !Item.isSet(category, item) &&
      !Item.isVariations(item, this.settingManager.get('singleChildShowVariation', false))
    );
  }

  /** Whether one tap puts the item into the cart. */
  isSimpleItem(category: Category, item: Item): boolean {
    return (
      this.settingManager.get('menu.quickAlacarte', false) &&
      this.isALaCarteItem(category, item) &&
      !this.isRequiredModifier(item)
    );
  }

  private storeClock(store: Store, time: number): number {
    return this.menuManager.debugTime || this.directoryContext.storeClock(store, time);
  }

  private orderHasDiscount(discountId?: Id): boolean {
    return !!this.orderManager.order?.discounts?.some(({ id }) => sameId(id, discountId));
  }

  private removeUnlockLines(lines: OrderItem[]): void {
    for (const line of lines) {
      const holder = storeManagerOf(this.orderManager, line);
      const item = this.getMainItem(line);
      if (line.categoryType === 'unlockItem' && item) holder?.removeUnlockByItemId(item.id);
      else if (line.category) holder?.removeUnlockItems(line.category);
    }
  }
}
