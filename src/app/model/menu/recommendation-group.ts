import { Data } from '../data';
import type { Id } from '../id';
import type { Recommendation } from './recommendation';

/** The suggested variants of one dish. */
export class RecommendationGroup extends Data {
  override class = 'RecommendationGroup';
  name?: string;
  preferenceId?: Id;
  recommendations: Recommendation[] = [];
  /** The best score of each reason among them, and of the whole ("full", "featuredFull"). */
  scores: Partial<Record<string, number>> = {};
}
