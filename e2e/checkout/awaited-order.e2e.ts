/*
 * Deals with orders that the backend has taken while the guest does not know it. The journeys lose
 * the answer on its way, then go on: they add dishes, reload, sit at a table, come back days later
 * or hand the phone to someone else. Saved cart, login and clock decide what happens to the order
 * in doubt: it may be found again, taken out of the cart or left to its owner. The orders in the
 * backend's world show in the end that nothing was ordered twice.
 */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  alertSays,
  amountIs,
  goToCheckout,
  haveSavedCart,
  openCheckout,
  orderPageOpens,
  payButton,
  placeOrder,
  postedRecords,
  pressPayButton,
  savedCart,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { dialogsAreClosed, mainButton } from '../steps/dialogs.ts';
import {
  address,
  cartShows,
  chooseFromOverview,
  followLink,
  openMenu,
  TAKEAWAY,
  signIn,
  tapItem,
} from '../steps/menu.ts';
import { beSignedIn } from '../steps/member.ts';
import { dialogButton, pageButton } from '../steps/page.ts';
import { cartBecomesOrder, orderStatuses } from '../steps/payment.ts';

const HUB = '/app/membership/brand/1/membershiphub';
/** The store with pre-orders is open then. */
const EVENING = { time: '2026-01-05T19:00+08:00' };
const ORDER = 'menu/order.json';
const HISTORY = 'menu/history.json';

/**
 * One sum per order, in the order they were made, over its own lines and those of its parts. Two
 * curries and then one more give [2, 1]; [2, 3] would mean that the first two were sent again.
 */
const unitsOrdered = ({ backend }: Visit): number[] =>
  [...backend.world.orders.values()].map(({ orderitems = [], subs = [] }) =>
    [...orderitems, ...subs.flatMap((sub) => sub.orderitems ?? [])].reduce(
      (sum, { quantity }) => sum + Number(quantity),
      0,
    ),
  );

/** The order is taken, but neither the answer nor the list of orders arrives. */
async function loseAnswer(visit: Visit, send = placeOrder): Promise<void> {
  const { faults } = visit.backend;
  // A key in the address marks a table. There the order is looked up at the same address that
  // takes it, so two answers have to be spoiled. Elsewhere one is spoiled, and the history, where
  // the order would be found, fails too.
  const isAtTable = address(visit).query['key'];
  faults.spoil(ORDER, 'malformed', isAtTable ? 2 : 1);
  if (!isAtTable) faults.fail(HISTORY, { status: 500 });
  await send(visit);
  await alertSays(visit, 'We could not confirm this.');
}

journey('of an order in doubt, only what was added is ordered next', async (visit) => {
  const { page, backend } = visit;
  await openCheckout(visit);
  await loseAnswer(visit);
  // Held without end, the history cannot settle the doubt while the cart is being changed and the
  // page reloaded.
  const release = backend.faults.hold(HISTORY, Infinity);
  await page.goBack();
  await pageButton(visit, 'One more: Curry chicken rice').click();
  await cartShows(visit, 3, '$ 186');
  await page.reload();
  await goToCheckout(visit);
  // This press has to wait for the history. Once it arrives, the two curries leave the cart: 186 -
  // 124 = 62.
  await placeOrder(visit);
  release();
  await page.getByText('Your earlier order went through.').waitFor();
  await amountIs(visit, '$ 62');
  // Still one record, so the second press has sent nothing. It takes another press, at the new
  // price, to order the rest.
  assert.equal(postedRecords(visit).length, 1);

  await placeOrder(visit);
  await cartBecomesOrder(visit);
  assert.deepEqual(unitsOrdered(visit), [2, 1]);
});

journey('the same holds at a table, where the checkout follows on the menu', async (visit) => {
  const { page } = visit;
  const orderBurger = async () => {
    await tapItem(visit, 'Cheeseburger');
    await mainButton(visit).click();
    await dialogsAreClosed(visit);
    await goToCheckout(visit);
  };
  // A stall of a food court, opened with the key of a table, so that the spoiling counts two
  // answers.
  await openMenu(visit, '/order/store/31/mode/byod?courtId=3&spot=12&key=K1');
  await chooseFromOverview(visit, 'Burgers');
  await orderBurger();
  await loseAnswer(visit, pressPayButton);
  // The menu looks for the order in vain.
  visit.backend.faults.fail(ORDER, { status: 500 });
  await page.goBack();
  await orderBurger();
  await pressPayButton(visit);
  await page.getByText('Your earlier order went through.').waitFor();

  // After the notice, the guest presses once more, and only the second burger is sent.
  await pressPayButton(visit);
  await orderPageOpens(visit);
  assert.deepEqual(unitsOrdered(visit), [1, 1]);
});

