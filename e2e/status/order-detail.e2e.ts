/*
 * Opens the page of a single order in a browser and checks that it follows what happens at the
 * backend. The journeys put an order and the brand's settings in place before they open the page.
 * Some then move the order on, by a live message or directly at the backend, and wait for the
 * banner, the steps and the card to agree. Others leave the page, for the menu, the checkout or
 * the profile, and check what the address and the cart have kept. Cart and address outlast a
 * single step, so the order of the steps within a journey matters.
 */
import assert from 'node:assert/strict';
import { lineOf, takeaway } from '../../backend/ordering/sample-orders.ts';
import { members } from '../../backend/seeds/members/members.ts';
import { seedOrders } from '../../backend/seeds/orders/orders.ts';
import { court } from '../../backend/seeds/places/court.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP, type Visit } from '../harness/visit.ts';
import { amountIs, checkoutIsReady, pressPayButton, savedCart } from '../steps/checkout.ts';
import { beSignedIn } from '../steps/member.ts';
import { address, cartShows, openMenu, tapItem } from '../steps/menu.ts';
import { bannerSays, openOrder, orderCard, placedEarlier, stepsStandAt } from '../steps/orders.ts';
import { dialogButton, HOME, pageButton, pressByKeyboard, textsOf } from '../steps/page.ts';

/** The second clearing of the cart comes 1.5 s after the order shows. */
const LATE_CLEARING = 2_000;

/**
 * Waits until the stored cart mentions the dish, so that leaving the page cannot outrun the
 * saving. The name becomes a regular expression: plain ids such as "curry-rice" match as they
 * stand, but special characters would not.
 */
const cartIsSaved = (visit: Visit, dish: string) =>
  eventually(() => savedCart(visit), new RegExp(dish));

journey('the page follows the kitchen, and never steps back', async (visit) => {
  const { world } = visit.backend;
  // The update number is the order's version. The fetched order has 10, so a live message with 10
  // changes nothing and one with 11 is taken.
  const order = placedEarlier(visit, {
    record: takeaway(),
    statuses: ['paid'],
    changes: { update: 10 },
  });
  // What the listener finds first is no newer than the fetched order.
  world.live.publish(`Order/${order.id}`, { update: 10, status: 'ready', locker: 'Stale' });
  // Waiting for the live response and opening the page start together, so that the response cannot
  // be missed. After settling, a banner that still says "Payment received" shows that the stale
  // message was seen and passed over.
  await Promise.all([visit.page.waitForResponse(/live.*Order/), openOrder(visit, order)]);
  await visit.settled();
  await bannerSays(visit, 'Payment received');
  // With no names given, no step may be marked as reached.
  await stepsStandAt(visit);

  const statusHistory = ['paid', 'scheduled', 'ready'].map((status) => ({ status }));
  world.live.publish(`Order/${order.id}`, { update: 11, status: 'ready', statusHistory });
  await bannerSays(visit, 'Order confirmed');
  // The history lists three statuses, of which "Ready" is the step that the page shows.
  await stepsStandAt(visit, 'Ready');
  assert.doesNotMatch(await orderCard(visit).innerText(), /Stale/);
  // The live message carries no dishes and no prices. Those of the fetched order have to remain
  // when it is merged in.
  await eventually(() => orderCard(visit).innerText(), /Curry chicken rice\s+\$ 124/);
  await assertAccessible(visit);
});

journey('a receipt that the brand cuts down to its total begins with it', async (visit) => {
  const order = placedEarlier(visit, { record: takeaway(), statuses: ['paid'] });
  const total = [{ title: 'total', data: [{ title: 'total' }] }];
  const { data } = visit.backend.world.init.context.config;
  // Sets the layout for takeaway orders before the page opens: one section with the total as its
  // single entry.
  Object.assign(data, { customLayout: { order_card: { takeaway: total } } });
  await openOrder(visit, order);
  await visit.settled();
  const card = await orderCard(visit).locator('.page-card').boundingBox();
  const words = await orderCard(visit).getByText('Total').boundingBox();
  // Compares the upper edges of the card and of the word. Less than 24 pixels leaves room for
  // padding, but not for another line above.
  assert.ok(words!.y - card!.y < 24, 'Nothing but the card’s edge lies above.');
});

