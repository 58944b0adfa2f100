/*
 * Checks that one cart leads to one order, whatever happens between the press and the answer. The
 * faults of the backend hold an answer back, spoil it or refuse the request, while the guest
 * presses again, steps back, reloads or picks another method. A spoiled or held answer leaves the
 * order standing in the backend, and the page has to find it through the history or by repeating
 * the same order. The outcome is read from the posted records, the statuses of the backend's
 * orders and the saved cart.
 */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import {
  alertSays,
  amountIs,
  checkout,
  chooseMethod,
  goToCheckout,
  openCheckout,
  orderPageOpens,
  overlay,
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
  followLink,
  openMenu,
  TABLE,
  TAKEAWAY,
  tapItem,
} from '../steps/menu.ts';
import { pageButton } from '../steps/page.ts';
import {
  cartBecomesOrder,
  checkOutFeast,
  orderStatuses,
  payOnAnotherPhone,
} from '../steps/payment.ts';

/**
 * Takes the orders of a single store. Those of a food court go to menu/orders.json, which is why
 * that journey spoils another path.
 */
const ORDER = 'menu/order.json';
/** The list in which the page looks for an order whose answer was lost. */
const HISTORY = 'menu/history.json';

journey('neither a second press nor Back disturbs an order on its way', async (visit) => {
  const { page, backend } = visit;
  await openCheckout(visit);
  // Must be held before the press. The answer then waits until release is called, which keeps the
  // order on its way for as long as the steps below need.
  const release = backend.faults.hold(ORDER);
  await placeOrder(visit);
  await eventually(() => postedRecords(visit).length, 1);

  // The overlay takes taps, so this is the press of a provider's own button or of a key.
  const alert = page.getByRole('alertdialog');
  // Looks for the alert before each press, so that pressing stops once it is there. The event is
  // dispatched to the button itself, as a real click would land on the overlay.
  await eventually(async () => {
    if (!(await alert.count())) await payButton(visit).dispatchEvent('click');
    return alert.count();
  }, 1);
  await alertSays(visit, 'Your order is being sent');

  // Resolves at the second popstate: the first is the step back, the second the page returning to
  // the checkout. Checking the address any sooner could pass before the step had even happened.
  const steppedBackAndForth = () =>
    new Promise<void>((done) => {
      let steps = 0;
      addEventListener('popstate', () => ++steps === 2 && done());
      history.back();
    });
  await page.evaluate(steppedBackAndForth);
  await visit.settled();
  await overlay(visit).waitFor();
  assert.equal(address(visit).path, '/order/store/5/checkout');

  release();
  await orderPageOpens(visit);
  assert.equal(postedRecords(visit).length, 1);
});

journey('an order of which only the answer was lost opens by itself', async (visit) => {
  await openMenu(visit, '/order/store/31/mode/takeaway?courtId=3');
  await tapItem(visit, 'Cheeseburger');
  await mainButton(visit).click();
  await dialogsAreClosed(visit);
  await goToCheckout(visit);
  // The order is taken but its answer cannot be read. The history still works here, so the page
  // can find the order without the guest's help.
  visit.backend.faults.spoil('menu/orders.json', 'malformed');
  await placeOrder(visit);
  await cartBecomesOrder(visit);
});

journey('what is added after a lost answer is the next cart', async (visit) => {
  const { page, backend } = visit;
  await openCheckout(visit);
  await page.getByLabel('Remarks').fill('No onions');
  backend.faults.spoil(ORDER, 'malformed');
  // Both failures must be used up before the next lookup is held, which is why two requests are
  // awaited below.
  backend.faults.fail(HISTORY, { status: 500 }, 2);
  await placeOrder(visit);
  await alertSays(visit, 'We could not confirm this.');
  await page.goBack();
  await eventually(() => backend.requestsTo(HISTORY).length, 2);

  // The guest has seen to the connection meanwhile.
  const release = backend.faults.hold(HISTORY);
  // Stands for the guest coming back to the page, which makes it look for the order again. That
  // lookup is held, so the dish is added while the outcome is still open.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await pageButton(visit, 'One more: Curry chicken rice').click();
  await cartShows(visit, 3, '$ 186');
  release();
  await orderPageOpens(visit);
  await followLink(visit, TAKEAWAY);
  // Three dishes made 186. The order found takes the two that were sent, and the one added since
  // stays, at 62. The remark went with the order, so the new cart has none.
  await cartShows(visit, 1, '$ 62');
  const { order } = JSON.parse((await savedCart(visit)) ?? '');
  assert.equal(order.note, undefined);
  assert.deepEqual(orderStatuses(visit), ['scheduled']);
});

