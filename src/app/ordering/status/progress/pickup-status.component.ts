/*
 * Shows a curbside pickup as a row of steps, placed by looking up the order's pickup status in
 * PICKUP_STEPS. A status that is not in that list leaves the row out.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { StatusNames } from './status-names';
import { StepRowComponent } from './step-row.component';
import { PICKUP_STEPS, pickupIndex } from './steps';

/** How far a curbside pickup is. */
@Component({
  selector: 'app-pickup-status',
  imports: [StepRowComponent],
  template: `
    @if (index >= 0) {
      <app-step-row [titles]="titles" [current]="index" [picture]="picture" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PickupStatusComponent {
  private readonly statusNames = inject(StatusNames);

  @Input({ required: true }) order!: PlacedOrder;

  protected get index(): number {
    return pickupIndex(this.order);
  }

  protected get titles(): (string | undefined)[] {
    return PICKUP_STEPS.map((step) => this.statusNames.of(step, this.order));
  }

  protected get picture(): string {
    // Read only when the position is 0 or more, so the name holds a real step: CheckedIn gives
    // pickup_checkedin.svg. A new pickup step needs a picture of its name.
    return `assets/icons/svg/pickup_${PICKUP_STEPS[this.index]}.svg`;
  }
}
