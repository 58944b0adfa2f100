/** The addresses to which a provider sends the guest back. "@orderId" must never be encoded. */
import { type Id, sameId } from '../../../model/id';
import { addressForOthers } from '../../../platform/navigation/query-scope';
import { topUpStart } from '../../../platform/navigation/top-up-start';
import type { Charge } from './payment-records';

export interface ReturningOrder {
  storeId?: Id;
  brandId?: Id;
  courtId?: Id;
  sourceUrl?: string;
  type?: string;
  /** In a food court, what is ordered at each stall. */
  subs?: readonly { storeId?: Id; orderitems?: readonly unknown[] }[];
}

export interface WayBack {
  returnUrl: string;
  cancelUrl: string;
}

/** The address of the order's detail page, for a guest who is at `page` now. */
export function returnTemplate(order: ReturningOrder | null | undefined, page: string): string {
  const { origin, searchParams } = new URL(addressForOthers(page));
  if (!order) return origin;
  const owner = order.storeId ? `store/${order.storeId}` : `brand/${order.brandId}`;
  const pairs = order.courtId
    ? [['courtId', order.courtId]]
    : [...searchParams].filter(([name]) => name !== 'back');
  const query = pairs.map((pair) => pair.map(encodeURIComponent).join('=')).join('&');
  return `${origin}/order/${owner}/order/@orderId${query && `?${query}`}`;
}

/**
 * Return and cancel address of a redirect. Only the return from paying for the cart ends it; any other
 * says that it is one, for a host app that shows paid orders itself. That of a top-up says where it
 * began, since the guest has not eaten yet.
 */
export function redirectAddresses(
  order: ReturningOrder | null | undefined,
  page: string,
  endsCart = true,
): WayBack {
  const template = returnTemplate(order, page);
  const paidFor = order?.type === 'ecredit' ? topUpStart(page) : true;
  return {
    returnUrl: withPair(template, endsCart ? 'clearOrder=true' : `fromPayment=${paidFor}`),
    cancelUrl: asFreshVisit(withPair(startOf(order) || addressForOthers(page), 'cancel=true')),
  };
}

/** The same way back, leading into the phone app instead of the site. */
export function throughAppScheme(wayBack: WayBack, origin: string, scheme: string): WayBack {
  return {
    returnUrl: wayBack.returnUrl.replace(origin, scheme),
    cancelUrl: wayBack.cancelUrl.replace(origin, scheme),
  };
}

/** A host app's universal link that leads on to the target. The app expects it unencoded. */
export function throughUniversalLink(link: string, target: string): string {
  return withPair(link, `redirect=${target}`);
}

/** The pages that end a 3-D Secure step inside its frame. */
export function closePages(apiHost: string): WayBack & { successUrl: string } {
  const page = (verdict: string) => `${apiHost}/api/v1/asset/close/${verdict}.html?v=445`;
  return { returnUrl: page('success'), successUrl: page('success'), cancelUrl: page('failed') };
}

/** The charge of an order that brings none: it is free, or paid from the e-wallet. */
export function defaultCharge(
  { storeId, type }: { storeId?: Id; type?: string },
  site: string,
  brandId: Id | undefined,
): Charge {
  const start = `${site}/order/${storeId ? `store/${storeId}/` : ''}`;
  const query = `brandId=${brandId}&disableClose=true`;
  return {
    paymentChannel: 'Nopaymentreq',
    returnUrl: `${start}order/@orderId?${query}&clearOrder=true`,
    cancelUrl: `${start}mode/${type}?back=false&${query}&cancel=true`,
  };
}

/** Where the cart began. If that stall of a food court has no part in it any more, one that has. */
function startOf(order: ReturningOrder | null | undefined): string | undefined {
  const stalls = (order?.subs ?? []).filter(({ orderitems }) => orderitems?.length);
  return order?.sourceUrl?.replace(/\/store\/([^/]+)\/mode\//, (part, began: string) => {
    const keeps = !stalls.length || stalls.some(({ storeId }) => sameId(storeId, began));
    return keeps ? part : part.replace(began, String(stalls[0].storeId));
  });
}

function withPair(address: string, pair: string): string {
  return `${address}${address.includes('?') ? '&' : '?'}${pair}`;
}

/** A guest who comes from outside has no page to go back to. */
function asFreshVisit(address: string): string {
  return address.replace('back=true', 'back=false');
}
