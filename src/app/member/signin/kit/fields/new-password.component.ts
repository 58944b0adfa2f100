/*
 * Renders the two inputs for the `password` and `confirm` controls of the group that the page
 * hands in, and keeps no value of its own. Typing in the first reruns the validators of `confirm`,
 * because Angular revalidates a changed control and its parents but not its siblings. With `meter`
 * set, the strength display stands between the two, and its info part reads that display through a
 * template reference.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { FormControl, FormGroup } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { PasswordStrengthInfoComponent } from '../strength/password-strength-info.component';
import { PasswordStrengthComponent } from '../strength/password-strength.component';
import { type ErrorTexts, errorTextOf } from './field-errors';
import { PasswordFieldComponent } from './password-field.component';

/** A new password and its repetition. */
@Component({
  selector: 'app-new-password',
  imports: [
    PasswordFieldComponent,
    PasswordStrengthComponent,
    PasswordStrengthInfoComponent,
    TranslatePipe,
  ],
  template: `
    <app-password-field
      autocomplete="new-password"
      [control]="password"
      [label]="passwordLabel | translate"
      [hint]="passwordHint | translate"
      [errorKey]="textOf(password, passwordErrors)"
      (input)="confirm.updateValueAndValidity()"
    />
    @if (meter) {
      <app-password-strength #strength [password]="password.value" [passwordForm]="form" />
      <app-password-strength-info [passwordComponent]="strength" />
    }
    <app-password-field
      autocomplete="new-password"
      [control]="confirm"
      [label]="confirmLabel | translate"
      [errorKey]="textOf(confirm, confirmErrors)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NewPasswordComponent {
  /** With the controls `password` and `confirm`. */
  @Input({ required: true }) form!: FormGroup;
  /** Shows what a strong password has, and refuses any other. */
  @Input() meter = false;
  /** Text keys, as are the next four. */
  @Input() passwordLabel = 'crm.login.new-password-input';
  @Input() passwordHint = '';
  @Input() confirmLabel = 'crm.login.confirm-new-password';
  /**
   * Text keys by the name of the validator's error. A page that binds its own map replaces this
   * one whole, so it has to repeat the entries it still wants.
   */
  @Input() passwordErrors: ErrorTexts = {
    required: 'crm.login.require',
    minlength: 'crm.login.register-page.msg.password-invalid',
    invalidPassword: 'crm.login.register-page.msg.password-invalid',
  };
  @Input() confirmErrors: ErrorTexts = {
    required: 'crm.login.register-page.msg.repeat-password',
    passwordNotEqual: 'crm.login.register-page.msg.confirm-password-not-same',
  };

  /**
   * A template reaches members of its class, not imports, hence the field.
   */
  protected readonly textOf = errorTextOf;

  /**
   * Looked up at each read, so a form that is replaced is followed. The cast hides the null that
   * `get` returns if the group has no such control.
   */
  protected get password(): FormControl<string | null> {
    return this.form.get('password') as FormControl<string | null>;
  }

  protected get confirm(): FormControl<string | null> {
    return this.form.get('confirm') as FormControl<string | null>;
  }
}
