import { Injectable } from '@angular/core';
import { createStore, del, get, keys, set } from 'idb-keyval';
import { yieldToScheduler } from './json-worker-pool';
import { KeyQueue } from './key-queue';
import { LocalStorageService } from './local-storage.service';

/**
 * The asynchronous key-value store, here over the browser's database. At run time this is a
 * `NativeStorageService`, which replaces the protected operations at the end.
 *
 * The calls for one key take effect in their order, so a slow write never undoes a later one.
 */
@Injectable({ providedIn: 'root' })
export class StorageService {
  /** Set when control goes back to the host app: `setStorage` does nothing from then on. */
  static prohibitWritingToStorage = false;

  private readonly database = createStore('tessaly', 'context');
  private readonly queue = new KeyQueue();

  /** Stores the value; null or undefined removes the key. */
  setStorage(key: string, value: unknown, compress = false): Promise<unknown> {
    return this.queue.run(key, async () => {
      await yieldToScheduler();
      if (!key || this.isWritingProhibited) return null;
      if (value === null || value === undefined) return this.deleteKey(key).then(() => null);
      return compress ? this.writeCompressed(key, value) : this.writeValue(key, value);
    });
  }

  /** The stored value or null. Only a read with the flag finds a value written with it. */
  async getStorage<T = unknown>(key: string, compress = false): Promise<T | null> {
    if (!key) return null;
    return this.queue.run(key, () =>
      compress ? this.readCompressed<T>(key).catch(() => null) : this.readValue<T>(key),
    );
  }

  /** Answers the compressed text. Works also while writing is prohibited. */
  setStorageCompress(key: string, value: unknown): Promise<string> {
    return this.queue.run(key, async () => {
      await yieldToScheduler();
      return this.writeCompressed(key, value);
    });
  }

  /** Works also while writing is prohibited. */
  async removeItem(key: string): Promise<void> {
    if (key) await this.queue.run(key, () => this.deleteKey(key));
  }

  async getStorageKeys(): Promise<string[]> {
    await this.queue.idle();
    return this.listKeys();
  }

  /** Writes to local storage in the background. */
  setLocal(key: string, value: unknown): void {
    void this.queue.run(`local:${key}`, () => LocalStorageService.setLocalPromise(key, value));
  }

  getLocal<T = unknown>(key: string): Promise<T | null> {
    return this.queue.run(`local:${key}`, () => LocalStorageService.getLocalPromise<T>(key));
  }

  private async writeCompressed(key: string, value: unknown): Promise<string> {
    const json = await LocalStorageService.serialize(value);
    const text = await (await import('./compression')).compress(json);
    await this.writeText(key, text);
    return text;
  }

  private async readCompressed<T>(key: string): Promise<T | null> {
    const text = await this.readText(key);
    if (!text) return null;
    const json = await (await import('./compression')).decompress(text);
    return LocalStorageService.deserialize<T>(json);
  }

  protected get isWritingProhibited(): boolean {
    return StorageService.prohibitWritingToStorage;
  }

  protected async readValue<T>(key: string): Promise<T | null> {
    return (await get<T>(key, this.database)) ?? null;
  }

  protected async writeValue(key: string, value: unknown): Promise<unknown> {
    await set(key, value, this.database);
    return value;
  }

  protected readText(key: string): Promise<string | null> {
    return this.readValue<string>(key);
  }

  protected writeText(key: string, text: string): Promise<void> {
    return set(key, text, this.database);
  }

  protected deleteKey(key: string): Promise<void> {
    return del(key, this.database);
  }

  protected listKeys(): Promise<string[]> {
    return keys<string>(this.database);
  }
}
