/** Without a smaller unit, to Stripe: its list, less the shilling of Uganda, which it takes in cents. */
const WITHOUT_CENTS = [
  ...['BIF', 'CLP', 'DJF', 'GNF', 'JPY', 'KMF', 'KRW', 'MGA'],
  ...['PYG', 'RWF', 'VND', 'VUV', 'XAF', 'XOF', 'XPF'],
];

/** An amount as Stripe counts it. */
export function inSmallestUnit(amount: number, currency: string): number {
  return Math.round(amount * (WITHOUT_CENTS.includes(currency) ? 1 : 100));
}
