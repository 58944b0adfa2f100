import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { FieldErrorComponent } from './field-error.component';
import { LabelledField } from './labelled-field';

/** One line of text, with its label and its error. A button inside its box is content. */
@Component({
  selector: 'app-text-field',
  imports: [FieldErrorComponent, ReactiveFormsModule],
  template: `
    <span>
      <label [for]="inputId">{{ label }}</label>
    </span>
    <div class="box">
      <input
        [id]="inputId"
        [type]="type"
        [formControl]="control"
        [placeholder]="placeholder"
        [attr.autocomplete]="autocomplete"
        [attr.maxlength]="maxLength"
        [attr.aria-required]="isRequired"
        [attr.aria-invalid]="!!errorKey"
        [attr.aria-describedby]="errorId"
        [attr.inputmode]="inputMode"
        (blur)="left.emit()"
      />
      <ng-content />
    </div>
    <app-field-error [id]="errorId" [key]="errorKey" [item]="label" [hint]="hint" />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TextFieldComponent extends LabelledField {
  @Input() type: 'text' | 'email' | 'password' = 'text';
  /** Which keyboard a phone shows. */
  @Input() inputMode?: 'numeric';
  @Input() autocomplete?: string;
  /** How much can be typed. A longer starting value is for the control's own checks. */
  @Input() maxLength?: number;
}
