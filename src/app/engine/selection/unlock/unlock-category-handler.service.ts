/*
 * Turns the discounts of an order into categories from which the guest may pick unlocked items,
 * and opens the dialog for them. `processUnlockCategory` matches the candidates against the input,
 * builds entries with their limits, drops declined and duplicate ones and passes the rest to
 * `showUnlockCategory`. Editing an existing choice takes the same path with flags that keep picked
 * categories in. The picks are held in an unlock order manager on the cart service. When the
 * dialog is confirmed, `needCheckUnlock` is lowered so that the resulting run does not offer the
 * same things again.
 */
import { inject, Injectable } from '@angular/core';
import { SettingManager } from '../../../core/context/setting-manager';
import type { Benefit } from '../../../model/discount/benefit';
import type { Discount } from '../../../model/discount/discount';
import { sameId, type Id } from '../../../model/id';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import { OrderItem } from '../../../model/order/order-item';
import { Store } from '../../../model/store/store';
import { cloneDeep } from '../../../util/clone-deep';
import { ITEM_DIALOGS } from '../../cart/dialog-routes';
import { linesOf } from '../../cart/order-lines';
import { discountKey, entryKey, type UnlockEntry } from '../../cart/unlock/unlock-entry';
import { UnlockHandlerBase, type UnlockCandidate } from './unlock-handler-base';
import type {
  CurrentDiscount,
  UnlockDialogInput,
  UnlockDialogResult,
  UnlockInput,
} from './unlock-input';

/** Offers the categories that the order's discounts unlock. */
@Injectable({ providedIn: 'root' })
export class UnlockCategoryHandlerService extends UnlockHandlerBase {
  private readonly settingManager = inject(SettingManager);

  /** A confirmed choice causes a pricing, and the pricing a run: false lets that one run pass. */
  needCheckUnlock = true;

  /** Works out what the input unlocks and, if anything, opens the unlock dialog. */
  processUnlockCategory(
    input: UnlockInput,
    isCoupon = false,
    isEditCoupon = false,
    isEdit = false,
  ): UnlockEntry[] {
    // A coupon run is not held back by the flag. The flag is raised again at once, even when this
    // run is skipped, so a confirmed choice silences one run at most.
    const isSkipped = !this.needCheckUnlock && !isCoupon;
    this.needCheckUnlock = true;
    const discountIds = input.availableUnlockDiscountIds;
    if (isSkipped || !discountIds) return [];

    // Candidates are narrowed to the discounts named in the input, less those whose offers are
    // spent.
    const candidates = this.findCandidates('unlock')
      .filter(({ discount }) => discountIds.some((id) => sameId(id, discount.id)))
      .filter(({ discount }) => !this.areSpent(input.availableUnlockDiscounts?.[discount.id]));
    const unlocked = candidates.flatMap((candidate) => this.entriesOf(candidate, input));
    const isServed = ({ discount }: UnlockCandidate) =>
      unlocked.some(({ unlockDiscount }) => sameId(unlockDiscount.id, discount.id));
    // Discounts that yielded no entry have their coupons given back. This is judged before
    // declined and duplicate entries are removed, so a discount that merely lost a category to
    // another still counts as served.
    this.giveBackCoupons(
      candidates.filter((each) => !isServed(each)).flatMap((each) => this.missingOf(each, input)),
    );
    const wanted = unlocked.filter((entry) => !this.cartService.isDeclined(entry));
    // Where two discounts unlock one category, the first wins.
    let entries = wanted.filter(
      (entry) => entry === wanted.find((other) => offersSameCategory(entry, other)),
    );
    if (!entries.length) return [];

    if (isCoupon) {
      // The wanted entries go in beside the deduplicated ones, so a discount whose category went
      // to another discount can still supply copies for its own coupons.
      entries.push(...this.furtherCoupons(input, entries, wanted));
    } else if (!isEditCoupon && !isEdit) {
      // `isPicked` reads the unlock order manager from the cart service, so the manager is created
      // before the filter runs. Categories with a picked item are then left out, which can empty
      // the list; in that case no dialog opens.
      this.cartService.createUnlockCatOrderManager(entries);
      entries = entries.filter(
        ({ store, category }) => !this.isPicked(store, category.groups[0].items),
      );
    }
    this.showUnlockCategory(entries, isCoupon, isEditCoupon, input.currentDiscounts);
    return entries;
  }

  /** Reopens the dialog for a choice that is already in the order. */
  editUnlockCategory(
    discountIds: Id[],
    offerId?: Id | null,
    currentDiscounts?: CurrentDiscount[],
  ): void {
    const couponType = this.settingManager.get('couponType', 'itemVoucher');
    const isEditCoupon = this.orderManager.selectedOffers.some(
      ({ id, reward }) => sameId(id, offerId) && reward?.type === couponType,
    );
    // No offer details are passed along here, so the limits come from the discount and the
    // category alone, and the edited offer is named by its id.
    const input = {
      availableUnlockDiscountIds: discountIds,
      editedOfferId: offerId,
      currentDiscounts,
    };
    // The last flag marks an edit: it skips the filter on picked categories, which would otherwise
    // hide the very choice to be changed.
    this.processUnlockCategory(input, false, isEditCoupon, true);
  }

  /** Copies of the store's unlock categories that are available at the selected time. */
  getUnlockCats(store: Store): Category[] {
    const time = this.menuManager.getTime(store);
    const { mode } = this.orderManager;
    return (
      this.menuManager.getAvailableUnlocks(store, time, this.orderManager.isTakeout(), mode) ?? []
    );
  }

