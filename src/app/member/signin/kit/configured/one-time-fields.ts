/* Fields that can be filled only once, and are locked from then on. */
import type { TranslateService } from '@ngx-translate/core';
import type { RegField } from '../../../../util/forms/form-definitions';
import type { FieldForm } from './field-form';

/** What to ask before they are saved. Null when nobody has been in one. */
export function oneTimeQuestion(
  fields: readonly RegField[],
  form: FieldForm,
  labelOf: (field: RegField) => string,
  t: TranslateService,
): string | null {
  const filled = fields.filter(({ name }) => {
    const control = form.controls[name];
    return control.touched || control.dirty;
  });
  if (!filled.length) return null;
  const warning: string = t.instant('crm.membership.edit-profile.save-warning');
  return `${filled.map(labelOf).join(',\n')}\n${warning}`;
}

/** Only of what is wrong: a one-time field that nobody has been in needs no question. */
export function showErrors(form: FieldForm): void {
  for (const [name, control] of Object.entries(form.controls)) {
    if (control.invalid || name === 'phone') control.markAsTouched();
  }
}
