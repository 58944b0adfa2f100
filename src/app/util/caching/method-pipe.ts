import { DELAYS } from '../delays';
import { CacheMapService, type MemoSlot } from './cache-map.service';

/**
 * Remembers a method's last call for `ttl` ms, per object (per class for a static method).
 * Arguments are compared by identity, so a record changed in place does not count as new.
 */
export function MethodPipe(ttl: number = DELAYS.memoLifetime): MethodDecorator {
  return (target, name, descriptor: PropertyDescriptor) => {
    CacheMapService.initListener();
    if (ttl === 0) return;

    const method: (...args: unknown[]) => unknown = descriptor.value;
    const key = Symbol(String(name));
    descriptor.value = function (this: object | undefined, ...args: unknown[]) {
      const slot = CacheMapService.slotOf(this ?? target, key, ttl);
      if (answers(slot, args)) return slot.result;

      const result = method.apply(this, args);
      slot.prevArgs = args;
      slot.result = result;
      slot.timestamp = Date.now();
      return result;
    };
  };
}

function answers({ prevArgs, timestamp, ttl }: MemoSlot, args: unknown[]): boolean {
  if (prevArgs?.length !== args.length) return false;
  if (!args.every((arg, index) => Object.is(arg, prevArgs[index]))) return false;
  // A negative age means that the clock was set back.
  const age = Date.now() - timestamp;
  return age >= 0 && age < ttl;
}
