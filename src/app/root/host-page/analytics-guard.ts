import { parseJson } from '../../util/parse-json';
import {
  isGtmInternal,
  isList,
  isRecord,
  itemHolders,
  sanitizeValue,
  shrinkRecord,
} from '../../util/tracked-values';
import { attempt } from './attempt';

/** The tag manager keeps a history of the data layer in local storage, and rereads it often. */
const HISTORY_KEY = '_dataLayerHistory';
const HISTORY_BYTES = 128 * 1024;
const HISTORY_ENTRIES = 10;

/** What the guard needs of a window. */
export interface GuardedPage {
  dataLayer?: unknown[];
  localStorage?: Pick<Storage, 'setItem'>;
  __feAnalyticsGuard?: boolean;
}

const GUARD_MARK = { __feGuarded: true };
const isGuarded = (operation: object) => '__feGuarded' in operation;

/**
 * Bounds what reaches the tag manager: an oversized record exhausts a web view's memory and makes it
 * reload. The guard never refuses a push and never throws.
 */
export function installAnalyticsGuard(page: GuardedPage): void {
  if (page.__feAnalyticsGuard) return;
  page.__feAnalyticsGuard = true;
  attempt(() => page.dataLayer && guardPush(page.dataLayer));
  attempt(() => page.localStorage && guardWrite(page.localStorage));
}

function guardPush(dataLayer: unknown[]): void {
  const push = dataLayer.push;
  if (isGuarded(push)) return;
  const guardedPush = (...values: unknown[]) => {
    try {
      return push.apply(dataLayer, sanitizePushArgs(values));
    } catch {
      return attempt(() => push.apply(dataLayer, values));
    }
  };
  Object.assign(dataLayer, { push: Object.assign(guardedPush, GUARD_MARK) });
}

function guardWrite(storage: Pick<Storage, 'setItem'>): void {
  const write = storage.setItem;
  if (isGuarded(write)) return;
  function guardedWrite(this: Storage, key: string, value: string): void {
    const isHistory = this === storage && key === HISTORY_KEY && typeof value === 'string';
    if (!isHistory) return write.call(this, key, value);
    const trimmed = trimHistory(value);
    if (trimmed !== undefined) write.call(this, key, trimmed);
  }
  // Assigned to the storage itself, the function would be stored as an item named "setItem".
  Object.getPrototypeOf(storage).setItem = Object.assign(guardedWrite, GUARD_MARK);
}

/** The values to push in place of the given ones. A command's arguments keep their positions. */
export function sanitizePushArgs(values: unknown[]): unknown[] {
  const clean = (value: unknown) => shrink(sanitizeValue(value), rawItemsCount(value));
  return values.map((value) => {
    if (isGtmInternal(value)) return value;
    if (!isList(value)) return clean(value);
    const cleaned = Array.from(value, clean);
    return Array.isArray(value) ? cleaned : argumentList(...cleaned);
  });
}

/** The tag library takes a list for a method call, and a command only in the form that `gtag` gives it. */
function argumentList(..._values: unknown[]): IArguments {
  // eslint-disable-next-line prefer-rest-params -- as said above
  return arguments;
}

/** The length of the item list, that of `ecommerce` first, as it was pushed. */
export function rawItemsCount(value: unknown): number {
  return attempt(() => itemHolders(value).pop()?.items?.length) ?? 0;
}

/** Brings a cleaned record under the size limit. Only one item list is cut, `ecommerce`'s first. */
export function shrink(value: unknown, rawCount: number): unknown {
  return isRecord(value) ? shrinkRecord(value, rawCount, itemHolders(value).slice(-1)) : value;
}

/** The history text within its limit, or `undefined` when it cannot be brought under it. */
function trimHistory(text: string): string | undefined {
  if (text.length <= HISTORY_BYTES) return text;
  const record = parseJson(text);
  if (record === undefined) return text;
  if (!isRecord(record) || !Array.isArray(record['history'])) return undefined;

  const { history, model } = record;
  const plainMembers = Object.entries(model ?? {}).filter(
    ([, value]) => value === null || typeof value !== 'object',
  );
  const trimmings = [
    { history: history.slice(-HISTORY_ENTRIES) },
    { history: [] },
    { history: [], model: Object.fromEntries(plainMembers) },
  ];
  for (const trimming of trimmings) {
    const trimmed = JSON.stringify({ ...record, ...trimming });
    if (trimmed.length <= HISTORY_BYTES) return trimmed;
  }
  return undefined;
}
