import type { Menu } from '../../engine/models/menu';

/** What the back end knows of the guest's habits. */
export interface Behavior {
  food?: TasteProfile;
}

/** Lists of likes under any name, and how much each kind of reason counts. */
export interface TasteProfile {
  weights?: TasteWeights;
  [likes: string]: TasteLike[] | TasteWeights | undefined;
}

export type TasteWeights = Partial<
  Record<'rating' | 'popularity' | 'auto' | 'preference' | 'itemRelation', number>
>;

export interface TasteLike {
  /** A taste segment. */
  name: string;
  /** 0 to 100. */
  intensity: number;
  /** A share in per cent. */
  prop?: number;
}

/** Categories that share a tab of the menu. */
export type CategoryGroup = NonNullable<Menu['cgroups']>[number];
