import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { ThrottleClickDirective } from '../../../../shared/directives/throttle-click.directive';

/** The last row of an item dialog: its content, the quantity stepper, and then the main button. */
@Component({
  selector: 'app-add-row',
  imports: [ThrottleClickDirective],
  template: `
    <ng-content />
    <button
      type="button"
      class="next plain grow"
      appThrottleClick
      [class.off]="disabled"
      [disabled]="disabled"
      (throttleClick)="pressed.emit()"
    >
      <span>{{ label }}</span>
      @if (price) {
        <span class="money" aria-live="polite">{{ price }}</span>
      }
    </button>
  `,
  styleUrl: './add-row.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AddRowComponent {
  @Input({ required: true }) label = '';
  /** What the step costs, as a text. */
  @Input() price = '';
  @Input() disabled = false;
  /** At most once for a double tap. */
  @Output() readonly pressed = new EventEmitter<void>();
}
