/*
 * Plays guests who place orders in a real page against a simulated backend, and checks both what
 * the page shows and what was posted. A journey puts dishes into a cart, waits for the priced
 * amount at the checkout, places the order and waits for the order's page. The steps share nothing
 * but the visit, which holds the page and the backend, so the records read at the end are those of
 * that journey alone. Changes to the backend's world come before the page that relies on them
 * opens, and faults are set just before the request they are to hit.
 */
import assert from 'node:assert/strict';
import type { Json } from '../../backend/records.ts';
import { group, option } from '../../backend/seeds/brand/writing.ts';
import { court } from '../../backend/seeds/places/court.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP } from '../harness/visit.ts';
import {
  alertSays,
  amountIs,
  applyCode,
  checkout,
  checkoutIsReady,
  goToCheckout,
  openCheckout,
  orderPageOpens,
  payButton,
  overlay,
  placeOrder,
  postedRecords,
  pressPayButton,
  pricedRecords,
  savedCart,
} from '../steps/checkout.ts';
import { button, dialog, dialogsAreClosed, mainButton } from '../steps/dialogs.ts';
import { address, cartShows, chooseTime, followLink, openMenu, tapItem } from '../steps/menu.ts';
import { orderCard } from '../steps/orders.ts';
import { dialogButton, HOME, localUrl, pageButton } from '../steps/page.ts';

/**
 * The key travels with the order: K1 comes back in the posted record as both session and
 * spotSession, and spot 12 in the request for the bill.
 */
const GARDEN_TABLE = '/order/store/70/mode/byod?spot=12&key=K1&catMode=false';

/**
 * Picks the named members so that a comparison ignores the rest of a record. A member that is
 * absent is still listed, with the value undefined, and so strict deepEqual wants it spelled out,
 * as in "charge: undefined".
 */
const membersOf = (record: Json | undefined, ...names: string[]) =>
  Object.fromEntries(names.map((name) => [name, record?.[name]]));

// Two dishes at 62 make 124, the code takes off 10 and the tip adds 5: 124, 114, 119. Each amount
// is awaited before the next change, so that no step acts on a price still being worked out.
journey('a takeaway with a code, a tip and a remark, from the menu to its page', async (visit) => {
  await openMenu(visit);
  await tapItem(visit, 'Curry chicken rice', 2);
  await goToCheckout(visit);
  await amountIs(visit, '$ 124');
  await assertAccessible(visit);

  await applyCode(visit, 'MOON10');
  await amountIs(visit, '$ 114');
  // Without exact, Playwright matches part of a name, and "$ 5" would also find a button such as
  // "$ 50".
  await checkout(visit).getByRole('button', { name: '$ 5', exact: true }).click();
  await amountIs(visit, '$ 119');
  await checkout(visit).getByLabel('Remarks').fill('No onions');
  await placeOrder(visit);
  await orderPageOpens(visit);
  // The whole list is compared, not just its first record, which also proves that one order was
  // posted and no more.
  assert.deepEqual(
    postedRecords(visit).map((record) => membersOf(record, 'promoCode', 'tips', 'note')),
    [{ promoCode: 'MOON10', tips: 5, note: 'No onions' }],
  );

  // The cart must be gone from storage before the step back, or the menu could rightly show the
  // two dishes again.
  await eventually(() => savedCart(visit), null);
  await visit.page.goBack();
  await cartShows(visit, 0, '$ 0');
  await visit.page.goForward();
  await orderPageOpens(visit);
  // Ahead lie the terms that were accepted, which nothing would fill now.
  await visit.page.goForward();
  // A dialog that opens late would be missed if its absence were checked at once.
  await visit.settled();
  await dialogsAreClosed(visit);
  await orderPageOpens(visit);
  await openMenu(visit);
  await cartShows(visit, 0, '$ 0');
});

