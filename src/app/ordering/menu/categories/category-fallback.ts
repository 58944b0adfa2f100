import type { Brand } from '../../../model/store/brand';

/** The brand's picture for categories that have none of their own. */
export function categoryFallbackUrl(brand: Brand | null | undefined): string | undefined {
  const theme: { 'category-fb'?: { url?: string }[] } = brand?.themes?.['byod'] ?? {};
  return theme['category-fb']?.[0]?.url;
}
