/*
 * Creates the ticket form and decides which phone number it starts with. The same rule serves
 * twice: when the form is created, without a country, and when the page has loaded the store and
 * can name one. The validator belongs to the whole group because it reads code and number
 * together.
 */
import { FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';
import type { MemberRecord } from '../../../core/context/member/member-record';
import type { FormDefinitions } from '../../../util/forms/form-definitions';
import { countryPhoneValidator } from '../../../util/forms/login-validators';
import { startingNumber } from '../../../util/phone/calling-codes';

/** Where every number has eight digits. */
const EIGHT_DIGITS = ['+852', '+853', '+65'];

/**
 * Derived from the function, so a control added there is known to the users of the type at once.
 */
export type TicketForm = ReturnType<typeof createTicketForm>;

/** The party, and whom to call. */
export function createTicketForm(
  form: FormDefinitions | undefined,
  start: { salutation: string; person?: MemberRecord | null; phoneNotify: boolean },
) {
  const { salutation, person, phoneNotify } = start;
  const { countryCode, phone } = startingPhone(form, person);
  return new FormGroup(
    {
      salutation: new FormControl<string | null>(salutation, Validators.required),
      username: new FormControl<string | null>(person?.name ?? ''),
      countryCode: new FormControl<string | null>(countryCode),
      phone: new FormControl<string | null>(phone),
      seats: new FormControl<string | null>('', Validators.required),
      phoneNotify: new FormControl(phoneNotify, { nonNullable: true }),
    },
    queuePhoneValidator(form?.regFields),
  );
}

/**
 * The person's own number, if its code is known and on offer; else the code alone, which is the
 * store's, else the brand's.
 */
export function startingPhone(
  form: FormDefinitions | undefined,
  person?: MemberRecord | null,
  country?: string,
): { countryCode: string; phone: string } {
  // Without a country no entry matches. If several entries share it, the last one wins.
  const codeOfStore = form?.countryCodes?.findLast((entry) => country && entry.country === country);
  // With a store's code of +65 and a brand's of +852, +65 is offered; without a match, +852
  // remains.
  const offered = { ...form, countryCode: codeOfStore?.code ?? form?.countryCode };
  // A person without a code counts as nobody, so a number that lacks its code is not filled in.
  return startingNumber(offered, person?.countryCode ? person : {});
}

function queuePhoneValidator(fields: FormDefinitions['regFields']): ValidatorFn {
  const suitsCode = countryPhoneValidator(fields);
  return (form) => {
    const { countryCode, phone } = form.value as Record<string, string>;
    // An empty phone passes here and is left to suitsCode, as are codes outside the list. With
    // +852, "1234567" fails for having seven digits, and "12345678" goes on to suitsCode.
    const isCutShort = phone && EIGHT_DIGITS.includes(countryCode) && !/^\d{8}$/.test(phone);
    return isCutShort ? { phoneInvalid: true } : suitsCode(form);
  };
}
