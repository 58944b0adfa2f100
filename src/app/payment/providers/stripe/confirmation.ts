import { inject } from '@angular/core';
import type { PaymentIntent, StripeError } from '@stripe/stripe-js';
import { firstValueFrom } from 'rxjs';
import { DataService } from '../../../core/backend/data.service';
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

/** Has the back end ask Stripe how the charges of one method stand. Make it in a field. */
export class ChargeCheck {
  private readonly dataService = inject(DataService);
  private doubtful?: unknown;

  constructor(private readonly paymentId: () => Id | undefined) {}

  /** Answers the charge's orders as they are then. */
  ask(chargeId: unknown): Promise<PlacedOrder[] | undefined> {
    const query = new URLSearchParams({
      payment: String(this.paymentId()),
      chargeId: String(chargeId),
      shouldRedirect: 'false',
    });
    return firstValueFrom(this.dataService.postWithParams(`/api/v1/pay/verify.json?${query}`, {}));
  }

  /**
   * The paid order of a charge whose confirmation was lost. Before another charge is made, this is
   * asked again about the last: the guest may have changed the cart, and would pay for two orders.
   */
  async paidOrder(chargeId = this.doubtful): Promise<PlacedOrder | undefined> {
    this.doubtful = chargeId;
    const orders = chargeId ? await this.ask(chargeId).catch(() => undefined) : [];
    return orders?.find(({ paid }) => paid);
  }
}
