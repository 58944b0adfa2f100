import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  Output,
} from '@angular/core';
import { IconComponent } from '../../../shared/pictures/icon.component';

/** One row of a radio group. A button with the attribute `action` lies above it. */
@Component({
  selector: 'app-choice-row',
  imports: [IconComponent],
  template: `
    <button type="button" role="radio" [attr.aria-checked]="chosen" (click)="choose.emit()">
      <ng-content />
    </button>
    <span class="action"><ng-content select="[action]" /></span>
    <app-icon
      source="mat"
      size="24"
      [class.first]="markFirst"
      [class.chosen]="chosen"
      [name]="chosen ? 'check_circle' : 'radio_button_unchecked'"
    />
  `,
  styleUrl: './choice-row.component.scss',
  host: { class: 'list-row' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ChoiceRowComponent {
  @Input() chosen = false;
  /** The mark leads the row, where its end belongs to an action. */
  @Input({ transform: booleanAttribute }) markFirst = false;
  @Output() readonly choose = new EventEmitter<void>();
}
