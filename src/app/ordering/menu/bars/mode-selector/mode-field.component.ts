import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { IconComponent } from '../../../../shared/pictures/icon.component';

/** One choice in the mode bar: an icon and up to two lines, as the button that changes the choice. */
@Component({
  selector: 'app-mode-field',
  imports: [IconComponent],
  template: `
    <button type="button" [disabled]="fixed" (click)="pressed.emit()">
      <app-icon [source]="iconSource" [name]="icon" size="20" />
      <span class="lines">
        @if (first) {
          <b class="one-line">{{ first }}</b>
        }
        @if (second) {
          <span class="one-line">{{ second }}</span>
        }
      </span>
      @if (!fixed) {
        <app-icon source="mat" name="expand_more" size="20" />
      }
    </button>
  `,
  styleUrl: './mode-field.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModeFieldComponent {
  @Input() icon = '';
  @Input() iconSource = 'mat';
  @Input() first?: string | number | null;
  @Input() second?: string | null;
  /** The choice cannot be changed: the field only tells it. */
  @Input() fixed = false;

  @Output() readonly pressed = new EventEmitter<void>();
}
