/*
 * Journeys check what the order history offers a table with an unpaid bill, a signed-in member and
 * a food court's guest. A journey first puts orders into the backend's world, then opens the
 * history by its address and reads tabs, cards and status texts until they match. For the table,
 * haveOpenBill and openTableHistory belong together: the order is stored under the same spot and
 * key that the address names. From there the bill goes through the shared checkout steps, and
 * steps back through the browser's history show what is left behind.
 */
import assert from 'node:assert/strict';
import { lineOf, takeaway } from '../../backend/ordering/sample-orders.ts';
import { item } from '../../backend/seeds/brand/writing.ts';
import { seedOrders } from '../../backend/seeds/orders/orders.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  amountIs,
  checkoutIsReady,
  chooseMethod,
  orderPageOpens,
  placeOrder,
} from '../steps/checkout.ts';
import { beSignedIn } from '../steps/member.ts';
import { address, cartShows, openMenu, serveDemo, TABLE, tapItem } from '../steps/menu.ts';
import { orderCard, placedEarlier } from '../steps/orders.ts';
import { pageButton, pressByKeyboard, staysAway, textsOf } from '../steps/page.ts';
import { payOnAnotherPhone } from '../steps/payment.ts';

const HISTORY = '/order/brand/1/order-history';

/**
 * The texts come in the order of the cards on the page, so comparing with a list also checks how
 * the orders are sorted.
 */
const statuses = (visit: Visit) => textsOf(orderCard(visit).getByRole('status'));
/**
 * Gives an empty list where the page has no tabs, which the journey without a bill relies on.
 */
const chosenTab = ({ page }: Visit) => textsOf(page.getByRole('tab', { selected: true }));

/** Table 12 has ordered noodles for $ 48 and not paid them. */
function haveOpenBill(visit: Visit, modes: string[]): void {
  // Tea is on the menu but not in the order. A cart with tea shows $ 12 and the bill $ 48, so the
  // two amounts cannot be mistaken for each other.
  const items = [item('noodles', 'Noodles', 48), item('tea', 'Tea', 12)];
  serveDemo(visit, { items, store: { modes } });
  const table = { type: 'byod', spot: '12', session: 'K1', orderitems: [lineOf('noodles')] };
  placedEarlier(visit, { record: takeaway(table), statuses: ['scheduled'] });
}

/**
 * The spot and key must equal the spot and session of the order in haveOpenBill, or the page would
 * be asked about another table.
 */
const openTableHistory = (visit: Visit) =>
  visit.open(`${HISTORY}?mode=byod&spot=12&key=K1&storeId=5&back=true`);

journey('a table’s bill is paid from its history, and leaves the cart alone', async (visit) => {
  const { page } = visit;
  haveOpenBill(visit, ['byod', 'checkout']);
  await openMenu(visit, `${TABLE}&catMode=false`);
  await tapItem(visit, 'Tea');
  await cartShows(visit, 1, '$ 12');
  // The tea has to be in the device's storage before the history is opened by its address, since
  // the last step expects the cart to be there still.
  await eventually(() => page.evaluate(() => JSON.stringify(localStorage)), /Tea/);

  await openTableHistory(visit);
  await eventually(() => chosenTab(visit), ['Current']);
  // The class [^] also matches line breaks, which innerText puts between the parts of a card.
  await eventually(() => orderCard(visit).innerText(), /Table\s+12[^]*Noodles/);
  await assertAccessible(visit);
  await pageButton(visit, 'Pay Now').click();
  await amountIs(visit, '$ 48');
  const { path, query } = address(visit);
  // The later checkout steps read overrideMode too: with it, checkoutIsReady waits for a payment
  // method although the guest sits at a table.
  assert.deepEqual(
    [path, query['back'], query['overrideMode']],
    ['/order/store/5/checkout', 'true', 'true'],
  );

  // The first step back leads from the checkout to the history, the second to the menu. Waiting
  // for the button in between keeps the second from starting too early.
  await page.goBack();
  await pageButton(visit, 'Pay Now').waitFor();
  await page.goBack();
  await cartShows(visit, 1, '$ 12');
});

