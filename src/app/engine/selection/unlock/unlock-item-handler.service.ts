import { inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import { sameId, type Id } from '../../../model/id';
import { Item } from '../../../model/menu/item';
import type { OrderItem } from '../../../model/order/order-item';
import { cloneDeep } from '../../../util/clone-deep';
import { ITEM_DIALOGS } from '../../cart/dialog-routes';
import {
  entryKey,
  unlockTypeOf,
  type UnlockEntry,
  type UnlockItemEntry,
} from '../../cart/unlock/unlock-entry';
import { ItemFlow } from '../item-flow';
import { isLineOf } from '../variations';
import { UnlockHandlerBase } from './unlock-handler-base';
import type { UnlockDialogInput, UnlockDialogResult, UnlockInput } from './unlock-input';

interface FoundEntry extends UnlockItemEntry {
  /** It has sold out, or is not served now. */
  isMissing: boolean;
}

const hasKeyOf = (entry: UnlockEntry) => (other: UnlockEntry) =>
  entryKey(other) === entryKey(entry);

/** Puts the single items that the order's discounts unlock into the order, asking where it must. */
@Injectable({ providedIn: 'root' })
export class UnlockItemHandlerService extends UnlockHandlerBase {
  private readonly injector = inject(Injector);
  private flow?: ItemFlow;

  /** Works out what the input unlocks and, if anything, starts the flow that adds it. */
  processUnlockItem(input: UnlockInput): UnlockItemEntry[] {
    const found = this.findEntries(input);
    const served = found.filter(({ isMissing }) => !isMissing);
    this.giveBackCoupons(found.filter((entry) => !served.some(hasKeyOf(entry))));
    const entries = served.filter((entry) => !this.cartService.isDeclined(entry));
    // Taking an item causes a pricing. Were it offered again on that, the guest could never leave.
    if (entries.every((entry) => this.isTaken(entry))) return [];

    this.cartService.createUnlockCatOrderManager(entries);
    if (this.orderManager.multi) this.showList(entries);
    else if (entries.every((entry) => entry.canAddDirectly)) this.addDirectly(entries);
    else if (entries.length === 1 && !this.asksForVariation(entries[0])) this.configure(entries[0]);
    else this.showList(entries);
    return entries;
  }

  popUpUnlockItemDialog(
    input: UnlockDialogInput = {},
    autoClose = true,
    onAnswer?: (result: UnlockDialogResult) => void,
  ): void {
    this.openDialog(ITEM_DIALOGS.unlockItem, input, autoClose, onAnswer);
  }

  /** Replaces the entries' lines in the order by the picks of the unlock order. */
  moveOrderItemFromUnlockManagerToOrderManager(entries: UnlockEntry[]): UnlockDialogResult {
    this.orderManager.takeRewards(() => {
      for (const entry of entries) {
        this.orderManager.findOm(entry.store.id)?.removeUnlockByDiscountId(entryKey(entry));
      }
      for (const { store, order } of this.cartService.unlockCatOrderManager?.getManagers() ?? []) {
        this.orderManager.switchManager(store.id);
        for (const pick of order?.orderitems ?? []) {
          const entry = entryOfLine(entries, store.id, pick);
          if (entry) this.orderManager.addOrderItem(lineFor(entry, pick), false, entryKey(entry));
        }
      }
    });
    return { unlockItemChanged: true };
  }

  afterUnlockItemDialogClosed(result: UnlockDialogResult): void {
    if (result.unlockItemChanged) this.cartService.clearUnlockCatOrderManager(true);
  }

  private findEntries(input: UnlockInput): FoundEntry[] {
    const unlocking = input.availableUnlockItemDiscounts;
    if (!unlocking) return [];

    const met = new Set<Id>();
    return this.findCandidates('unlockItem').flatMap(({ store, discount }) => {
      const offers = unlocking[discount.id];
      const code = discount.benefits?.find(({ type }) => type === 'unlockItem')?.code;
      const place = offers && code ? store.menu?.rimap?.[code] : undefined;
      if (!place || met.has(place.i.id) || this.areSpent(offers)) return [];
      const { c, ig: itemGroup, i: item } = place;
      met.add(item.id);
      const canBeHad =
        this.isOnOffer(store, c, itemGroup, item) && !this.cartService.isSoldout(item, c);

      return {
        isMissing: !canBeHad,
        store,
        category: Object.assign(cloneDeep(c), { type: 'unlockItem' }),
        item: cloneDeep(item),
        itemGroup,
        min: 1,
        max: 1,
        unlockDiscount: discount,
        offerId: this.pickOffer(input, offers),
        canAddDirectly: !Item.isSet(c, item) && !Item.isModifiable(item),
      };
    });
  }

  private showList(unlocks: UnlockEntry[]): void {
    this.giveBackWhatIsLeft(unlocks);
    this.popUpUnlockItemDialog({ unlocks }, false, (result) => {
      this.routingService.navigateCloseModal();
      this.afterUnlockItemDialogClosed(result);
    });
  }

  private addDirectly(entries: UnlockItemEntry[]): void {
    // What an earlier run added is in the unlock order already.
    const missing = entries.filter((entry) => !this.isTaken(entry));
    for (const entry of missing) this.cartService.addUnlockItemDirectlyToUnlockOrderManager(entry);
    this.confirm(entries);
  }

  /** Runs the item's own dialogs. Its category's type sends the choice to the unlock order. */
  private configure(entry: UnlockItemEntry): void {
    const { store, category, itemGroup, item, max } = entry;
    this.cartService.unlockCatOrderManager?.switchManager(store.id);
    this.cartService.unlockItemsMaxAmount = max;
    this.cartService.unlockCatCurrent = category;
    const callbackAfterAddToCart = () => this.confirm([entry]);
    const opt = { canModifyQty: false, maxQty: max, callbackAfterAddToCart };
    this.giveBackWhatIsLeft([entry]);
    this.itemFlow().itemSelected({ category, itemgroup: itemGroup, item, opt });
  }

  /** The dialogs of an unlock close down to the first. That must be the list, not a variation dialog. */
  private asksForVariation({ category, itemGroup: itemgroup, item }: UnlockItemEntry): boolean {
    return this.itemFlow().asksForVariation({ category, itemgroup, item });
  }

  private confirm(entries: UnlockEntry[]): void {
    this.afterUnlockItemDialogClosed(this.moveOrderItemFromUnlockManagerToOrderManager(entries));
  }

  private itemFlow(): ItemFlow {
    return (this.flow ??= runInInjectionContext(this.injector, () => new ItemFlow()));
  }
}

/** By its item first: by the category alone, two items of one category would share a discount. */
function entryOfLine(
  entries: UnlockEntry[],
  storeId: Id,
  line: OrderItem,
): UnlockEntry | undefined {
  const ofStore = entries.filter(({ store }) => sameId(store.id, storeId));
  return (
    ofStore.find(({ item }) => item && isLineOf(line, item)) ??
    ofStore.find(({ category }) => sameId(category.id, line.categoryId))
  );
}

function lineFor({ unlockDiscount, offerId }: UnlockEntry, pick: OrderItem): OrderItem {
  const line = cloneDeep(pick);
  line.categoryType = 'unlockItem';
  line.unlockDiscountConditionType = unlockTypeOf(unlockDiscount);
  if (offerId) line.offerId = offerId;
  return line;
}
