import { LocalStorageService } from '../../core/backend/storage/local-storage.service';
import type { Id } from '../../model/id';
import type { Agreement } from '../../model/member/agreement';

/** "session" marks end with the browser session; "local" ones stay on the device. */
export type MarkStorage = 'session' | 'local';

/** "12-pay": agreement 12 was accepted before paying. */
export function markOf(agreement: Agreement, trigger: string): string {
  return `${agreement.id}-${trigger}`;
}

/** Anything but a list counts as empty. */
export function readMarks(storage: MarkStorage, brandId: Id | undefined): unknown[] {
  const key = marksKey(brandId);
  const stored =
    storage === 'session'
      ? LocalStorageService.getSessionStorage(key)
      : LocalStorageService.getLocal(key);
  return Array.isArray(stored) ? stored : [];
}

export function writeMarks(storage: MarkStorage, brandId: Id | undefined, marks: unknown[]): void {
  if (storage === 'session') LocalStorageService.setSessionStorage(marksKey(brandId), marks);
  else LocalStorageService.setLocal(marksKey(brandId), marks);
}

function marksKey(brandId: Id | undefined): string {
  return `${brandId}-agreement`;
}
