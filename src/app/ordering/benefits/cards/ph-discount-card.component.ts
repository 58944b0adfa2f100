import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';

/** The discount cards of the order. */
@Component({
  selector: 'app-ph-discount-card',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PhDiscountCardComponent {
  @Output() readonly phDiscountSubmitted = new EventEmitter<void>();
}
