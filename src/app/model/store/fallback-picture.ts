import type { Brand } from './brand';

type Pictures = Partial<Record<string, { url?: string }[]>>;

/** The address of the brand's picture for items, or for categories, that have none of their own. */
export function fallbackPicture(
  brand: Pick<Brand, 'themes'> | null | undefined,
  of: 'item' | 'category',
): string | undefined {
  const theme: Pictures = brand?.themes?.['byod'] ?? {};
  return theme[`${of}-fb`]?.[0]?.url;
}
