import type { Provider } from '@angular/core';
import { StorageService } from '../backend/storage/storage.service';
import { NativePlatformService } from './native-platform.service';
import { NativeStorageService } from './native-storage.service';
import { PlatformService } from './platform.service';

/** The two roles that everything else stands on. Unit tests get them too. */
export const SHELL_PROVIDERS: Provider[] = [
  { provide: PlatformService, useExisting: NativePlatformService },
  { provide: StorageService, useExisting: NativeStorageService },
];
