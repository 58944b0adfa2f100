import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { FieldErrorComponent } from '../../../../shared/forms/field-error.component';
import { LabelledField } from '../../../../shared/forms/labelled-field';

/** A one-time code as one plain field, of any length. */
@Component({
  selector: 'app-code-field',
  imports: [FieldErrorComponent, ReactiveFormsModule],
  template: `
    <span>
      <label [for]="inputId">{{ label }}</label>
    </span>
    <div class="box">
      <input
        inputmode="numeric"
        autocomplete="one-time-code"
        [id]="inputId"
        [formControl]="control"
        [placeholder]="placeholder"
        [attr.aria-required]="isRequired"
        [attr.aria-invalid]="!!errorKey"
        [attr.aria-describedby]="errorId"
        (blur)="left.emit()"
      />
    </div>
    <app-field-error [id]="errorId" [key]="errorKey" [item]="label" />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CodeFieldComponent extends LabelledField {}
