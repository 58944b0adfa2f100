import type { PaymentIntent, StripeError } from '@stripe/stripe-js';
import { firstValueFrom } from 'rxjs';
import type { DataService } from '../../../core/backend/data.service';
import type { Id } from '../../../model/id';
import type { PlacedOrder } from '../../../model/order/placed-order';

/** What Stripe answers when it is asked to confirm an intent, or what its script has thrown. */
export interface Confirmation {
  paymentIntent?: Pick<PaymentIntent, 'status'>;
  error?: Partial<StripeError>;
}

/**
 * How the intent stands. Stripe refuses to confirm one twice, and names its status in the refusal:
 * the answer to the first time may have been lost.
 */
export function statusOf({ paymentIntent, error }: Confirmation) {
  return (paymentIntent ?? error?.payment_intent)?.status;
}

/** The money is taken or held, or on its way. */
export function isConfirmed(confirmation: Confirmation): boolean {
  const status = statusOf(confirmation);
  return status === 'succeeded' || status === 'requires_capture' || status === 'processing';
}

/** Stripe could not be reached or has failed itself, perhaps after it had taken the money. */
export function leavesDoubt({ type }: Partial<StripeError>): boolean {
  return !type || type.startsWith('api_');
}

/** Has the back end ask Stripe. Answers the orders of the charge as they stand then. */
export function verifyCharge(
  dataService: DataService,
  { payment, chargeId }: { payment?: Id; chargeId: unknown },
): Promise<PlacedOrder[] | undefined> {
  const query = new URLSearchParams({
    payment: String(payment),
    chargeId: String(chargeId),
    shouldRedirect: 'false',
  });
  return firstValueFrom(dataService.postWithParams(`/api/v1/pay/verify.json?${query}`, {}));
}
