import { DestroyRef, inject, Injectable, NgZone } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { timer } from 'rxjs';
import type { Id } from '../../model/id';
import type { Category } from '../../model/menu/category';
import type { Item } from '../../model/menu/item';
import type { ItemGroup } from '../../model/menu/item-group';
import type { Menu } from '../../model/menu/menu';
import type { OrderMode } from '../../model/order/order-mode';
import { Store } from '../../model/store/store';
import { DELAYS } from '../../util/delays';
import type { Device } from './availability/audience-rules';
import { narrowGroups, narrowItems } from './availability/narrowing';
import { type Maybe, type Occasion, RecordAvailability } from './availability/record-availability';
import { isScheduled } from './availability/schedule-rules';
import { copyGroups, shallowCopy } from './copy-records';
import { ExclusiveItemService } from './exclusive-item.service';
import { ImagesPreloadService } from './images-preload.service';
import * as preparation from './prepare-menu';

/** As `Occasion`, where no time means the one that the order is for. */
export type LooseOccasion = [
  takeout?: Maybe<boolean>,
  time?: Maybe<number>,
  mode?: Maybe<OrderMode>,
];
export type StoreOccasion = [
  time?: Maybe<number>,
  takeout?: Maybe<boolean>,
  mode?: Maybe<OrderMode>,
];

/**
 * Prepares menus and decides what of them is on offer. Some operations narrow the records that they
 * are given, and say so: hand those a copy (see `copy-records.ts`), never the loaded menu's own.
 */
@Injectable({ providedIn: 'root' })
export class MenuManager extends RecordAvailability {
  /** The kind of device that the application runs on. */
  static device?: Device;

  readonly exclusiveItemService = inject(ExclusiveItemService);
  readonly imagesPreloadService = inject(ImagesPreloadService);
  private readonly zone = inject(NgZone);
  private readonly destroyRef = inject(DestroyRef);

  static getCategory(menu: Maybe<Menu>, id: Id): Category | undefined {
    return menu?.cmap?.[id];
  }

  static getItemGroup(menu: Maybe<Menu>, id: Id): ItemGroup | undefined {
    return menu?.gmap?.[id];
  }

  /** The group's item with exactly this id. */
  static getItem(_menu: Maybe<Menu>, group: Maybe<ItemGroup>, id: Id): Item | undefined {
    return group?.items?.find((item) => item.id === id);
  }

  protected override get currentDevice(): Device | undefined {
    return MenuManager.device;
  }

  /**
   * Prepares a loaded menu in place. Its members-only items replace those known so far, so a menu
   * that is not the one being ordered from is prepared with `keepExclusives`.
   */
  processMenu(menu: Menu, device?: Maybe<Device>, keepExclusives = false): Menu {
    if (device) MenuManager.device = device;
    const records = preparation.prepareMenu(menu);
    if (!keepExclusives) this.exclusiveItemService.initExclusive(menu);
    this.zone.runOutsideAngular(() =>
      timer(DELAYS.imagePreloadStart)
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe(() => this.imagesPreloadService.setItems(records)),
    );
    return menu;
  }

  /** The group's parent items on offer, and loose variations. Narrows the group and its items. */
  getAvailableItems(
    store: Store,
    category: Maybe<Category>,
    group: ItemGroup,
    ...[takeout, time, mode]: LooseOccasion
  ): Item[] {
    const when: Occasion = [takeout, time || this.getTime(store), mode];
    return narrowItems(
      group,
      (item) => this.isAvailableItem(store, category, group, item, ...when),
      (item) => this.isAvailableChannel(item),
    );
  }

  /** Narrows the groups, and the steps of their sets, to what is on offer. */
  processAvailableItemsInItemGroup(
    groups: readonly ItemGroup[],
    store: Store,
    category: Maybe<Category>,
    ...when: Occasion
  ): void {
    narrowGroups(
      groups,
      (group, item) => this.isAvailableItem(store, category, group, item, ...when),
      (group) => this.isAvailableByUserGroup(group),
    );
  }

  /** Whether the category has something on offer. Its `groups` become narrowed copies. */
  isAvailableCategory(
    store: Store,
    category: Category,
    takeout: Maybe<boolean>,
    requirePublished: boolean,
    time?: Maybe<number>,
    mode?: Maybe<OrderMode>,
    modifierCopies?: Map<ItemGroup, ItemGroup>,
  ): boolean {
    time ||= this.getTime(store);
    const offered =
      !category.suspended &&
      (!requirePublished || category.published) &&
      this.isAvailableByUserGroup(category) &&
      this.isItemMemberTierAvailable(null, category) &&
      this.isAvailablebyModes(category, takeout, mode) &&
      isScheduled(store, category, time) &&
      (category.openings || this.isAvailableByMenuPeriodMode(store, category.periods, time, mode));
    if (!offered) return false;

    category.groups = copyGroups(category.groups ?? [], modifierCopies);
    this.processAvailableItemsInItemGroup(category.groups, store, category, takeout, time, mode);
    return !!category.groups[0]?.parentItems?.length;
  }

  /** Narrowed copies of the categories that the menu page shows; none while the store is closed. */
  getAvailableCategories(store: Maybe<Store>, ...[time, takeout, mode]: StoreOccasion): Category[] {
    time ||= this.getTime(store);
    if (!store?.menu?.categories || !Store.isOpeningHours(store, time)) return [];
    // No category narrows modifier groups, so one copy of each serves them all.
    const modifierCopies = new Map<ItemGroup, ItemGroup>();
    return store.menu.categories
      .filter((category) => category.type !== 'accessory2' && this.isAvailableChannel(category))
      .map(shallowCopy)
      .filter((category) =>
        this.isAvailableCategory(store, category, takeout, true, time, mode, modifierCopies),
      );
  }

  getAvailableUnlocks(store: Maybe<Store>, ...when: StoreOccasion): Category[] | undefined {
    return this.availableUnlisted(store, store?.menu?.unlocks, when);
  }

  /** Narrowed copies of categories that need not be published; nothing while the store is closed. */
  availableUnlisted(
    store: Maybe<Store>,
    categories: Category[] | undefined,
    [time, takeout, mode]: StoreOccasion,
  ): Category[] | undefined {
    if (!store || !Store.isOpeningHours(store, time || this.getTime(store))) return undefined;
    return categories
      ?.map(shallowCopy)
      .filter((category) => this.isAvailableCategory(store, category, takeout, false, null, mode));
  }
}
