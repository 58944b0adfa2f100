/* A brand's configured fields as a form, and that form as the record of a request. */
import { type FormControl, FormGroup, type ValidatorFn } from '@angular/forms';
import type { RegField } from '../../../../core/util/forms/form-definitions';

/** Has a control for each field, under its name, and `countryCode` beside `phone`. */
export type FieldForm = FormGroup<Record<string, FormControl<string | null>>>;

/** The value of a choice that its user has left open on purpose. */
export const NONE = 'null';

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

export function makeFieldForm(_fields: readonly RegField[], _setup: FieldFormSetup): FieldForm {
  return new FormGroup({});
}

/**
 * What a request sends of these fields, locked ones too; a choice that was left open is null.
 * @param dateOf What is sent for a date. Its control's value unless said.
 */
export function recordOf(
  _fields: readonly RegField[],
  _form: FieldForm,
  _dateOf?: (field: RegField) => unknown,
): Record<string, unknown> {
  return {};
}
