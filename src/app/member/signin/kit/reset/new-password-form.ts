import { FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';
import { passwordMatchesConfirmValidator } from '../../../../util/forms/login-validators';
import {
  confirmPasswordFormatValidator,
  passwordFormatValidator,
} from '../../../../util/forms/validators';

export type NewPasswordForm = FormGroup<{
  password: FormControl<string>;
  confirm: FormControl<string>;
}>;

/** What most back ends ask of a password. */
const USUAL_PASSWORD = [Validators.minLength(8), passwordFormatValidator];

export function newPasswordForm(rules: ValidatorFn[] = USUAL_PASSWORD): NewPasswordForm {
  const control = (...checks: ValidatorFn[]) =>
    new FormControl('', { nonNullable: true, validators: [Validators.required, ...checks] });
  return new FormGroup(
    { password: control(...rules), confirm: control(confirmPasswordFormatValidator) },
    passwordMatchesConfirmValidator,
  );
}

/** What the fields say beside the meter, whose mark takes the place of their other errors. */
export const STRONG_PASSWORD_ERRORS = {
  password: {
    required: 'crm.login.require',
    passwordStrength: 'crm.login.reset-page.password-strength',
  },
  confirm: {
    required: 'crm.login.register-page.msg.repeat-password',
    passwordNotEqual: 'crm.login.reset-page.password-not-match',
  },
} as const;
