import { isObject } from './is-object';

type Members = Record<string, unknown>;

/**
 * A deep copy of records, lists, dates and models, which keeps classes, shared members and cycles.
 * Plain values come back as they are.
 */
export function cloneDeep<T>(value: T): T {
  const copies = new Map<Members, Members>();
  const copyOf = (member: unknown): unknown => {
    if (!isObject(member)) return member;
    const copy = copies.get(member) ?? (emptyLike(member) as Members);
    copies.set(member, copy);
    return copy;
  };
  const copy = copyOf(value);
  // No recursion: a prepared menu can have very long chains of links. A map's iterator also visits
  // the entries that are added on the way.
  for (const [source, target] of copies) {
    for (const name of Object.keys(source)) setOwn(target, name, copyOf(source[name]));
  }
  return copy as T;
}

function emptyLike(source: object): object {
  if (source instanceof Date) return new Date(source);
  return Array.isArray(source) ? [] : Object.create(Object.getPrototypeOf(source));
}

/** Assigns the member, unless what the class has by that name would take the value. */
function setOwn(target: Members, name: string, value: unknown): void {
  if (!(name in target)) target[name] = value;
  else {
    const asAssigned = { enumerable: true, writable: true, configurable: true };
    Object.defineProperty(target, name, { value, ...asAssigned });
  }
}
