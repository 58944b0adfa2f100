import { inject, Injectable } from '@angular/core';
import { LocalStorageService } from '../backend/storage/local-storage.service';
import { StorageService } from '../backend/storage/storage.service';
import { ShellBridge } from './shell-bridge';

/**
 * The key-value store of the running application: JSON texts in the shell's preferences, where
 * the host app can read them too. In a browser that is local storage.
 */
@Injectable({ providedIn: 'root' })
export class NativeStorageService extends StorageService {
  /** This class's own flag; whoever must stop every write sets the base class's as well. */
  static override prohibitWritingToStorage = false;

  private readonly shell = inject(ShellBridge);

  protected override get isWritingProhibited(): boolean {
    return NativeStorageService.prohibitWritingToStorage;
  }

  protected override async readValue<T>(key: string): Promise<T | null> {
    return LocalStorageService.deserialize<T>(await this.readText(key));
  }

  protected override async writeValue(key: string, value: unknown): Promise<unknown> {
    return this.writeText(key, await LocalStorageService.serialize(value));
  }

  protected override async readText(key: string): Promise<string | null> {
    return (await this.shell.preferences.get({ key })).value;
  }

  protected override writeText(key: string, value: string): Promise<void> {
    return this.shell.preferences.set({ key, value });
  }

  protected override deleteKey(key: string): Promise<void> {
    return this.shell.preferences.remove({ key });
  }

  protected override async listKeys(): Promise<string[]> {
    return (await this.shell.preferences.keys()).keys ?? [];
  }
}
