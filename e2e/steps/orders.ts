/** What a guest sees of an order that has been placed. */
import type { Locator } from 'playwright-core';
import { lineOf, takeaway } from '../../backend/ordering/sample-orders.ts';
import type { Order } from '../../backend/records.ts';
import { keepOrder, type PastOrder } from '../../backend/seeds/orders/orders.ts';
import { eventually } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { pageButton } from './page.ts';

/** An order of member 101 that the back end holds before the page opens. */
export const placedEarlier = ({ backend, url }: Visit, past: PastOrder): Order =>
  keepOrder(backend.world, url, past);

export const orderCard = ({ page }: Visit): Locator => page.locator('app-order-card');

export async function openOrder(visit: Visit, { id, storeId }: Order, query = ''): Promise<void> {
  await visit.open(`/order/store/${storeId}/order/${id}${query}`);
  await orderCard(visit).waitFor();
}

/** Waits until the head of the order's page reads so, such as "Order confirmed". */
export async function bannerSays({ page }: Visit, text: string): Promise<void> {
  await eventually(() => page.locator('app-order-status-header h2').allInnerTexts(), [text]);
}

/** Waits until the order's rows of steps stand at these steps. */
export async function stepsStandAt(visit: Visit, ...steps: string[]): Promise<void> {
  const current = orderCard(visit).locator('[aria-current=step]');
  await eventually(async () => (await current.allTextContents()).map((text) => text.trim()), steps);
}

/** Pays what was eaten at table A1 of the demo store. */
export async function openDemoBill(visit: Visit): Promise<void> {
  const table = { type: 'byod', spot: 'A1', session: 'K1', orderitems: [lineOf('i1')] };
  placedEarlier(visit, { record: takeaway(table), statuses: ['scheduled'] });
  await visit.open('/order/brand/1/order-history?mode=byod&spot=A1&key=K1&storeId=5');
  await pageButton(visit, 'Pay Now').click();
}
