/** The value classes of the map service, and its projection. */

export interface LatLngLiteral {
  lat: number;
  lng: number;
}

export type Position = LatLng | LatLngLiteral;

export class LatLng {
  readonly #lat: number;
  readonly #lng: number;

  /**
   * Takes two numbers, or one position, in which case the second argument is ignored. A position's
   * numeric strings become numbers, so that `equals` can compare strictly.
   */
  constructor(position: number | Position, lng = 0) {
    const { lat, lng: east } =
      typeof position === 'number' ? { lat: position, lng } : read(position);
    this.#lat = Number(lat);
    this.#lng = Number(east);
  }

  lat(): number {
    return this.#lat;
  }

  lng(): number {
    return this.#lng;
  }

  equals(other: Position): boolean {
    const { lat, lng } = read(other);
    return lat === this.#lat && lng === this.#lng;
  }

  toJSON(): LatLngLiteral {
    return { lat: this.#lat, lng: this.#lng };
  }
}

/**
 * Lets the other functions take either form of a position. A literal comes back as the same
 * object, not as a copy.
 */
export function read(position: Position): LatLngLiteral {
  return position instanceof LatLng ? position.toJSON() : position;
}

export interface LatLngBoundsLiteral {
  south: number;
  west: number;
  north: number;
  east: number;
}

export class LatLngBounds implements LatLngBoundsLiteral {
  /**
   * The box starts inside out, so the first `extend` sets all four sides: after latitude 10, both
   * south and north are 10.
   */
  south = Infinity;
  west = Infinity;
  north = -Infinity;
  east = -Infinity;

  constructor(first?: Position | LatLngBoundsLiteral, northEast?: Position) {
    // `south` tells a box from a position. It is found on a literal and on a `LatLngBounds` alike,
    // so either can be copied.
    if (first && 'south' in first) Object.assign(this, { ...first });
    else if (first) this.extend(first);
    if (northEast) this.extend(northEast);
  }

  extend(position: Position): this {
    const { lat, lng } = read(position);
    this.south = Math.min(this.south, lat);
    this.north = Math.max(this.north, lat);
    this.west = Math.min(this.west, lng);
    this.east = Math.max(this.east, lng);
    return this;
  }

  isEmpty(): boolean {
    // Comparing latitudes is enough, as `extend` moves both directions together. A box around a
    // single point has equal sides and is not empty.
    return this.north < this.south;
  }

  contains(position: Position): boolean {
    const { lat, lng } = read(position);
    return lat >= this.south && lat <= this.north && lng >= this.west && lng <= this.east;
  }

  getCenter(): LatLng {
    // This is the middle in degrees. On the Mercator projection it differs from the middle on the
    // screen, which `fitBounds` works out in world coordinates.
    return new LatLng((this.south + this.north) / 2, (this.west + this.east) / 2);
  }

  getSouthWest(): LatLng {
    return new LatLng(this.south, this.west);
  }

  getNorthEast(): LatLng {
    return new LatLng(this.north, this.east);
  }
}

/** A point on the screen, or on the world, which is 256 wide. */
export class Point {
  x: number;
  y: number;

  constructor(x: number, y: number) {
    this.x = x;
    this.y = y;
  }
}

export class Size {
  width: number;
  height: number;

  constructor(width: number, height: number) {
    this.width = width;
    this.height = height;
  }
}

const WORLD = 256;

/**
 * Mercator projection onto the square world: longitudes -180, 0 and 180 give x 0, 128 and 256. The
 * equator is at y 128, and y shrinks towards the north. At the poles y is infinite.
 */
export function toWorld(position: Position): Point {
  const { lat, lng } = read(position);
  const sine = Math.sin((lat * Math.PI) / 180);
  return new Point(
    (lng / 360 + 0.5) * WORLD,
    (0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)) * WORLD,
  );
}

/**
 * Undoes `toWorld`: x 192 and y 128 give longitude 90 on the equator.
 */
export function fromWorld({ x, y }: { x: number; y: number }): LatLng {
  const lat = Math.atan(Math.sinh(Math.PI * (1 - (2 * y) / WORLD)));
  return new LatLng((lat * 180) / Math.PI, (x / WORLD - 0.5) * 360);
}

export const projection = { fromLatLngToPoint: toWorld, fromPointToLatLng: fromWorld };
