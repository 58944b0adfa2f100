/** What the lists of placed orders ask the back end. */
import type { Id } from '../../../model/id';
import type { OrderMode } from '../../../model/order/order-mode';

export const HISTORY = '/api/v1/menu/history.json';
const TABLE_ORDERS = '/api/v1/menu/order.json';

export interface ListRequest {
  path: string;
  /** Members without a value are not sent. */
  query: Record<string, unknown>;
}

export interface HistoryFacts {
  brandId?: Id;
  groupId?: Id;
  session?: string | null;
  deviceId?: string | null;
  court?: { id: Id; stores?: { modes?: OrderMode[] }[] };
  /** `hasBill`: the guests of this store pay the table's bill themselves. */
  table?: { storeId?: Id; spot?: string; key?: string; hasBill: boolean };
  days?: number | null;
  limit?: number | null;
}

/** "checkout" as a store's first mode does not count. */
export function hasCheckoutFeature(store: { modes?: OrderMode[] } | null | undefined): boolean {
  return (store?.modes?.indexOf('checkout') ?? -1) > 0;
}

/** The start of the device's day that lies so many days back. */
export function startOfDaysAgo(days: number | null | undefined): number | undefined {
  if (days === null || days === undefined) return undefined;
  const now = new Date();
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() - days).getTime();
}

export function historyRequest(facts: HistoryFacts): ListRequest {
  const { table, days, limit } = facts;
  return {
    path: table && !table.hasBill ? TABLE_ORDERS : HISTORY,
    query: {
      locale: 'multi',
      ...whoseOrders(facts),
      since: startOfDaysAgo(days),
      limit: limit ?? undefined,
    },
  };
}

function whoseOrders({ brandId, groupId, session, deviceId, court, table }: HistoryFacts): object {
  if (court) {
    const modes = new Set(court.stores?.flatMap((store) => store.modes ?? []));
    const fields = 'store,brand,location,suborders,pickupPoint';
    return { brandId, session, fields, type: [...modes].join(','), courtId: court.id };
  }
  if (!table) return { brandId, session, deviceId, fields: 'store,brand,location,pickupPoint' };

  const { storeId, spot, key, hasBill } = table;
  const kind = hasBill
    ? { type: 'checkout', deviceId, status: 'completed', groupId }
    : { type: 'byod' };
  return { session: key || session, storeId, spot, ...kind, 'ngsw-bypass': true };
}
