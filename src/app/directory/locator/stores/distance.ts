import type { GeoPosition } from '../../../core/context/directory/directory-state';

const KILOMETRES_PER_DEGREE = 60 * 1.1515 * 1.609344;

const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** The kilometres between two places, as the crow flies. */
export function calDistance(from: GeoPosition, to: GeoPosition): number {
  if (from.latitude === to.latitude && from.longitude === to.longitude) return 0;
  const [a, b] = [radians(from.latitude), radians(to.latitude)];
  const turn = radians(to.longitude - from.longitude);
  const cosine = Math.sin(b) * Math.sin(a) + Math.cos(b) * Math.cos(a) * Math.cos(turn);
  // Rounding may lift it above 1, which has no angle.
  return (Math.acos(Math.min(cosine, 1)) * 180 * KILOMETRES_PER_DEGREE) / Math.PI;
}
