import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';

/** The directory's delivery tab: saved addresses, and the stores that deliver to the chosen one. */
@Component({
  selector: 'app-delivery',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DeliveryComponent {
  /** How many addresses are saved, after every load. */
  @Output() readonly totalSavedAddress = new EventEmitter<number>();
}
