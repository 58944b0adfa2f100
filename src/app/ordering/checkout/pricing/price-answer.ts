import type { ApiAnswer, ApiErrorBody } from '../../../core/backend/api-answer';
import type { UnlockInput } from '../../../engine/selection/unlock/unlock-input';
import type { Order } from '../../../model/order/order';

/** A wish for a new price. */
export interface PriceRequest {
  /** The payment entries are loaded again too. */
  refreshPayments?: boolean;
  /** The answer opens no dialog for what its discounts unlock. */
  skipUnlock?: boolean;
  /** The first price after a partner card was linked: that card's vouchers are left out. */
  afterPartnerBind?: boolean;
  /** Milliseconds until it is sent. */
  delay?: number;
  /** Asked when its time has come; true drops the wish. */
  unless?: () => boolean;
}

/** The order as the back end has priced it, as plain data. */
export interface PricedOrder extends Partial<Order>, UnlockInput {
  /** With the `status` "failed": why the order cannot be placed as it is. */
  exception?: {
    key?: string;
    code?: number;
    needRetry?: boolean;
    extras?: { minDeliveryTotal?: number };
  };
  availableOffers?: unknown[];
  unavailableOffers?: unknown[];
}

/** The body of an answer to a pricing, or of its refusal. */
export type PriceAnswer = ApiAnswer<PricedOrder> & ApiErrorBody;
