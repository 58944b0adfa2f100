import { inject, Injectable } from '@angular/core';
import { NativeStorageService } from '../../../core/shell/native-storage.service';
import type { Id } from '../../../model/id';

/** The storage through which the ordering web app and the host app share a pre-order. */
@Injectable({ providedIn: 'root' })
export class NativeCommunicateAppSdkService {
  private readonly storageService = inject(NativeStorageService);

  getPreOrderKey(brandId: Id): string {
    return `pre-order-context-key-${brandId}`;
  }

  /** Null, "", 0 and false remove the key. */
  setStorage(key: string, value: unknown, compress = false): Promise<unknown> {
    return value ? this.storageService.setStorage(key, value, compress) : this.removeObject(key);
  }

  getStorage<T = unknown>(key: string, compressed = false): Promise<T | null> {
    return this.storageService.getStorage<T>(key, compressed);
  }

  removeObject(key: string): Promise<void> {
    return this.storageService.removeItem(key);
  }

  getStorageKeys(): Promise<string[]> {
    return this.storageService.getStorageKeys();
  }
}
