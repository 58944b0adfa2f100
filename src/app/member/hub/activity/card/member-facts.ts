import dayjs from 'dayjs';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import type { MemberRecord, MembershipRecord } from '../../../../core/context/member/member-record';
import type { Crm } from '../../../../model/store/crm';
import { dayText } from '../../../../shared/forms/date/day-text';
import type { RegField } from '../../../../util/forms/form-definitions';
import { localized, textOf } from '../../../../util/localized';
import type { StampCard } from '../../../rewards/stamps/stamp-cells';
import { isSoldTo } from '../../purchase/purchasable';
import { canRenew } from '../../renewal';

dayjs.extend(localizedFormat);

type Member = MemberRecord | null | undefined;
type Membership = MembershipRecord | null | undefined;

const NOT_SHOWN = [
  'firstName',
  'lastName',
  'marketing',
  'workingDistrict',
  'livingDistrict',
  'birthdate',
];

export interface MemberDetail extends RegField {
  /** What the member has entered. */
  data: string;
}

/** The member's card in the language, or else what the back end calls the tier. */
export function tierLabel(membership: Membership, language?: string | null): string {
  const { memberTierPolicy, tier } = membership ?? {};
  if (memberTierPolicy) return localized(memberTierPolicy, language);
  return localized(membership, language, 'tierName') || String(tier ?? '');
}

/** On the cards that still collect. For a lifetime count only those without a limit. */
export function countStamps(cards: readonly StampCard[], lifetime: boolean): number {
  return cards
    .filter(({ enabled, expired, completed }) => enabled && !expired && !completed)
    .filter(({ unlimited }) => unlimited || !lifetime)
    .reduce((sum, { stamps = 0 }) => sum + stamps, 0);
}

/** The brand's registration fields that have a value, with that value. */
export function memberDetails(fields: readonly RegField[], member: Member): MemberDetail[] {
  const valueOf = (name: string) =>
    textOf(member, name) || textOf(member?.membership, name) || textOf(member?.extra, name);
  return fields
    .filter(({ name }) => !NOT_SHOWN.includes(name) && valueOf(name))
    .map((field) => {
      const value = valueOf(field.name);
      if (field.input === 'phone')
        return { ...field, data: `${member?.countryCode ?? ''} ${value}` };
      const isDate = field.input === 'date';
      return { ...field, data: isDate ? dayjs(dayText(value)).format('l') : value };
    });
}

/** Whether there is a tier to buy: the present one once more, or another one. */
export function isUpgradable(
  membership: Membership,
  crm: Pick<Crm, 'memberTierPolicies' | 'earliestRenewablePeriod'> | null | undefined,
): boolean {
  if (!membership) return false;
  const isForSale = crm?.memberTierPolicies?.some((policy) => isSoldTo(membership, policy));
  return canRenew(membership, crm) || !!isForSale;
}
