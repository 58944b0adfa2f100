import { type Id, sameId } from '../../../model/id';
import type { OrderMode } from '../../../model/order/order-mode';

export interface UseSituation {
  /** A host has opened the member area for one store. */
  isSingleStore: boolean;
  /** Confirmed in the directory. */
  selectedStoreId?: Id | null;
  /** What the page was opened for. */
  storeId?: Id | null;
  mode?: OrderMode | null;
  defaultMode?: OrderMode | null;
  /** Mode and store are chosen after the menu. */
  isMenuFirst: boolean;
  isConfirmed: boolean;
  /** The e-shop takes no coupons. */
  shopId?: Id | null;
}

export type UseTarget =
  { to: 'single-store' } | { to: 'directory' } | { to: 'menu'; storeId: Id; mode: OrderMode };

/** Where a member orders who uses a coupon. */
export function whereUseLeads(situation: UseSituation): UseTarget {
  const { isSingleStore, isMenuFirst, isConfirmed, shopId } = situation;
  if (isSingleStore) return { to: 'single-store' };
  const storeId = situation.selectedStoreId || situation.storeId;
  const isOpen = isMenuFirst || isConfirmed;
  if (!storeId || !isOpen || sameId(storeId, shopId)) return { to: 'directory' };
  return { to: 'menu', storeId, mode: situation.mode || situation.defaultMode || '' };
}
