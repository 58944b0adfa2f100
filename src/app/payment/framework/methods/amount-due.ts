/** What the payment method has to collect: points may have paid a part of the grand total. */
export function amountDue(
  order: { chargeAmount?: number; grandTotal?: number } | null | undefined,
): number {
  const { chargeAmount = 0, grandTotal = 0 } = order ?? {};
  return chargeAmount > 0 ? chargeAmount : grandTotal;
}
