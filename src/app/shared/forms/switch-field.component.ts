/*
 * Binds a native check box with the switch role to the caller's boolean control; the label wraps
 * both the box and the projected content, so a click on the text toggles it too.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';

/** Something that is on or off; its content is the label. */
@Component({
  selector: 'app-switch-field',
  imports: [ReactiveFormsModule],
  template: `
    <label>
      <span class="grow"><ng-content /></span>
      <input type="checkbox" role="switch" [formControl]="control" />
    </label>
  `,
  styleUrl: './switch-field.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SwitchFieldComponent {
  @Input({ required: true }) control!: FormControl<boolean | null>;
}
