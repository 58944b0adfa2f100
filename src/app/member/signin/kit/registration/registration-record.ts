import type { ContactType } from '../../../../engine/login/login-records';
import { dayText } from '../../../../shared/forms/date/day-text';
import type { RegField } from '../../../../util/forms/form-definitions';
import { recordOf } from '../configured/field-form';
import type { SocialIds } from './opening';

export const CONTACT_FIELDS: Record<ContactType, RegField> = {
  phone: { name: 'phone', input: 'phone' },
  email: { name: 'email', input: 'email' },
};

export interface Registration {
  /** The contact that was verified. */
  type: ContactType;
  /** What is known of the new member, the contact included. */
  values: Record<string, unknown>;
  code?: string | null;
  /** Absent where members sign in by code alone. */
  passwords?: { password?: string | null; confirm?: string | null };
  /** What its user has ticked or left, by the names under which it is sent. */
  optIns: Record<string, boolean | null>;
  referralCode?: string | null;
  joinChannel?: string | null;
  socialIds: SocialIds;
}

/** What a registration sends. The verified contact goes along even if the brand asks for none. */
export function registrationRecord(
  regFields: readonly RegField[],
  { type, values, code, passwords, optIns, referralCode, joinChannel, socialIds }: Registration,
): Record<string, unknown> {
  const isAsked = regFields.some(({ name }) => name === type);
  const fields = isAsked ? regFields : [CONTACT_FIELDS[type], ...regFields];
  const dateOf = ({ name }: RegField) => dayText(values[name]) || null;
  return {
    ...recordOf(fields, values, dateOf),
    code,
    ...passwords,
    ...optIns,
    referralCode: referralCode || null,
    joinChannel,
    ...Object.fromEntries(Object.entries(socialIds).filter(([, id]) => id)),
  };
}
