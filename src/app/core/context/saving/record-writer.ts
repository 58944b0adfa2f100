import { isObject } from '../../../util/is-object';
import { yieldToScheduler } from '../../backend/storage/json-worker-pool';
import type { StorageService } from '../../backend/storage/storage.service';

const RECORD_LIFETIME = 7 * 24 * 60 * 60 * 1000;

/** A saved record. Nothing reads `expire`: a record is restored whatever its age. */
export type SaveData<Saved extends object = object> = Saved & { saved?: number; expire?: number };

/**
 * Writes the records of one context store, one at a time and in order. A record that is replaced
 * while it waits is skipped, so a burst of saves costs one write.
 */
export class RecordWriter {
  private readonly waiting = new Map<string, object | null>();
  private writes = Promise.resolve();

  constructor(private readonly storage: StorageService) {}

  /** Stamps the given record itself and writes it; null removes the key. */
  write(key: string, record: object | null): Promise<void> {
    if (!this.waiting.has(key)) this.writes = this.writes.then(() => this.flush(key));
    this.waiting.set(key, record);
    return this.writes;
  }

  /** The record as the writes so far leave it; null when nothing, or no record, can be read. */
  async read<Saved extends object>(key: string): Promise<SaveData<Saved> | null> {
    await this.writes;
    const stored = await this.storage.getStorage<SaveData<Saved>>(key).catch(() => null);
    return isObject(stored) && !Array.isArray(stored) ? stored : null;
  }

  private async flush(key: string): Promise<void> {
    await yieldToScheduler();
    const record = this.waiting.get(key);
    this.waiting.delete(key);
    const saved = Date.now();
    if (record) Object.assign(record, { saved, expire: saved + RECORD_LIFETIME });
    try {
      await this.storage.setStorage(key, record);
    } catch (error) {
      console.error('cannot save context', key, error);
    }
  }
}
