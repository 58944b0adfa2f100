/*
 * Loads the map script once the input is in the view, hangs the service's autocomplete on it and
 * emits the places that are picked. A load that fails ends the setup quietly. The listener goes
 * when the directive does.
 */
import {
  type AfterViewInit,
  DestroyRef,
  Directive,
  ElementRef,
  EventEmitter,
  inject,
  NgZone,
  Output,
} from '@angular/core';
import { MainContext } from '../../../../core/context/main-context';
import { MapScriptService } from '../../../map/map-script.service';

/**
 * The geometry has to be among them: without it no pick would pass the check for a position.
 */
const PLACE_FIELDS = ['address_components', 'geometry', 'formatted_address'];

/** Lets a text box suggest the places of the map service. Without its script it stays as it is. */
@Directive({ selector: 'input[appPlaceSearch]', host: { autocomplete: 'off' } })
export class PlaceSearchDirective implements AfterViewInit {
  private readonly element = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly context = inject(MainContext);
  private readonly mapScript = inject(MapScriptService);
  private readonly zone = inject(NgZone);
  private readonly destroyRef = inject(DestroyRef);

  @Output() readonly placePicked = new EventEmitter<google.maps.places.PlaceResult>();

  async ngAfterViewInit(): Promise<void> {
    const maps = await this.mapScript.load().catch(() => null);
    // The input may be gone by the time the script has come.
    if (!maps || this.destroyRef.destroyed) return;
    // Read once, at setup; without a country the search has no restriction.
    const { country } = this.context;
    const search = new maps.places.Autocomplete(this.element, {
      fields: PLACE_FIELDS,
      ...(country && { componentRestrictions: { country } }),
    });
    const listener = search.addListener('place_changed', () => {
      const place = search.getPlace();
      // A text that was only typed has no position.
      if (place.geometry?.location) this.zone.run(() => this.placePicked.emit(place));
    });
    this.destroyRef.onDestroy(() => listener.remove());
  }
}
