import type { MapPosition } from '../../../platform/device/location/location.service';

/** The whole earth is so many pixels wide at zoom 0, and twice as many at each further step. */
const WORLD = 256;

/** Where a map must have its middle to show the position that many pixels above it. */
export function placeAbove({ lat, lng }: MapPosition, pixels: number, zoom: number): MapPosition {
  const degreesPerPixel = (360 / (WORLD * 2 ** zoom)) * Math.cos((lat * Math.PI) / 180);
  return { lat: lat - pixels * degreesPerPixel, lng };
}
