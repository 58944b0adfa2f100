import { JsonWorkerPool, yieldToScheduler } from './json-worker-pool';

/**
 * JSON values in the browser's local and session storage. Nothing here throws: storage may be
 * full or switched off, and a read then gives null.
 */
export class LocalStorageService {
  static getLocal<T = unknown>(key: string): T | null {
    return attempt(() => parse<T>(localStorage.getItem(key)));
  }

  static getLocalPromise<T = unknown>(key: string): Promise<T | null> {
    return LocalStorageService.deserialize<T>(LocalStorageService.getText(key));
  }

  /** Null is stored as "null": the key stays, and reads back as null. */
  static setLocal(key: string, value: unknown): void {
    attempt(() => localStorage.setItem(key, JSON.stringify(value)));
  }

  static setLocalDirectly(key: string, value: unknown): void {
    LocalStorageService.setLocal(key, value);
  }

  static async setLocalPromise(key: string, value: unknown): Promise<void> {
    await yieldToScheduler();
    try {
      localStorage.setItem(key, await LocalStorageService.serialize(value));
    } catch (error) {
      console.warn('Storage failed:', error);
    }
  }

  static removeLocal(key: string): void {
    attempt(() => localStorage.removeItem(key));
  }

  /** For the few keys that hold plain text instead of JSON. */
  static getText(key: string): string | null {
    return attempt(() => localStorage.getItem(key));
  }

  static setText(key: string, text: string): void {
    attempt(() => localStorage.setItem(key, text));
  }

  static getSessionStorage<T = unknown>(key: string): T | null {
    return attempt(() => parse<T>(sessionStorage.getItem(key)));
  }

  static setSessionStorage(key: string, value: unknown): void {
    attempt(() => sessionStorage.setItem(key, JSON.stringify(value)));
  }

  static serialize(value: unknown): Promise<string> {
    return JsonWorkerPool.stringifyPromise(value);
  }

  /** The value of a JSON text; null when there is none or it cannot be read. */
  static async deserialize<T = unknown>(text: string | null | undefined): Promise<T | null> {
    return holdsValue(text) ? JsonWorkerPool.parsePromise<T>(text).catch(() => null) : null;
  }
}

function holdsValue(text: string | null | undefined): text is string {
  return !!text && text !== 'undefined';
}

function parse<T>(text: string | null): T | null {
  return holdsValue(text) ? JSON.parse(text) : null;
}

function attempt<T>(access: () => T): T | null {
  try {
    return access();
  } catch (error) {
    console.warn('Storage failed:', error);
    return null;
  }
}
