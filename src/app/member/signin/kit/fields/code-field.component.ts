import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FieldInputs } from '../../../../shared/forms/field-inputs';
import { TextFieldComponent } from '../../../../shared/forms/text-field.component';

/** A one-time code as one plain field, of any length. */
@Component({
  selector: 'app-code-field',
  imports: [TextFieldComponent],
  template: `
    <app-text-field
      inputMode="numeric"
      autocomplete="one-time-code"
      [control]="control"
      [label]="label"
      [placeholder]="placeholder"
      [errorKey]="errorKey"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CodeFieldComponent extends FieldInputs {}
