/* Which address a picture is drawn from. Plain functions: the menu's preloader needs them too. */
import { BUILD_SETTINGS } from './build-settings';
import { globalContext } from './tessaly';

/** One entry of a record's `images`. Variants for a language are `url_zh` and `surl_zh`. */
export interface Picture {
  url?: string;
  /** The file in its full size. */
  source?: string;
}

/** A record that carries named pictures. */
export interface PictureContent {
  name?: string;
  images?: Record<string, Picture | undefined> | null;
}

/** The named picture of a record, or of the first of a list; else its logo. */
export function findPicture(
  content: PictureContent | PictureContent[] | null | undefined,
  name: string,
): Picture | undefined {
  const images = (Array.isArray(content) ? content[0] : content)?.images;
  return images?.[name] ?? images?.['logo'];
}

/** An empty variant counts: it says that there is no picture in that language. */
export function localeUrl(picture: Picture, locale?: string | null): string | undefined {
  const variant = `url_${locale}`;
  return locale && variant in picture ? Reflect.get(picture, variant) : picture.url;
}

function sourceUrl(picture: Picture, locale?: string | null): string | undefined {
  return (locale && Reflect.get(picture, `surl_${locale}`)) || picture.source;
}

/** Whether the picture is in the one format that cannot hold a cut-out, and so may be cropped. */
export function isPhotograph(url: string | null | undefined): boolean {
  return /\.jpe?g\b/i.test(url ?? '');
}

/** The content store does not resize, so its pictures are drawn from their source files. */
function isOnContentHost(picture: Picture): boolean {
  return typeof picture.url === 'string' && picture.url.includes(BUILD_SETTINGS.contentHost);
}

/** The brand's replacement for a packaged picture. */
export function overwriteUrl(url: string): string | undefined {
  if (!url.includes('assets/image')) return undefined;
  return globalContext().config?.data?.localAssetsOverwrite?.images?.[url];
}

/** The address of a picture's own file, before a host is asked for a width. */
export function pictureUrl(
  picture: Picture,
  locale?: string | null,
  useSource = false,
): string | undefined {
  const wantsSource = useSource || isOnContentHost(picture);
  return (wantsSource && sourceUrl(picture, locale)) || localeUrl(picture, locale);
}

/**
 * The address at which a resizing host delivers a picture `width` pixels wide (0: in full size)
 * and in the best format. Addresses of other hosts come back unchanged.
 */
export function patchUrl(url: string, width?: number | null): string;
export function patchUrl(url?: string | null, width?: number | null): string | null | undefined;
export function patchUrl(url?: string | null, width?: number | null): string | null | undefined {
  if (!url || !isResizable(url)) return url;

  const { webp, network, profile } = globalThis.tessaly ?? {};
  const plain = url.replace(/=[^=]*$/, '');
  const options = [
    Number(width) > 0 && !plain.includes('=w') && `w${width}`,
    width === 0 && !plain.includes('=s') && 's0',
    webp && 'rw',
  ].filter(Boolean);
  const sized = options.length ? `${plain}=${options.join('-')}` : plain;

  const mirror = network === 'cn' && profile?.imgHost2;
  return mirror ? mirror + sized.slice(sized.lastIndexOf('/')) : sized;
}

function isResizable(url: string): boolean {
  return BUILD_SETTINGS.resizingImageHosts.some((host) =>
    host.startsWith('/') ? url.startsWith(host) : url.includes(host),
  );
}
