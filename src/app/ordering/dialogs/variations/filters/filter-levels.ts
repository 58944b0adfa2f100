/* Variations can be told apart by tags. A group asks one question for each level of tags. */
import type { Badge } from '../../../../model/menu/badge';
import type { Item } from '../../../../model/menu/item';
import type { ItemGroup } from '../../../../model/menu/item-group';
import type { Menu } from '../../../../model/menu/menu';

/** A question, which has its translations beside it as `question_<lang>`, and the tags that answer it. */
export interface FilterLevel {
  question?: string;
  filters: string[];
}

/** By the name of the group's member that lists the tags: `filters`, `filters2` and so on. */
export type FilterLevels = Record<string, FilterLevel>;

/** The tag that is chosen in each level. */
export type ChosenTags = Partial<Record<string, string>>;

export type TagBadges = Map<string, Badge>;

/** Of two badges for one tag, the later counts. */
export function tagBadgesOf(menu: Menu | null | undefined): TagBadges {
  const badges = (menu?.badges ?? []).filter(({ type }) => type === 'variation-filter');
  return new Map(badges.map((badge) => [badge.tag ?? '', badge]));
}

/** The group's levels that list tags, in the order of its record. */
export function levelsOf(group: ItemGroup): FilterLevels {
  const lists = Object.entries(group).filter(
    ([name, value]) => name.includes('filters') && Array.isArray(value),
  );
  const levels = lists.map(([name, filters], position): [string, FilterLevel] => {
    const stem =
      lists.length === 1 ? name.replace('s', '') : `filter${position ? position + 1 : ''}`;
    return [name, { ...questionsOf(group, stem), filters }];
  });
  return Object.fromEntries(levels.filter(([, { filters }]) => filters.length));
}

/** The tags that are available: those with a `sequence` by that, then the others as listed. */
export function offeredTags(tags: string[], available: string[], badges: TagBadges): string[] {
  const rank = (tag: string) => badges.get(tag)?.sequence || Number.MAX_SAFE_INTEGER;
  return [...new Set(tags)]
    .filter((tag) => available.includes(tag))
    .sort((a, b) => rank(a) - rank(b));
}

/** The levels with the tags that `narrow` leaves. One that is left without any asks nothing. */
export function narrowLevels(
  levels: FilterLevels,
  narrow: (tags: string[]) => string[],
): FilterLevels {
  return Object.fromEntries(
    Object.entries(levels).flatMap(([name, level]) => {
      const filters = narrow(level.filters);
      return filters.length ? [[name, { ...level, filters }]] : [];
    }),
  );
}

export function tagsOf(items: Item[]): string[] {
  return items.flatMap((item) => item.filters ?? []);
}

/** The chosen tags, by the names of their levels. */
export function tagList(chosen: ChosenTags): string[] {
  return Object.keys(chosen)
    .sort()
    .flatMap((level) => chosen[level] ?? []);
}

export function isAnswered(levels: FilterLevels, chosen: ChosenTags): boolean {
  return Object.keys(levels).every((level) => chosen[level] !== undefined);
}

export function firstCarrying(items: Item[], tags: string[]): Item | undefined {
  return items.find((item) => tags.every((tag) => item.filters?.includes(tag)));
}

function questionsOf(group: ItemGroup, stem: string): object {
  return Object.fromEntries(
    Object.entries(group)
      .filter(([name]) => name === stem || name.includes(`${stem}_`))
      .map(([name, text]) => [name.replace(stem, 'question'), text]),
  );
}
