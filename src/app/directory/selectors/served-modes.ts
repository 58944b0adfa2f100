import type { OrderMode } from '../../model/order/order-mode';
import type { Store } from '../../model/store/store';
import type { Period } from '../../model/time/period';

const LISTED: OrderMode[] = ['takeaway', 'dinein'];

/** The modes that a store offers as rows, out of those that its present menu period serves. */
export function servedModes(
  store: Pick<Store, 'modes'> | null | undefined,
  periods: Pick<Period, 'modes'>[],
): OrderMode[] {
  const served = periods[0]?.modes;
  const isServed = (mode: OrderMode) =>
    !served?.length || served.includes(mode) || served.includes('all');
  return (store?.modes ?? []).filter((mode) => LISTED.includes(mode) && isServed(mode));
}
