import { inject } from '@angular/core';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { injectLater } from '../../../core/inject-later';
import { PlatformService } from '../../../core/shell/platform.service';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';
import { CacheMapService } from '../../../util/caching/cache-map.service';
import { convertNowDateToStoreTimeZone } from '../../../util/time/time-zone';
import { TimeService } from '../../../util/time/time.service';
import { InventoryManager } from '../inventory-manager';
import {
  admitsChannel,
  admitsMode,
  admitsTier,
  admitsUser,
  type Audience,
  type Device,
  isPublishedIn,
} from './audience-rules';
import { canCompleteGroup, canCompleteSet, type Completion } from './completion';
import {
  isInStorePeriod,
  isItemScheduled,
  isModeServed,
  isScheduled,
  type Scheduled,
} from './schedule-rules';

export type Maybe<T> = T | null | undefined;

/** When and how the guest orders. The time is on the store's clock; see `getTime`. */
export type Occasion = [takeout: Maybe<boolean>, time: number, mode?: Maybe<OrderMode>];

/** The part of `MenuManager` that answers for single records and changes none of them. */
export abstract class RecordAvailability {
  readonly inventoryManager = inject(InventoryManager);
  protected readonly platformService = inject(PlatformService);
  private readonly timeService = inject(TimeService);
  private readonly memberContext = injectLater(MemberContext);
  private readonly directoryContext = injectLater(DirectoryContext);

  /** "member" or "guest", followed by the markers of the member's passes. */
  userTypes: string[] = [];
  /** The time and mode of a menu preview; they replace the guest's own. */
  debugTime?: Maybe<number>;
  debugMode?: Maybe<OrderMode>;

  protected abstract get currentDevice(): Device | undefined;

  /** A date whose device-local fields show the store's wall clock. */
  convertNowDateToStoreTimeZone(timezone?: Maybe<string>, time?: Maybe<number>): Date {
    return convertNowDateToStoreTimeZone(timezone, time || this.timeService.getTime());
  }

  /** The time that the order is for, or the given one, on the store's clock. */
  getTime(store?: Maybe<Store>, time?: number): number {
    return this.debugTime || this.directoryContext().storeClock(store, time);
  }

  setDebugTime(time: Maybe<number>): void {
    this.debugTime = time;
  }

  isAvailableByUserGroup(record: Audience): boolean {
    return admitsUser(record, this.userTypes);
  }

  /** An item without tiers of its own has those of its category. */
  isItemMemberTierAvailable(item: Maybe<Item>, category?: Maybe<Category>): boolean {
    const tiers = item?.memberTier?.length ? item.memberTier : category?.memberTier;
    return !tiers?.length || admitsTier(tiers, this.memberContext().member);
  }

  /** Whether one of the named periods of the store is running. */
  isAvailabeByPeriods(store: Store, codes: string[] | undefined, time: number): boolean {
    return isInStorePeriod(store, codes, time);
  }

  isAvailableByMenuPeriodMode(
    store: Store,
    codes: string[] | undefined,
    time: number,
    mode?: Maybe<OrderMode>,
  ): boolean {
    return isModeServed(store, codes, time, this.debugMode || mode);
  }

  /** Pre-ordering and viewing show the menu of table ordering, or that of the preview. */
  isAvailablebyModes(record: Audience, takeout: Maybe<boolean>, mode?: Maybe<OrderMode>): boolean {
    const wanted =
      mode === 'preorder' || mode === 'view'
        ? this.debugMode || 'byod'
        : mode || (takeout ? 'takeaway' : 'dinein');
    return admitsMode(record, wanted, this.currentDevice);
  }

  isAvailableChannel(
    record: Audience,
    channel = this.platformService.getChannel(),
    container = this.platformService.getContainer(),
  ): boolean {
    return admitsChannel(record, channel, container);
  }

  /** Whether the item is on offer. It may still be sold out, or in preparation. */
  isAvailableItem(
    store: Store,
    category: Maybe<Category>,
    group: Maybe<ItemGroup>,
    item: Item,
    ...[takeout, time, mode]: Occasion
  ): boolean {
    return (
      item.price >= 0 &&
      !item.suspended &&
      this.isAvailableByUserGroup(item) &&
      this.isItemMemberTierAvailable(item, category) &&
      this.isAvailablebyModes(item, takeout, mode) &&
      !this.inventoryManager.isHidden(item) &&
      isPublishedIn(category, group, item) &&
      isItemScheduled(store, item, time) &&
      this.isAvailableByMenuPeriodMode(store, item.periods, time, mode)
    );
  }

  /** Whether enough of the group's items are on offer and in stock. */
  isAvailableGroup(
    store: Store,
    category: Maybe<Category>,
    group: ItemGroup,
    takeout: Maybe<boolean>,
    time: number,
    isModifier = false,
    mode?: Maybe<OrderMode>,
  ): boolean {
    const ask = this.inStock(store, category, [takeout, time, mode]);
    return canCompleteGroup(ask, group, isModifier);
  }

  /** Whether every step of a set can be completed. */
  isAvailableCombo(
    store: Store,
    category: Maybe<Category>,
    item: Item,
    ...when: Occasion
  ): boolean {
    return canCompleteSet(this.inStock(store, category, when), item);
  }

  /** The same without the items that are in preparation. */
  isAvailableComboCheckPrep(
    store: Store,
    category: Maybe<Category>,
    item: Item,
    ...when: Occasion
  ): boolean {
    return canCompleteSet(this.readyNow(store, category, when), item);
  }

  isAvailableAd(
    store: Store,
    ad: Audience & Scheduled,
    takeout?: Maybe<boolean>,
    time?: Maybe<number>,
    mode?: Maybe<OrderMode>,
  ): boolean {
    return (
      this.isAvailableByUserGroup(ad) &&
      this.isAvailablebyModes(ad, takeout, mode) &&
      isScheduled(store, ad, time || this.getTime(store))
    );
  }

  /** Call it after changing the time or the mode: the memos hold neither. */
  clearAvailableMap(): void {
    CacheMapService.clearAllMap();
  }

  private inStock(store: Store, category: Maybe<Category>, when: Occasion): Completion {
    return {
      store,
      category,
      canChoose: (group, item) =>
        !this.inventoryManager.isSoldout(item) &&
        this.isAvailableItem(store, category, group, item, ...when),
      groupMemo: CacheMapService.MenuManagerIsAvailableGroupMap,
      setMemo: CacheMapService.MenuManagerAvailableMap,
    };
  }

  /** How `isAvailableComboCheckPrep` asks. */
  readyNow(store: Store, category: Maybe<Category>, when: Occasion): Completion {
    const { canChoose } = this.inStock(store, category, when);
    return {
      store,
      category,
      canChoose: (group, item) =>
        !this.inventoryManager.isPreparing(item) && canChoose(group, item),
      groupMemo: CacheMapService.MenuManagerIsAvailableGroupCheckPrepMap,
      setMemo: CacheMapService.MenuManagerAvailablePreparingMap,
    };
  }
}
