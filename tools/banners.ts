/**
 * Makes ready pictures of the ads that the homes of Half Moon and Rondivo begin with. True brands have such
 * pictures; a drawing, with its font and its dish inside, keeps a phone busy for long.
 *
 *   npm run script -- tools/banners.ts
 *
 * Chinese words need a Chinese font on the machine. Without one, restore the old files of theirs.
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { basename, dirname } from 'node:path';
import { drawingOf } from '../backend/areas/brand/banners.ts';
import { readyPicture } from '../backend/home/banners.ts';
import type { Json } from '../backend/records.ts';
import { ads } from '../backend/seeds/brand/ads.ts';
import { editions } from '../backend/seeds/editions/small-brand.ts';
import { launchBrowser } from '../e2e/harness/browser.ts';

/** The lists of a home, with the picture of an ad that each shows. */
const LISTS = {
  'app-home-banner': 'banner',
  'app-home-slider': 'banner',
  'app-home-news-list': 'default',
  'app-home-promote': 'default',
};
/** Twice as wide as a phone shows it. */
const WIDTH = 732;
const QUALITY = 0.8;

type Images = Record<string, Record<string, string>>;

interface Order {
  drawing: string;
  width: number;
  quality: number;
}

/** Runs in the page. */
async function paint({ drawing, width, quality }: Order): Promise<string> {
  const image = new Image();
  image.src = `data:image/svg+xml,${encodeURIComponent(drawing)}`;
  await image.decode();
  const height = Math.round((width * image.height) / image.width);
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  canvas.getContext('2d')!.drawImage(image, 0, 0, width, height);
  return canvas.toDataURL('image/webp', quality).split(',')[1];
}

const rondivo = editions.find(({ host }) => host === 'rondivo')!;
const addresses = [...ads, ...(rondivo.init.context['ads'] as Json[])].flatMap((ad) =>
  Object.entries(LISTS)
    .filter(([list]) => (ad['trigger'] as string[]).includes(list))
    .flatMap(([, picture]) => Object.values((ad['images'] as Images)[picture])),
);

const browser = await launchBrowser();
const page = await browser.newPage();
const folder = dirname(readyPicture(''));
rmSync(folder, { recursive: true, force: true });
mkdirSync(folder);
for (const address of new Set(addresses)) {
  const drawing = drawingOf(basename(address))!;
  const picture = await page.evaluate(paint, { drawing, width: WIDTH, quality: QUALITY });
  writeFileSync(readyPicture(drawing), picture, 'base64');
}
await browser.close();
