import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  EventEmitter,
  inject,
  Input,
  NgZone,
  type OnChanges,
  Output,
  type SimpleChanges,
  ViewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription, takeWhile } from 'rxjs';
import { LocationService, type MapPosition } from '../../platform/device/location/location.service';
import { DELAYS } from '../../util/delays';
import { laterFrames } from '../../util/page/later-frames';
import type { MapMarker } from './map-marker';
import { MapScriptService } from './map-script.service';
import { type MapFocus, viewOf } from './map-view';
import { pinsAt } from './pin-pictures';

/** A brand may have hundreds of stores, and drawing them all at once would hold the page up. */
const PINS_A_FRAME = 12;

/**
 * A map with markers, as large as its host makes it. What stands inside the element lies above it.
 * The map works outside the zone, so that dragging it redraws no page.
 */
@Component({
  selector: 'app-map',
  imports: [TranslatePipe],
  template: `
    <div
      #ground
      class="ground"
      role="region"
      [attr.aria-label]="'directory.map.label' | translate"
    ></div>
    @if (failed) {
      <p class="hint">{{ 'directory.map.failed' | translate }}</p>
    }
    <ng-content />
  `,
  styleUrl: './map.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MapComponent<Marker extends MapMarker = MapMarker>
  implements AfterViewInit, OnChanges
{
  private readonly mapScript = inject(MapScriptService);
  private readonly locationService = inject(LocationService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly zone = inject(NgZone);

  /** Where the map begins; without it, in the middle of the brand's city. Later values move it. */
  @Input() center?: MapPosition | null;
  @Input() zoom = 13;
  @Input() minZoom = 8;
  @Input() maxZoom = 18;
  /** A new list replaces the former markers. */
  @Input() markers: Marker[] = [];
  @Input() focus: MapFocus = 'none';

  /** The map of the service, once, for what goes beyond the inputs. It lives outside the zone. */
  @Output() readonly mapReady = new EventEmitter<google.maps.Map>();
  @Output() readonly markerTap = new EventEmitter<Marker>();

  @ViewChild('ground') private readonly ground!: ElementRef<HTMLElement>;

  protected failed = false;
  private map?: google.maps.Map;
  private drawn: google.maps.Marker[] = [];
  private drawing = Subscription.EMPTY;

  ngAfterViewInit(): void {
    const start = setTimeout(() => void this.load(), DELAYS.mapScript);
    this.destroyRef.onDestroy(() => clearTimeout(start));
  }

  ngOnChanges({ center, zoom, markers }: SimpleChanges): void {
    if (!this.map) return;
    if (zoom) this.map.setZoom(this.zoom);
    if (center && this.center) this.map.setCenter(this.center);
    if (markers) this.drawMarkers();
  }

  private async load(): Promise<void> {
    try {
      const maps = await this.mapScript.load();
      if (this.destroyRef.destroyed) return;
      this.map = this.zone.runOutsideAngular(
        () => new maps.Map(this.ground.nativeElement, this.options),
      );
      this.drawMarkers();
      this.mapReady.emit(this.map);
    } catch (error) {
      console.warn('No map:', error);
      this.failed = true;
    }
  }

  private get options(): google.maps.MapOptions {
    const { zoom, minZoom, maxZoom } = this;
    return {
      center: this.center ?? this.locationService.CURRENT_LOC,
      ...{ zoom, minZoom, maxZoom },
      ...{ mapTypeControl: false, fullscreenControl: false },
      ...{ streetViewControl: false, zoomControl: false },
      // One finger moves the map, not the page.
      gestureHandling: 'greedy',
    };
  }

  private drawMarkers(): void {
    this.drawing.unsubscribe();
    for (const marker of this.drawn.splice(0)) marker.setMap(null);
    const pinOf = pinsAt(this.ground.nativeElement);
    const waiting = [...this.markers];
    const drawSome = () =>
      this.drawn.push(...waiting.splice(0, PINS_A_FRAME).map((marker) => this.draw(marker, pinOf)));
    this.zone.runOutsideAngular(() => {
      drawSome();
      this.drawing = laterFrames(this.destroyRef)
        .pipe(takeWhile(() => waiting.length > 0))
        .subscribe(drawSome);
    });
    const view = viewOf(this.markers, this.focus);
    if (view) this.map?.fitBounds(view, 0);
  }

  private draw(marker: Marker, pinOf: ReturnType<typeof pinsAt>): google.maps.Marker {
    const { position, title, chosen = false, symbol = 'store' } = marker;
    const { url, left, top, width, height } = pinOf(symbol, chosen);
    const { Marker, Point, Size } = google.maps;
    const icon = { url, anchor: new Point(left, top), scaledSize: new Size(width, height) };
    const pin = new Marker({ map: this.map, position, title, icon, zIndex: chosen ? 1 : 0 });
    pin.addListener('click', () => this.zone.run(() => this.markerTap.emit(marker)));
    return pin;
  }
}
