import { fontFace } from './banners.ts';

const LIGHT = 0.6;

/** A brand's initial on its colour, in whichever of black and white reads better. */
export function drawLogo(name: string, colour: string): string {
  const [red, green, blue] = [1, 3, 5].map((start) => parseInt(colour.slice(start, start + 2), 16));
  const isLight = (0.299 * red + 0.587 * green + 0.114 * blue) / 255 > LIGHT;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><style>${fontFace()}</style>
<rect width="64" height="64" rx="18" fill="${colour}"/>
<text x="32" y="46" text-anchor="middle" font-family="F" font-size="40" font-weight="800" fill="${isLight ? '#1f1c1a' : '#fff'}">${name[0]}</text></svg>`;
}
