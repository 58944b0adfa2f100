import { inject } from '@angular/core';
import { DataService } from '../backend/data.service';
import { LocalStorageService } from '../backend/storage/local-storage.service';
import { StorageService } from '../backend/storage/storage.service';
import { injectLater } from '../inject-later';
import { PlatformService } from '../shell/platform.service';
import { SENTRY_SERVICE } from '../upper-services';
import type { BusEventName, BusValue } from './bus/bus-events';
import { type BusStream, SubscribeService } from './bus/subscribe.service';
import type { ContextData } from './init/init-document';
import { RecordWriter, type SaveData } from './saving/record-writer';
import { scopedKey } from './saving/storage-keys';

/** A long-lived store of shared state that saves itself as a `Saved` and publishes on the bus. */
export abstract class BaseContext<Saved extends object = object> {
  protected readonly storageService = inject(StorageService);
  protected readonly subscribeService = inject(SubscribeService);
  protected readonly platformService = inject(PlatformService);
  protected readonly dataService = inject(DataService);
  protected readonly sentryService = injectLater(SENTRY_SERVICE);

  /** The storage key. A store without one is not saved. */
  contextId: string | null = null;

  private readonly writer = new RecordWriter(this.storageService);

  /** The record to save; null removes the saved one. */
  makeSaveData(): Saved | null {
    return null;
  }

  /** Takes a restored record. */
  restoreSavedData(_record: SaveData<Saved>): void | Promise<void> {
    // A store that saves nothing has nothing to take back.
  }

  makeGenericKey(context: ContextData, type: string, locale?: string | null): string | null {
    const key = scopedKey(type, context);
    return key && `${key}&locale=${locale || 'multi'}`;
  }

  /** Takes the record now and writes it once the page has had a chance to paint. */
  async save(): Promise<void> {
    if (this.contextId) await this.writer.write(this.contextId, this.makeSaveData());
    else console.log('MISSING contextId');
  }

  /** Calls back with the store when a record was found, else with null. */
  async restore(callback?: (store: this | null) => void): Promise<void> {
    const record = this.contextId ? await this.writer.read<Saved>(this.contextId) : null;
    if (record) void this.restoreSavedData(record);
    callback?.(record ? this : null);
  }

  /** Removes a record that the store has saved under an earlier key. */
  protected remove(key: string): Promise<void> {
    return this.writer.write(key, null);
  }

  /** Sets the store's member of that name and publishes it, both one turn later. */
  next<Name extends BusEventName>(name: Name, value: BusValue<Name>): void {
    this.subscribeService.nextLater(name, value, () => Reflect.set(this, name, value));
  }

  listen<Name extends BusEventName>(name: Name): BusStream<Name> {
    return this.subscribeService.getObservable(name);
  }

  /** Makes the store's members of these names those of the bus. */
  bind(names: readonly (BusEventName | keyof ContextData)[]): void {
    this.subscribeService.bind(this, names);
  }

  setLocal(key: string, value: unknown): void {
    LocalStorageService.setLocal(key, value);
  }
}
