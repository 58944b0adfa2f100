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

/** Tells variations apart by their tags. Their group asks one question for each level of tags. */
export class VariationFilter {
  /** The levels with the tags that a candidate carries. One that is left without any asks nothing. */
  readonly levels: FilterLevels;
  /** The names of the levels, in the order in which they are asked. */
  readonly levelNames: string[];
  readonly chosen: ChosenTags = {};

  constructor(
    group: ItemGroup,
    private readonly candidates: readonly Item[],
    badges: TagBadges,
  ) {
    const carried = candidates.flatMap((item) => item.filters ?? []);
    const offered = levelsOf(group).flatMap(([name, level]) => {
      const filters = offeredTags(level.filters, carried, badges);
      return filters.length ? [[name, { ...level, filters }] as const] : [];
    });
    this.levels = Object.fromEntries(offered);
    this.levelNames = Object.keys(this.levels).sort();
  }

  /** The chosen tags, by the names of their levels. */
  get chosenTags(): string[] {
    return tagList(this.chosen);
  }

  /** What the answers lead to; nothing while a question is open or no candidate combines them. */
  get item(): Item | undefined {
    return this.itemFor(this.chosen);
  }

  /** What they would lead to with this tag in this level. */
  itemWith(level: string, tag: string): Item | undefined {
    return this.itemFor({ ...this.chosen, [level]: tag });
  }

  firstCarrying(...tags: string[]): Item | undefined {
    return this.candidates.find((item) => tags.every((tag) => item.filters?.includes(tag)));
  }

  private itemFor(chosen: ChosenTags): Item | undefined {
    const isAnswered = Object.keys(this.levels).every((level) => chosen[level] !== undefined);
    return isAnswered ? this.firstCarrying(...tagList(chosen)) : undefined;
  }
}

/** Of two badges for one tag, the later counts. */
export function tagBadgesOf(menu: Menu | null | undefined): TagBadges {
  const badges = (menu?.badges ?? []).filter(({ type }) => type === 'variation-filter');
  return new Map(badges.map((badge) => [badge.tag ?? '', badge]));
}

function tagList(chosen: ChosenTags): string[] {
  return Object.keys(chosen)
    .sort()
    .flatMap((level) => chosen[level] ?? []);
}

/** The group's levels, in the order of its record. */
function levelsOf(group: ItemGroup): [name: string, level: FilterLevel][] {
  const lists = Object.entries(group).filter(
    ([name, value]) => name.includes('filters') && Array.isArray(value),
  );
  return lists.map(([name, filters], position) => {
    const stem =
      lists.length === 1 ? name.replace('s', '') : `filter${position ? position + 1 : ''}`;
    return [name, { ...questionsOf(group, stem), filters }];
  });
}

function questionsOf(group: ItemGroup, stem: string): object {
  return Object.fromEntries(
    Object.entries(group)
      .filter(([name]) => name === stem || name.includes(`${stem}_`))
      .map(([name, text]) => [name.replace(stem, 'question'), text]),
  );
}

/** The tags that are available: those with a `sequence` by that, then the others as listed. */
function offeredTags(tags: string[], available: string[], badges: TagBadges): string[] {
  const rank = (tag: string) => badges.get(tag)?.sequence || Number.MAX_SAFE_INTEGER;
  return [...new Set(tags)]
    .filter((tag) => available.includes(tag))
    .sort((a, b) => rank(a) - rank(b));
}
