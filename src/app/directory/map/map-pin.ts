/** What stands on the head of a pin, drawn on 24 by 24. */
const SYMBOLS = {
  store:
    'M22 3.51V2L4 3.99V12H2c0 3.69 2.47 6.86 6 8.25V22h8v-1.75c3.53-1.39 6-4.56 6-8.25H10.500V8H22V6.500H10.500V4.780zM6.500 5.220V6.500h-1V5.340zM5.500 8h1v4h-1zM9 12H8V8h1zm0-5.500H8V5.060l1-.110z',
  address: 'M10 20v-6h4v6h5v-8h3L12 3 2 12h3v8z',
};

export type PinSymbol = keyof typeof SYMBOLS;

/** The point of the pin is the origin; its head is a circle. */
const OUTLINE = 'M0 0-14.14-14.14a20 20 0 1 1 28.28 0z';
const PLAIN = { left: 24, top: 52, width: 48, height: 56 };
/** Larger, and with a foot around the place itself. */
const CHOSEN = { left: 32, top: 66, width: 64, height: 98 };

/** The picture of a pin, in the colours that the style variables have for its page. */
export function drawPin(
  symbol: PinSymbol,
  isChosen: boolean,
  colorOf: (variable: string) => string,
): { url: string; left: number; top: number; width: number; height: number } {
  const box = isChosen ? CHOSEN : PLAIN;
  const [ground, edge, sign] = (
    isChosen ? ['--brand', '--card', '--on-brand'] : ['--card', '--brand-ink', '--brand-ink']
  ).map(colorOf);
  const foot = `<circle r="30" opacity=".18" fill="${ground}"/><circle r="3" fill="${colorOf('--ink')}"/>`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${box.width}" height="${box.height}"
    viewBox="${-box.left} ${-box.top} ${box.width} ${box.height}">${isChosen ? foot : ''}
    <g${isChosen ? ' transform="scale(1.25)"' : ''}>
      <path d="${OUTLINE}" fill="${ground}" stroke="${edge}" stroke-width="2" stroke-linejoin="round"
        style="filter:drop-shadow(0 1px 2px rgb(31 28 26/.35))"/>
      <path transform="translate(-10-38.28)scale(.833)" d="${SYMBOLS[symbol]}" fill="${sign}"/>
    </g></svg>`;
  return { ...box, url: `data:image/svg+xml,${encodeURIComponent(svg)}` };
}
