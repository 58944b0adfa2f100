import { inject, NgZone } from '@angular/core';
import type { MapPosition } from '../../../../platform/device/location/location.service';

/** In degrees: a hand's breadth. A map that has been moved to a point may answer a little beside it. */
const TOLERANCE = 1e-6;

/** Where the map stands for a store without a position. */
const FALLBACK: MapPosition = { lat: 14.5903947, lng: 120.9789534 };

/**
 * A map that moves beneath a pin in its middle. The pin counts only once the guest has agreed to the
 * new spot. Make one where `inject()` works.
 */
export class PinMap {
  private readonly zone = inject(NgZone);
  private map?: google.maps.Map;
  /** The middle of the map, as it was last heard of. */
  private centre: MapPosition;

  readonly zoom = 16;
  /** The point of the address. There is none until the address has been found. */
  currentLocation?: MapPosition;
  /** The guest has dragged the map away. */
  isMarkerMoved = false;

  /** @param start Where the map stands until then, and where restoring leads. */
  constructor(private readonly start: MapPosition = FALLBACK) {
    this.centre = start;
  }

  get home(): MapPosition {
    return this.currentLocation ?? this.start;
  }

  get pinned(): MapPosition {
    return this.map?.getCenter()?.toJSON() ?? this.centre;
  }

  /** Dragging reports many times a second, outside the zone. Only the first report redraws the page. */
  use(map: google.maps.Map): void {
    this.map = map;
    this.centre = this.pinned;
    map.addListener('center_changed', () => this.centreChanged());
  }

  moveTo(point: MapPosition): void {
    this.currentLocation = point;
    this.restore();
  }

  restore(): void {
    this.centre = this.home;
    this.isMarkerMoved = false;
    this.map?.setCenter(this.home);
    this.map?.setZoom(this.zoom);
  }

  private centreChanged(): void {
    const { lat, lng } = this.pinned;
    const distance = Math.max(Math.abs(lat - this.centre.lat), Math.abs(lng - this.centre.lng));
    if (distance < TOLERANCE) return;
    this.centre = { lat, lng };
    if (!this.isMarkerMoved) this.zone.run(() => (this.isMarkerMoved = true));
  }
}