journey(
  'a pre-order that was sent at the table is not in the next cart there',
  async (visit) => {
    const { page, backend } = visit;
    // Two addresses of the same store, one for the pre-order and one for the table.
    const [preOrder, table] = ['preorder', 'byod?spot=12&key=K1'].map(
      (mode) => `/order/store/7/mode/${mode}`,
    );
    backend.world.knownStore(7)['modes'] = ['preorder', 'byod'];
    await haveSavedCart(visit, TWO_CURRIES, preOrder);
    await visit.open(preOrder);
    await cartShows(visit, 2, '$ 124');
    await followLink(visit, '/order/store/7/checkout?back=true');
    await eventually(() => payButton(visit).innerText(), 'Save order');
    await pressPayButton(visit);
    await pageButton(visit, 'Enter table code').waitFor();

    await visit.open(table);
    await goToCheckout(visit);
    const release = backend.faults.hold(ORDER);
    await pressPayButton(visit);
    // The order must have reached the backend before the reload. Otherwise the reload could stop
    // the request, and no order would be in doubt.
    await eventually(() => orderStatuses(visit), ['scheduled']);
    await page.reload();
    release();
    await cartBecomesOrder(visit);
    await visit.open(table);
    // The cart of the pre-order has become an order, so a new visit to the table starts with none
    // of it.
    await cartShows(visit, 0, '$ 0');
  },
  EVENING,
);

journey('an order that was eaten days ago only leaves the cart', async (visit) => {
  await openCheckout(visit);
  await loseAnswer(visit);
  await visit.setClock('2026-01-07T13:00+08:00');
  await openMenu(visit);
  // The comparison with false needs a saved cart that has lost its dishes. With no saved cart at
  // all the result would be undefined, and the wait would go on.
  await eventually(async () => (await savedCart(visit))?.includes('"groups"'), false);
  await visit.settled();
  // The address is still that of the menu: an order this old does not take the guest to its page.
  assert.equal(address(visit).path, '/order/store/5/mode/takeaway');
});

journey('an order whose page fails does not come back with the next menu', async (visit) => {
  await openCheckout(visit);
  await loseAnswer(visit);
  // The page of the order fails for good, so it can never confirm that it has been seen. Even so,
  // the next menu must stay open instead of leading there again.
  visit.backend.faults.fail('menu/order/', { status: 500 }, Infinity);
  await visit.open(TAKEAWAY);
  await orderPageOpens(visit);
  await openMenu(visit);
  await visit.settled();
  assert.equal(address(visit).path, '/order/store/5/mode/takeaway');
});

/** Mei's order is in doubt when she leaves the phone to a guest, who goes on to the checkout with her cart. */
async function passPhoneOn(visit: Visit): Promise<void> {
  // The order in doubt belongs to Mei. The 401 answers her next try, so her session ends before
  // the doubt is settled, and her cart is still there after she has signed out.
  await beSignedIn(visit);
  await openCheckout(visit);
  await loseAnswer(visit);
  visit.backend.faults.fail(ORDER, { status: 401, message: 'Your session has ended.' });
  await placeOrder(visit);
  await alertSays(visit, 'Your session has ended.');
  await visit.open(HUB);
  await pageButton(visit, 'Sign out').click();
  await dialogButton(visit, 'OK').click();
  await visit.page.getByText('You have signed out').waitFor();
  await openMenu(visit);
  await goToCheckout(visit);
}

journey('whoever orders what a former member has sent gets his own order', async (visit) => {
  await passPhoneOn(visit);
  await placeOrder(visit);
  await cartBecomesOrder(visit);
  // Member 101 made the first order. The second has another buyer or none, so the guest's order
  // was not taken for hers.
  const buyers = [...visit.backend.world.orders.values()].map(({ memberId }) => memberId === 101);
  assert.deepEqual(buyers, [true, false]);
});

journey('a member who comes back finds the order that was in doubt', async (visit) => {
  await passPhoneOn(visit);
  await visit.open(HUB);
  await signIn(visit);
  // Back at the menu as the same member, she is led to her order without pressing anything.
  await visit.open(TAKEAWAY);
  await cartBecomesOrder(visit);
  // A single order exists, so coming back has not sent the cart again.
  assert.deepEqual(orderStatuses(visit), ['scheduled']);
});
