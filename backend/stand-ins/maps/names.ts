/** The names on a map. None covers another. */
import { textIn } from '../../places/lookup.ts';
import { type Place, places } from '../../seeds/gazetteer.ts';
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
}

/** In the order in which they take their place, with the zooms at which they show. */
const KINDS = {
  region: { from: 8, until: 10.5, font: '600 15px', color: '#4f4a45' },
  water: { from: 8, until: 18, font: 'italic 500 13px', color: '#5b87a1' },
  district: { from: 10.5, until: 18, font: '600 13px', color: '#5b5550' },
  street: { from: 14.5, until: 18, font: '500 11px', color: '#77706a' },
  building: { from: 16.5, until: 18, font: '500 11px', color: '#8a7a63' },
};

const names = [
  ...together('region'),
  ...WATERS.map(({ name, at, from }) => ({ text: name, at: onGround(...at), kind: 'water', from })),
  ...together('district'),
  ...places.map((place) => ({ text: place.street, ...streetOf(place), kind: 'street' })),
  ...places.map((place) => ({
    text: place.building,
    at: onGround(place.latitude, place.longitude),
    kind: 'building',
  })),
] as (Name & { from?: number })[];

export function paintNames(
  canvas: CanvasRenderingContext2D,
  { language, font }: Pen,
  zoom: number,
  onScreen: (at: Point) => Point,
): void {
  const taken: DOMRect[] = [];
  canvas.textAlign = 'center';
  canvas.textBaseline = 'middle';
  canvas.lineWidth = 3;
  canvas.strokeStyle = 'rgb(255 255 255 / 0.85)';
  for (const { text, at, kind, turn = 0, from } of names) {
    const look = KINDS[kind];
    if (zoom < (from ?? look.from) || zoom > look.until) continue;
    const written = textIn(language, text);
    canvas.font = `${look.font} ${font}`;
    const length = canvas.measureText(written).width;
    // A marker may stand where the place is: its names keep clear of it.
    const aside = { street: length / 2 + 18, building: 0 }[kind as string] ?? 0;
    const below = kind === 'building' ? 14 : 0;
    const spot = onScreen(at);
    const x = spot.x + aside * Math.cos(turn);
    const y = spot.y + aside * Math.sin(turn) + below;
    const [width, height] = [
      Math.abs(length * Math.cos(turn)) + 16,
      Math.abs(length * Math.sin(turn)) + 16,
    ];
    const place = new DOMRect(x - width / 2, y - height / 2, width, height);
    if (taken.some((other) => overlap(place, other))) continue;
    taken.push(place);
    canvas.save();
    canvas.translate(x, y);
    canvas.rotate(turn);
    if (kind !== 'water') canvas.strokeText(written, 0, 0);
    canvas.fillStyle = look.color;
    canvas.fillText(written, 0, 0);
    canvas.restore();
  }
}

/** One name in the middle of all places that share it; the largest come first. */
function together(kind: 'region' | 'district'): Name[] {
  return [...Map.groupBy(places, (place) => place[kind])]
    .toSorted(([, some], [, others]) => others.length - some.length)
    .map(([text, group]) => {
      const mean = (member: 'latitude' | 'longitude') =>
        group.reduce((sum, place) => sum + place[member], 0) / group.length;
      return { text, at: onGround(mean('latitude'), mean('longitude')), kind };
    });
}

/** The place's street, with its name readable: never upside down. */
function streetOf({ latitude, longitude }: Place) {
  const { at, turn } = streetAt(onGround(latitude, longitude));
  return { at, turn: turn > Math.PI / 2 ? turn - Math.PI : turn };
}

function overlap(one: DOMRect, other: DOMRect): boolean {
  return (
    one.left < other.right &&
    other.left < one.right &&
    one.top < other.bottom &&
    other.top < one.bottom
  );
}
