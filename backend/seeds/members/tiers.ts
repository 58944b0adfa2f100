/** The cards of the programme, from the lowest up. */
import type { Json } from '../../records.ts';
import { bilingual } from '../brand/writing.ts';

export interface Tier extends Json {
  id: number;
  name: string;
  /** What a member has spent to reach it. */
  pointsToAdvance: number;
  /** What it costs without that. */
  activateFee: number;
  /** From which cards it can be bought. */
  purchasableForTierIds: number[];
}

type Terms = Pick<Tier, 'pointsToAdvance' | 'activateFee' | 'purchasableForTierIds'>;

const tier = (id: number, name: string, description: string, terms: Terms) => ({
  id,
  ...bilingual('name', name),
  ...bilingual('description', description),
  tier: name.split('|')[0],
  showProgressBar: true,
  ...terms,
});

export const tiers: Tier[] = [
  tier(
    1,
    'Basic Card|基本卡',
    'One point for every dollar, and a tea for your birthday.|每消費 $1 儲 1 分，生日送茶一杯。',
    { pointsToAdvance: 0, activateFee: 0, purchasableForTierIds: [] },
  ),
  tier(
    2,
    'Gold Card|金卡',
    'Member prices on our rarest teas, and a table kept for you on holidays.|珍藏茗茶享會員價，節日為您預留座位。',
    { pointsToAdvance: 2000, activateFee: 300, purchasableForTierIds: [1, 2] },
  ),
];

/** The tiers as prices name them, each with its card. */
export const cardOfTier: Record<string, Tier> = { Classic: tiers[0], Gold: tiers[1] };
