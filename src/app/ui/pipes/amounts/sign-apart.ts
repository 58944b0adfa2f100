/** Sets the sign of the framework's "$12" apart from the amount, as other prices have it. */
export function signApart(money: string): string {
  return money.replace(/^(-?[^\d\s]+)(?=\d)/, '$1\u00a0');
}
