/*
 * The map draws markers from one feed of the directory context at a time, chosen by `mode`:
 * addresses for delivery, stores for takeaway and dining in. Each change of the input ends the old
 * feed, empties the map and starts the next. A tapped marker goes out as its `place`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  EventEmitter,
  inject,
  Input,
  type OnChanges,
  Output,
} from '@angular/core';
import { Subscription } from 'rxjs';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { MainContext } from '../../core/context/main-context';
import type { OrderMode } from '../../model/order/order-mode';
import { MapComponent } from '../map/map.component';
import { addressMarkers, type PlaceMarker, storeMarkers } from './map-feeds';

/** The stores of the list beside it, or the guest's addresses. Other panels leave the map empty. */
@Component({
  selector: 'app-directory-map',
  imports: [MapComponent],
  template: `
    <app-map
      [markers]="markers"
      [focus]="mode === 'delivery' ? 'all' : 'first'"
      (markerTap)="placeTap.emit($event.place)"
    >
      <ng-content />
    </app-map>
  `,
  styles: 'app-map { height: 100%; }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DirectoryMapComponent implements OnChanges {
  private readonly context = inject(MainContext);
  private readonly directoryContext = inject(DirectoryContext);

  @Input() mode?: OrderMode | null;
  /** The `data-place` of the marker's entry in the list. */
  @Output() readonly placeTap = new EventEmitter<string>();

  protected markers: PlaceMarker[] = [];
  /**
   * The empty subscription lets the first `ngOnChanges` unsubscribe without a check.
   */
  private feed = Subscription.EMPTY;

  constructor() {
    // The field is read on destruction, so the latest feed is the one that ends.
    inject(DestroyRef).onDestroy(() => this.feed.unsubscribe());
  }

  ngOnChanges(): void {
    // Left running, the old feed could later overwrite the new mode's markers.
    this.feed.unsubscribe();
    this.markers = [];
    const { mode, directoryContext } = this;
    if (mode === 'delivery') {
      this.feed = directoryContext
        .listen('addrQ')
        .subscribe((addresses) => (this.markers = addressMarkers(addresses ?? [])));
    } else if (mode === 'takeaway' || mode === 'dinein') {
      this.feed = directoryContext.listen('stores').subscribe((stores) => {
        // Language and state are read anew whenever stores arrive; a change of either alone does
        // not redraw the markers.
        const { userLang } = this.context;
        this.markers = storeMarkers(stores ?? [], mode, userLang, directoryContext.state);
      });
    }
  }
}
