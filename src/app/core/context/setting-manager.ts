import { Injectable } from '@angular/core';
import type { Store } from '../../engine/models/store/store';
import { MethodPipe } from '../util/method-pipe';
import type { ContextData } from './init-document';
import { globalContext } from './tessaly';
import { valueAtPath } from './value-at-path';

const OPTIONAL_PREFIX = /^basic\./;

/** The switches of the brand, with those of the current store's menu laid over them. */
@Injectable({ providedIn: 'root' })
export class SettingManager {
  merged: Record<string, unknown> = {};
  /** The context that the settings were built from. */
  context: ContextData = {};

  private readonly plainPaths = new Map<string, string>();

  constructor() {
    this.initByContext();
  }

  /** Starts afresh from the global context, dropping the settings of any store. */
  initByContext(): void {
    this.context = globalContext();
    const { config, brand, form } = this.context;
    this.merged = { ...config?.data, brand, form };
  }

  setStoreMenu({ menu, pos }: Store): void {
    this.initByContext();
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
