import type { Item } from '../menu/item';

// A modifier and its absence ("pickles", "no pickles") are a pair, tied by `absentId`.

/** The other half of the modifier's pair among the items. */
export function findPartner(modifier: Item, items: readonly Item[] = []): Item | undefined {
  return (
    items.find((item) => item.id === modifier.absentId) ??
    items.find((item) => item.absentId === modifier.id)
  );
}