journey('a bill that was paid is not offered again, and home is the table', async (visit) => {
  haveOpenBill(visit, ['byod', 'checkout']);
  await beSignedIn(visit);
  await openTableHistory(visit);
  await pageButton(visit, 'Pay Now').click();
  await checkoutIsReady(visit);
  await chooseMethod(visit, 'PayNow');
  // No terms are accepted here: pressToPay skips that dialog when the address has overrideMode.
  await placeOrder(visit);
  await visit.page.waitForURL('**/pendingOrder*');
  await payOnAnotherPhone(visit);
  await orderPageOpens(visit);

  await pageButton(visit, 'Home').click();
  await eventually(() => address(visit).path, '/home/store/5');
  const { spot, key, mode } = address(visit).query;
  assert.deepEqual([spot, key, mode], ['12', 'K1', 'byod']);
  await visit.page.goBack();
  await eventually(() => chosenTab(visit), ['Paid']);
  await eventually(() => textsOf(orderCard(visit)), /Table bill/);
});

journey('a table without a bill to pay just lists its orders', async (visit) => {
  // The set-up differs from the first journey just in the order of the modes. With checkout first
  // there is neither a tab nor a second request for orders.
  haveOpenBill(visit, ['checkout', 'byod']);
  await openTableHistory(visit);
  await eventually(() => textsOf(orderCard(visit)), /Noodles/);
  assert.deepEqual(await chosenTab(visit), []);
  assert.equal(visit.backend.requestsTo('menu/order.json').length, 1);
});

journey('a member’s open orders stay live, and leave room for other requests', async (visit) => {
  const { page, backend } = visit;
  backend.world.configure({ showReloadPageOrderHistory: true });
  // The callback places eight orders, and the destructuring keeps the first. As the newest stands
  // on top, that one is the last card, where "Ready" is expected later.
  const [oldest] = Array.from({ length: 8 }, () =>
    placedEarlier(visit, { record: takeaway(), statuses: ['paid'] }),
  );
  const sevenPaid = Array<string>(7).fill('Paid');
  await beSignedIn(visit);
  // With Infinity the failure goes on until endFault is called, so the list cannot arrive before
  // Reload is pressed.
  const endFault = backend.faults.fail('history.json', { status: 500 }, Infinity);
  await visit.open(`${HISTORY}?mode=takeaway`);
  await page.getByText('Your orders could not be loaded').waitFor();
  await visit.settled();
  endFault();
  await pageButton(visit, 'Reload').click();
  await eventually(() => statuses(visit), [...sevenPaid, 'Paid']);
  // The dishes stay hidden until a receipt is opened, which the end of this journey does by
  // keyboard.
  await staysAway(visit, page.getByText('Curry chicken rice'));
  await assertAccessible(visit);

  backend.world.moveOrder(oldest, 'ready');
  await eventually(() => statuses(visit), [...sevenPaid, 'Ready']);
  // Eight connections would leave none for this request.
  placedEarlier(visit, { record: takeaway(), statuses: ['paying'] });
  await pageButton(visit, 'Refresh').click();
  // Nine cards now: the new unpaid order on top, seven paid ones, and the oldest at the bottom.
  await eventually(() => statuses(visit), ['Not paid yet', ...sevenPaid, 'Ready']);
  await pressByKeyboard(visit, pageButton(visit, 'Receipt').first());
  await page.getByText('Curry chicken rice').waitFor();
});

journey(
  'a food court’s orders name its stores, though the visit begins with them',
  async (visit) => {
    seedOrders(visit.backend.world, visit.url);
    await beSignedIn(visit);
    // No menu has been opened before, so the history page has to get the store's name by itself.
    await visit.open('/order/court/3/order-history');
    await orderCard(visit).getByText('Pick up at Dockside Burgers').waitFor();
  },
);
