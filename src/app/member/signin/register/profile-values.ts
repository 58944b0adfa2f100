/* What the fill-profile page knows of a member, and which fields it asks for. */
import type { MemberRecord } from '../../../core/context/member/member-record';
import type { FormDefinitions, RegField } from '../../../core/util/forms/form-definitions';

// prettier-ignore
const MEMBER_FIELDS = [
  'firstName', 'lastName', 'phone', 'email', 'gender', 'livingDistrict', 'workingDistrict',
];

/** By the names of the fields. An entry that is missing or empty may be filled once. */
export function knownValues(
  member: MemberRecord | null | undefined,
  form: FormDefinitions | null | undefined,
): Record<string, unknown> {
  const record: Record<string, unknown> = { ...member };
  return {
    ...Object.fromEntries(MEMBER_FIELDS.map((name) => [name, record[name]])),
    countryCode: member?.countryCode || form?.countryCode,
    birthdate: record['bmonth'] || record['bday'],
    marketing: member?.membership?.marketing,
    referralCode: member?.membership?.extra?.referralUserId,
  };
}

/** A copy of the fields, each `editable` if the member may fill it now. */
export function fieldsToFill(
  fields: readonly RegField[],
  known: Record<string, unknown>,
): RegField[] {
  return fields.map((field) => ({ ...field, editable: field.editable || !known[field.name] }));
}
