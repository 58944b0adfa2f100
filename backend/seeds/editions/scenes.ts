import type { Scene } from '../../home/banners.ts';
import { type SmallBrand, smallBrands } from './brands.ts';

/** The name of a banner in its picture's address. */
export const sceneName = ({ host }: SmallBrand, index: number) =>
  `${host.replace('-', '_')}_${index}`;

/** The brands' banners, each on a light shade of its brand's colour. */
export const editionScenes: Record<string, Scene> = Object.fromEntries(
  smallBrands.flatMap((brand) =>
    brand.banners.map(([emoji, headline, line], index) => [
      sceneName(brand, index),
      {
        emoji,
        headline,
        line,
        ground: [tint(brand.colour, 0.14 + index * 0.06), tint(brand.colour, 0.34 + index * 0.06)],
      },
    ]),
  ),
);

/** That share of a colour in white. */
function tint(colour: string, share: number): string {
  const channels = [1, 3, 5].map((start) => parseInt(colour.slice(start, start + 2), 16));
  return `rgb(${channels.map((value) => Math.round(255 - (255 - value) * share)).join(' ')})`;
}
