/** Streets and the blocks between them. The same place always has the same streets. */
import { Point } from './geometry.ts';
import { distanceToLine, PIXELS_PER_METRE, pointsOf } from './ground.ts';
import { type Town, TOWNS } from './terrain.ts';

/** A block, in metres: its depth, and its length along the longer streets. */
const DEPTH = 88 * PIXELS_PER_METRE;
const LENGTH = 165 * PIXELS_PER_METRE;
/** Each so manieth street is a wide one. */
const WIDE = 4;

export interface Streets {
  wide: Path2D;
  narrow: Path2D;
  parks: Path2D;
}

interface Grid {
  origin: Point;
  /** In degrees. */
  turn: number;
  /** How far it reaches from its origin. */
  reach: number;
}

/** Lays streets around a point, wherever the ground is built on. */
function layStreets(
  { origin, turn, reach }: Grid,
  isBuilt: (point: Point) => boolean = () => true,
): Streets {
  const streets = { wide: new Path2D(), narrow: new Path2D(), parks: new Path2D() };
  const [cosine, sine] = [Math.cos, Math.sin].map((of) => of((turn * Math.PI) / 180));
  const place = (along: number, across: number) =>
    new Point(origin.x + along * cosine - across * sine, origin.y + along * sine + across * cosine);
  const rows = Math.ceil(reach / DEPTH);
  const columns = Math.ceil(reach / LENGTH);
  // Cross streets of neighbouring rows do not meet, but for the wide ones.
  const crossing = (row: number, column: number) =>
    (column + (column % WIDE ? chance(row, column) * 0.7 - 0.35 : 0)) * LENGTH;

  for (let row = -rows; row <= rows; row++) {
    for (let column = -columns; column <= columns; column++) {
      const [left, right] = [crossing(row, column), crossing(row, column + 1)];
      const [top, bottom] = [row * DEPTH, (row + 1) * DEPTH];
      if (!isBuilt(place((left + right) / 2, (top + bottom) / 2))) continue;
      const corners = [
        place(left, top),
        place(right, top),
        place(right, bottom),
        place(left, bottom),
      ];
      if (chance(column, row, 7) < 0.045) line(streets.parks, corners);
      line(row % WIDE ? streets.narrow : streets.wide, [corners[0], corners[1]]);
      line(column % WIDE ? streets.narrow : streets.wide, [corners[0], corners[3]]);
    }
  }
  return streets;
}

/** Straight streets for where no town is known. At any zoom they are about as close together. */
export function layEndlessStreets(
  canvas: CanvasRenderingContext2D,
  middle: Point,
  scale: number,
  { width, height }: { width: number; height: number },
): void {
  const turn = -0.2;
  const [cosine, sine] = [Math.cos(turn), Math.sin(turn)];
  const zoom = Math.log2(scale);
  const gap = 70 * 2 ** (zoom - Math.floor(zoom));
  const reach = Math.hypot(width, height) / 2;
  canvas.translate(width / 2, height / 2);
  canvas.rotate(turn);
  const along = middle.x * cosine + middle.y * sine;
  const across = middle.y * cosine - middle.x * sine;
  const draw = (step: number, position: number, street: (at: number) => Point[]) => {
    const shift = (position * scale) % (step * WIDE);
    const first = -Math.ceil(reach / step) - WIDE;
    for (let index = first; index * step - shift < reach; index++) {
      const path = new Path2D();
      line(path, street(index * step - shift));
      canvas.lineWidth = index % WIDE ? 3 : 7;
      canvas.stroke(path);
    }
  };
  draw(gap * 1.6, along, (at) => [new Point(at, -reach), new Point(at, reach)]);
  draw(gap, across, (at) => [new Point(-reach, at), new Point(reach, at)]);
}

interface BuiltTown extends Grid {
  line: Point[];
  streets?: Streets;
}

const towns: BuiltTown[] = TOWNS.map(({ along, reach, turn }: Town) => {
  const line = pointsOf(along);
  const xs = line.map(({ x }) => x);
  const ys = line.map(({ y }) => y);
  const middle = (values: number[]) => (Math.min(...values) + Math.max(...values)) / 2;
  const origin = new Point(middle(xs), middle(ys));
  const size = Math.max(...line.map(({ x, y }) => Math.hypot(x - origin.x, y - origin.y)));
  return { line, turn, origin, reach: size + reach * PIXELS_PER_METRE };
});

/** The towns that a rectangle around a point touches, with their streets. */
export function townsAround({ x, y }: Point, width: number, height: number): Streets[] {
  return towns
    .filter(
      ({ origin, reach }) =>
        Math.abs(origin.x - x) < reach + width / 2 && Math.abs(origin.y - y) < reach + height / 2,
    )
    .map((town) => (town.streets ??= layStreets(town, (point) => nearestTown(point) === town)));
}

/** The nearest long street: a point on it, and how it runs, in radians. */
export function streetAt(point: Point): { at: Point; turn: number } {
  const town = nearestTown(point);
  if (!town) return { at: point, turn: 0 };
  const turn = (town.turn * Math.PI) / 180;
  const [cosine, sine] = [Math.cos(turn), Math.sin(turn)];
  const across = (point.y - town.origin.y) * cosine - (point.x - town.origin.x) * sine;
  const off = Math.round(across / DEPTH) * DEPTH - across;
  return { at: new Point(point.x - off * sine, point.y + off * cosine), turn };
}

function nearestTown(point: Point): BuiltTown | undefined {
  let nearest: BuiltTown | undefined;
  let least = Infinity;
  for (const [index, town] of towns.entries()) {
    if (Math.hypot(point.x - town.origin.x, point.y - town.origin.y) > town.reach) continue;
    const distance = distanceToLine(point, town.line) / PIXELS_PER_METRE;
    if (distance > TOWNS[index].reach || distance >= least) continue;
    [nearest, least] = [town, distance];
  }
  return nearest;
}

function line(path: Path2D, [first, ...others]: Point[]): void {
  path.moveTo(first.x, first.y);
  for (const { x, y } of others) path.lineTo(x, y);
}

/** A number from 0 to 1 that is always the same for the same seeds. */
function chance(...seeds: number[]): number {
  const mixed = seeds.reduce(
    (sum, seed) => Math.imul(sum ^ (seed + 0x9e37), 0x85ebca6b) ^ (sum >>> 13),
    17,
  );
  return ((mixed ^ (mixed >>> 15)) >>> 0) / 2 ** 32;
}
