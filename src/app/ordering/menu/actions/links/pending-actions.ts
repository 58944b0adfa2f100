/*
 * Carries out one queued action, chosen by its `action` field, against the menu that is open at
 * that moment. Items, search results and discounts are looked up by id in the order manager, pass
 * the item gate and then enter the item flow; earlier orders and CRM offers are handed to their
 * own helpers. Several fields call `inject` or build classes that do, so an instance has to be
 * created inside an injection context, which `LinkActions` sets up.
 */
import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { OrderContext } from '../../../../core/context/order/order-context';
import { SettingManager } from '../../../../core/context/setting-manager';
import { shallowCopy } from '../../../../engine/menu/copy-records';
import { MenuManager } from '../../../../engine/menu/menu-manager';
import { OrderManager } from '../../../../engine/order/order-manager';
import type { ItemSelection } from '../../../../engine/selection/item-dialog-input';
import { ItemFlow } from '../../../../engine/selection/item-flow';
import { OrderFlowManager } from '../../../../engine/selection/order-flow-manager';
import { minPriceAlone } from '../../../../engine/selection/variations';
import type { Id } from '../../../../model/id';
import type { OrderAction } from '../../../../platform/container/links/order-action';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { DELAYS } from '../../../../util/delays';
import { localized } from '../../../../util/localized';
import { ItemGate } from '../../grid/item-gate';
import { MenuPrompts } from '../../page/state/menu-prompts';
import { CheckoutEntry } from '../checkout-entry';
import { Questions } from '../questions';
import { CouponActions } from './coupon-actions';
import { ReorderActions } from './reorder-actions';

/**
 * Handed over as a function, so that this import runs only when somebody calls it.
 */
const itemNotAvailable = async () =>
  (await import('../../grid/alerts/item-not-available-dialog.component'))
    .ItemNotAvailableDialogComponent;

/** What the menu page does with each action that `LinkActions` has taken. */
export class PendingActions {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  private readonly dialogService = inject(DialogService);
  private readonly settingManager = inject(SettingManager);
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly orderFlowManager = inject(OrderFlowManager);
  private readonly menuManager = inject(MenuManager);
  private readonly prompts = inject(MenuPrompts);
  private readonly checkoutEntry = inject(CheckoutEntry);
  private readonly coupons = inject(CouponActions);
  /**
   * `ReorderActions` injects its own fields, which works here because field initializers still run
   * in the injection context of the constructor call.
   */
  private readonly reorders = new ReorderActions();
  private readonly questions = new Questions();
  private readonly gate = new ItemGate();
  private readonly itemFlow = new ItemFlow();

  /**
   * The promise settles with the handler's own, and the queue in `LinkActions` waits for it. An
   * action without a case here ends quietly with nothing done.
   */
  async process(action: OrderAction): Promise<void> {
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
    const found = this.find(params.itemId);
    // Read before the check because both the toast and the question need the name; for an unknown
    // id, `localized` is given undefined.
    const name = localized(found?.item, this.context.userLang);
    if (!found || !this.isOnOffer(found)) {
      const text = this.t.instant('byod.pages.order-page.item-message', { name });
      return this.dialogService.showToast(text, DELAYS.linkItemToast);
    }
    // Otherwise the item's own dialog is the question.
    if (this.settingManager.get('menu.quickAlacarte')) {
      const question = this.t.instant('byod.pages.order-page.add-promo-item-message');
      if (!(await this.questions.confirmAdding(name, question))) return;
    }
    // Spread into a new object, so the looked-up selection stays as it was. A link that says
    // nothing about a recommendation counts as false.
    await this.add({ ...found, isRecommend: params.isRecommend ?? false });
  }

  private async addSearchItem(action: OrderAction<'addSearchItem'>): Promise<void> {
    const found = this.find(action.params.itemId);
    if (found) {
      // The search lists variations one by one, so this one is meant and none of its siblings.
      const alone = { variations: [], minPrice: minPriceAlone(found.item) };
      // `Object.assign` writes into its first argument. Without the copy, the item found in the
      // menu would itself lose its variations.
      const item = Object.assign(shallowCopy(found.item), alone);
      return this.add({ ...found, item });
    }
    // The item is not in this menu, so the dialog can only show the record that the action brought
    // along.
    const data = { item: action.params.itemObj };
    const answer = await this.questions.choose(itemNotAvailable, data);
    if (answer !== 'changeStore') return;
    // The action travels with the mode selector, so that the wish is not lost when the store
    // changes. Any other answer ends it here.
    this.orderFlowManager.smartShowModeSelector({ pendingAction: [action] });
  }

  private async addDiscount({ params }: OrderAction<'addDiscount'>): Promise<void> {
    const { discount } = params;
    // A discount is either the code itself or a record whose first benefit holds it: 'D5' gives
    // 'D5', and benefits with the codes 'D5' and 'D6' give 'D5' as well. Without benefits the code
    // is undefined, `find` returns nothing and the guest is told that the promotion is
    // unavailable.
    const code = typeof discount === 'string' ? discount : discount?.benefits?.[0]?.code;
    const found = this.find(code);
    if (!found) {
      return this.questions.tellUnavailable(this.t.instant('byod.pages.order-page.promotion'));
    }

    // A missing or unknown flow counts as 'order', so only an exact 'checkout' leads on to the
    // checkout.
    const flow = params.flow === 'checkout' ? 'checkout' : 'order';
    await this.gate.admit(found.category, found.item, () => {
      this.itemFlow.itemHandle(found, flow);
      // The item may have opened a dialog, which leaving at once would cancel.
      if (flow === 'checkout') this.prompts.add('link', () => this.checkoutEntry.fromCartButton());
    });
  }

  private async add(selection: ItemSelection): Promise<void> {
    const { category, item } = selection;
    // Comes before `admit`, so an item refused here never reaches the gate's other checks or the
    // item flow.
    if (this.gate.turnsAwayNonMember(item)) return;
    await this.gate.admit(category, item, () => this.itemFlow.itemSelected(selection));
  }

  private find(itemId?: Id): ItemSelection | undefined {
    const place = itemId ? this.orderManager.reverseLookupItem(itemId) : null;
    // A place without an item counts as not found, so callers need to check only the selection
    // itself.
    return place?.i && { category: place.c, itemgroup: place.ig, item: place.i };
  }

  private isOnOffer({ category, itemgroup, item }: ItemSelection): boolean {
    const { store, mode } = this.orderContext;
    // Without a store nothing is on offer, and `addItem` ends with its toast.
    if (!store) return false;
    const time = this.menuManager.getTime(store);
    // `as const` makes this a tuple of fixed length, which TypeScript needs to spread it into
    // separate parameters. The order of the three must match the end of the `isAvailableItem`
    // call.
    const occasion = [mode === 'takeaway', time, this.orderManager.mode] as const;
    return this.menuManager.isAvailableItem(store, category, itemgroup, item, ...occasion);
  }
}
