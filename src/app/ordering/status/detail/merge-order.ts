import { sameId } from '../../../model/id';
import type { PlacedOrder } from '../../../model/order/placed-order';

/**
 * The order after another version of it has come, from a request or from its live document. These
 * overtake each other and none has every member, so an older version only fills what is missing.
 */
export function mergeOrder(held: PlacedOrder | undefined, version: PlacedOrder): PlacedOrder {
  if (!held) return { ...version };
  const isOlder = (version.update ?? Infinity) < (held.update ?? 0);
  const [older, newer] = isOlder ? [version, held] : [held, version];
  const merged = { ...older, ...newer };
  // Live documents do not carry the address.
  if (!newer.address && older.address) merged.address = older.address;
  if (older.subs && newer.subs) {
    merged.subs = newer.subs.map((sub) => {
      const other = older.subs?.find(({ id }) => sameId(id, sub.id));
      return other ? mergeOrder(other, sub) : sub;
    });
  }
  return merged;
}

/** The same for a version of one of a food court's sub-orders. */
export function mergeSubOrder(held: PlacedOrder, version: PlacedOrder): PlacedOrder {
  const subs = held.subs?.map((sub) =>
    sub.statusUrl === version.statusUrl ? mergeOrder(sub, version) : sub,
  );
  return { ...held, subs };
}
