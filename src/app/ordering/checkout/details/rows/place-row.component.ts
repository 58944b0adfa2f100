import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Fulfilment } from '../fulfilment';
import type { Place } from '../places';
import { DetailRowComponent } from './detail-row.component';

/** A store or an address, with the way to another. */
@Component({
  selector: 'app-place-row',
  imports: [DetailRowComponent, TranslatePipe],
  template: `
    <app-detail-row icon="location_on" [label]="place.title | translate">
      @if (place.name) {
        <b class="value">{{ place.name }}</b>
      }
      @if (place.address) {
        <p class="hint">{{ place.address }}</p>
      }
      @if (place.phone) {
        <p class="hint">
          {{ 'byod.pages.checkout-page.delivery-phone' | translate }} {{ place.phone }}
        </p>
      }
      @if (place.changeable) {
        <button end type="button" class="link" (click)="fulfilment.changeOrderMode()">
          {{ 'byod.pages.checkout-page.change-mode' | translate }}
        </button>
      }
    </app-detail-row>
  `,
  styleUrl: './row.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PlaceRowComponent {
  protected readonly fulfilment = inject(Fulfilment);

  /**
   * The template reads the title unguarded, so a parent must not pass undefined, which placeOf can
   * return.
   */
  @Input({ required: true }) place!: Place;
}
