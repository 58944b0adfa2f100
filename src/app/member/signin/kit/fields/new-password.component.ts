import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { FormControl } from '@angular/forms';
import type { ErrorTexts } from './field-errors';

/** The new password and its repetition. What stands between them, such as the meter, is content. */
@Component({
  selector: 'app-new-password',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NewPasswordComponent {
  @Input({ required: true }) password!: FormControl<string | null>;
  @Input({ required: true }) confirm!: FormControl<string | null>;
  /** Text keys; the defaults are those of registration. */
  @Input() passwordLabel = 'crm.login.new-password-input';
  @Input() confirmLabel = 'crm.login.confirm-new-password';
  @Input() passwordErrors: ErrorTexts = {};
  @Input() confirmErrors: ErrorTexts = {};
}
