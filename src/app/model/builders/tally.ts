/** Amounts (units or weights) by item id. */
export type Tally = Record<string, number>;

/** One tally for each group index of a line; null once the group was deleted. */
export type Tallies = (Tally | null | undefined)[];

/**
 * Notes an amount. A positive one replaces the entry unless `accumulate` is set; any other is a
 * decrease, which stops at 0.
 */
export function record(
  tallies: Tallies,
  index: number,
  id: string | number,
  amount: number,
  accumulate: boolean,
): void {
  const tally = (tallies[index] ??= {});
  const before = amount > 0 && !accumulate ? 0 : tally[id] || 0;
  tally[id] = Math.max(0, before + amount);
}

export function sumOf(tally: Tally | null | undefined): number {
  return Object.values(tally ?? {}).reduce((sum, amount) => (amount > 0 ? sum + amount : sum), 0);
}
