import { CacheMapService } from '../util/caching/cache-map.service';
import { MethodPipe } from '../util/caching/method-pipe';
import { DELAYS } from '../util/delays';
import { globalContext } from '../util/tessaly';
import { type Id, sameId } from './id';
import { type Images, resizedImageUrl } from './image-url';

export type ModelClass<T extends Data = Data> = new () => T;

const behaviourByClass = new Map<ModelClass, Set<string>>();

/** The names of a class's methods and accessors, which no sent member may replace. */
function behaviourOf(type: ModelClass): Set<string> {
  let names = behaviourByClass.get(type);
  if (!names) {
    names = new Set();
    for (let level = type.prototype; level; level = Object.getPrototypeOf(level)) {
      for (const name of Object.getOwnPropertyNames(level)) names.add(name);
    }
    behaviourByClass.set(type, names);
  }
  return names;
}

const isScratch = (name: string) => name.startsWith('_');

/** A model keeps every member that was sent, whether its class names it or not. */
const membersOf = (record: object) => record as Record<string, unknown>;

/**
 * The base of all models. An instance holds the defaults of its class and, over them, the members
 * of the record it was built from. Members whose names begin with "_" are scratch: they are never
 * sent or saved.
 */
export class Data {
  /** The name of the class; it travels with the JSON. */
  class?: string;
  images?: Images;
  [localName: `name_${string}`]: string | undefined;

  /** Builds a model, with all its children, from a JSON record. A null leaves the default. */
  static toData<T extends Data>(type: ModelClass<T>, record?: unknown): T {
    const model = new type();
    if (typeof record !== 'object' || !record) return model;
    const behaviour = behaviourOf(type);
    for (const name of Object.keys(record)) {
      const value = membersOf(record)[name];
      if (value != null && !behaviour.has(name)) {
        membersOf(model)[name] = model.toProperty(name, value);
      }
    }
    return model;
  }

  /** One model per element; anything but a list gives an empty one. */
  static toDataArray<T extends Data>(type: ModelClass<T>, records?: unknown): T[] {
    return Array.isArray(records) ? records.map((record) => Data.toData(type, record)) : [];
  }

  /** The address of the record's picture of a role, at a width. */
  @MethodPipe(DELAYS.imageMemoLifetime)
  static getImage(
    record: { images?: Images } | null | undefined,
    key: string,
    width?: number,
    crop?: boolean,
  ): string | undefined {
    return Data.getImageUrl(record?.images?.[key]?.url, width, crop);
  }

  /** The address rewritten for a width; see `resizedImageUrl`. */
  @MethodPipe(DELAYS.imageMemoLifetime)
  static getImageUrl(url?: string | null, width?: number, crop?: boolean): string | undefined {
    if (!url) return undefined;
    const key = `${url}_${width}_${crop}`;
    const known = CacheMapService.DataImageUrlMap;
    if (!known.has(key)) known.set(key, resizedImageUrl(url, width, crop));
    return known.get(key);
  }

  /** Takes the first occurrence of the very element out of the list. */
  static remove<T>(list: T[], element: T): void {
    const index = list.indexOf(element);
    if (index >= 0) list.splice(index, 1);
  }

  /** Puts the record in the place of the first element with its id. */
  static replace<T extends { id?: Id }>(list: T[], record: T): void {
    const index = record.id ? list.findIndex(({ id }) => sameId(id, record.id)) : -1;
    if (index >= 0) list[index] = record;
  }

  /** Deletes the record's scratch members. */
  static clearCache(record: object): void {
    for (const name of Object.keys(record).filter(isScratch)) delete membersOf(record)[name];
  }

  /** For `JSON.stringify`: leaves out scratch members at every depth. */
  static JsonReplacer(name: string, value: unknown): unknown {
    return isScratch(name) ? undefined : value;
  }

  /** The name in the user's language. */
  get name18n(): string | undefined {
    return this.lookup('name');
  }

  /** What to store for a sent member. A class overrides this to build its child models. */
  toProperty(_name: string, value: unknown): unknown {
    return value;
  }

  getImage(key: string, width?: number, crop?: boolean): string | undefined {
    return Data.getImage(this, key, width, crop);
  }

  /** A new instance of the given class with this one's members; children are shared. */
  clone<T extends Data>(type: ModelClass<T>): T {
    return Object.assign(new type(), this);
  }

  /** A text member in the user's language (`name_zh` for "name"), else the plain member. */
  lookup(name: string): string | undefined {
    const language = globalContext().userLang;
    const members = membersOf(this);
    return ((language && members[`${name}_${language}`]) || members[name]) as string | undefined;
  }
}
