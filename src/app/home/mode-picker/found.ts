import type { DeliveryAddress } from '../../core/context/directory/directory-state';
import type { OrderMode } from '../../model/order/order-mode';
import type { Store } from '../../model/store/store';

/** What the picker has found for a way to order; empty when there is nothing to offer. */
export interface Found {
  store?: Store;
  /** The position is unknown, and the store only the last one that the guest visited. */
  isLastVisited?: boolean;
  /** Where a delivery goes. */
  address?: DeliveryAddress;
  /** The record of the address book that stands for it. */
  saved?: DeliveryAddress;
  /** It was in the address book before. */
  isKnown?: boolean;
}

/** What a tab of the picker shows below the tabs. */
export type PickerRow = 'waiting' | 'address' | 'store' | 'prompt';

export function rowOf(mode: OrderMode, found: Found | undefined, isSearching: boolean): PickerRow {
  if (isSearching) return 'waiting';
  if (mode === 'delivery') return found?.address ? 'address' : 'prompt';
  return found?.store ? 'store' : 'prompt';
}
