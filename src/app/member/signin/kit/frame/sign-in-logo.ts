import type { ContextData } from '../../../../core/context/init-document';

const DEFAULT_LOGO = '/assets/images/wlzLogo_yel.png';

/** The logo of the brand's theme, else that of the brand, the food court or the group. */
export function signInLogo({
  brand,
  court,
  group,
}: Pick<ContextData, 'brand' | 'court' | 'group'>): string {
  const theme: { logo?: { url?: string }[] } = Object(brand?.themes?.['byod']);
  const urlOf = (name: string) =>
    [brand, court, group].map((owner) => owner?.images?.[name]?.url).find(Boolean);
  const hasSecond = [brand, group].some((owner) => owner?.images?.['logo2']);
  return theme.logo?.[0]?.url || urlOf(hasSecond ? 'logo2' : 'logo') || DEFAULT_LOGO;
}
