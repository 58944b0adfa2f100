import type { SettingManager } from '../../../core/context/setting-manager';
import type { Store } from '../../../model/store/store';

/** The brand's choice between picking the store for the guest and letting the guest choose. */
export interface StorePickSettings {
  /** How many stores to offer while `selection` is unset; with 0 or 1 none is offered. */
  quantity: number;
  /** On: the guest chooses among several. Off: never. */
  selection: boolean | null;
  /** How many stores to ask for while `selection` is on; 0 for all. */
  selectionLimit: number;
}

export function readStorePick(settings: SettingManager): StorePickSettings {
  const selection = settings.get('enableDeliveryStoreSelection', null);
  return {
    quantity: settings.get('showDeliveryStoresQty', 0),
    selection: selection === null ? null : !!Number(selection),
    selectionLimit: settings.get('deliveryStoreSelectionLimit', 0),
  };
}

/** How many stores the search asks for; nothing for as many as there are. */
export function searchLimit(settings: StorePickSettings): number | undefined {
  const { quantity, selection, selectionLimit } = settings;
  if (selection === null) return quantity || undefined;
  return selection && selectionLimit > 0 ? selectionLimit : undefined;
}

/** Whether one of that many answered stores is picked without asking. */
export function isPickedForGuest(settings: StorePickSettings, answered: number): boolean {
  if (!answered) return false;
  if (settings.selection === null) return settings.quantity <= 1;
  return !settings.selection || answered === 1;
}

/** The first store that is open then, else the first. */
export function pickStore(stores: readonly Store[], isOpen: (store: Store) => boolean): Store {
  return stores.find((store) => !store.closed && isOpen(store)) ?? stores[0];
}

/** The stores that the guest may choose from. A food court offers them all. */
export function offeredStores(
  settings: StorePickSettings,
  stores: readonly Store[],
  isCourt: boolean,
): Store[] {
  const isCut = !isCourt && settings.selection === null;
  return stores.slice(0, isCut ? settings.quantity || 1 : undefined);
}
