/** Paid on the provider's page. */
import type { Gateway } from '../records.ts';

/** The answer's charge has this `type`, and leads to the provider's page. */
export const onPage =
  (type: string): Gateway['start'] =>
  ({ page }) => ({ charge: { type, paymentUrl: page } });

export const REDIRECTS: Gateway[] = [
  { config: { gateway: 'gcash', method: 'gcash' }, start: onPage('gcash') },
];
