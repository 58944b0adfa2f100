/** Coordinates to draw in: pixels of zoom 18, counted from Hong Kong so that they stay exact. */
import { Point, toWorld } from './geometry.ts';
import type { Outline } from './terrain.ts';

export const FINEST_ZOOM = 18;
const SCALE = 2 ** FINEST_ZOOM;
export const ORIGIN = toWorld({ lat: 22.3, lng: 114.17 });

/** A pixel of zoom 18 is a little more than half a metre here. */
export const PIXELS_PER_METRE = 1.81;

/** At 6 a curve swings wide; the greater, the straighter it is. */
const BEND = 8;

export function onGround(lat: number, lng: number): Point {
  const { x, y } = toWorld({ lat, lng });
  return new Point((x - ORIGIN.x) * SCALE, (y - ORIGIN.y) * SCALE);
}

export function pointsOf(outline: Outline): Point[] {
  return outline.map(([lat, lng]) => onGround(lat, lng));
}

/** A curve through all points. */
export function curveThrough(path: Path2D, points: Point[], closed = false): void {
  const { length } = points;
  const at = (index: number) =>
    closed ? points[(index + length) % length] : points[Math.min(length - 1, Math.max(0, index))];
  path.moveTo(points[0].x, points[0].y);
  for (let index = 0; index < (closed ? length : length - 1); index++) {
    const [before, from, to, after] = [-1, 0, 1, 2].map((step) => at(index + step));
    path.bezierCurveTo(
      from.x + (to.x - before.x) / BEND,
      from.y + (to.y - before.y) / BEND,
      to.x - (after.x - from.x) / BEND,
      to.y - (after.y - from.y) / BEND,
      to.x,
      to.y,
    );
  }
  if (closed) path.closePath();
}

export function distanceToLine(point: Point, line: Point[]): number {
  if (line.length === 1) return Math.hypot(point.x - line[0].x, point.y - line[0].y);
  return Math.min(...line.slice(1).map((end, index) => distanceToPiece(point, line[index], end)));
}

function distanceToPiece({ x, y }: Point, from: Point, to: Point): number {
  const [width, height] = [to.x - from.x, to.y - from.y];
  const share = ((x - from.x) * width + (y - from.y) * height) / (width ** 2 + height ** 2);
  const along = Math.min(1, Math.max(0, share));
  return Math.hypot(x - from.x - along * width, y - from.y - along * height);
}
