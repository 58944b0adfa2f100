import type { TranslateService } from '@ngx-translate/core';
import type { ContactType } from '../../../engine/login/login-records';
import type { RegField } from '../../../util/forms/form-definitions';
import { CONTACT_FIELDS } from '../../signin/kit/registration/registration-record';

const TITLES: Record<ContactType, string> = {
  phone: 'crm.login.phone-number-input',
  email: 'crm.login.email',
};

/** The contact that gets the code must be filled, also where the brand does not ask for it. */
export function fieldsWithContact(
  fields: readonly RegField[],
  type: ContactType,
  t: TranslateService,
): RegField[] {
  const isAsked = fields.some(({ name }) => name === type);
  const all = isAsked
    ? fields
    : [{ ...CONTACT_FIELDS[type], title: t.instant(TITLES[type]) }, ...fields];
  return all.map((field) => (field.name === type ? { ...field, required: true } : field));
}
