import { inject, Injectable } from '@angular/core';
import type { Category } from '../../model/menu/category';
import type { Item } from '../../model/menu/item';
import type { CategoryGroup } from '../../model/menu/menu';
import type { Recommendation } from '../../model/menu/recommendation';
import { Store } from '../../model/store/store';
import { canCompleteGroup } from './availability/completion';
import type { Maybe } from './availability/record-availability';
import { isScheduled } from './availability/schedule-rules';
import { shallowCopy } from './copy-records';
import { type LooseOccasion, MenuManager, type StoreOccasion } from './menu-manager';

/** What a menu offers beside its categories. `MenuManager` answers what its first screen asks. */
@Injectable({ providedIn: 'root' })
export class MenuAvailability {
  private readonly menuManager = inject(MenuManager);

  /** As `isAvailableGroup` of `MenuManager`, without the items that are in preparation. */
  isAvailableGroupCheckPrep(...args: Parameters<MenuManager['isAvailableGroup']>): boolean {
    const [store, category, group, takeout, time, isModifier = false, mode] = args;
    const ask = this.menuManager.readyNow(store, category, [takeout, time, mode]);
    return canCompleteGroup(ask, group, isModifier);
  }

  /** The items of the category's first group. Narrows it as `getAvailableItems` does. */
  getAvailableMainItems(store: Store, category: Category, ...when: LooseOccasion): Item[] {
    const group = category.groups.at(0);
    return group ? this.menuManager.getAvailableItems(store, category, group, ...when) : [];
  }

  /** The headings over categories that show at the time of the order. */
  getAvailableCategoryGroups(store: Maybe<Store>): CategoryGroup[] {
    const time = this.menuManager.getTime(store);
    if (!store?.menu?.cgroups || !Store.isOpeningHours(store, time)) return [];
    return store.menu.cgroups.filter((group) => group.published && isScheduled(store, group, time));
  }

  /** A narrowed copy of the category that the menu suggests. */
  getAvailableRecommendation(store: Maybe<Store>, ...when: StoreOccasion): Category | undefined {
    const category = store?.menu?.recommendation;
    return this.menuManager.availableUnlisted(store, category && [category], when)?.[0];
  }

  getAvailableGifts(store: Maybe<Store>, ...when: StoreOccasion): Category[] | undefined {
    return this.menuManager.availableUnlisted(store, store?.menu?.gifts, when);
  }

  /** The suggestions whose item is on offer at this moment, whatever time the order is for. */
  getAvailableRecommendations<T extends Pick<Recommendation, 'category' | 'itemgroup' | 'item'>>(
    store: Store,
    suggestions: readonly T[],
  ): T[] {
    const { menuManager } = this;
    const now = menuManager.convertNowDateToStoreTimeZone(store.timezone).getTime();
    const isOffered = (category: Category) => {
      const requirePublished = category.type !== 'recommendation';
      return menuManager.isAvailableCategory(store, shallowCopy(category), false, requirePublished);
    };
    const categories = [...new Set(suggestions.map(({ category }) => category))].filter(isOffered);
    return suggestions.filter(
      ({ category, itemgroup, item }) =>
        categories.includes(category) &&
        menuManager.isAvailableItem(store, category, itemgroup, item, false, now),
    );
  }
}
