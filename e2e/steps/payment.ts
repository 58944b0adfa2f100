/** What a guest does to pay, at the checkout and on a provider's page. */
import assert from 'node:assert/strict';
import type { Locator } from 'playwright-core';
import type { Json } from '../../backend/records.ts';
import { item } from '../../backend/seeds/brand/writing.ts';
import type { StoreMenuSettings } from '../../src/app/core/context/settings.ts';
import { eventually } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { openCheckout, orderPageOpens, savedCart } from './checkout.ts';
import { serveDemo } from './menu.ts';
import { orderCard } from './orders.ts';
import { pageButton } from './page.ts';

/** The fields of the chosen method. */
export const paymentArea = ({ page }: Visit): Locator => page.locator('app-payment-area');

/** To the checkout of a takeaway for $ 100 at store 5. `payments` replace the usual three. */
export async function checkOutFeast(
  visit: Visit,
  payments?: Json[],
  settings?: StoreMenuSettings,
): Promise<void> {
  const store = payments && { brand: { id: 1, groupId: 1, payments } };
  serveDemo(visit, { items: [item('feast', 'Feast', 100)], store, menu: settings && { settings } });
  await openCheckout(visit, { Feast: 1 });
}

/** Presses a button of the provider's page, once that asks for the amount. */
export async function atProvider(
  visit: Visit,
  button: 'Pay' | 'Decline' | 'Cancel',
  amount = '$ 100',
): Promise<void> {
  await visit.page.waitForURL('**/stand-ins/**');
  await visit.page.getByRole('heading', { name: amount, exact: true }).waitFor();
  await pageButton(visit, button).click();
  await visit.page.waitForURL(`${visit.url}/**`);
}

/** Pays the one open payment from elsewhere, as the phone does that has scanned its code. */
export async function payOnAnotherPhone({ url }: Visit): Promise<void> {
  // Not a second page: that would share the guest's storage, and follow the way back into it.
  const openPayments = await (await fetch(`${url}/stand-ins/pay`)).text();
  const [charge] =
    /\/stand-ins\/pay\/\w+/.exec(openPayments) ?? assert.fail('Nothing is to be paid.');
  await fetch(`${url}${charge}/paid`, { method: 'POST', redirect: 'manual' });
}

/** Waits for an order's page and for the cart to be gone, and answers the order's id. */
export async function cartBecomesOrder(visit: Visit): Promise<string> {
  const id = await orderPageOpens(visit);
  await orderCard(visit).waitFor();
  await eventually(async () => !!(await savedCart(visit))?.includes('"groups"'), false);
  return id;
}

/** The status of every order that the back end keeps, oldest first. */
export const orderStatuses = ({ backend }: Visit): string[] =>
  [...backend.world.orders.values()].map(({ status }) => status);
