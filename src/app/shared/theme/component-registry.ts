import type { Type } from '@angular/core';

/** A module, or a module's class, that hands out its components by key. */
export interface ComponentRegistry {
  getComponent(key: string): Type<object> | null | undefined;
}

export function isComponentRegistry(candidate: unknown): candidate is ComponentRegistry {
  return typeof Reflect.get(Object(candidate), 'getComponent') === 'function';
}
