import { copy } from 'fast-copy';
import { isObject } from './is-object';

/** A deep copy that keeps classes, shared records and cycles. Plain values come back as they are. */
export function cloneDeep<T>(value: T): T {
  if (!isObject(value)) return value;
  try {
    return copy(value);
  } catch (error) {
    console.error('CloneDeep error:', error);
    return copyWithoutRecursion(value) as T;
  }
}

/** Slower, but no chain of links is too long for it; a prepared menu can have very long ones. */
function copyWithoutRecursion(root: object): object {
  const copies = new Map([[root, emptyLike(root)]]);
  // A map's iterator also visits the entries that are added on the way.
  for (const [source, target] of copies) {
    for (const [name, member] of Object.entries(source)) {
      if (isObject(member) && !copies.has(member)) copies.set(member, emptyLike(member));
      const value: unknown = isObject(member) ? copies.get(member) : member;
      Object.defineProperty(target, name, {
        value,
        enumerable: true,
        writable: true,
        configurable: true,
      });
    }
  }
  return copies.get(root)!;
}

function emptyLike(source: object): object {
  if (Array.isArray(source)) return [];
  if (source instanceof Date) return new Date(source);
  if (source instanceof Map) return new Map(source);
  if (source instanceof Set) return new Set(source);
  return Object.create(Object.getPrototypeOf(source));
}
