/* The form of the profile page, and what it sends. */
import { FormControl } from '@angular/forms';
import type { RegField } from '../../../../util/forms/form-definitions';
import {
  firstNameFormatValidator,
  lastNameFormatValidator,
} from '../../../../util/forms/validators';
import {
  type BirthdayForm,
  makeBirthdayForm,
  timeOfBirthday,
} from '../../../signin/kit/configured/birthday';
import { type FieldForm, makeFieldForm } from '../../../signin/kit/configured/field-form';
import type { ProfileChanges } from '../../../signin/kit/profile/profile-saver';
import { changeableValues, knownValues, openEmptyFields, type Profile } from './profile-fields';

/** They are changed on pages of their own, after a code. */
const CONTACTS = ['phone', 'email'];

export interface ProfileForm {
  fields: FieldForm;
  birthday: BirthdayForm;
  /** On means that the member wants no news. */
  declinesNews: FormControl<boolean | null>;
  /** Of the partner's programme. */
  kavriloCardNo: FormControl<string | null>;
}

interface ProfileFormSetup {
  /** Else everything is locked. */
  isEditMode: boolean;
  lacksBirthday: boolean;
}

/** Starts from the member's data, and opens for good what they lack. */
export function makeProfileForm(
  fields: RegField[],
  profile: Profile,
  { isEditMode, lacksBirthday }: ProfileFormSetup,
): ProfileForm {
  const { member, membership } = profile;
  const known = knownValues(fields, profile);
  // A birthday shows without its year, and the membership has it.
  if ('birthdate' in known) known['birthdate'] = membership?.bmonth;
  openEmptyFields(fields, known);

  const birthday = makeBirthdayForm(membership ?? {});
  const open = fields.filter(({ editable }) => editable);
  const hasOpenDate = lacksBirthday || open.some(({ name }) => name === 'birthdate');
  if (!isEditMode || !open.length || !hasOpenDate) birthday.disable();
  return {
    fields: makeFieldForm(fields.map(asText), {
      values: known,
      isEditable: ({ input = '', editable }) =>
        isEditMode && !!editable && !CONTACTS.includes(input),
      checks: { firstName: firstNameFormatValidator, lastName: lastNameFormatValidator },
    }),
    birthday,
    declinesNews: new FormControl({ value: !membership?.marketing, disabled: !isEditMode }),
    kavriloCardNo: new FormControl(member?.extra?.kavriloCardNo ?? null),
  };
}

export function changesOf(fields: readonly RegField[], form: ProfileForm): ProfileChanges {
  const values: Record<string, unknown> = form.fields.getRawValue();
  for (const { name, input } of fields) {
    if (input === 'date') values[name] = timeOfBirthday(form.birthday);
  }
  return {
    ...changeableValues(fields, values),
    marketing: !form.declinesNews.value,
    kavriloCardNo: form.kavriloCardNo.value,
    ...form.birthday.getRawValue(),
  };
}

/** A name is a text with a label of its own. */
function asText(field: RegField): RegField {
  return field.input === 'name' ? { ...field, input: 'text' } : field;
}
