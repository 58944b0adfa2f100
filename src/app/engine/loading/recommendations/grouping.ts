import type { Id } from '../../../model/id';
import type { Recommendation } from '../../../model/menu/recommendation';
import { RecommendationGroup } from '../../../model/menu/recommendation-group';

/** Gathers the variants of each dish, such as its sizes; the best dish comes first. */
export function groupRecommendations(recommendations: readonly Recommendation[], sortBy = 'full') {
  const groups = new Map<Id, RecommendationGroup>();
  for (const recommendation of recommendations) {
    const { item, score, featuredScore = 0, reasons } = recommendation;
    const { preferenceId } = item;
    const name = cleanName(item.name);
    const key = preferenceId || name;
    const group =
      groups.get(key) ?? Object.assign(new RecommendationGroup(), { name, preferenceId });
    groups.set(key, group);

    group.recommendations.push(recommendation);
    setIfHigher(group.scores, 'full', score);
    setIfHigher(group.scores, 'featuredFull', score + 100 * featuredScore);
    for (const reason of reasons) setIfHigher(group.scores, reason.type, reason.score);
  }
  return sortRecommendationGroups(
    [...groups.values()],
    sortBy === 'full' ? 'featuredFull' : sortBy,
  );
}

/** Sorts in place, from high to low, by one of the groups' scores. */
export function sortRecommendationGroups(groups: RecommendationGroup[], key: string) {
  return groups.sort((a, b) => (b.scores[key] ?? NaN) - (a.scores[key] ?? NaN) || 0);
}

export function setIfHigher(scores: RecommendationGroup['scores'], key: string, value: number) {
  const before = scores[key];
  if (!before || value > before) scores[key] = value;
}

/** The name without its parts in parentheses: "Latte (large)" is "Latte". */
export function cleanName(name: string | undefined): string {
  return (name ?? '').replace(/ *\([^)]*\) */g, '');
}
