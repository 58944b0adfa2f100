/** Without a smaller unit, to Stripe: its list, less the shilling of Uganda, which it takes in cents. */
const WITHOUT_CENTS = [
  ...['BIF', 'CLP', 'DJF', 'GNF', 'JPY', 'KMF', 'KRW', 'MGA'],
  ...['PYG', 'RWF', 'VND', 'VUV', 'XAF', 'XOF', 'XPF'],
];

/** With three decimals, the last of which has to be 0. */
const IN_THOUSANDTHS = ['BHD', 'JOD', 'KWD', 'OMR', 'TND'];

/** An amount as Stripe counts it. */
export function inSmallestUnit(amount: number, currency: string): number {
  if (IN_THOUSANDTHS.includes(currency)) return Math.round(amount * 100) * 10;
  return Math.round(amount * (WITHOUT_CENTS.includes(currency) ? 1 : 100));
}