journey('a food court’s order is as far as its slowest stall', async (visit) => {
  const { world } = visit.backend;
  Object.assign(world.init.context, { courtId: court.id, court });
  // One order with two stalls, each with its own status. The order as a whole belongs to store 31.
  const subs = [
    { storeId: 31, orderitems: [lineOf('cheeseburger')] },
    { storeId: 32, orderitems: [lineOf('croissant')] },
  ];
  const order = placedEarlier(visit, {
    record: takeaway({ storeId: 31, courtId: 3, subs }),
    statuses: ['paid'],
  });
  const [burgers, bakery] = order.subs ?? [];
  const stalls = () => textsOf(orderCard(visit).getByRole('status'));
  await openOrder(visit, order, '?courtId=3');

  // With the bakery ready and the burgers only paid, the banner stays at "Payment received". It
  // moves on when the second stall is ready too.
  world.moveOrder(bakery, 'ready');
  await eventually(stalls, ['Paid', 'Ready']);
  await bannerSays(visit, 'Payment received');
  world.moveOrder(burgers, 'ready');
  await bannerSays(visit, 'Order confirmed');

  await pageButton(visit, 'New order').click();
  // The new order starts at store 31, the one named in the order itself.
  await eventually(() => address(visit).path, '/order/store/31/mode/takeaway');
});

journey('an order at a table leads back to that table', async (visit) => {
  const { page, backend } = visit;
  backend.world.init.context['ads'] = [];
  // The order's spot and session have to return as "spot" and "key" in the menu's address, or the
  // next order would not belong to this table.
  const record = takeaway({ type: 'byod', spot: '12', session: 'K1' });
  await openOrder(visit, placedEarlier(visit, { record, statuses: ['ready'] }));
  await page.getByRole('button', { name: 'Order more' }).click();
  // On a phone the way back leads through the table's own page, where a guest passes these three
  // buttons in this order.
  for (const button of ['Order now', 'Continue as a guest', 'Go on as a guest']) {
    await pageButton(visit, button).click();
  }
  await page.locator('app-item-card').first().waitFor();
  const { path, query } = address(visit);
  assert.deepEqual([path, query['spot'], query['key']], ['/order/store/5/mode/byod', '12', 'K1']);
});

journey(
  'on a wide screen an order at a table leads to the menu, as the table’s own page is for phones',
  async (visit) => {
    const record = takeaway({ type: 'byod', spot: '12', session: 'K1' });
    await openOrder(visit, placedEarlier(visit, { record, statuses: ['ready'] }));
    // Straight from the order to the menu: none of the three buttons of the phone's way is
    // pressed, and the table must be in the address all the same.
    await visit.page.getByRole('button', { name: 'Order more' }).click();
    await visit.page.locator('app-item-card').first().waitFor();
    const { path, query } = address(visit);
    assert.deepEqual([path, query['spot'], query['key']], ['/order/store/5/mode/byod', '12', 'K1']);
  },
  { viewport: DESKTOP },
);

