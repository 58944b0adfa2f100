/*
 * Builds one group for a phone number and one for an e-mail address, filled with what is already
 * known. They share no control, so an empty address does not hold back a number.
 */
import { FormControl, FormGroup, Validators } from '@angular/forms';
import type { ContactType, Identity } from '../../../../engine/login/login-records';
import type { FormDefinitions } from '../../../../util/forms/form-definitions';
import { countryPhoneValidator } from '../../../../util/forms/login-validators';
import { emailValidator } from '../../../../util/forms/validators';

/** A form for each kind of contact, as `app-contact-fields` takes it. */
export function makeContactForms(
  definitions: FormDefinitions | null | undefined,
  { countryCode, phone, email }: Identity = {},
): Record<ContactType, FormGroup> {
  // An empty known code falls through to the configured one: '' with a default of '+852' gives
  // '+852'.
  const number = {
    countryCode: new FormControl(
      countryCode || definitions?.countryCode || '',
      Validators.required,
    ),
    phone: new FormControl(phone ?? '', Validators.required),
  };
  // The phone check sits on the group because it needs both values.
  return {
    phone: new FormGroup(number, countryPhoneValidator(definitions?.regFields ?? [])),
    email: new FormGroup({
      email: new FormControl(email ?? '', [Validators.required, emailValidator]),
    }),
  };
}
