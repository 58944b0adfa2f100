import type { OrderMode } from '../../model/order/order-mode';
import { Store } from '../../model/store/store';

export interface CardPlace {
  /** The mode of the list that shows the store. */
  mode: OrderMode;
  /** The channel of the page: "app", "miniapp", "mobile" or one from the address. */
  channel: string;
  /** On the store's clock. */
  now: number;
}

export interface StoreStatus {
  closed: boolean;
  /** Takes no orders in this mode or on this channel, or has no queue to join. */
  suspended: boolean;
  advanceOrderAvailable: boolean;
}

/** Whether guests can order from the store in a list. Without a week's hours it never closes. */
export function storeStatus(store: Store, { mode, channel, now }: CardPlace): StoreStatus {
  const isOff = (name: string) => !!store.suspended?.includes(name);
  const hasQueue = !!store.queues?.some(({ active }) => active);
  const isClosed = !Store.isOpeningHours(store, now) || !!store.closed || isOff('byod');
  return {
    closed: !!store.openings?.weekdays && isClosed,
    suspended: (mode === 'queue' && !hasQueue) || isOff(mode) || isOff(channel),
    advanceOrderAvailable: Store.hasFeature(store, `${mode.toLowerCase()}-advance-order`),
  };
}

/** Whether a tap on the store's card chooses it. Nobody can queue ahead of the opening. */
export function isSelectable(status: StoreStatus, mode: OrderMode): boolean {
  const { closed, suspended, advanceOrderAvailable } = status;
  if (mode === 'queue' && suspended) return false;
  return advanceOrderAvailable || (!closed && !suspended);
}
