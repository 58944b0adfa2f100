import type { Ad } from '../../../model/store/ad';

/** The plain picture of the banner that comes first: a featured one, else the latest. */
export function adsPicture(ads: readonly Ad[] | null | undefined): string | undefined {
  const banners = (ads ?? []).filter(
    ({ images, trigger }) => images?.['banner']?.url && trigger?.includes('home-banner'),
  );
  const [first] = banners.sort(
    (a, b) =>
      Number(!!b.featured) - Number(!!a.featured) || Number(b.start ?? 0) - Number(a.start ?? 0),
  );
  return first?.images?.['default']?.url;
}