  showUnlockCategory(
    unlocks: UnlockEntry[],
    isCoupon = false,
    isEditCoupon = false,
    currentDiscounts?: CurrentDiscount[],
  ): void {
    if (!unlocks.length) return;
    const picks = this.cartService.createUnlockCatOrderManager(unlocks);
    this.giveBackWhatIsLeft(unlocks);
    // Automatic closing is off because the callback closes the dialog itself.
    this.popUpUnlockCatDialog(
      { unlocks, isCoupon, isEditCoupon, currentDiscounts },
      false,
      ({ unlockItemChanged: confirmed, calculate }) => {
        this.routingService.navigateCloseModal();
        // A confirmation without picks leaves the check on. Emptiness is read before the unlock
        // order manager is cleared, and the flag is in place before the clearing can set off
        // further work.
        this.needCheckUnlock = !confirmed || picks.isEmpty();
        if (confirmed || calculate) this.cartService.clearUnlockCatOrderManager(true);
      },
    );
  }

  popUpUnlockCatDialog(
    input: UnlockDialogInput = {},
    autoClose = true,
    onAnswer?: (result: UnlockDialogResult) => void,
  ): void {
    this.openDialog(ITEM_DIALOGS.unlockCategory, input, autoClose, onAnswer);
  }

  /** The lines of the order that a reward unlocked. */
  getUnlockOrderItems(): OrderItem[] {
    return linesOf(this.orderManager.order).filter(
      (line) => OrderItem.isUnlockOrderItem(line) && line.unlockDiscountConditionType === 'reward',
    );
  }

  private entriesOf({ store, discount }: UnlockCandidate, input: UnlockInput): UnlockEntry[] {
    const benefit = unlockBenefit(discount);
    // A missing or zero count is taken as one application of the discount.
    const applicable = discount.conditions?.[0]?.applicable || 1;
    const offerId = this.pickOffer(input, input.availableUnlockDiscounts?.[discount.id]);

    return this.getUnlockCats(store)
      .filter((category) => isUnlockedBy(discount, category))
      .map((category) => {
        const [group] = category.groups;
        // The item list is replaced in place, which is possible because `getUnlockCats` hands out
        // copies; on the store's own categories it would remove items from the menu.
        group.items = group.items.filter((item) => this.isOnOffer(store, category, group, item));
        const max = this.cartService.newlogicAboutBenefitMax(
          benefit?.max || 1,
          applicable,
          category.unlockBenefitMax,
        );
        // The minimum may not exceed the maximum, or the choice could not be completed: a minimum
        // of 3 with a maximum of 2 becomes 2, and an absent minimum becomes 0.
        const min = Math.min(category.unlockBenefitMin ?? 0, max);
        return { store, category, min, max, unlockDiscount: discount, offerId };
      });
  }

  /** The categories of a discount of which nothing is served now. A closed store still asks for a time. */
  private missingOf({ store, discount }: UnlockCandidate, input: UnlockInput): UnlockEntry[] {
    // A closed store yields no entries, so its coupons are not given back merely because nothing
    // is served at this hour.
    if (!Store.isOpeningHours(store, this.menuManager.getTime(store))) return [];
    const offerId = this.pickOffer(input, input.availableUnlockDiscounts?.[discount.id]);
    return (store.menu?.unlocks ?? [])
      .filter((category) => isUnlockedBy(discount, category))
      .map((category) => ({ store, category, min: 0, max: 0, unlockDiscount: discount, offerId }));
  }

  /** Whether the unlock order already holds a unit of one of these items. */
  private isPicked(store: Store, items: Item[]): boolean {
    // Without a manager for this store nothing has been picked yet, and the answer is false.
    const manager = this.cartService.unlockCatOrderManager?.findOm(store.id);
    return !!manager && items.some((item) => manager.getQuantity(item) > 0);
  }

  /** Each coupon gets a choice of its own: a copy of its discount's entry, unless it has one or is spent. */
  private furtherCoupons(
    input: UnlockInput,
    offered: UnlockEntry[],
    unlocked: UnlockEntry[],
  ): UnlockEntry[] {
    // Keys already in use come from the entries about to be shown and from reward lines in the
    // order, so neither gets a second choice.
    const taken = [
      ...offered.map(entryKey),
      ...this.getUnlockOrderItems().map((line) => line.discountId),
    ];
    // With offers a, b and c, 2 of them available and a already offered, the slice keeps a and b,
    // the filter drops a, and one copy is made for b. The category is cloned so that the choices
    // do not share one object.
    return (input.availableUnlockDiscountIds ?? []).flatMap((discountId) => {
      const entry = unlocked.find(({ unlockDiscount }) => sameId(unlockDiscount.id, discountId));
      if (!entry) return [];
      const { offerIds = [], available = 0 } = input.availableUnlockDiscounts?.[discountId] ?? {};
      return offerIds
        .slice(0, available)
        .filter((offerId) => !taken.includes(discountKey(discountId, offerId)))
        .map((offerId) => ({ ...entry, category: cloneDeep(entry.category), offerId }));
    });
  }
}

function unlockBenefit({ benefits }: Discount): Benefit | undefined {
  return benefits?.find(({ type }) => type === 'unlock');
}

function isUnlockedBy(discount: Discount, { id }: Category): boolean {
  const benefit = unlockBenefit(discount);
  // With `useCodes` the list decides, otherwise the single code. Codes 7 and 9 unlock the
  // categories 7 and 9, the code "all" unlocks any category, and a missing list unlocks none.
  const codes = (benefit?.useCodes ? benefit.codes : [benefit?.code]) ?? [];
  return codes.some((code) => code === 'all' || sameId(code, id));
}

/** The stores of a food court may each have a category of one id: those are different ones. */
function offersSameCategory(a: UnlockEntry, b: UnlockEntry): boolean {
  return a.store.id === b.store.id && a.category.id === b.category.id;
}
