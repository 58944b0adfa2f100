/** One block of a screen that a brand arranges. `data` names its rows. */
export interface LayoutBlock {
  title: string;
  data?: { title: string }[];
}

/** The blocks for each type of order; any text, such as "old", means the built-in layout. */
export type LayoutSetting = string | Partial<Record<string, LayoutBlock[]>>;

/** The title that selects everything. */
export const BUILT_IN = 'old';

const BUILT_IN_LAYOUT = [{ title: BUILT_IN }];

export function layoutOf(setting: LayoutSetting | false, type: string | undefined): LayoutBlock[] {
  return (typeof setting === 'object' && setting[type ?? '']) || BUILT_IN_LAYOUT;
}

export function rowTitlesOf({ data }: LayoutBlock): string[] {
  return data?.map(({ title }) => title) ?? [BUILT_IN];
}
