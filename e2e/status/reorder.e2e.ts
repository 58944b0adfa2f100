/*
 * Journeys order an earlier meal again from the brand's reorder page. Helpers first write past
 * orders into the backend's world and sign the member in, then the page is opened, an order or a
 * dish is pressed and the dialog confirmed. The result is read from the cart's count and total,
 * and for the food court also from the record that is posted. The remaining journeys cover closed
 * stalls, refused payments, a list that fails to load and a guest without orders.
 */
import assert from 'node:assert/strict';
import { lineOf, takeaway } from '../../backend/ordering/sample-orders.ts';
import { inCategory } from '../../backend/seeds/orders/orders.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { IN_MINI_PROGRAM, installMiniProgram } from '../harness/containers.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  alertSays,
  goToCheckout,
  orderPageOpens,
  placeOrder,
  postedRecords,
} from '../steps/checkout.ts';
import { beSignedIn } from '../steps/member.ts';
import { address, cartShows, goOnAsGuest, serveDemo } from '../steps/menu.ts';
import { placedEarlier } from '../steps/orders.ts';
import { dialogButton, localUrl, pageButton, textsOf } from '../steps/page.ts';

const REORDER = '/app/reorder/brand/1';
/**
 * 24 × 60 × 60 × 1000 milliseconds.
 */
const DAY = 86_400_000;

/** Member 101 had two noodles yesterday, from a brand that shows its menu first. */
async function haveHadNoodles(visit: Visit): Promise<void> {
  // These are the world's own objects, changed in place. That has to happen before the first page
  // opens and asks for them.
  const { context } = visit.backend.world.init;
  Object.assign(context, { defaultStoreId: 5, defaultStoreMode: 'takeaway' });
  Object.assign(context.brand, { orderModeSelection: 'onCheckOut' });
  serveDemo(visit);
  // Two noodles at $ 48 make the $ 96 that the cart must show after ordering again.
  const orderitems = [inCategory('c1', lineOf('i1', 2))];
  placedEarlier(visit, {
    record: takeaway({ orderitems }),
    statuses: ['paid', 'completed'],
    age: DAY,
  });
  await beSignedIn(visit);
}

async function confirm({ page }: Visit): Promise<void> {
  // The confirming button is taken by its place, as the last in the dialog, not by its name.
  await page.locator('.confirm-dialog').getByRole('button').last().click();
}

async function orderAgain(visit: Visit): Promise<void> {
  await haveHadNoodles(visit);
  await visit.open(REORDER);
  await eventually(() => textsOf(visit.page.locator('main h3')), ['Earlier']);
  // Looks at the first request for the history. Its limit is text, as it comes from the address,
  // and it sets no start date.
  const [{ params }] = visit.backend.requestsTo('history.json');
  assert.deepEqual([params['limit'], params['since']], ['10', undefined]);
  await assertAccessible(visit);

  await pageButton(visit, 'Order again').click();
  await confirm(visit);
  await cartShows(visit, 2, '$ 96');
  assert.match(address(visit).path, /^\/order\/store\/5\/mode/);
}

journey('yesterday’s order goes into the cart again', orderAgain);

journey(
  'so it does in a wallet’s mini program',
  async (visit) => {
    // Must come before orderAgain, which opens the first page.
    await installMiniProgram(visit, 'gcash');
    await orderAgain(visit);
  },
  IN_MINI_PROGRAM,
);

/** Member 101 had dishes from two stalls of the food court yesterday. */
async function haveEatenInCourt(visit: Visit): Promise<void> {
  // One burger for $ 58 and two croissants for $ 18 each: three dishes and $ 94 over both stalls.
  const subs = [
    { storeId: 31, orderitems: [inCategory('burgers', lineOf('cheeseburger'))] },
    { storeId: 32, orderitems: [inCategory('bakes', lineOf('croissant', 2))] },
  ];
  placedEarlier(visit, {
    record: takeaway({ storeId: 31, courtId: 3, subs }),
    statuses: ['paid', 'completed'],
    age: DAY,
  });
  await beSignedIn(visit);
}

async function orderCourtAgain(visit: Visit): Promise<void> {
  await visit.open(REORDER);
  await pageButton(visit, 'Order again').click();
  await confirm(visit);
}

