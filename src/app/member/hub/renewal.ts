import dayjs from 'dayjs';
import type { MembershipRecord } from '../../core/context/member/member-record';
import type { Crm } from '../../model/store/crm';

/** Whether a tier can be bought once more: when it has expired, or some months before that. */
export function canRenew(
  { status, expire }: Pick<MembershipRecord, 'status' | 'expire'>,
  crm: Pick<Crm, 'earliestRenewablePeriod'> | null | undefined,
  today = dayjs(),
): boolean {
  if (status === 'expired') return true;
  const months = crm?.earliestRenewablePeriod ?? 0;
  if (months <= 0 || !expire) return false;
  return !dayjs(expire).subtract(months, 'month').isAfter(today, 'day');
}
