import type { NavigationExtras } from '@angular/router';
import type { Id } from '../../../model/id';
import type { PlacedOrder } from '../../../model/order/placed-order';

type AddressedOrder = Pick<PlacedOrder, 'id' | 'storeId' | 'brandId' | 'courtId' | 'subs'>;

/** Where the guest is: the food court of the main context, and the group of the address. */
export interface GuestPlace {
  /** For the pages whose address names a store, while they wait for an order of the brand's. */
  storeId?: Id;
  courtId?: Id | null;
  groupId?: Id | null;
}

/** "keep" takes the paying page's query along; "fresh" starts a new one. */
export type QueryRule = 'keep' | 'fresh';

/** The arguments of `RoutingService.navigate`. */
export type PageAddress = [path: string, extras: NavigationExtras];

/** The order's detail page. It takes the paying page's place in the history. */
export function detailAddress(
  order: AddressedOrder,
  place: GuestPlace,
  rule: QueryRule,
): PageAddress {
  const { storeId, where } = locate(order, place);
  const owner = storeId ? `store/${storeId}` : `brand/${order.brandId}`;
  const query: NavigationExtras =
    rule === 'keep'
      ? { queryParams: { ...where, back: null, repayment: null } }
      : { queryParams: where, queryParamsHandling: 'replace' };
  return [`/order/${owner}/order/${order.id}`, { ...query, replaceUrl: true }];
}

/** The page that waits for the order's payment. `state` says what it shows meanwhile. */
export function pendingAddress(
  order: AddressedOrder,
  place: GuestPlace,
  state: object,
  replaceUrl: boolean,
): PageAddress {
  const { storeId = place.storeId, where } = locate(order, place);
  return [`/order/store/${storeId}/pendingOrder`, { state: { ...state, ...where }, replaceUrl }];
}

/** A food court's order is addressed through the store of its first part. */
function locate(order: AddressedOrder, { courtId, groupId }: GuestPlace) {
  const firstStoreId = order.subs?.[0]?.storeId;
  return order.courtId && courtId
    ? { storeId: firstStoreId ?? order.storeId, where: { courtId } }
    : { storeId: order.storeId ?? firstStoreId, where: groupId ? { groupId } : {} };
}
