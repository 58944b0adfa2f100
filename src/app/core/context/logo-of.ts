import type { ContextData } from './init/init-document';

/** The logo of the brand, else of the food court or the group. A second logo stands before them. */
export function logoOf({
  brand,
  court,
  group,
}: Pick<ContextData, 'brand' | 'court' | 'group'>): string | undefined {
  const name = [brand, group].some((owner) => owner?.images?.['logo2']) ? 'logo2' : 'logo';
  return [brand, court, group].map((owner) => owner?.images?.[name]?.url).find(Boolean);
}
