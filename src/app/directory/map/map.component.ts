import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import type { MapPosition } from '../../platform/device/location.service';
import type { MapMarker } from './map-marker';

/**
 * What the map moves to when its markers change: nowhere, so that all are in view, or around the
 * first one.
 */
export type MapFocus = 'none' | 'all' | 'first';

/** A map with markers, as large as its host makes it. What stands inside the element lies above it. */
@Component({
  selector: 'app-map',
  template: '<ng-content />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MapComponent {
  /** Where the map begins; without it, in the middle of the brand's city. Later values move it. */
  @Input() center?: MapPosition | null;
  @Input() zoom = 13;
  @Input() minZoom = 8;
  @Input() maxZoom = 18;
  /** A new list replaces the former markers. */
  @Input() markers: MapMarker[] = [];
  @Input() focus: MapFocus = 'none';

  /** The map of the service, once, for what goes beyond the inputs. It lives outside the zone. */
  @Output() readonly mapReady = new EventEmitter<google.maps.Map>();
  @Output() readonly markerTap = new EventEmitter<MapMarker>();
}
