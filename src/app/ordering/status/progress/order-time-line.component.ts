/*
 * Draws the kitchen's progress as a row of steps while expanded is set, and nothing otherwise. The
 * position comes from the order's status history, the titles go through StatusNames, and the
 * symbol is looked up by the order's type and that position.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { expandTrigger } from '../../../shared/animations/shared-animation-triggers';
import { StatusNames } from './status-names';
import { StepRowComponent } from './step-row.component';
import { TIME_LINE_STEPS, timeLineIndex } from './steps';

const BAG = 'rdvohk-status-takeaway';
const SCOOTER = 'rdvohk-status-delivery';

/** The symbol of each step, by the type of the order. */
const SYMBOLS: Record<string, string[] | undefined> = {
  takeaway: [BAG, BAG, 'rdvohk-status-check'],
  dinein: [BAG, BAG, BAG],
  delivery: [SCOOTER, SCOOTER, SCOOTER],
};

/** How far the kitchen is. */
@Component({
  selector: 'app-order-time-line',
  imports: [StepRowComponent],
  template: `
    @if (expanded) {
      <app-step-row
        [animate.enter]="expand.enter"
        [titles]="titles"
        [current]="index"
        [symbol]="symbol"
      />
    }
  `,
  styleUrl: './order-time-line.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderTimeLineComponent {
  private readonly statusNames = inject(StatusNames);
  protected readonly expand = expandTrigger;

  @Input({ required: true }) order!: PlacedOrder;
  @Input() expanded = false;

  protected get index(): number {
    return timeLineIndex(this.order);
  }

  protected get titles(): (string | undefined)[] {
    // The order goes along because its type and its due time affect the wording: the scheduled
    // step is handed on as preparing unless the order is due more than an hour ahead.
    return TIME_LINE_STEPS.map((step) => this.statusNames.of(step, this.order));
  }

  protected get symbol(): string | undefined {
    // A type that the table lacks gives no symbol, and neither does position -1. A takeaway at
    // position 2 gets the check.
    return SYMBOLS[this.order.type ?? '']?.[this.index];
  }
}
