import type { Type } from '@angular/core';

/** A module, or a module's class, that hands out its components by key. */
export interface ComponentRegistry<Found = Type<object> | undefined> {
  getComponent(key: string): Found;
}

export function isComponentRegistry<Found = Type<object> | undefined>(
  candidate: unknown,
): candidate is ComponentRegistry<Found> {
  return typeof Reflect.get(Object(candidate), 'getComponent') === 'function';
}
