/* The contact form as a model: its controls, their checks, and the record that the order takes. */
import { FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';
import type { FormField } from '../../../util/forms/form-definitions';
import { keyedPatterns, patternValidator } from '../../../util/forms/keyed-patterns';
import {
  countryPhoneValidator,
  loginConfirmPasswordValidator,
  loginPasswordFormatValidator,
  passwordMatchesConfirmValidator,
} from '../../../util/forms/login-validators';
import {
  confirmEmailFormatValidator,
  emailValidator,
  multipleRegexValidator,
  nameDefaultRegex,
} from '../../../util/forms/validators';
import { isPhoneOfCallingCode } from '../../../util/phone/calling-codes';
import type { GuestFieldOption, GuestInputOptions } from './guest-options';

export const MAX_NAME_LENGTH = 50;
const MIN_PASSWORD_LENGTH = 8;

/** The contact that the page copies into the order. Only shown fields are in it. */
export interface GuestContactInfo {
  name?: string | null;
  countryCode?: string;
  phone?: string;
  phoneNotify?: boolean;
  email?: string | null;
  receipt?: boolean;
  roomNo?: string;
  completeProfileWithPaymentInfo?: boolean;
  completeProfileName?: string;
  completeProfileCountryCode?: string;
  completeProfilePhone?: string;
  completeProfileEmail?: string;
}

export interface GuestValues extends GuestContactInfo {
  confirmEmail?: string;
  /** Whether the phone or e-mail has an account; null while that is not known. */
  isRegistered?: boolean | null;
  /** Of that account. */
  memberPassword?: string | null;
  /** Of a new account. */
  password?: string;
  confirm?: string;
  marketingBrand?: boolean;
}

type GuestControls = { [Name in keyof GuestValues]: FormControl<Required<GuestValues>[Name]> };

/** It has controls for the shown fields only. */
export type GuestForm = FormGroup<GuestControls>;

export interface GuestFormSetup {
  start: { name: string; email: string; countryCode: string; phone: string };
  /** The brand's list. Without one, any phone number passes. */
  guestInfoFields?: readonly FormField[] | null;
  maxCharName?: number | null;
  confirmEmail?: boolean;
  /** Present when quick registration is on. */
  quickRegistration?: { marketingDefault: boolean };
}

export function makeGuestForm(options: GuestInputOptions, setup: GuestFormSetup): GuestForm {
  const { name, email, phone, phoneNotify, receipt, room } = options;
  const { start, quickRegistration } = setup;
  const controls: GuestControls = {};
  const checks = [countryPhoneValidator(setup.guestInfoFields)];

  if (name?.show) controls.name = control(start.name, ...nameChecks(name, setup.maxCharName));
  if (email?.show) {
    const ofEmail = emailChecks(email);
    controls.email = control(start.email, ...ofEmail);
    if (receipt?.show) controls.receipt = control(receipt.defaultValue ?? true);
    if (setup.confirmEmail) {
      controls.confirmEmail = control(start.email, ...ofEmail, confirmEmailFormatValidator);
    }
  }
  if (phone?.show) {
    controls.countryCode = control(start.countryCode, requiredBy(phone));
    controls.phone = control(start.phone, requiredBy(phone));
    if (phoneNotify?.show) controls.phoneNotify = control(phoneNotify.defaultValue ?? true);
  }
  // A room is needed wherever it is asked for, whatever its option says.
  if (room?.show)
    controls.roomNo = control('', Validators.required, patternValidator('room', room.regex));
  if (options.showCompleteProfile) controls.completeProfileWithPaymentInfo = control(true);
  if (quickRegistration) {
    Object.assign(controls, quickRegistrationControls(quickRegistration.marketingDefault));
    checks.push(passwordMatchesConfirmValidator);
  }
  const form = new FormGroup(controls, [...checks, profilePhoneValidator]);
  // The repeated address must also be judged again when the first one changes.
  form.valueChanges.subscribe(() =>
    controls.confirmEmail?.updateValueAndValidity({ emitEvent: false }),
  );
  return form;
}

/** Gives the profile its own fields while it is not to be completed from the contact. */
export function syncProfileFields(
  form: GuestForm,
  { name, email }: GuestInputOptions,
  countryCode: string,
): void {
  const isApart = form.controls.completeProfileWithPaymentInfo?.value === false;
  const maxLength = Validators.maxLength(MAX_NAME_LENGTH);
  const fields = {
    completeProfileName: control('', requiredBy(name?.show ? name : {}), maxLength, nameValidator),
    completeProfileCountryCode: control(countryCode, Validators.required),
    completeProfilePhone: control('', Validators.required),
    completeProfileEmail: control('', requiredBy(email), emailValidator),
  };
  for (const field of Object.keys(fields) as (keyof typeof fields)[]) {
    if (isApart) form.addControl(field, fields[field], { emitEvent: false });
    else form.removeControl(field, { emitEvent: false });
  }
}

/** Makes no test of validity. */
export function readContact(values: GuestValues, options: GuestInputOptions): GuestContactInfo {
  const { countryCode, phone, roomNo, completeProfileWithPaymentInfo: fromContact } = values;
  return {
    ...(options.name?.show && { name: values.name?.trim() || null }),
    ...(options.phone?.show && {
      ...(phone && { countryCode, phone }),
      ...(options.phoneNotify?.show && { phoneNotify: !!values.phoneNotify }),
    }),
    ...(options.email?.show && {
      email: values.email?.trim() || null,
      receipt: !options.receipt?.show || !!values.receipt,
    }),
    ...(options.room?.show && { roomNo }),
    ...(options.showCompleteProfile && {
      completeProfileWithPaymentInfo: !!fromContact,
      ...(!fromContact && {
        completeProfileName: values.completeProfileName?.trim(),
        completeProfileCountryCode: values.completeProfileCountryCode,
        completeProfilePhone: values.completeProfilePhone,
        completeProfileEmail: values.completeProfileEmail?.trim(),
      }),
    }),
  };
}

function quickRegistrationControls(marketingDefault: boolean): GuestControls {
  const minLength = Validators.minLength(MIN_PASSWORD_LENGTH);
  const repeats: ValidatorFn = (field) =>
    field.value ? loginConfirmPasswordValidator(field) : null;
  return {
    password: control('', minLength, loginPasswordFormatValidator),
    confirm: control('', minLength, repeats),
    marketingBrand: control(marketingDefault),
    memberPassword: control<string | null>(null),
    isRegistered: control<boolean | null>(null),
  };
}

/** A `regex` of null asks for the default patterns; a field without the member has none. */
function nameChecks(name: GuestFieldOption, maxCharName?: number | null): ValidatorFn[] {
  const defaults = name.regex === null && multipleRegexValidator(nameDefaultRegex(maxCharName));
  const patterns = defaults || patternValidator('name', name.regex);
  return [requiredBy(name), patterns, Validators.maxLength(MAX_NAME_LENGTH)];
}

function emailChecks(email: GuestFieldOption): ValidatorFn[] {
  const { regex } = email;
  const wholeMatch = regex && !keyedPatterns(regex) ? [Validators.pattern(regex)] : [];
  return [requiredBy(email), patternValidator('email', regex), ...wholeMatch, emailValidator];
}

function requiredBy(option: GuestFieldOption | undefined): ValidatorFn {
  return option?.required ? Validators.required : Validators.nullValidator;
}

/** Refuses what could be markup, plain or URL-encoded. */
const nameValidator: ValidatorFn = ({ value }) =>
  /[\\</>]|%3/.test(value) ? { name: true } : null;

const profilePhoneValidator: ValidatorFn = (group) => {
  const { completeProfilePhone: phone, completeProfileCountryCode: code }: GuestValues =
    group.value;
  return !phone || isPhoneOfCallingCode(phone, code) ? null : { phoneInvalid2: true };
};

function control<T>(value: T, ...validators: ValidatorFn[]): FormControl<T> {
  return new FormControl(value, { nonNullable: true, validators });
}
