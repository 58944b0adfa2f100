/*
 * Ranks items and categories for one customer, leaving the scoring itself to `calculateScore`. The
 * two sorting methods take whatever they are given, while `makeRecommendations` also drops what
 * cannot be ordered, judged by the store and mode of the current order. The class keeps no results
 * between calls: likes are compiled once per call and passed along to each item.
 */
import { inject, Injectable } from '@angular/core';
import type { Id } from '../../model/id';
import type { Category } from '../../model/menu/category';
import type { Item } from '../../model/menu/item';
import type { ItemGroup } from '../../model/menu/item-group';
import type { Menu } from '../../model/menu/menu';
import type { Recommendation } from '../../model/menu/recommendation';
import { Brand } from '../../model/store/brand';
import { toStoreClock } from '../../util/time/time-zone';
import { InventoryManager } from '../menu/inventory-manager';
import { MenuManager } from '../menu/menu-manager';
import { OrderManager } from '../order/order-manager';
import {
  calculateScore,
  compareRecommendation,
  compileLikes,
  type Customer,
  type Likes,
  type Taste,
} from './recommendations/scoring';

/** Items up to this price are sauces and bags, not dishes. */
const TOKEN_PRICE = 1;

/** Orders a menu's items and categories by what one customer is likely to enjoy. */
@Injectable({ providedIn: 'root' })
export class RecommendationManager {
  private readonly menuManager = inject(MenuManager);
  private readonly orderManager = inject(OrderManager);
  private readonly inventory = inject(InventoryManager);

  /**
   * The ranking methods don't consult this switch, so a caller has to ask first.
   */
  shouldRecommend(brand: Brand | null | undefined): boolean {
    return Brand.hasFeature(brand, 'recommend');
  }

  /** The items, best first, in a new list. */
  sortItems(items: readonly Item[], member?: Customer, food?: Taste): Item[] {
    const likes = compileLikes(food);
    return items
      .map((item) => calculateScore(member, food, item, likes))
      .sort(compareRecommendation)
      .map(({ item }) => item);
  }

  /** The categories by the average of their best items, and the very best of each. */
  sortCategories(categories: readonly Category[], member?: Customer, food?: Taste, topN = 5) {
    const likes = compileLikes(food);
    const ranked = categories
      .map((cat) => ({ cat, ...this.calculateCategoryAvgScore(cat, member, food, likes, topN) }))
      .sort((a, b) => b.avgScore - a.avgScore);
    // Both lists run in the same order, so an index pairs a category with its top item. That item
    // is undefined where nothing scores above zero.
    return { cats: ranked.map(({ cat }) => cat), topItems: ranked.map(({ topItem }) => topItem) };
  }

  calculateCategoryAvgScore(
    category: Category,
    member: Customer,
    food: Taste,
    likes: Likes,
    topN = 5,
  ): { avgScore: number; topItem: Item | undefined } {
    // Sorted by score alone, so being featured lifts neither an item nor its category here.
    const ranked = category.groups
      .flatMap((group) => group.items)
      .map((item) => calculateScore(member, food, item, likes))
      .sort((a, b) => b.score - a.score);
    // The average is over the items there are: with `topN` 2, scores of 4, 3 and 1 give 3.5, and a
    // single item of 4 gives 4. An empty category gets 0.
    const best = ranked.slice(0, topN);
    return {
      avgScore: best.length && best.reduce((sum, { score }) => sum + score, 0) / best.length,
      topItem: ranked.find(({ score }) => score > 0)?.item,
    };
  }

  /** What can be ordered now, best first. Mode "single" leaves out sets with several steps. */
  makeRecommendations(
    menu: Menu | null | undefined,
    member: Customer,
    food: Taste,
    mode = 'main',
    limit?: number | null,
    time?: number | null,
    categories?: readonly Category[] | null,
  ): Recommendation[] {
    if (!menu || !food) return [];
    const likes = compileLikes(food);
    // A `time` passed in is used as it is, so it must already be on the store's clock.
    const when = time ?? toStoreClock(this.orderManager.store?.timezone, Date.now());
    const singlesOnly = mode === 'single';
    // Keyed by id, so a dish listed in several categories appears once, with the first category in
    // which it can be had.
    const found = new Map<Id, Recommendation>();

    // The menu's own recommendations come last and are added even when the caller names the
    // categories.
    for (const category of [...(categories ?? menu.categories ?? []), menu.recommendation]) {
      // Only the first group holds the dishes to offer; a category with further groups is one with
      // several steps.
      const itemgroup = category?.groups[0];
      if (!itemgroup || (singlesOnly && category.groups.length > 1)) continue;
      for (const item of itemgroup.items) {
        if (found.has(item.id) || (singlesOnly && item.groupIds.length > 1)) continue;
        // A dish turned down here isn't recorded, so a later category may still offer it.
        if (!this.isWorthOffering(category, itemgroup, item, when)) continue;
        const scored = calculateScore(member, food, item, likes);
        found.set(item.id, Object.assign(scored, { category, itemgroup }));
      }
    }
    // The cut comes after sorting, so featured items take the first places. A limit of null or 0
    // means the whole list.
    return [...found.values()].sort(compareRecommendation).slice(0, limit || undefined);
  }

  private isWorthOffering(category: Category, group: ItemGroup, item: Item, time: number): boolean {
    const { store, mode } = this.orderManager;
    // Without a current order nothing is worth offering. A price of exactly 1 is out, as is one
    // below zero.
    if (!store || item.price <= TOKEN_PRICE || this.inventory.isSoldout(item)) return false;
    const takeout = mode === 'takeaway';
    return this.menuManager.isAvailableItem(store, category, group, item, takeout, time, mode);
  }
}
