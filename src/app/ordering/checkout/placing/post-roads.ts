/** Where each kind of order is posted. */
import type { Id } from '../../../model/id';

export type Road =
  | { kind: 'order'; isEShop: boolean }
  | { kind: 'court'; isEShop: boolean; courtId?: Id }
  | { kind: 'bill'; isEShop: boolean; spot?: string; groupId?: Id }
  | { kind: 'table' }
  | { kind: 'repayment'; orderId?: Id };

/** A bill, and an order that is paid again, are something else than the cart. */
export function sendsCart({ kind }: Road): boolean {
  return kind !== 'bill' && kind !== 'repayment';
}

/**
 * For a court order with courtId 5, isEShop false and language "en", the path is
 * /api/v1/menu/orders.json and the query holds errorFormat "json", language "en",
 * includeKavriloVoucher true, type "master" and courtId 5.
 */
export function addressOf(road: Road, language: string): { path: string; query: object } {
  const to = (name: string, query: object) => ({ path: `/api/v1/menu/${name}.json`, query });
  // Returns before the common fields are built, so a repayment's query carries orderId alone,
  // without errorFormat or language.
  if (road.kind === 'repayment') return to('reprocesspayment', { orderId: road.orderId });

  const common = { errorFormat: 'json', language };
  if (road.kind === 'table') return to('order', { ...common, locale: 'multi' });

  const paid = { ...common, includeKavriloVoucher: !road.isEShop };
  if (road.kind === 'bill')
    return to('checkout', { ...paid, spot: road.spot, groupId: road.groupId });
  if (road.kind === 'court')
    return to('orders', { ...paid, type: 'master', courtId: road.courtId });
  // The path is that of a table order; only includeKavriloVoucher tells the two queries apart.
  return to('order', { ...paid, locale: 'multi' });
}
