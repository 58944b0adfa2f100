import { Injectable } from '@angular/core';
import type { Store } from '../../model/store/store';
import { MethodPipe } from '../../util/caching/method-pipe';
import { globalContext } from '../../util/tessaly';
import { valueAtPath } from '../../util/value-at-path';
import type { ContextData } from './init/init-document';

const OPTIONAL_PREFIX = /^basic\./;

/** The switches of the brand, with those of the current store's menu laid over them. */
@Injectable({ providedIn: 'root' })
export class SettingManager {
  merged: Record<string, unknown> = {};
  /** The context that the settings were built from. */
  context: ContextData = {};
  /** The store whose menu's settings lie over the brand's. */
  store?: Store;

  private readonly plainPaths = new Map<string, string>();

  constructor() {
    this.initByContext();
  }

  /** Starts afresh from the global context, dropping the settings of any store. */
  initByContext(): void {
    this.context = globalContext();
    this.store = undefined;
    const { config, brand, form } = this.context;
    this.merged = { ...config?.data, brand, form };
  }

  setStoreMenu(store: Store): void {
    const { menu, pos } = store;
    this.initByContext();
    this.store = store;
    this.merge({ menu: menu?.settings ?? {}, pos: pos ?? {}, ...menu?.config });
  }

  merge(settings: object): void {
    this.merged = { ...this.merged, ...settings };
  }

  /** The setting at a dotted path, or the fallback when it is absent or null. */
  get(path: string, fallback: boolean): boolean;
  get(path: string, fallback: number): number;
  get(path: string, fallback: string): string;
  get<T = unknown>(path: string, fallback: null): T | null;
  get<T>(path: string, fallback: T): T;
  get<T = unknown>(path: string): T | undefined;
  @MethodPipe()
  get(path: string, fallback?: unknown): unknown {
    return valueAtPath(this.merged, this.plainPath(path)) ?? fallback;
  }

  private plainPath(path: string): string {
    let plain = this.plainPaths.get(path);
    if (plain === undefined) this.plainPaths.set(path, (plain = path.replace(OPTIONAL_PREFIX, '')));
    return plain;
  }
}
