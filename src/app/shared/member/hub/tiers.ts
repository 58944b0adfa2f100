/** The two tiers that the member screens know, by the names that back ends give their cards. */
export type MemberTier = 'basic' | 'gold';

const NAMES: Record<MemberTier, readonly string[]> = {
  basic: ['Basic Card', '基本卡'],
  gold: ['Gold Card', '金卡'],
};

/** Names that say of a tier that there is none above it. */
export const GOLD_TIER: readonly string[] = ['gold card', ...NAMES.gold];

const TITLES: Record<MemberTier, string> = {
  basic: 'crm.membership.membership-hub-page.tier.basic',
  gold: 'crm.membership.membership-hub-page.tier.gold',
};

export function tierByName(name?: string): MemberTier | undefined {
  return (['basic', 'gold'] as const).find((tier) => NAMES[tier].includes(name ?? ''));
}

/** The key of the tier's title, in the languages that have one. */
export function tierTitle(tier?: MemberTier, language?: string | null): string | undefined {
  return tier && ['en', 'zh'].includes(language ?? '') ? TITLES[tier] : undefined;
}
