/**
 * Keeps tracked values small: one oversized record in the tag manager's data layer can exhaust a web
 * view's memory. The start-up script is built from this file too, so it imports no library.
 */
import { isObject } from './is-object';

export type TrackedRecord = Record<string, unknown>;

/** Characters kept of a text. */
export const MAX_STRING = 500;
/** Records and lists at this depth are dropped. */
export const MAX_DEPTH = 5;
/** Members examined of a record. */
export const MAX_KEYS = 50;
/** Elements kept of an ordinary list. */
export const MAX_ARRAY = 50;
/** Elements kept of a long item list: the measurement protocol's own limit. */
export const MAX_ITEMS = 200;
/** Characters of JSON text that one record may take. */
export const MAX_BYTES = 32 * 1024;

/** What is kept of each element of a long item list. */
export const ITEM_FIELDS: readonly string[] = [
  'item_id',
  'item_name',
  'item_brand',
  'item_variant',
  'item_category',
  'item_category2',
  'item_category3',
  'item_category4',
  'item_category5',
  'item_list_id',
  'item_list_name',
  'index',
  'price',
  'quantity',
  'currency',
  'discount',
  'coupon',
  'affiliation',
  'location_id',
  'category_name',
  'category_id',
  'addon1',
  'addon2',
  'addon3',
  'addon4',
];

/** Up to this length a list of items is an ordinary list. */
const SHORT_ITEM_LIST = 10;
/** The lengths to which the items of an oversized record are cut in turn; at 0 they are removed. */
const ITEM_CUTS = [100, 20, 0];

/** A record with a list of items: an event, or the `ecommerce` member of one. */
export type ItemHolder = TrackedRecord & { items?: unknown[] };

// Values may come from other frames, so their kind is read from the type tag, not the constructor.
const tagOf = (value: unknown) => Object.prototype.toString.call(value).slice(8, -1);

/** A list, or the `arguments` of a call. */
export function isList(value: unknown): value is ArrayLike<unknown> {
  return ['Array', 'Arguments'].includes(tagOf(value));
}

/** An object that is neither a list nor a date. */
export function isRecord(value: unknown): value is TrackedRecord {
  return isObject(value) && !isList(value) && tagOf(value) !== 'Date';
}

/** The tag manager's own click, form and page events. They need the page elements they carry. */
export function isGtmInternal(value: unknown): boolean {
  try {
    return isRecord(value) && Object.keys(value).some((key) => key.startsWith('gtm.'));
  } catch {
    return false;
  }
}

/** The length of the JSON text; infinite for a value that has none. */
export function byteLength(value: unknown): number {
  try {
    return JSON.stringify(value).length;
  } catch {
    return Infinity;
  }
}

/** A new record with only the standard item fields. */
export function pickItemFields(item: TrackedRecord): TrackedRecord {
  const fields = ITEM_FIELDS.filter((field) => item[field] !== undefined);
  return Object.fromEntries(fields.map((field) => [field, item[field]]));
}

/** A copy of bounded depth, width and text length; `undefined` for a value that is dropped. */
export function sanitizeValue(value: unknown, depth = 0): unknown {
  if (typeof value === 'string') return value.slice(0, MAX_STRING);
  // Functions stay: the tag manager calls back through them.
  if (value === null || ['number', 'boolean', 'function'].includes(typeof value)) return value;
  if (tagOf(value) === 'Date') return value;
  if (depth >= MAX_DEPTH) return undefined;
  if (isList(value)) return sanitizeList(value, depth);
  return isRecord(value) && !belongsToPage(value) ? sanitizeRecord(value, depth) : undefined;
}

function belongsToPage(value: TrackedRecord): boolean {
  return Boolean(value['nodeType']) || value['window'] === value;
}

function sanitizeList(list: ArrayLike<unknown>, depth: number): unknown[] {
  const first = list[0];
  const holdsItems =
    list.length > SHORT_ITEM_LIST &&
    isRecord(first) &&
    ('item_id' in first || 'item_name' in first);
  const length = Math.min(list.length, holdsItems ? MAX_ITEMS : MAX_ARRAY);
  return Array.from({ length }, (_, index) => list[index])
    .map((element) => (holdsItems && isRecord(element) ? pickItemFields(element) : element))
    .map((element) => sanitizeValue(element, depth + 1))
    .filter((element) => element !== undefined);
}

function sanitizeRecord(record: TrackedRecord, depth: number): TrackedRecord {
  const clean: TrackedRecord = {};
  for (const key of Object.keys(record).slice(0, MAX_KEYS)) {
    try {
      const value = sanitizeValue(record[key], depth + 1);
      if (value !== undefined) clean[key] = value;
    } catch {
      // A member that cannot be read is left out.
    }
  }
  return clean;
}

/** Those of a record and its `ecommerce` member that have a list of items, in this order. */
export function itemHolders(record: unknown): ItemHolder[] {
  if (!isRecord(record)) return [];
  return [record, record['ecommerce']].filter(
    (holder): holder is ItemHolder => isRecord(holder) && Array.isArray(holder['items']),
  );
}

/**
 * Brings a cleaned record under `MAX_BYTES` with the smallest loss: the items of `holders` are cut,
 * then removed, and last everything nested goes. `items_count` tells how many items there were.
 *
 * @param rawCount the number of items before the record was cleaned
 */
export function shrinkRecord(
  record: TrackedRecord,
  rawCount: number,
  holders: ItemHolder[],
): TrackedRecord {
  const fits = () => byteLength(record) <= MAX_BYTES;
  if (rawCount > MAX_ITEMS) record['items_count'] ??= rawCount;
  if (fits()) return record;

  for (const limit of ITEM_CUTS) {
    for (const holder of holders) {
      const { items = [] } = holder;
      if (items.length > limit) record['items_count'] ??= items.length;
      if (limit > 0) holder.items = items.slice(0, limit);
      else delete holder.items;
    }
    if (fits()) return record;
  }
  return Object.fromEntries(Object.entries(record).filter(([, value]) => !isObject(value)));
}
