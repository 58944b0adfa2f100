export const cents = (amount: number): number => Math.round(amount * 100) / 100;

export function sumOf<T>(things: readonly T[], amountOf: (thing: T) => number): number {
  return cents(things.reduce((sum, thing) => sum + amountOf(thing), 0));
}

/** An amount that somebody else wrote: anything but a positive number counts as 0. */
export const amountIn = (value: unknown): number => Math.max(0, Number(value) || 0);