journey('coming back from paying empties that cart, and no later one', async (visit) => {
  const { page } = visit;
  const order = placedEarlier(visit, { record: takeaway(), statuses: ['paid'] });
  // The clock is held before the first page opens, so that the late clearing comes when the test
  // moves time on and not by chance.
  await visit.holdClock();
  await openMenu(visit);
  await tapItem(visit, 'Curry chicken rice');
  await cartIsSaved(visit, 'curry-rice');

  // The parameter marks a return from paying. It empties the cart that was paid for, hence $ 0 on
  // the menu.
  await openOrder(visit, order, '?clearOrder=true');
  await pageButton(visit, 'New order').click();
  await cartShows(visit, 0, '$ 0');
  // Added between the two clearings. Moving on by 2 s passes the 1.5 s mark, and the new dish has
  // to be in the saved cart still.
  await tapItem(visit, 'Mushroom fried rice');
  await page.clock.fastForward(LATE_CLEARING);
  await cartIsSaved(visit, 'fried-rice');

  await page.goBack();
  await orderCard(visit).waitFor();
  // The parameter must be gone from the address, as the reload that follows would otherwise empty
  // the cart again. One dish at $ 58 proves that it did not.
  assert.equal(address(visit).query['clearOrder'], undefined);
  await page.reload();
  await pageButton(visit, 'New order').click();
  await cartShows(visit, 1, '$ 58');
});

journey('a payment that failed is made again, and the running cart waits', async (visit) => {
  const { page, backend } = visit;
  const order = placedEarlier(visit, {
    record: takeaway(),
    statuses: ['pending'],
    changes: { canCheckFail: true },
  });
  // Starts from the order's page and ends at the checkout. The order's id travels in the address
  // as text, so the number is turned into a string before comparing. Nothing else may be in the
  // query.
  const retry = async () => {
    await pageButton(visit, 'Pay again').click();
    await eventually(() => address(visit).path, '/order/store/5/checkout');
    assert.deepEqual(address(visit).query, { back: 'true', repayment: String(order.id) });
  };
  await openMenu(visit);
  await tapItem(visit, 'Mushroom fried rice');
  await cartIsSaved(visit, 'fried-rice');
  await openOrder(visit, order);
  // The payment is checked first; "Pay again" is pressed only after that.
  await pageButton(visit, 'Check payment').click();

  await retry();
  await page.goBack();
  await pageButton(visit, 'New order').click();
  // Back on the menu the running cart still holds the dish for $ 58, although the checkout had
  // been opened for another order. Going back once more returns to that order for the second try.
  await cartShows(visit, 1, '$ 58');
  await page.goBack();

  await retry();
  await checkoutIsReady(visit);
  // $ 124 is the amount of the old order; the running cart would have given $ 58.
  await amountIs(visit, '$ 124');
  await pressPayButton(visit);
  await bannerSays(visit, 'Order confirmed');
  assert.deepEqual(address(visit), { path: `/order/store/5/order/${order.id}`, query: {} });
  // Takes the first request apart from the others, which must be none: two visits to the checkout,
  // one payment.
  const [post, ...more] = backend.requestsTo('reprocesspayment.json');
  assert.deepEqual([post.params['orderId'], more], [String(order.id), []]);
  // The body holds the charge and the device and no dishes, because the order itself exists
  // already.
  assert.deepEqual(Object.keys(JSON.parse(post.body) as object), ['charge', 'deviceId']);

  await pageButton(visit, 'New order').click();
  await cartShows(visit, 1, '$ 58');
});

journey('a guest at the kerb checks in, and hears when that did not work', async (visit) => {
  const { world, faults } = visit.backend;
  const checkIn = async () => {
    await pageButton(visit, 'I’m here').click();
    await dialogButton(visit, 'YES').click();
  };
  seedOrders(world, visit.url);
  await openOrder(visit, world.knownOrder(903));

  // The fault meets the first check-in and is used up by it. Closing the alert must leave the
  // button in working order, since the second check-in starts from the same place.
  faults.fail('/api/v1/menu/order/903.json', { status: 500 });
  await checkIn();
  await visit.page.getByRole('alertdialog').getByRole('button').click();
  await checkIn();
  await stepsStandAt(visit, 'Ready', 'Arrived');
  await pageButton(visit, 'I’m here').waitFor({ state: 'detached' });
});

