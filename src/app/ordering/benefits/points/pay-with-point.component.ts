import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';

/** Pays a part of the order with points. */
@Component({
  selector: 'app-pay-with-point',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PayWithPointComponent {
  @Input() usablePoints = 0;
  @Input() maxUsablePoints = 0;
  @Input() redeemedPoints = 0;
  @Input() redeemedAmount?: number;
  @Input() grandTotal?: number;
  @Input() confirmed = false;
  @Input() expanded = false;
  @Output() readonly confirmRedeemPoint = new EventEmitter<number>();
  @Output() readonly confirmChanged = new EventEmitter<boolean>();
  @Output() readonly expandChanged = new EventEmitter<boolean>();
}
