import type { ImageEntry, Images } from '../../model/image-url';

const WIDE_PICTURES = ['background', 'default', 'banner', 'popup'];
const SMALL_PICTURES = ['default', 'icon', 'logo', 'background'];

/** The picture of that variant, else the nearest in kind. Some ads hold one picture, unnamed. */
export function pictureOfVariant(
  images: Images | undefined,
  variant?: string,
): ImageEntry | undefined {
  const names = [variant ?? '', ...(variant === 'default' ? SMALL_PICTURES : WIDE_PICTURES)];
  return names.map((name) => images?.[name]).find(Boolean) ?? (images as ImageEntry | undefined);
}

/** The best address of a picture: a full-size file before a resized one, each in the language first. */
export function localizedImageUrl(
  image: ImageEntry | null | undefined,
  language?: string | null,
): string | undefined {
  if (!image) return undefined;
  const inLanguage = (prefix: 'surl' | 'url') =>
    languageCandidates(language).flatMap((code) => {
      const name = `${prefix}_${code}` as const;
      return [image[name], image.others?.[name]];
    });
  return [...inLanguage('surl'), image.source, ...inLanguage('url'), image.url]
    .map((address) => (typeof address === 'string' ? address.trim() : ''))
    .find(Boolean);
}

/** The language itself, then its family. */
function languageCandidates(language?: string | null): string[] {
  const code = language?.trim().toLowerCase();
  return code ? [code, ['zh', 'en'].find((family) => code.includes(family)) ?? code] : [];
}
