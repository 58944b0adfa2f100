/**
 * Adds up stamps over the cards that are enabled and neither expired nor completed. The input is
 * untyped, so each field is optional: a card without enabled is left out, and a missing number
 * counts as 0.
 */
interface StampCard {
  enabled?: boolean;
  expired?: boolean;
  completed?: boolean;
  stamps?: number;
  template?: { max?: number };
}

/** The stamps on the open cards, and those that fill them. */
export function stampTotals(cards: readonly unknown[] = []): { collected: number; needed: number } {
  const open = (cards as StampCard[]).filter(
    ({ enabled, expired, completed }) => enabled && !expired && !completed,
  );
  const sum = (read: (card: StampCard) => number | undefined) =>
    open.reduce((total, card) => total + (read(card) ?? 0), 0);
  return { collected: sum(({ stamps }) => stamps), needed: sum(({ template }) => template?.max) };
}
