import { BUILD_SETTINGS } from '../util/build-settings';
import { toHttps } from '../util/page/links';

/** One picture of a record. A language may have its own address, here or in `others`. */
export interface ImageEntry {
  url?: string;
  /** The file in its full size. */
  source?: string;
  width?: number;
  height?: number;
  others?: Record<string, string | undefined>;
  [localSource: `surl_${string}`]: string | undefined;
  [localUrl: `url_${string}`]: string | undefined;
}

/** The pictures of a record by their role: "default", "logo", "banner" and so on. */
export type Images = Record<string, ImageEntry | undefined>;

function resizeSuffix(url: string, width: number, crop: boolean): string {
  const liesOn = (host: string) => url.indexOf(host) > 0;
  if (!width) return '';
  if (liesOn(BUILD_SETTINGS.userContentImageHost)) return `=s${width}${crop ? '-c' : ''}`;
  if (BUILD_SETTINGS.contentImageHosts.some(liesOn)) {
    return `?x-oss-process=image/resize${crop ? ',m_fill' : ''},w_${width}`;
  }
  return '';
}

/** The secure address of a picture, at the given width where its host can resize. */
export function resizedImageUrl(url: string, width = 0, crop = false): string {
  return toHttps(url + resizeSuffix(url, Math.floor(width), crop));
}
