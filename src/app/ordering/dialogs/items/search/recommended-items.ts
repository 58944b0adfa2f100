/*
 * Keeps a list of recommended items up to date for as long as its owner lives. Each time the
 * guest's behaviour or the available categories change, it asks the recommendation manager for a
 * new list and replaces the old one.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { combineLatest, filter } from 'rxjs';
import { DirectoryContext } from '../../../../core/context/directory/directory-context';
import { MainContext } from '../../../../core/context/main-context';
import { OrderContext } from '../../../../core/context/order/order-context';
import { SettingManager } from '../../../../core/context/setting-manager';
import { MenuService } from '../../../../engine/loading/menu.service';
import { RecommendationManager } from '../../../../engine/loading/recommendation-manager';
import type { Recommendation } from '../../../../model/menu/recommendation';

const USUAL_COUNT = 6;

/** What is recommended while nothing is typed, once the guest's habits are known. */
@Injectable()
export class RecommendedItems {
  entries: Recommendation[] = [];

  constructor() {
    const context = inject(MainContext);
    const orderContext = inject(OrderContext);
    const directoryContext = inject(DirectoryContext);
    const menuService = inject(MenuService);
    const recommendationManager = inject(RecommendationManager);
    // A setting of 0 also falls back to 6, because || treats it as absent.
    const max = inject(SettingManager).get('menu.aiRecommendCount', 0) || USUAL_COUNT;

    // Holds everything back until there is a behaviour, so food can be read from it without a
    // check.
    const habits = orderContext.listen('behavior').pipe(filter(Boolean));
    // The categories serve only as a signal to recompute; their value is not used.
    combineLatest([habits, orderContext.listen('availableCategories')])
      .pipe(takeUntilDestroyed())
      .subscribe(([{ food }]) => {
        // Read at each change, not once at the start, so the list follows the current menu and
        // store.
        const { menu, store } = orderContext;
        const time = directoryContext.storeClock(store, menuService.getUserSelectTime_number());
        const guest = [context.member, food] as const;
        this.entries = recommendationManager.makeRecommendations(menu, ...guest, 'main', max, time);
      });
  }
}