journey(
  'an order whose answer was lost is not placed twice, even after a reload',
  async (visit) => {
    const { page, backend } = visit;
    const before = backend.world.orders.size;
    await openCheckout(visit);
    backend.faults.spoil(ORDER, 'malformed');
    // The history never recovers, so the page cannot learn that the order stands. Only the
    // repeated uuid lets the backend recognise the second post as the same order.
    backend.faults.fail(HISTORY, { status: 500 }, Infinity);
    await placeOrder(visit);
    await alertSays(visit, 'We could not confirm this. Please check before you try again.');
    await amountIs(visit, '$ 124');

    await page.reload();
    await goToCheckout(visit);
    await placeOrder(visit);
    await orderPageOpens(visit);
    const [first, second] = postedRecords(visit);
    // Two missing ids would be equal as well, so the first is checked to exist.
    assert.ok(first['uuid']);
    assert.equal(second['uuid'], first['uuid']);
    assert.equal(backend.world.orders.size, before + 1);
  },
);

for (const [where, menu, order] of [
  ['to take away', TAKEAWAY, placeOrder],
  ['at a table', TABLE, pressPayButton],
] as const) {
  journey(`a reload while an order ${where} is on its way leads to that order`, async (visit) => {
    await openCheckout(visit, TWO_CURRIES, menu);
    const release = visit.backend.faults.hold(ORDER);
    await order(visit);
    // Waits until the backend has the order although its answer is still held. A reload before
    // that could cut off the request itself.
    await eventually(() => orderStatuses(visit), ['scheduled']);
    await visit.page.reload();
    // Released only after the reload, so that the page which sent the order can no longer receive
    // the answer.
    release();
    await cartBecomesOrder(visit);
  });
}

journey('a code that is paid when the guest is back at the menu ends that cart', async (visit) => {
  await checkOutFeast(visit, [{ id: 2, gateway: 'dbsmax', method: 'paynow' }]);
  await placeOrder(visit);
  await visit.page.waitForURL('**/pendingOrder*');
  await followLink(visit, TAKEAWAY);
  // An order still waiting for its payment leaves the cart as it was. Only the payment made
  // elsewhere, noticed after the reload, ends it.
  await cartShows(visit, 1, '$ 100');
  await payOnAnotherPhone(visit);
  await visit.page.reload();
  await cartBecomesOrder(visit);
});

journey('another method after a lost answer leads to the order that stands', async (visit) => {
  await checkOutFeast(visit, [
    { id: 1, gateway: 'cash', method: 'cash' },
    { id: 2, gateway: 'dbsmax', method: 'paynow' },
  ]);
  visit.backend.faults.spoil(ORDER, 'malformed');
  visit.backend.faults.fail(HISTORY, { status: 500 });
  await placeOrder(visit);
  await alertSays(visit, 'We could not confirm this.');

  await chooseMethod(visit, /PayNow/);
  await placeOrder(visit);
  await orderPageOpens(visit);
  // A single status shows that the second method led to the first order and did not add another.
  assert.deepEqual(orderStatuses(visit), ['scheduled']);
});

journey('a refused order leaves all as it was, and nothing of it in the cart', async (visit) => {
  const { page, backend } = visit;
  // A locator looks for its element only when used, so it can be made before the checkout is open.
  const remark = checkout(visit).getByLabel('Remarks');
  await openCheckout(visit);
  backend.faults.fail(ORDER, { status: 409, message: 'The kitchen has closed.' }, 2);
  await remark.fill('No onions');
  await placeOrder(visit);
  await alertSays(visit, 'The kitchen has closed.');
  await eventually(() => remark.inputValue(), 'No onions');

  await remark.clear();
  await placeOrder(visit);
  await alertSays(visit, 'The kitchen has closed.');
  // Both attempts reached the backend. The cleared remark is left out of the second record and not
  // sent as an empty text.
  assert.deepEqual(
    postedRecords(visit).map((record) => record['note']),
    ['No onions', undefined],
  );
  const cart = (await savedCart(visit)) ?? '';
  assert.match(cart, /Curry chicken rice/);
  // What belongs to the attempt, the charge and the remark, must not be stored with the dishes.
  assert.doesNotMatch(cart, /"charge"|onions/);

  await page.goBack();
  await page.locator('app-mobile-cart-page').waitFor();
});
