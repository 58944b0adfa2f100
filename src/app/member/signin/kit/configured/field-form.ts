/* A brand's configured fields as a form, and that form as the record of a request. */
import { FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';
import { dayText } from '../../../../shared/forms/date/day-text';
import type { RegField } from '../../../../util/forms/form-definitions';
import { countryPhoneValidator } from '../../../../util/forms/login-validators';
import { emailValidator } from '../../../../util/forms/validators';

/** Has a control for each field, under its name, and `countryCode` beside `phone`. */
export type FieldForm = FormGroup<Record<string, FormControl<string | null>>>;

/** The value of a choice that its user has left open on purpose. */
export const NONE = 'null';

const DRAWN = ['text', 'email', 'date', 'region'];

export interface FieldFormSetup {
  /** What is known already, by the names of the controls. */
  values: Record<string, unknown>;
  /** Whether the user may change a field. All may be changed unless said. */
  isEditable?: (field: RegField) => boolean;
  /** Whether a field must be filled. What the field says unless said. */
  isRequired?: (field: RegField) => boolean;
  /** The rules of single fields, by their names. */
  checks?: Record<string, ValidatorFn>;
}

export function isPhone({ name, input }: RegField): boolean {
  return input === 'phone' && name === 'phone';
}

/** Nobody could fill a field of another kind. */
const isDrawn = (field: RegField) => isPhone(field) || DRAWN.includes(field.input ?? '');

export function makeFieldForm(fields: readonly RegField[], setup: FieldFormSetup): FieldForm {
  const { values, isEditable = () => true, isRequired = ({ required }) => !!required } = setup;
  const form: FieldForm = new FormGroup({});
  for (const field of fields) {
    const isOpen = isEditable(field);
    const checks = isOpen ? checksOf(field, isRequired(field), setup.checks) : [];
    for (const name of isPhone(field) ? ['countryCode', 'phone'] : [field.name]) {
      const known = values[name];
      const value = field.input === 'date' ? dayText(known) : String(known ?? '');
      form.addControl(name, new FormControl({ value, disabled: !isOpen }, checks));
    }
    if (isOpen && isPhone(field)) form.addValidators(countryPhoneValidator(fields));
  }
  form.updateValueAndValidity();
  return form;
}

/**
 * What a request sends of these fields; a choice that was left open is null.
 * @param values By the names of the controls: the form's raw value, which has locked fields too.
 * @param dateOf What is sent for a date. Its value unless said.
 */
export function recordOf(
  fields: readonly RegField[],
  values: Record<string, unknown>,
  dateOf?: (field: RegField) => unknown,
): Record<string, unknown> {
  const isChosen = ({ input, options }: RegField) => input === 'region' || !!options?.length;
  const valueOf = (field: RegField) => {
    const value = values[field.name];
    if (field.input === 'date') return dateOf ? dateOf(field) : value || null;
    return value === NONE || (!value && isChosen(field)) ? null : value;
  };
  const entries = fields.flatMap((field) =>
    isPhone(field)
      ? ['phone', 'countryCode'].map((name) => [name, values[name]])
      : [[field.name, valueOf(field)]],
  );
  return Object.fromEntries(entries);
}

function checksOf(
  field: RegField,
  isRequired: boolean,
  checks: FieldFormSetup['checks'],
): ValidatorFn[] {
  return [
    isRequired && isDrawn(field) ? Validators.required : Validators.nullValidator,
    field.input === 'email' ? emailValidator : Validators.nullValidator,
    checks?.[field.name] ?? Validators.nullValidator,
  ];
}
