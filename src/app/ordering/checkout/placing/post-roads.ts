/** Where each kind of order is posted, and what the guest reads when it is refused. */
import type { RefusalBody } from '../../../core/backend/post-outcome';
import type { Id } from '../../../engine/models/id';

export type Road =
  | { kind: 'order'; isEShop: boolean }
  | { kind: 'court'; isEShop: boolean; courtId?: Id }
  | { kind: 'bill'; isEShop: boolean; spot?: string; groupId?: Id }
  | { kind: 'table' }
  | { kind: 'repayment'; orderId?: Id };

export function addressOf(road: Road, language: string): { path: string; query: object } {
  const to = (name: string, query: object) => ({ path: `/api/v1/menu/${name}.json`, query });
  if (road.kind === 'repayment') return to('reprocesspayment', { orderId: road.orderId });

  const common = { errorFormat: 'json', language };
  if (road.kind === 'table') return to('order', { ...common, locale: 'multi' });

  const paid = { ...common, includeKavriloVoucher: !road.isEShop };
  if (road.kind === 'bill')
    return to('checkout', { ...paid, spot: road.spot, groupId: road.groupId });
  if (road.kind === 'court')
    return to('orders', { ...paid, type: 'master', courtId: road.courtId });
  return to('order', { ...paid, locale: 'multi' });
}

/** Ours is a key; the back end's words are a text. */
export type Wording = { key: string } | { text?: string };

export interface RefusalAlert {
  title: Wording;
  message: Wording;
  errorCode?: RefusalBody['errorCode'];
}

export const isSlotFull = ({ message }: RefusalBody) => message === 'TIMESLOT_FULL';

export function refusalAlert(body: RefusalBody, status?: number): RefusalAlert {
  const { message, summary, errorKey, errorCode } = body;
  // An ordinary answer without an order brings its own heading.
  if (status === 200) return { title: { text: message }, message: { text: body.error } };
  if (isSlotFull(body)) {
    return {
      title: { key: 'byod.pages.checkout-page.slot-quota-full-title' },
      message: { key: 'byod.pages.checkout-page.slot-quota-full-message' },
    };
  }
  const text = [message, summary].filter(Boolean).join('. ');
  const key =
    errorKey === 'EMPTY_QUOTE_TIME'
      ? 'byod.pages.checkout-page.store-service-not-available'
      : 'byod.pages.checkout-page.payment-failed';
  return {
    title: { key },
    message: text ? { text } : { key: 'byod.pages.checkout-page.network-error' },
    errorCode,
  };
}
