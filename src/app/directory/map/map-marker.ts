import type { MapPosition } from '../../platform/device/location/location.service';
import type { PinSymbol } from './map-pin';

/** A pin on the map. */
export interface MapMarker {
  position: MapPosition;
  /** The name of the place, for screen readers too. */
  title: string;
  /** The one place that counts now: it is drawn in solid brand colour. */
  chosen?: boolean;
  /** What the pin stands for; a store unless said. */
  symbol?: PinSymbol;
}
