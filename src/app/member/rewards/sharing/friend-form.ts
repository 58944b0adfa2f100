import { FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';
import type { FormDefinitions } from '../../../util/forms/form-definitions';
import { countryPhoneValidator } from '../../../util/forms/login-validators';

export type FriendForm = FormGroup<{
  countryCode: FormControl<string>;
  phone: FormControl<string>;
}>;

/** Points and e-stamps send the number as a number, whatever the brand’s own pattern allows. */
const digitsOnly: ValidatorFn = ({ value: { phone } }) =>
  !phone || /^\d+$/.test(phone) ? null : { phoneInvalid: true };

/** Who gets the gift. Number and calling code are judged together, whichever changes. */
export function makeFriendForm(
  definitions: FormDefinitions | null | undefined,
  { asNumber = false } = {},
): FriendForm {
  const control = (value = '') =>
    new FormControl(value, { nonNullable: true, validators: Validators.required });
  const isPhone = countryPhoneValidator(definitions?.regFields ?? []);
  return new FormGroup(
    { countryCode: control(definitions?.countryCode), phone: control() },
    asNumber ? [isPhone, digitsOnly] : isPhone,
  );
}
