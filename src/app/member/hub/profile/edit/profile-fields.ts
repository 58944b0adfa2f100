/* The brand's registration fields, as the pages of a member's profile know them. */
import type { MemberContext } from '../../../../core/context/member/member-context';
import type { RegField } from '../../../../util/forms/form-definitions';
import { isPhone } from '../../../signin/kit/configured/field-form';

export type Profile = Pick<MemberContext, 'form' | 'member' | 'membership'>;

/** These come from the member's record alone: a membership has other things of the same names. */
// prettier-ignore
const MEMBER_FIELDS = [
  'firstName', 'lastName', 'phone', 'email', 'birthdate', 'gender', 'livingDistrict',
  'workingDistrict', 'education', 'occupation', 'language', 'referralCode',
];

/** A copy of the fields that members can see, without the named ones. */
export function profileFields({ form }: Profile, hidden: readonly string[] = []): RegField[] {
  return (form?.regFields ?? [])
    .filter(({ name, input }) => input !== 'password' && ![...hidden, 'promoCode'].includes(name))
    .map((field) => ({ ...field }));
}

/** By the names of the controls; an empty text where nothing is known. */
export function knownValues(
  fields: readonly RegField[],
  { form, member, membership }: Profile,
): Record<string, unknown> {
  const [ofMember, ofMembership]: Record<string, unknown>[] = [{ ...member }, { ...membership }];
  const valueOf = (name: string) =>
    (MEMBER_FIELDS.includes(name) ? null : ofMembership[name]) ?? ofMember[name] ?? '';
  return {
    ...Object.fromEntries(fields.map(({ name }) => [name, valueOf(name)])),
    phone: valueOf('phone'),
    countryCode: member?.countryCode || form?.countryCode || '',
  };
}

/** Opens the locked fields that are empty, which a member may fill once, and answers them. */
export function openEmptyFields(fields: RegField[], known: Record<string, unknown>): RegField[] {
  const opened = fields.filter(
    (field) => !field.editable && !isPhone(field) && isEmpty(known[field.name]),
  );
  for (const field of opened) field.editable = true;
  return opened;
}

/** What a save sends of the fields: those that may be changed, and a choice left open as "null". */
export function changeableValues(
  fields: readonly RegField[],
  values: Record<string, unknown>,
): Record<string, unknown> {
  const names = fields
    .filter(({ editable }) => editable)
    .flatMap((field) => (isPhone(field) ? ['phone', 'countryCode'] : [field.name]));
  return Object.fromEntries(names.map((name) => [name, values[name]]));
}

const isEmpty = (value: unknown) => !value || (Array.isArray(value) && !value.length);