journey('a code worth more than the order is asked about, and makes it free', async (visit) => {
  const { page, url } = visit;
  // Reads the codes from each pricing request, in the order sent. It is a function because the
  // list grows while the journey goes on.
  const codes = () => pricedRecords(visit).map((r) => [r['promoCode'], r['promoCodes']]);
  await openCheckout(visit, { 'Tea egg': 5 });
  await applyCode(visit, 'SAVE50');
  await dialogButton(visit, 'Cancel').click();
  // The first pricing, from before the code, is skipped. The code is then priced once, and Cancel
  // causes another pricing with null, which takes it off again: the amount is back at 40 for five
  // eggs.
  await eventually(
    () => codes().slice(1),
    [
      ['SAVE50', null],
      [null, null],
    ],
  );
  await amountIs(visit, '$ 40');

  await applyCode(visit, 'SAVE50');
  await dialogButton(visit, 'Continue').click();
  await page.getByText('Your code has been applied.').waitFor();
  // Being in the document is enough here. The default of waitFor is visible, which an element
  // without any size would never meet.
  await page.locator('app-payment-free').waitFor({ state: 'attached' });
  await eventually(() => page.locator('app-payment-selector').count(), 0);

  await placeOrder(visit);
  await orderPageOpens(visit);
  const query = 'brandId=1&disableClose=true';
  assert.deepEqual(postedRecords(visit)[0]['charge'], {
    paymentChannel: 'Nopaymentreq',
    returnUrl: `${url}/order/store/5/order/@orderId?${query}&clearOrder=true`,
    cancelUrl: `${url}/order/store/5/mode/takeaway?back=false&${query}&cancel=true`,
  });
});

journey('a locked table orders only with its passcode', async (visit) => {
  const { page } = visit;
  const passcode = page.locator('app-passcode-dialog');
  // After a dish with choices, the code of ordering's dialogs is there, that of the overlay is not.
  await openMenu(visit, GARDEN_TABLE);
  await tapItem(visit, 'Dan dan noodles');
  await dialog(visit).getByText('Medium').click();
  await mainButton(visit).click();
  await dialogsAreClosed(visit);
  await goToCheckout(visit);
  await pressPayButton(visit);
  await passcode.getByRole('textbox').waitFor();
  await assertAccessible(visit);
  // Closing the dialog gives up the attempt: the overlay goes and nothing is posted. The second
  // press below then has to start afresh, which it could not if the first had left the checkout
  // locked.
  await passcode.getByRole('button', { name: 'Close' }).click();
  await overlay(visit).waitFor({ state: 'detached' });
  assert.deepEqual(postedRecords(visit), []);

  await pressPayButton(visit);
  await passcode.getByRole('textbox').fill('1234');
  await dialogButton(visit, 'Confirm').click();
  await orderPageOpens(visit);
  // An order at this table is posted without a charge, since it is paid later with the bill.
  assert.deepEqual(
    membersOf(postedRecords(visit)[0], 'passcode', 'session', 'spotSession', 'charge'),
    { passcode: '1234', session: 'K1', spotSession: 'K1', charge: undefined },
  );
  // Runs inside the page, so it may use localStorage but nothing from this module. The pattern
  // finds keys with "type=order" as well as "type=preorder"; none may stay once the order stands.
  const kept = () => Object.keys(localStorage).filter((key) => /type=(pre)?order/.test(key));
  await eventually(() => page.evaluate(kept), []);
});

journey('a table pays its bill, to which the page of its order leads', async (visit) => {
  const { page, backend } = visit;
  await openCheckout(visit, undefined, GARDEN_TABLE);
  await pressPayButton(visit);
  await page.locator('app-passcode-dialog input').fill('1234');
  await dialogButton(visit, 'Confirm').click();
  const id = await orderPageOpens(visit);

  await pageButton(visit, 'See and pay the table’s bill').click();
  await page.getByRole('button', { name: 'Pay Now' }).click();
  await checkoutIsReady(visit);
  // The amount due is read from the backend's own order rather than written here, so the bill is
  // held against what was really recorded under that id.
  await amountIs(visit, `$ ${backend.world.knownOrder(id).grandTotal}`);
  assert.match(await payButton(visit).innerText(), /^Pay\s/);
  await placeOrder(visit);
  await orderPageOpens(visit);
  // The bill was reached through the order's page, not the table's link, yet its request must
  // still name the table.
  assert.equal(backend.requestsTo('menu/checkout.json')[0].params['spot'], '12');
});

