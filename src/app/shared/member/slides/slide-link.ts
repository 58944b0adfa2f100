import type { Ad, AdLink } from '../../../model/store/ad';
import { localized, textOf } from '../../../util/localized';
import type { AdPlace } from '../../ads/ad-links';

/** The app stores have an address in these languages only. */
const STORE_ADDRESSES: Partial<Record<string, string>> = { en: 'url', zh: 'url_zh' };

/** The address that a slide's button opens in a new window. An ad that promotes a dish has none. */
export function slideAddress(ad: Ad, { ios, android, isApp, language }: AdPlace): string {
  const { links, promotionType, promotionId } = ad;
  if (!links || (promotionType && promotionId)) return '';
  const store = [ios && links.ios, android && links.android].find((link) => link && link.url);
  if (store) return textOf(store, STORE_ADDRESSES[language ?? ''] ?? '');
  return webAddress((isApp && links.app) || links.default, language);
}

function webAddress(link: AdLink | undefined, language?: string | null): string {
  const url = localized(link, language, 'url');
  if (!url || url === '#register') return '';
  return /^https?:\/\//.test(url) ? url : `http://${url}`;
}
