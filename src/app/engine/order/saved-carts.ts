import type { StorageService } from '../../core/backend/storage/storage.service';

const SAVED_CART_PREFIX = 'type=order';

/** Deletes the carts that the device keeps for the places of a brand, but for the one in use. */
export async function deleteSavedCarts(
  storage: StorageService,
  keyInUse: () => string | null | undefined,
): Promise<void> {
  const keys = await storage.getStorageKeys();
  const kept = keyInUse();
  const stale = keys.filter((key) => key.startsWith(SAVED_CART_PREFIX) && key !== kept);
  await Promise.all(stale.map((key) => storage.setStorage(key, null)));
}
