import { FormErrorMatcher } from '../../../shared/forms/form-error-matcher';
import type { GuestForm, GuestValues } from './guest-form';

type Field = keyof GuestValues;

/** A number is checked together with its calling code, so its error stands on the group. */
const GROUP_ERRORS: Partial<Record<Field, string>> = {
  phone: 'phoneInvalid',
  completeProfilePhone: 'phoneInvalid2',
};

const REQUIRED = { required: 'pay.components.required' };

/** Sentences that come before those named after an error key, in this order. */
const OWN_SENTENCES: Partial<Record<Field, Record<string, string>>> = {
  confirmEmail: {
    ...REQUIRED,
    pattern: 'pay.components.confirmEmail-invalid-pattern',
    emailNotMatch: 'pay.components.email-not-match',
  },
  completeProfileName: { ...REQUIRED, name: 'pay.components.name-invalid' },
  completeProfilePhone: REQUIRED,
  completeProfileEmail: REQUIRED,
};

/** The key of the one sentence under a field, once the guest has been in it. */
export function errorKeyOf(form: GuestForm, field: Field): string | null {
  const control = form.get(field);
  if (!new FormErrorMatcher(GROUP_ERRORS[field]).isErrorState(control)) return null;
  const errors = Object.keys(control?.errors ?? {}).sort();
  if (!errors.length) return 'pay.components.phone-invalid';
  const own = Object.entries(OWN_SENTENCES[field] ?? {}).find(([key]) => errors.includes(key));
  return own?.[1] ?? `pay.components.${errors[0]}-invalid`;
}