journey('a food court’s order is ordered again in its court', async (visit) => {
  await haveEatenInCourt(visit);
  await orderCourtAgain(visit);
  await cartShows(visit, 3, '$ 94');
  const { path, query } = address(visit);
  // The court's order opens at the stall named by the record's own storeId, 31, and courtId keeps
  // the court in the address.
  assert.deepEqual([path, query['courtId']], ['/order/store/31/mode/takeaway', '3']);

  // The cart must outlast a reload with the dishes of both stalls, and then go out as one order of
  // the court.
  await visit.page.reload();
  await cartShows(visit, 3, '$ 94');
  await goToCheckout(visit);
  await placeOrder(visit);
  await orderPageOpens(visit);
  const [post] = postedRecords(visit);
  assert.deepEqual([post['courtId'], post['grandTotal']], [3, 94]);
});

journey('no other stall stands in for one that is closed', async (visit) => {
  await haveEatenInCourt(visit);
  const [burgers, bakery] = [31, 32].map((id) => visit.backend.world.knownStore(id));
  // Now the burger stall has the bakery's dishes on its menu too, so looking for the croissants
  // there would find them. They must be dropped all the same, because they were ordered from the
  // bakery.
  burgers.menu.categories.push(...bakery.menu.categories);
  burgers.menu.groups.push(...bakery.menu.groups);
  bakery['closed'] = true;
  await orderCourtAgain(visit);
  await dialogButton(visit, 'Remove').click();
  // $ 94 less the two croissants at $ 18 leaves the burger.
  await cartShows(visit, 1, '$ 58');
});

journey(
  'two refused cards are no two further meals, nor is what the store calls off',
  async (visit) => {
    // The three orders are placed in this sequence, and the skipped places in the pattern keep
    // just the paid one, which is called off later.
    const [, , meal] = [['paying', 'failed'], ['paying', 'failed'], ['paid']].map((statuses) =>
      placedEarlier(visit, { record: takeaway(), statuses }),
    );
    await beSignedIn(visit);
    await visit.open(REORDER);
    const cards = visit.page.locator('app-recent-order-card');
    await eventually(() => cards.count(), 3);
    // Three cards but two status texts: the paid order shows none until it is cancelled.
    await eventually(() => textsOf(cards.getByRole('status')), ['Failed', 'Failed']);

    // The page stays open and is not refreshed, so the card has to learn of the change by itself.
    visit.backend.world.moveOrder(meal, 'cancelled');
    await cards.getByText('Cancelled').waitFor();
    await assertAccessible(visit);
  },
);

journey('a list that does not come says so, and a recent dish is ordered again', async (visit) => {
  const { page, backend } = visit;
  await haveHadNoodles(visit);
  const endFault = backend.faults.fail('history.json', { status: 500 }, Infinity);
  await visit.open(REORDER);
  await page.getByText('Your orders could not be loaded').waitFor();
  await visit.settled();
  endFault();
  await pageButton(visit, 'Reload').click();
  await page.locator('app-recent-order-card').waitFor();

  // This time the list is already on the page. A failed refresh shows the backend's message and
  // must leave the dishes there to be pressed.
  backend.faults.fail('history.json', { status: 500, message: 'Out of order' });
  await pageButton(visit, 'Refresh').click();
  await alertSays(visit, 'Out of order');
  // A single dish is pressed here, not the whole order, and it comes with its earlier quantity of
  // two.
  await pageButton(visit, 'Noodles').click();
  await confirm(visit);
  await cartShows(visit, 2, '$ 96');
});

journey(
  'a guest without orders is led to the first, and to sign-in where the brand wants it',
  async (visit) => {
    const { page, backend } = visit;
    await visit.open(REORDER);
    await pageButton(visit, 'Order now').click();
    await page.getByRole('dialog').locator('app-landing-view').waitFor();

    // The setting is changed between two openings of the page, so the same button can be seen
    // without and with the reminder.
    backend.world.configure({ loginReminderBeforeOrder: true });
    await visit.open(REORDER);
    await pageButton(visit, 'Order now').click();
    await eventually(() => localUrl(visit), /modal:auth\/login\/group\/1/);
    // Declining to sign in must lead on to the same dialog that opened directly before.
    await goOnAsGuest(visit);
    await page.getByRole('dialog').locator('app-landing-view').waitFor();
  },
);
