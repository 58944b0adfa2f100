import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { FieldErrorComponent } from '../../shared/forms/field-error.component';
import { LabelledField } from '../../shared/forms/labelled-field';

/** Several lines of text, with their label and their error. */
@Component({
  selector: 'app-text-area-field',
  imports: [FieldErrorComponent, ReactiveFormsModule],
  template: `
    <span>
      <label [for]="inputId">{{ label }}</label>
    </span>
    <div class="box">
      <textarea
        rows="5"
        [id]="inputId"
        [formControl]="control"
        [attr.aria-required]="isRequired"
        [attr.aria-invalid]="!!errorKey"
        [attr.aria-describedby]="errorId"
        (blur)="left.emit()"
      ></textarea>
    </div>
    <app-field-error [id]="errorId" [key]="errorKey" [item]="label" />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TextAreaFieldComponent extends LabelledField {}
