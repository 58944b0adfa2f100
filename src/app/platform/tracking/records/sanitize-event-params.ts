import {
  isGtmInternal,
  isRecord,
  itemHolders,
  sanitizeValue,
  shrinkRecord,
} from '../../../util/tracked-values';

/**
 * A copy of an event's record within the data layer's limits. Unlike the start-up script's guard it
 * cuts both item lists, and counts the record's own first. What cannot be cleaned stays as it is.
 */
export function sanitizeEventParams(record: unknown): unknown {
  if (typeof record !== 'object' || isGtmInternal(record)) return record;
  try {
    const clean = sanitizeValue(record);
    if (!isRecord(clean)) return clean;
    return shrinkRecord(clean, itemHolders(record)[0]?.items?.length ?? 0, itemHolders(clean));
  } catch {
    return record;
  }
}
