import type { PlacedOrder } from '../../../model/order/placed-order';

/** The secret of a posted order's payment intent, under either of its names. */
export function clientSecretOf({ payInfo }: PlacedOrder): string {
  return String(payInfo?.['clientSecret'] ?? payInfo?.['client_secret'] ?? '');
}
