import dayjs from 'dayjs';
import type { OrderMode } from '../../../model/order/order-mode';
import { Brand } from '../../../model/store/brand';
import { Court } from '../../../model/store/court';
import type { Crm } from '../../../model/store/crm';

/** Whether the programme takes new members today. Its first and last day do not count. */
export function isRecruiting(crm?: Crm | null): boolean {
  if (!crm?.recruitable) return false;
  if (!crm.recruitStart || !crm.recruitEnd) return true;
  const today = dayjs();
  return today.isAfter(crm.recruitStart, 'day') && today.isBefore(crm.recruitEnd, 'day');
}

/** Whether members can sign in here, for the given ordering mode or at all. */
export function isProgrammeOpen(
  { crm, brand, court }: { crm?: Crm | null; brand?: Brand | null; court?: Court | null },
  mode?: OrderMode | null,
): boolean {
  if (!crm || crm.disabled) return false;
  if (brand && !Brand.hasFeature(brand, 'login')) return false;
  if (court && !Court.hasFeature(court, 'login')) return false;
  return !mode || !crm.modes?.length || crm.modes.includes(mode);
}
