import type { Ad } from '../../model/store/ad';
import { findPicture, patchUrl, pictureUrl } from '../../util/picture-address';

/** Which of an ad's pictures a carousel draws, and the width that it asks of a resizing host. */
export const BANNER = { name: 'banner', width: 800 };

/**
 * Has the browser fetch the picture that a carousel will show first, while the page around it is
 * still being made: so it often comes with the first frame.
 */
export function fetchFirstPicture(
  [ad]: readonly Ad[],
  language: string | null | undefined,
  { name, width }: typeof BANNER,
): void {
  const picture = findPicture(ad, name);
  const href = picture && patchUrl(pictureUrl(picture, language), width);
  if (!href) return;
  const link = Object.assign(document.createElement('link'), { rel: 'preload', as: 'image', href });
  document.head.append(link);
}
