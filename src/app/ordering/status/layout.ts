/** One block of a screen that a brand arranges. `data` names its rows. */
export interface LayoutBlock {
  title: string;
  data?: { title: string }[];
}

/** "old" for the built-in layout, else the blocks of each type of order. */
export type LayoutSetting = string | Record<string, LayoutBlock[] | undefined> | null;

/** The title that selects everything. */
export const BUILT_IN = 'old';

const BUILT_IN_LAYOUT = [{ title: BUILT_IN }];

export function layoutOf(setting: LayoutSetting, type: string | undefined): LayoutBlock[] {
  return (typeof setting === 'object' && setting?.[type ?? '']) || BUILT_IN_LAYOUT;
}

export function rowTitlesOf({ data }: LayoutBlock): string[] {
  return data?.map(({ title }) => title) ?? [BUILT_IN];
}
