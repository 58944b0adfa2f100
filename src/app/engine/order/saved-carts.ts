import type { StorageService } from '../../core/backend/storage/storage.service';
import type { SavedCart } from '../../core/context/order/order-session';
import type { OrderData } from '../../model/order/order-record';

const SAVED_CART_PREFIX = 'type=order';

/** Under this key the device keeps the `SentOrder` that was sent last, unless it was refused. */
export const AWAITED_ORDER = 'awaitedOrder';

/** The keys under which the device keeps carts. */
export async function savedCartKeys(storage: StorageService): Promise<string[]> {
  const keys = await storage.getStorageKeys();
  return keys.filter((key) => key.startsWith(SAVED_CART_PREFIX));
}

/** Deletes the carts that the device keeps for the places of a brand, but for the one in use. */
export async function deleteSavedCarts(
  storage: StorageService,
  keyInUse: () => string | null | undefined,
): Promise<void> {
  const keys = await savedCartKeys(storage);
  const kept = keyInUse();
  const stale = keys.filter((key) => key !== kept);
  await Promise.all(stale.map((key) => storage.removeItem(key)));
}

/** Deletes the cart that has become the order with this `uuid`, and no other. */
export function deleteSavedCart(storage: StorageService, uuid: string): Promise<void> {
  return deleteCartsWhere(storage, (order) => order.uuid === uuid);
}

export async function deleteCartsWhere(
  storage: StorageService,
  isMeant: (order: OrderData) => boolean,
): Promise<void> {
  for (const key of await savedCartKeys(storage)) {
    const cart = await storage.getStorage<SavedCart>(key);
    if (cart?.order && isMeant(cart.order)) await storage.removeItem(key);
  }
}
