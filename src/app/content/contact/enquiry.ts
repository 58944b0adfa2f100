/* The brand's fields as a form, and that form as the request to the customer service. */
import {
  type AbstractControl,
  FormControl,
  FormGroup,
  type ValidationErrors,
  Validators,
} from '@angular/forms';
import { sameId } from '../../model/id';
import type { Store } from '../../model/store/store';
import type { ContactField } from '../../util/forms/form-definitions';
import { emailValidator } from '../../util/forms/validators';

/** Has a control for each field, under its name, and `countryCode` beside `phone`. */
export type EnquiryForm = FormGroup<Record<string, FormControl<string | null>>>;

/** Digits only, with or without blanks around them. */
const PHONE = /^\s*\d{8,}\s*$/;

/** @param presets What is known already, by the names of the controls. */
export function makeEnquiryForm(
  fields: readonly ContactField[],
  presets: Record<string, unknown>,
): EnquiryForm {
  const form: EnquiryForm = new FormGroup({});
  for (const { name, input, required } of fields) {
    const checks = [
      required ? Validators.required : Validators.nullValidator,
      input === 'email' ? emailValidator : Validators.nullValidator,
    ];
    const isPhone = input === 'phone';
    for (const control of isPhone ? ['phone', 'countryCode'] : [name]) {
      form.addControl(control, new FormControl(String(presets[control] ?? ''), checks));
    }
    if (isPhone) form.addValidators(checkPhone);
  }
  form.updateValueAndValidity();
  return form;
}

/** The request's members. What is null is left out of it. */
export function enquiryOf(
  fields: readonly ContactField[],
  { value }: EnquiryForm,
  stores: readonly Store[],
): Record<string, string | null | undefined> {
  const entries = fields.flatMap(({ name, input }) => {
    if (input === 'phone') return [[name, `${value['countryCode']} ${value['phone']}`]];
    const entry = [name, input === 'date' ? getCorrectDateString(value[name]) : value[name]];
    return input === 'storeList'
      ? [entry, ['storeName', storeOf(stores, value[name])?.name ?? null]]
      : [entry];
  });
  return Object.fromEntries(entries);
}

export function storeOf(
  stores: readonly Store[],
  id: string | number | null | undefined,
): Store | undefined {
  return id ? stores.find((store) => sameId(store.id, id)) : undefined;
}

/** "2024-3-5" of the picked day, "2024-03-05"; null without one. */
function getCorrectDateString(day: string | null | undefined): string | null {
  return day ? day.split('-').map(Number).join('-') : null;
}

function checkPhone(form: AbstractControl): ValidationErrors | null {
  const number = form.get('phone')?.value;
  return !number || PHONE.test(number) ? null : { phoneInvalid: true };
}
