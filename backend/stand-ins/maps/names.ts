/** The names on a map. None covers another. */
import { textIn } from '../../places/lookup.ts';
import { type Place, places } from '../../seeds/places/gazetteer.ts';
import type { Point } from './geometry.ts';
import { onGround } from './ground.ts';
import { streetAt } from './streets.ts';
import { WATERS } from './terrain.ts';

export interface Pen {
  language: string;
  /** A font family. */
  font: string;
}

interface Name {
  text: string;
  at: Point;
  kind: keyof typeof KINDS;
  /** In radians. */
  turn?: number;
  /** The zoom from which it shows, in place of its kind's. */
  from?: number;
}

interface Look {
  /** The zooms at which they show. */
  from: number;
  until: number;
  font: string;
  color: string;
  /** In pixels: markers stand on places, and their names keep clear of them. */
  below?: number;
  aside?: number;
}

const KINDS = {
  region: { from: 8, until: 10.5, font: '600 15px', color: '#4f4a45' },
  water: { from: 8, until: 18, font: 'italic 500 13px', color: '#5b87a1' },
  district: { from: 10.5, until: 18, font: '600 13px', color: '#5b5550', below: 20 },
  street: { from: 14.5, until: 18, font: '500 11px', color: '#77706a', aside: 20 },
  building: { from: 16.5, until: 18, font: '500 11px', color: '#8a7a63', below: 38 },
} satisfies Record<string, Look>;

/** In the order in which they take their place. */
const names: Name[] = [
  ...together('region'),
  ...WATERS.map(({ name, at, from }): Name => ({
    text: name,
    at: onGround(...at),
    kind: 'water',
    from,
  })),
  ...together('district'),
  ...places.map((place): Name => ({ text: place.street, ...streetOf(place), kind: 'street' })),
  ...places.map(({ building, latitude, longitude }): Name => ({
    text: building,
    at: onGround(latitude, longitude),
    kind: 'building',
  })),
];

/**
 * Each name claims a box if it meets none claimed before, so the order of `names` decides who
 * wins: a region beats a district, and a building comes last. `onScreen` must give pixels from the
 * canvas's top left corner.
 */
export function paintNames(
  canvas: CanvasRenderingContext2D,
  { language, font }: Pen,
  zoom: number,
  onScreen: (at: Point) => Point,
): void {
  // Keyed by the written text, so a text is drawn once. Places that share a street each bring an
  // entry, and the first that fits gets the label.
  const taken = new Map<string, DOMRect>();
  const screen = new DOMRect(0, 0, canvas.canvas.clientWidth, canvas.canvas.clientHeight);
  canvas.textAlign = 'center';
  canvas.textBaseline = 'middle';
  canvas.lineWidth = 3;
  canvas.strokeStyle = 'rgb(255 255 255 / 0.85)';
  for (const { text, at, kind, turn = 0, from } of names) {
    const look: Look = KINDS[kind];
    // A name's own `from` replaces the lower bound alone. Both bounds are inclusive: at zoom 10.5
    // regions and districts both qualify.
    if (zoom < (from ?? look.from) || zoom > look.until) continue;
    const written = textIn(language, text);
    canvas.font = `${look.font} ${font}`;
    const { width } = canvas.measureText(written);
    const [cosine, sine] = [Math.cos(turn), Math.sin(turn)];
    // Text is centred, so half its width is added to clear the marker: a street name 60 pixels
    // wide has its middle 20 + 30 = 50 pixels along the street.
    const aside = look.aside ? look.aside + width / 2 : 0;
    const { x, y } = onScreen(at);
    const middle = { x: x + aside * cosine, y: y + aside * sine + (look.below ?? 0) };
    // The upright box around the turned text, with 16 pixels for its height and some air. A width
    // of 80 gives 96 by 16 when level and 16 by 96 when vertical.
    const box = boxAround(middle, Math.abs(width * cosine) + 16, Math.abs(width * sine) + 16);
    // A name that is off the screen claims nothing, so a later entry with the same text can still
    // be drawn where it is visible.
    if (!overlap(box, screen) || taken.has(written)) continue;
    if ([...taken.values()].some((other) => overlap(box, other))) continue;

    taken.set(written, box);
    canvas.save();
    canvas.translate(middle.x, middle.y);
    canvas.rotate(turn);
    if (kind !== 'water') canvas.strokeText(written, 0, 0);
    canvas.fillStyle = look.color;
    canvas.fillText(written, 0, 0);
    canvas.restore();
  }
}

/** One name in the middle of all places that share it; the largest come first. */
function together(kind: 'region' | 'district'): Name[] {
  // Groups of equal size keep the gazetteer's order, as the sort is stable.
  return [...new Set(places.map((place) => place[kind]))]
    .map((text) => ({ text, group: places.filter((place) => place[kind] === text) }))
    .sort((some, others) => others.group.length - some.group.length)
    .map(({ text, group }) => {
      const mean = (member: 'latitude' | 'longitude') =>
        group.reduce((sum, place) => sum + place[member], 0) / group.length;
      return { text, at: onGround(mean('latitude'), mean('longitude')), kind };
    });
}

/** The place's street, with its name readable: never upside down. */
function streetOf({ latitude, longitude }: Place) {
  const { at, turn } = streetAt(onGround(latitude, longitude));
  // Half a turn less keeps the text on the same line but reads it the other way: 120 degrees
  // become -60.
  return { at, turn: turn > Math.PI / 2 ? turn - Math.PI : turn };
}

function boxAround({ x, y }: Point, width: number, height: number): DOMRect {
  return new DOMRect(x - width / 2, y - height / 2, width, height);
}

/**
 * Boxes that merely share an edge do not overlap.
 */
function overlap(one: DOMRect, other: DOMRect): boolean {
  return (
    one.left < other.right &&
    other.left < one.right &&
    one.top < other.bottom &&
    other.top < one.bottom
  );
}
