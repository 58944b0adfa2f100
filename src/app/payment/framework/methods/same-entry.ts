import type { PaymentEntry } from './payment-records';

type Names = Pick<PaymentEntry, 'id' | 'method' | 'sub'>;

/** An aggregator's channels share the id of one configuration, and differ in their `sub`. */
export function isSameEntry(a: Names, b: Names | null | undefined): boolean {
  return !!b && a.id === b.id && a.method === b.method && a.sub === b.sub;
}
