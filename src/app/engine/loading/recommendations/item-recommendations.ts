import { inject, Injectable } from '@angular/core';
import type { Item } from '../../../model/menu/item';
import type { Menu } from '../../../model/menu/menu';
import type { Recommendation } from '../../../model/menu/recommendation';
import { RecommendationManager } from '../recommendation-manager';
import { compareRecommendation, type Customer, type Taste } from './scoring';

/** How much a relation counts, unless the customer's profile weighs it. */
const RELATION_WEIGHT = 5;

/** Recommends what goes with one dish. */
@Injectable({ providedIn: 'root' })
export class ItemRecommendations {
  private readonly recommendationManager = inject(RecommendationManager);

  /** The customer's `limit` best recommendations, those first that go well with the item. */
  makeItemRecommendations(
    menu: Menu | null | undefined,
    item: Item | null | undefined,
    member: Customer,
    food: Taste,
    mode = 'main',
    limit?: number | null,
  ): Recommendation[] {
    if (!menu?.itemRelation || !item || !food) return [];
    const factor = food.weights?.itemRelation || RELATION_WEIGHT;
    const best = this.recommendationManager.makeRecommendations(menu, member, food, mode, limit);
    for (const recommendation of best) {
      const value = relationOf(menu.itemRelation, item, recommendation.item);
      const score = value * factor;
      recommendation.reasons.push({ type: 'itemRelation', value, score });
      recommendation.relationScore = score;
      recommendation.score += score;
    }
    return best.sort(compareRecommendation);
  }
}

/** How well `other` goes with `item`. Where the item has no row, the other's row tells. */
function relationOf(table: NonNullable<Menu['itemRelation']>, item: Item, other: Item): number {
  const row = entryOf(table, item);
  return (row ? entryOf(row, other) : entryOf(entryOf(table, other), item)) ?? 0;
}

function entryOf<T>(table: Partial<Record<string, T>> | undefined, item: Item): T | undefined {
  return table?.[item.id] ?? table?.[item.backendId ?? ''];
}