journey(
  'the order of a food court is changed in place, and posted as one',
  async (visit) => {
    const { backend } = visit;
    const order = async (name: string) => {
      await tapItem(visit, name);
      await mainButton(visit).click();
      await dialogsAreClosed(visit);
    };
    // The court and the settings of its two stores have to be in place before the menu opens, as
    // the page works with what it is given then.
    Object.assign(backend.world.init.context, { courtId: court.id, court });
    for (const id of [31, 32]) backend.world.knownStore(id).menu.settings.checkoutFlow = 'checkout';
    const { groups } = backend.world.knownStore(32).menu;
    // Gives the first dish of store 32 a group of extras. With a minimum of 0 it can be ordered
    // without choosing any.
    groups[0].items[0]['mgroupIds'] = ['extras'];
    groups.push(group('extras', 'Extras', [option('butter', 'Butter')], { min: 0, max: 1 }));
    await openMenu(visit, '/order/store/31/mode/takeaway?courtId=3');
    await order('Cheeseburger');
    await goToCheckout(visit);
    await pageButton(visit, 'One less: Cheeseburger').click();
    // Without a dish there is nothing to check out, so the menu is back.
    await order('Cheeseburger');
    await goToCheckout(visit);
    await pageButton(visit, 'Change').first().click();
    await button(visit, 'Little Oven').click();
    await order('Croissant');
    await goToCheckout(visit);
    await amountIs(visit, '$ 76');

    // One more croissant lifts the amount from 76 to 94, so it costs 18 and the cheeseburger 58.
    await pageButton(visit, 'One more: Croissant').click();
    await amountIs(visit, '$ 94');
    // A look that changes nothing. The next change is then the end of the cart.
    await pageButton(visit, 'Special request Croissant').click();
    // The dialog must be open before Back is pressed, or the step would leave the checkout instead
    // of closing it.
    await dialog(visit).waitFor();
    await visit.page.goBack();
    await dialogsAreClosed(visit);
    await placeOrder(visit);
    await orderPageOpens(visit);
    // The dishes come from two stores, but a single master order goes out, and its page opens
    // under store 31, where the cart was begun.
    const [{ params }] = backend.requestsTo('menu/orders.json');
    assert.deepEqual([params['type'], params['courtId']], ['master', '3']);
    const { path, query } = address(visit);
    assert.deepEqual([path, query['courtId']], ['/order/store/31/order/1001', '3']);
  },
  { viewport: DESKTOP },
);

journey('a store outside the food court where a visit began takes its own order', async (visit) => {
  await visit.open('/home/court/3');
  await pageButton(visit, 'Order now').waitFor();
  await followLink(visit, '/order/store/5/mode/takeaway?courtId=3');
  await tapItem(visit, 'Curry chicken rice');
  await goToCheckout(visit);
  await placeOrder(visit);
  await orderPageOpens(visit);
  // The link carried courtId=3, so its absence here shows that it was dropped on the way and not
  // merely never given.
  assert.equal(address(visit).query['courtId'], undefined);
  await orderCard(visit).getByText('Address', { exact: true }).waitFor();
});

journey('a full slot leads to another time, and a stale menu home', async (visit) => {
  const { page, backend } = visit;
  const full = { status: 409, errorKey: 'TIMESLOT_FULL', message: 'That time is full.' } as const;
  // With an interval of 1, setting the clock 61 seconds ahead further down is enough to make the
  // menu too old to order from.
  backend.world.knownStore(5).menu.settings.forceRefreshInterval = 1;
  await openCheckout(visit);
  // Set only after the checkout has opened, whose own pricing would otherwise take the fault. It
  // is the pricing with the tip that fails.
  backend.faults.fail('calculate.json', full);
  await checkout(visit).getByRole('button', { name: '$ 5', exact: true }).click();
  await alertSays(visit, full.message);
  await chooseTime(visit, 'As soon as possible');

  // A handle stays with this very element, while a locator would look it up anew and also accept a
  // replacement.
  const method = await page.locator('#section-payment > *').first().elementHandle();
  await checkout(visit).getByRole('button', { name: 'Change the time' }).click();
  await chooseTime(visit, '12:30', 6);
  // The tip chosen when the pricing failed is still counted: 124 and 5 make 129.
  await amountIs(visit, '$ 129');
  // Two earlier pricings are skipped, and just one may follow, for the new time. The offset in the
  // date keeps the expected value the same in whatever time zone the test runs.
  assert.deepEqual(
    pricedRecords(visit)
      .slice(2)
      .map((record) => record['pickupTime']),
    [Date.parse('2026-01-06T12:30+08:00')],
  );
  // The way to pay is offered as before, and keeps what is typed into it.
  await visit.settled();
  assert.ok(await method?.evaluate((element) => element.isConnected));

  await visit.setClock(new Date(backend.world.now() + 61_000).toISOString());
  await pressPayButton(visit);
  await alertSays(visit, 'open for too long');
  await eventually(() => localUrl(visit).split('?')[0], HOME);
  assert.deepEqual(postedRecords(visit), []);
});
