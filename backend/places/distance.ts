import type { Point } from '../records.ts';

const METRES_PER_DEGREE = 111_195;

/** Within a city the earth is flat enough. Nothing when one of them has no position. */
export function metresBetween(from: Point, to: Point): number | undefined {
  const latitude = Number(from.latitude);
  const north = Number(to.latitude) - latitude;
  const east =
    (Number(to.longitude) - Number(from.longitude)) * Math.cos((latitude * Math.PI) / 180);
  const metres = Math.round(Math.hypot(north, east) * METRES_PER_DEGREE);
  return Number.isNaN(metres) ? undefined : metres;
}
