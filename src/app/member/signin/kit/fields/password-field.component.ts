import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { LabelledField } from '../../../../shared/forms/labelled-field';

/** A password, masked until the user taps the eye. */
@Component({
  selector: 'app-password-field',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PasswordFieldComponent extends LabelledField {
  @Input() autocomplete: 'current-password' | 'new-password' = 'current-password';
}
