/* What a page for the profile knows of a member, and which fields it asks for. */
import type { TranslateService } from '@ngx-translate/core';
import type { ContextData } from '../../../../core/context/init/init-document';
import type { MemberRecord } from '../../../../core/context/member/member-record';
import type { ContactType } from '../../../../engine/login/login-records';
import { Crm } from '../../../../model/store/crm';
import type { FormDefinitions, RegField } from '../../../../util/forms/form-definitions';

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

/**
 * The brand's fields, and that for a referral. The contact that the brand verifies has a panel of its
 * own.
 */
export function profileFields(
  { form, crm }: Pick<ContextData, 'form' | 'crm'>,
  verified: ContactType,
  t: TranslateService,
): RegField[] {
  const fields = (form?.regFields ?? []).filter(({ name }) => name !== verified);
  if (!Crm.hasFeature(crm, 'referral')) return fields;
  const text = (name: string): string => t.instant(`crm.login.fill-profile-page.${name}`);
  const referral = {
    name: 'referralCode',
    input: 'text',
    title: text('referral-code'),
    example: text('referral-code-example'),
    remark: text('referral-code-remark'),
  };
  return [...fields, referral];
}

/** A copy of the fields, each `editable` if the member may fill it now. */
export function fieldsToFill(
  fields: readonly RegField[],
  known: Record<string, unknown>,
): RegField[] {
  return fields.map((field) => ({ ...field, editable: field.editable || !known[field.name] }));
}
