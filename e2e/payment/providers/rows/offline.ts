/*
 * Supplies six payment rows that have a pay attempt but neither cancel nor decline. Cash, cash on
 * delivery and the kiosk share inPerson, which places the order and names an unpaid order as the
 * end. The other three hand over to fromPendingPage.
 */
import type { Visit } from '../../../harness/visit.ts';
import { chooseMethod, placeOrder } from '../../../steps/checkout.ts';
import { fromPendingPage } from '../attempts.ts';
import type { Attempt, ProviderRow } from '../provider-row.ts';

/** The order stands at once, and the money comes later. */
const inPerson = (fillIn?: (visit: Visit) => Promise<void>): Attempt => ({
  async act(visit) {
    // Runs before the order is placed, so that a choice such as 'Kiosk' is part of it. Without
    // fillIn the order is placed right away.
    await fillIn?.(visit);
    await placeOrder(visit);
  },
  endsAt: 'unpaid order',
});

export const OFFLINE: ProviderRow[] = [
  { config: 'cash/cash', name: 'Cash', component: 'app-cash-payment', pay: inPerson() },
  {
    config: 'cash/cod',
    name: 'Cash on delivery',
    component: 'app-cod-cash',
    pay: inPerson(),
  },
  {
    config: 'pos/cash',
    name: 'Cash',
    component: 'app-pos-cash-payment',
    pay: inPerson((visit) => chooseMethod(visit, 'Kiosk')),
  },
  {
    config: 'dbsmax/paynow',
    name: 'PayNow',
    component: 'app-pay-now-qrcode-payment',
    pay: fromPendingPage,
  },
  {
    config: 'xendit/xendit/qrcode',
    name: 'QRIS',
    component: 'app-xendit-qrcode-payment',
    pay: fromPendingPage,
  },
  {
    config: 'xendit/xendit/virtualaccount',
    name: 'Bank transfer',
    component: 'app-xendit-virtual-account-payment',
    pay: fromPendingPage,
  },
];
