import { inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Discount } from '../../model/discount/discount';
import { sameId, type Id } from '../../model/id';
import type { Category } from '../../model/menu/category';
import type { Offer } from '../../model/order/offer';
import { OrderItem } from '../../model/order/order-item';
import { RoutingService } from '../../platform/navigation/routing.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { cloneDeep } from '../../util/clone-deep';
import { DELAYS } from '../../util/delays';
import { OrderManager } from '../order/order-manager';
import { CartBase } from './cart-base';
import { linesOf, storeManagerOf } from './order-lines';
import {
  discountIdOfKey,
  entryKey,
  unlockTypeOf,
  type UnlockEntry,
  type UnlockItemEntry,
} from './unlock/unlock-entry';
import {
  bringsOnlyChoice,
  dropOffer,
  dropPromoCode,
  hasDiscount,
  holdsSource,
  sourceOf,
} from './unlock/unlock-source';

/** The cart of the ordering screens, with what discounts unlock and what the guest brought for them. */
@Injectable({ providedIn: 'root' })
export class CartService extends CartBase {
  private readonly injector = inject(Injector);
  private readonly t = inject(TranslateService);
  private readonly routingService = inject(RoutingService);

  /** That of the ordering screen in view, once it has handed it over. */
  byodDialogService = inject(DialogService);

  /** Holds the picks of an unlock dialog until they are confirmed. Never `clear` it: that deletes the saved carts. */
  unlockCatOrderManager: OrderManager | null = null;
  /** The units that the unlock being filled grants. */
  unlockItemsMaxAmount?: number;
  /** The category of the unlock being filled. */
  unlockCatCurrent?: Category;
  /** What other coupons for that category pay for. It takes no room. */
  unlockPicksOfOthers: OrderItem[] = [];

  calculateOrder_checkoutPageCallback: (() => void) | null = null;
  private dueCalculate?: () => void;

  /** The discount that each entered coupon-set code unlocked. */
  get couponSetKeyMap(): Record<string, Id> {
    return this.orderManager.couponSets;
  }

  setByodDialog(dialogService: DialogService): void {
    this.byodDialogService = dialogService;
  }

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
    const { orderManager: held } = this;
    held.declined = held.declined.filter((source) => holdsSource(held, source));
    const stale = linesOf(this.orderManager.order).filter(
      ({ discountId }) =>
        discountId && !hasDiscount(this.orderManager, discountIdOfKey(discountId)),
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
    this.byodDialogService.showAlert('', question, onAnswer, true);
  }

  /** Drops the offer or the promo code that brought the discount, whatever the unlock's minimum. */
  orderPromoCodesOrOffersHanle(discount: Discount, _min?: number, offerId?: Id | null): void {
    const type = unlockTypeOf(discount);
    if (type === 'reward') dropOffer(this.orderManager, discount, offerId);
    if (type === 'promoCode') dropPromoCode(this.orderManager, discount);
  }

  /**
   * None of these unlocks is taken, and their picks go. So does a code or coupon that brought nothing
   * else; whatever stays offers its unlock no more. False if nothing went.
   */
  declineUnlocks(entries: UnlockEntry[]): boolean {
    const { orderManager: held } = this;
    const countHeld = () => held.selectedOffers.length + held.codes.length;
    const before = countHeld();
    const distinct = new Map(entries.map((entry) => [entryKey(entry), entry]));
    for (const entry of distinct.values()) {
      const { unlockDiscount, min, offerId } = entry;
      if (!bringsOnlyChoice(held, entry)) held.declined.push(sourceOf(held, entry));
      else this.orderPromoCodesOrOffersHanle(unlockDiscount, min, offerId);
    }
    this.unlockCatOrderManager?.clearOrderItems();
    // What went may have lowered the price too. If nothing went, a pricing would only ask again.
    const isGivenBack = countHeld() < before;
    if (isGivenBack) this.runCalculateOrderCheckoutCallback();
    return isGivenBack;
  }

  isDeclined(entry: UnlockEntry): boolean {
    const source = sourceOf(this.orderManager, entry);
    return this.orderManager.declined.some((declined) => sameId(declined, source));
  }

  /** Whoever enters a code anew may want its treat after all. */
  offerAgain(code: string): void {
    this.orderManager.declined = this.orderManager.declined.filter((source) => source !== code);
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
    if (this.settingManager.get('isMultiOffer')) {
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

  saveCouponSetKeyMap(code: string, discountId: Id): void {
    this.couponSetKeyMap[code] = discountId;
  }

  getDiscountIdByCouponSetKey(code: string): Id | undefined {
    return Object.hasOwn(this.couponSetKeyMap, code) ? this.couponSetKeyMap[code] : undefined;
  }

  private removeUnlockLines(lines: OrderItem[]): void {
    for (const line of lines) {
      const holder = storeManagerOf(this.orderManager, line);
      const item = OrderItem.getMainItem(line);
      if (line.categoryType === 'unlockItem' && item) holder?.removeUnlockByItemId(item.id);
      else if (line.category) holder?.removeUnlockItems(line.category);
    }
  }
}
