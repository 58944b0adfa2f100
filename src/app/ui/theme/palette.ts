export type Rgb = readonly [red: number, green: number, blue: number];

/** How much white (above 0) or black (below) is mixed into the colour for each shade. */
const TINTS = {
  50: 0.88,
  100: 0.7,
  200: 0.5,
  300: 0.3,
  400: 0.15,
  500: 0,
  600: -0.1,
  700: -0.22,
  800: -0.34,
  900: -0.5,
};

export const HUES = Object.keys(TINTS);

/** Below this perceived brightness (of 255) a ground takes light text. */
const DARK_GROUND = 155;

/** The ten shades of a CSS colour by name, "500" being the colour itself; none of a non-colour. */
export function shadesOf(color: string): [hue: string, shade: Rgb][] {
  const parsed = rgbOf(color);
  if (!parsed) return [];
  const [r, g, b] = parsed;
  return Object.entries(TINTS).map(([hue, tint]) => {
    const mix = (channel: number) =>
      Math.round(channel + (tint > 0 ? 255 - channel : channel) * tint);
    return [hue, [mix(r), mix(g), mix(b)]];
  });
}

/** The browser knows every notation of a colour. */
function rgbOf(color: string): number[] | undefined {
  const probe = document.createElement('i');
  probe.style.color = color;
  const notation = probe.style.color;
  const channels = channelsOf(notation);
  if (channels || !notation) return channels;
  // Only a word, as "teal", must be on the page to be read, which has all styles worked out anew.
  document.body.append(probe);
  const computed = channelsOf(getComputedStyle(probe).color);
  probe.remove();
  return computed;
}

function channelsOf(color: string): number[] | undefined {
  return /^rgba?\((.+)\)/.exec(color)?.[1].split(',').map(Number);
}

export function needsLightText([red, green, blue]: Rgb): boolean {
  return (299 * red + 587 * green + 114 * blue) / 1000 < DARK_GROUND;
}
