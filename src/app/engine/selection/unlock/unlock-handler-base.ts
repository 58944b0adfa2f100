import { inject } from '@angular/core';
import { NavigationEnd } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { filter, first, map, skipWhile, Subscription } from 'rxjs';
import { OrderContext } from '../../../core/context/order/order-context';
import type { Discount } from '../../../model/discount/discount';
import { type Id, sameId } from '../../../model/id';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import type { Store } from '../../../model/store/store';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { BaseService } from '../../../ui/base.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { localized } from '../../../util/localized';
import { CartService } from '../../cart/cart.service';
import { linesOf } from '../../cart/order-lines';
import {
  entryKey,
  filterDiscountsByBenefitType,
  unlockTypeOf,
  type UnlockEntry,
} from '../../cart/unlock/unlock-entry';
import { bringsOnlyChoice } from '../../cart/unlock/unlock-source';
import { MenuManager } from '../../menu/menu-manager';
import { OrderManager } from '../../order/order-manager';
import type {
  UnlockDialogInput,
  UnlockDialogResult,
  UnlockInput,
  UnlockOffers,
} from './unlock-input';

/** A discount that unlocks something, with one of the stores where it does. */
export interface UnlockCandidate {
  store: Store;
  discount: Discount;
}

/** What the handlers of unlocked categories and of unlocked items share. */
export abstract class UnlockHandlerBase extends BaseService {
  private readonly t = inject(TranslateService);
  protected readonly cartService = inject(CartService);
  protected readonly orderManager = inject(OrderManager);
  protected readonly orderContext = inject(OrderContext);
  protected readonly menuManager = inject(MenuManager);
  protected readonly routingService = inject(RoutingService);
  protected readonly dialogService = inject(DialogService);
  private leaving = Subscription.EMPTY;

  protected findCandidates(benefitType: 'unlock' | 'unlockItem'): UnlockCandidate[] {
    const unlocking = (discounts?: Discount[]) =>
      filterDiscountsByBenefitType(benefitType, discounts);

    if (!this.orderContext.courtId) {
      return this.orderManager
        .getManagers()
        .flatMap(({ store }) =>
          unlocking(store.menu?.discounts).map((discount) => ({ store, discount })),
        );
    }
    return unlocking(this.orderContext.court?.discounts).flatMap((discount) =>
      (discount.benefits?.[0].possibleStoreIds ?? []).flatMap((storeId) => {
        const store = this.joinCourtStore(storeId);
        return store ? { store, discount } : [];
      }),
    );
  }

  /** The offer being edited, else the first that pays for nothing yet. */
  protected pickOffer({ editedOfferId }: UnlockInput, offers?: UnlockOffers): Id | null {
    return editedOfferId || this.cartService.getVacantOfferIdInOrderManager(offers?.offerIds);
  }

  /** Each of these offers pays for a line already. A pricing may go on naming them. */
  protected areSpent(offers?: UnlockOffers): boolean {
    const offerIds = offers?.offerIds;
    return !!offerIds?.length && !this.cartService.getVacantOfferIdInOrderManager(offerIds);
  }

  protected isOnOffer(store: Store, category: Category, group: ItemGroup, item: Item): boolean {
    const { mode } = this.orderManager;
    const time = this.menuManager.getTime(store);
    return this.menuManager.isAvailableItem(
      store,
      category,
      group,
      item,
      mode === 'takeaway',
      time,
      mode,
    );
  }

  protected isTaken(entry: UnlockEntry): boolean {
    const key = entryKey(entry);
    return linesOf(this.orderManager.order).some(({ discountId }) => sameId(discountId, key));
  }

  /** For what cannot be had now. Else the order would spend a coupon, and bring nothing for it. */
  protected giveBackCoupons(missing: UnlockEntry[]): void {
    const paid = missing.filter(
      (entry) =>
        unlockTypeOf(entry.unlockDiscount) === 'reward' &&
        bringsOnlyChoice(this.orderManager, entry) &&
        !this.isTaken(entry),
    );
    if (!paid.length || !this.cartService.declineUnlocks(paid)) return;
    const language = this.t.getCurrentLang();
    const names = paid.map(({ item, category }) => localized(item ?? category, language));
    const items = [...new Set(names)].join(', ');
    this.dialogService.showToast(this.t.instant('cart.coupon-without-dish', { items }));
  }

  /**
   * Call it with the dialogs for a choice. Whoever leaves them without one has declined it, also if the
   * phone's own Back has closed them.
   */
  protected giveBackWhatIsLeft(entries: UnlockEntry[]): void {
    this.leaving.unsubscribe();
    this.leaving = this.routingService.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        map(() => this.routingService.isAux()),
        skipWhile((isOpen) => !isOpen),
        first((isOpen) => !isOpen),
      )
      .subscribe(() => {
        const left = entries.filter((entry) => !this.isTaken(entry));
        if (left.length) this.cartService.declineUnlocks(left);
      });
  }

  protected openDialog(
    route: string,
    input: UnlockDialogInput,
    autoClose: boolean,
    onAnswer?: (result: UnlockDialogResult) => void,
  ): void {
    const extras = { autoClose, queryParams: { disableClose: true } };
    this.dialogService.openAux(route, { ...input }, extras, onAnswer);
  }

  /** A store of the food court with a menu. One the guest has not visited gets its order here. */
  private joinCourtStore(storeId: Id): Store | undefined {
    const { court, slimMenu, mode } = this.orderContext;
    const manager = this.orderManager.findOm(storeId);
    const store = manager?.store.menu ? manager.store : slimMenu?.[storeId];
    if (store && court && mode && !manager)
      this.orderManager.createSwitchCourtOrder(court, store, mode);
    return store;
  }
}
