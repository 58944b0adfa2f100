/*
 * Works off the order actions that deep links and other screens have queued, and brings their
 * items, discounts, coupons and earlier orders into the cart of the page. Actions travel from the
 * deep link service through the prompt queue to processPendingAction, which sends each to its
 * handler. Items are looked up in the current menu first and then pass the members check and the
 * question of their category before the page takes them. The class uses inject in its fields and
 * hands the page to its helpers, so it must be created in an injection context.
 */
import { inject } from '@angular/core';
import { storeClock } from '../../../core/context/directory/store-clock';
import { DELAYS } from '../../../util/delays';
import { localized } from '../../../util/localized';
import { shallowCopy } from '../../../engine/menu/copy-records';
import { MenuManager } from '../../../engine/menu/menu-manager';
import type { Id } from '../../../model/id';
import type { ItemSelection } from '../../../engine/selection/item-selection-page';
import type { OrderAction } from '../../../platform/container/links/order-action';
import { ItemNotAvailableDialogComponent } from '../grid/alerts/item-not-available-dialog.component';
import { CategoryGate } from '../grid/category-gate';
import { turnsAwayNonMember } from '../grid/members-only';
import type { MenuPageBase } from '../page/menu-page-base';
import { CouponActions } from './coupon-actions';
import { Questions } from './questions';
import { ReorderActions } from './reorder-actions';

/** Takes to the guest what links and other screens have left for the menu page. */
export class LinkActions {
  private readonly menuManager = inject(MenuManager);
  private readonly questions = new Questions();
  private readonly gate = new CategoryGate();

  readonly coupons: CouponActions;
  private readonly reorders: ReorderActions;

  constructor(private readonly page: MenuPageBase) {
    this.coupons = new CouponActions(page);
    this.reorders = new ReorderActions(page);
  }

  /** Takes the whole queue when its turn has come; then each action waits for the one before. */
  runProcessPendingActions(): void {
    // Returns early on an empty queue, so no empty prompt is added.
    const { prompts, orderManager, deepLinkService } = this.page;
    if (!deepLinkService.orderActions.length) return;
    prompts.add('link', () =>
      orderManager.processActions(deepLinkService.popOrderActions(), (action) =>
        prompts.add('link', () => this.processPendingAction(action)),
      ),
    );
  }

  /**
   * Returns the promise of the handler, so the prompt lasts until the action is done, questions
   * included.
   */
  private async processPendingAction(action: OrderAction): Promise<void> {
    switch (action.action) {
      case 'addItem':
        return this.addItem(action);
      case 'addSearchItem':
        return this.addSearchItem(action);
      case 'addDiscount':
        return this.addDiscount(action);
      case 'addCrmOffer':
        return this.coupons.addCrmOffer(action);
      case 'addOrderItem':
        return this.reorders.addOrderItem(action.params.orderitem);
      case 'addOrder':
        return this.reorders.addOrder(action.params.order);
      case 'addPreorder':
        return this.reorders.addPreorder(action.params.order);
    }
  }

  private async addItem({ params }: OrderAction<'addItem'>): Promise<void> {
    const { page } = this;
    const found = this.find(params.itemId);
    const name = localized(found?.item, page.context.userLang);
    // An item missing from the menu and one not served now end in the same toast; in the first
    // case there is no item to take a name from.
    if (!found || !this.isAvailableNow(found)) {
      const text = page.t.instant('byod.pages.order-page.item-message', { name });
      return page.dialogService.showToast(text, DELAYS.linkItemToast);
    }
    // Otherwise the item's own dialog is the question.
    if (page.getSetting('menu.quickAlacarte', false)) {
      const question = page.t.instant('byod.pages.order-page.add-promo-item-message');
      if (!(await this.questions.confirmAdding(name, question))) return;
    }
    await this.add({ ...found, isRecommend: params.isRecommend ?? false });
  }

  private async addSearchItem(action: OrderAction<'addSearchItem'>): Promise<void> {
    const found = this.find(action.params.itemId);
    // The changes go onto a copy; assigned to found.item itself, they would strip the variations
    // from the menu.
    if (found) {
      // The search lists variations one by one, so this one is meant and none of its siblings.
      const item = Object.assign(shallowCopy(found.item), { variations: [], minPrice: 0 });
      return this.add({ ...found, item });
    }
    // The store lacks the item, so the dialog is given the object that came with the search.
    const data = { item: action.params.itemObj };
    if ((await this.questions.choose(ItemNotAvailableDialogComponent, data)) !== 'changeStore')
      return;
    // The action goes along to the mode selector, so the wish for this item is not lost with the
    // change of store.
    this.page.orderFlowManager.smartShowModeSelector({ pendingAction: [action] });
  }

  private async addDiscount({ params }: OrderAction<'addDiscount'>): Promise<void> {
    const { page } = this;
    const { discount, flow } = params;
    // The code of the discount is looked up as an item id, whether it comes as a plain string or
    // as the first benefit of an object.
    const found = this.find(
      typeof discount === 'string' ? discount : discount?.benefits?.[0]?.code,
    );
    if (!found)
      return this.questions.tellUnavailable(page.t.instant('byod.pages.order-page.promotion'));

    const atCheckout = flow === 'checkout';
    const { category, itemgroup, item } = found;
    // The work is handed over as a callback, so a refused question leaves the cart alone and the
    // guest on the menu.
    await this.gate.admit(category, item, () => {
      page.itemHandle(category, itemgroup, item, atCheckout ? 'checkout' : 'order');
      // The item may have opened a dialog, which leaving at once would cancel.
      if (atCheckout) page.prompts.add('link', () => page.mobileCartClicked());
    });
  }

  /**
   * The members check comes before the gate, so a guest who is turned away is not asked the
   * question of the category first.
   */
  private async add(selection: ItemSelection): Promise<void> {
    const { category, item } = selection;
    if (turnsAwayNonMember(this.page, item)) return;
    await this.gate.admit(category, item, () => this.page.itemSelected(selection));
  }

  /**
   * Renames the short keys of the lookup. An empty id, an unknown one and a place without an item
   * all give undefined.
   */
  private find(itemId?: Id): ItemSelection | undefined {
    const place = itemId ? this.page.orderManager.reverseLookupItem(itemId) : null;
    return place?.i && { category: place.c, itemgroup: place.ig, item: place.i };
  }

  private isAvailableNow({ category, itemgroup, item }: ItemSelection): boolean {
    const { orderContext, orderManager, timeService } = this.page;
    const { store, mode } = orderContext;
    if (!store) return false;
    // Availability is judged by the clock of the store, not by the plain device time.
    const now = storeClock(store, timeService.getTime());
    // The tuple is const so that it can be spread into the fixed parameters of isAvailableItem,
    // whose order it has to follow.
    const occasion = [mode === 'takeaway', now, orderManager.mode] as const;
    return this.menuManager.isAvailableItem(store, category, itemgroup, item, ...occasion);
  }
}