journey('a delivery keeps its address through the courier’s updates', async (visit) => {
  const { world } = visit.backend;
  seedOrders(world, visit.url);
  await openOrder(visit, world.knownOrder(902));
  await stepsStandAt(visit, 'En route');

  // The move names a status and a delivery status but no address. The address from the order as
  // first opened has to stay on the card.
  world.moveOrder(902, 'ready', { deliveryStatus: 'arrived' });
  await stepsStandAt(visit, 'Nearby');
  await eventually(() => orderCard(visit).innerText(), /Flat 8B, 8\/F, 21 Moon Street/);
});

journey(
  'an order’s code is saved, and its coupon shared in the ways that the brand has chosen',
  async (visit) => {
    const { page, backend } = visit;
    const kinds = ['line', 'pigeon', 'email', 'sms', 'facebook', 'telegram', 'whatsapp', 'copy'];
    const settings = {
      desktopShareOption: kinds,
      showCopyLocationHrefBtn: true,
      showDownloadQrcodeBtn: true,
    };
    // Reads the real clipboard, which the browser allows because of the permissions in this
    // journey's options.
    const copied = () => page.evaluate(() => navigator.clipboard.readText());
    backend.world.configure(settings);
    seedOrders(backend.world, visit.url);
    await openOrder(visit, backend.world.knownOrder(906));

    // Listening for the download and pressing the button go together, so that a quick download is
    // not missed.
    const [file] = await Promise.all([
      page.waitForEvent('download'),
      pageButton(visit, 'Save code').click(),
    ]);
    // The name begins with the order's number and a date; the last six digits may be any.
    assert.match(file.suggestedFilename(), /^#906-2026-01-05-\d{6}\.png$/);
    await pageButton(visit, 'Copy link').click();
    await eventually(copied, page.url());

    await pressByKeyboard(visit, pageButton(visit, 'Share'));
    await dialogButton(visit, 'Next').click();
    // The press moves the dialog on to the step that has no "Next". Only when the button has gone
    // is the link for sharing looked for.
    await dialogButton(visit, 'Next').waitFor({ state: 'hidden' });
    await dialogButton(visit, 'Copy link').click();
    // The clipboard still holds the page's own address from before, so polling for the coupon's
    // link cannot be satisfied too early.
    await eventually(copied, `${visit.url}/?coupon=WELCOME`);
    // Eight ways are configured and seven buttons appear. A name without such a button must be
    // passed over without harm to the others.
    await eventually(() => page.locator('app-social-media-button').count(), 7);
    await assertAccessible(visit, 'app-social-media-share-dialog');
  },
  { viewport: DESKTOP, permissions: ['clipboard-read', 'clipboard-write'] },
);

journey('the page of an order leads to its rider, to the profile and home', async (visit) => {
  const { page, backend } = visit;
  backend.world.configure({ showReloadPageOrderDetail: true });
  seedOrders(backend.world, visit.url);
  // Picks a member whose profile is incomplete, since the order's page is expected to offer
  // completing it further down.
  await beSignedIn(
    visit,
    members.find(({ infoCompleted }) => !infoCompleted),
  );
  await openOrder(visit, backend.world.knownOrder(902), '?groupId=1');

  await pageButton(visit, 'Track the rider').click();
  // Looks inside the frame: a document has to be there, not just an empty dialog.
  await page.frameLocator('app-track-driver-dialog iframe').locator('body').waitFor();
  await dialogButton(visit, 'Close').click();
  await page.locator('app-track-driver-dialog').waitFor({ state: 'detached' });

  // Listening starts before the press, or the load event of a fast reload could be missed.
  const loaded = page.waitForEvent('load');
  await pageButton(visit, 'Reload').click();
  await loaded;
  // first() here and last() below settle which button is meant, as Playwright refuses to click
  // when a locator matches several.
  await pageButton(visit, 'Complete your profile').first().click();
  await page.locator('app-fill-profile-page').waitFor();
  await page.goBack();
  await pageButton(visit, 'Home').last().click();
  await eventually(() => address(visit).path, HOME);
});
