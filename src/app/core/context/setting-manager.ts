import { Injectable } from '@angular/core';
import type { Store } from '../../model/store/store';
import { MethodPipe } from '../../util/caching/method-pipe';
import { globalContext } from '../../util/tessaly';
import { valueAtPath } from '../../util/value-at-path';
import type { ContextData } from './init/init-document';
import type { PlainKey, SettingValue } from './setting-key';
import type { Defaults, Settings } from './settings';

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

  merge(settings: Settings): void {
    this.merged = { ...this.merged, ...settings };
  }

  /** The setting at a dotted path, or the fallback where it is absent or null. */
  get<Key extends keyof Defaults>(path: Key, fallback: Defaults[Key]): SettingValue<Key>;
  get<Key extends PlainKey>(path: Key): SettingValue<Key> | false;
  get<Key extends PlainKey, Fallback extends SettingValue<Key> | null>(
    path: Key,
    fallback: Fallback,
  ): SettingValue<Key> | Fallback;
  @MethodPipe()
  get(path: string, fallback: unknown = false): unknown {
    return valueAtPath(this.merged, this.plainPath(path)) ?? fallback;
  }

  private plainPath(path: string): string {
    let plain = this.plainPaths.get(path);
    if (plain === undefined) this.plainPaths.set(path, (plain = path.replace(OPTIONAL_PREFIX, '')));
    return plain;
  }
}
