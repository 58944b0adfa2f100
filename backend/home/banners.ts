import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { Json } from '../records.ts';
import { simplified } from '../seeds/brand/simplified.ts';

/** A ground, a dish and, on a banner, the words beside it. "/" breaks the headline. */
export interface Scene {
  headline: string;
  line: string;
  emoji: string;
  ground: [from: string, to: string];
}

/** With words, without them, or without even the dish. */
type Shape = 'banner' | 'still' | 'ground';

const FONT = 'node_modules/@fontsource-variable/figtree/files/figtree-latin-wght-normal.woff2';
const PICTURES = 'node_modules/@lobehub/fluent-emoji-3d/assets';
/** Every measure below is a part of this height. */
const HEIGHT = 600;

/** The address of a picture of that scene, as the member of a record's `images`. */
export function pictureOf(scene: string, shape: Shape, ratio: number): Json {
  const size = Math.round(ratio * 100);
  const address = (language: string) => `/files/banners/${scene}.${shape}.${size}.${language}`;
  return shape === 'banner'
    ? { url: address('en'), url_zh: address('zh'), 'url_zh-cn': address('zh-cn') }
    : { url: address('en') };
}

/** The picture behind the welcome on a store's or food court's landing page. */
export function welcomes(scene: string): Json {
  return { themes: { byod: { welcome: [pictureOf(scene, 'still', 1.6)] } } };
}

/** Draws what `pictureOf` names. A picture cannot fetch files, so it holds its font and its dish. */
export function drawPicture(scene: Scene, shape: Shape, ratio: number, language: string): string {
  const width = HEIGHT * ratio;
  const [from, to] = scene.ground;
  // On a popup or slide there is no room for the dish beside the words.
  const isTall = shape === 'banner' && ratio < 1.7;
  const isNarrow = ratio < 1;
  const size = Math.round(
    isNarrow ? width * 0.7 : HEIGHT * (shape === 'still' ? 0.8 : isTall ? 0.48 : 0.74),
  );
  const isCentred = isNarrow || shape === 'still';
  const x = Math.round(isCentred ? (width - size) / 2 : width - size - HEIGHT * 0.08);
  const y = isTall ? HEIGHT * 0.5 : isNarrow ? HEIGHT * 0.14 : (HEIGHT - size) / 2;
  const dish = `<image href="data:image/webp;base64,${fileText(`${PICTURES}/${codeOf(scene.emoji)}.webp`)}" x="${x}" y="${y}" width="${size}" height="${size}"/>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${HEIGHT}" width="${width}" height="${HEIGHT}">
<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>
<rect width="100%" height="100%" fill="url(#g)"/>
${shape === 'ground' ? '' : dish}
${shape === 'banner' ? `<g transform="scale(${isNarrow ? width / 760 : 1})">${words(scene, language, HEIGHT * (isNarrow ? 0.36 : isTall ? 0.28 : 0.5))}</g>` : ''}</svg>`;
}

/**
 * The file that holds a drawing as a ready picture, if `tools/banners.ts` has made one. It is named after
 * what is drawn, so a drawing that has changed since is never answered with its old picture.
 */
export function readyPicture(drawing: string): string {
  const name = createHash('sha256').update(drawing).digest('hex').slice(0, 12);
  return `backend/seeds/files/banners/${name}.webp`;
}

function words({ headline, line }: Scene, language: string, middle: number): string {
  const inLanguage = (texts: string) => {
    const [english, chinese] = texts.split('|');
    if (language === 'en') return english;
    return language === 'zh' ? chinese : simplified(chinese);
  };
  const rows = inLanguage(headline).split('/');
  const left = HEIGHT * 0.1;
  const top = middle - (rows.length - 1) * 46 - 4;
  const texts = rows.map(
    (row, index) => `<tspan x="${left}" y="${top + index * 92}">${row}</tspan>`,
  );
  return `<style>${fontFace()}
text{font-family:F,'PingFang HK','Noto Sans CJK HK','Noto Sans HK',sans-serif;fill:#1f1c1a}</style>
<text font-size="78" font-weight="800" letter-spacing="-1">${texts.join('')}</text>
<text font-size="42" font-weight="500" x="${left}" y="${top + (rows.length - 1) * 92 + 72}">${inLanguage(line)}</text>`;
}

/** The font "F" for a picture, which cannot fetch files. */
export function fontFace(): string {
  return `@font-face{font-family:F;font-weight:300 900;src:url(data:font/woff2;base64,${fileText(FONT)})}`;
}

function codeOf(emoji: string): string {
  return [...emoji].map((sign) => sign.codePointAt(0)!.toString(16)).join('-');
}

const fileText = (path: string) => readFileSync(path).toString('base64');
