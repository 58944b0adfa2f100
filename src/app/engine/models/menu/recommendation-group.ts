/*
 * Pairs a category with its recommendations; both fields use `!`, so the compiler does not check
 * that they are set.
 */
import { Data } from '../data';
import type { Category } from './category';
import type { Recommendation } from './recommendation';

/** The suggestions of one category. */
export class RecommendationGroup extends Data {
  override class = 'RecommendationGroup';
  category!: Category;
  recommendations!: Recommendation[];
  score?: number;
}
