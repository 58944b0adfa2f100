/*
 * Follows orders from the checkout to their end: paid in cash, at a provider's page, on another
 * phone or from the e-wallet. A journey fills a cart, picks a method and places the order, then
 * plays the provider's part and checks where the guest lands. The backend keeps its orders and the
 * posted records for the whole visit, so later assertions see the earlier tries too. Failed
 * payments must leave the cart in place, and a paid order must use it up, except where a table's
 * bill is paid beside it.
 */
import assert from 'node:assert/strict';
import { takeaway } from '../../backend/ordering/sample-orders.ts';
import { item } from '../../backend/seeds/brand/writing.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  alertSays,
  amountIs,
  checkout,
  checkoutIsReady,
  chooseMethod,
  goToCheckout,
  openCheckout,
  overlay,
  placeOrder,
  postedRecords,
  pressPayButton,
  savedCart,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { beSignedIn, haveWallet } from '../steps/member.ts';
import {
  address,
  cartButton,
  cartShows,
  followLink,
  serveDemo,
  TAKEAWAY,
  tapItem,
} from '../steps/menu.ts';
import { bannerSays, orderCard, placedEarlier } from '../steps/orders.ts';
import { dialogButton, pageButton, textsOf } from '../steps/page.ts';
import {
  atProvider,
  cartBecomesOrder,
  checkOutFeast,
  orderStatuses,
  paymentArea,
  payOnAnotherPhone,
} from '../steps/payment.ts';

/**
 * Returns once the order is placed, without waiting for the outcome. The caller goes on with the
 * provider's page, the pending page or an alert.
 */
async function payWith(visit: Visit, method: string): Promise<void> {
  await chooseMethod(visit, method);
  await placeOrder(visit);
}

journey('cash is chosen by itself, and a name is all it takes', async (visit) => {
  // No method is chosen here, so the charge in the record shows what the checkout picked.
  await checkOutFeast(visit);
  await paymentArea(visit).getByLabel(/^Name/).fill('Ann');
  await placeOrder(visit);
  assert.equal(await cartBecomesOrder(visit), '1001');

  const [record, ...more] = postedRecords(visit);
  assert.partialDeepStrictEqual(record, {
    username: 'Ann',
    charge: { gateway: 'cash', method: 'cash' },
  });
  // One press must post one order.
  assert.deepEqual(more, []);
});

journey('to the provider and back: cancelled, declined, then paid', async (visit) => {
  await checkOutFeast(visit);
  // `as const` keeps the button names as literals, which `atProvider` can then accept without a
  // cast.
  for (const [button, message] of [
    ['Cancel', 'The payment was cancelled.'],
    ['Decline', 'Your payment was declined.'],
  ] as const) {
    await payWith(visit, 'GCash');
    await atProvider(visit, button);
    // The way back from the provider starts the application anew.
    await cartButton(visit).waitFor();
    await cartShows(visit, 1, '$ 100');
    await alertSays(visit, message);
    // A failed payment ends at the menu with the cart still filled, so the next try has to enter
    // the checkout again.
    await goToCheckout(visit);
  }
  await payWith(visit, 'GCash');
  await atProvider(visit, 'Pay');
  await orderCard(visit).waitFor();
  // Each try makes an order of its own: 1001 was cancelled, 1002 declined, and 1003 is the one
  // that is paid.
  assert.equal(await cartBecomesOrder(visit), '1003');
  assert.deepEqual(orderStatuses(visit), ['cancelled', 'failed', 'paid']);
});

journey('a remark outlives a visit to the provider, and ends with its order', async (visit) => {
  const remark = checkout(visit).getByLabel('Remarks');
  await checkOutFeast(visit);
  await remark.fill('No sesame, allergy');
  await payWith(visit, 'GCash');
  await atProvider(visit, 'Cancel');
  await alertSays(visit, 'The payment was cancelled.');
  await goToCheckout(visit);
  // The remark is not typed again, so the second record shows that it was kept.
  await placeOrder(visit);
  await cartBecomesOrder(visit);

  await followLink(visit, TAKEAWAY);
  await tapItem(visit, 'Feast');
  await goToCheckout(visit);
  await placeOrder(visit);
  // Three orders were posted: the cancelled one, its repetition, and a fresh one whose note must
  // be absent.
  await eventually(
    () => postedRecords(visit).map(({ note }) => note),
    ['No sesame, allergy', 'No sesame, allergy', undefined],
  );
});

journey(
  "a table's bill that is paid at a provider's page leaves the cart that waits",
  async (visit) => {
    // The store, spot and session match the address of the order history below, which is how the
    // table's bill is found.
    const table = { storeId: 70, type: 'byod', spot: '12', session: 'K1' };
    placedEarlier(visit, { record: takeaway(table), statuses: ['scheduled'] });
    // Fills a takeaway cart at the same store, which paying the bill must not touch.
    await openCheckout(visit, TWO_CURRIES, '/order/store/70/mode/takeaway?brandId=1');
    await visit.open('/order/brand/1/order-history?storeId=70&mode=byod&spot=12&key=K1');
    const payBill = async (button: 'Decline' | 'Pay') => {
      await pageButton(visit, 'Pay Now').click();
      await checkoutIsReady(visit);
      await payWith(visit, 'GCash');
      // The provider is asked for the bill's $ 124, so a charge for the waiting cart would fail
      // here.
      await atProvider(visit, button, '$ 124');
    };
    await payBill('Decline');
    // The way back leads to the bill, not to whichever menu was open last.
    await alertSays(visit, 'Your payment was declined.');
    await payBill('Pay');
    await bannerSays(visit, 'Order confirmed');
    // The template turns a missing cart into the text "null", which fails the match with a
    // readable message.
    assert.match(`${await savedCart(visit)}`, /Curry chicken rice/);
  },
);

// The answer names an order, 999, and an address that is no web page. The payment fails with an
// alert, and a later change to cash, which needs no provider, must not take the guest to that
// order.
journey('after an answer that cannot be followed, cash opens no order', async (visit) => {
  await checkOutFeast(visit);
  visit.backend.faults.answer('/menu/order.json', {
    data: { id: 999, storeId: 5, type: 'takeaway', paid: false },
    charge: { gateway: 'gcash', type: 'gcash', paymentUrl: 'javascript:alert(1)' },
  });
  await payWith(visit, 'GCash');
  await alertSays(visit, 'Payment failed');
  await overlay(visit).waitFor({ state: 'detached' });

  await chooseMethod(visit, 'Cash');
  await visit.page.locator('app-cash-payment').waitFor({ state: 'attached' });
  await paymentArea(visit).getByLabel(/^Name/).fill('Ann');
  // Staying put gives no event to wait for, so the page is left to settle before its address is
  // read.
  await visit.settled();
  assert.equal(address(visit).path, '/order/store/5/checkout');
  assert.match((await savedCart(visit)) ?? '', /feast/);
});

journey("a code that is paid on another phone leads on to the order's page", async (visit) => {
  await checkOutFeast(visit);
  await payWith(visit, 'PayNow');
  // The code can be paid only once the order is pending, so the other phone waits for this page.
  await visit.page.waitForURL('**/pendingOrder*');
  await payOnAnotherPhone(visit);
  assert.equal(await cartBecomesOrder(visit), '1001');
  assert.deepEqual(orderStatuses(visit), ['paid']);
});

journey('a member pays from the e-wallet, and keeps what is left', async (visit) => {
  const { page, backend } = visit;
  const { world } = backend;
  // The price of 48.5 costs 4850 of these 5000 units, which leaves 150.
  haveWallet(visit, 5000, 2);
  await beSignedIn(visit);
  serveDemo(visit, { items: [item('feast', 'Feast', 48.5)] });
  await openCheckout(visit, { Feast: 1 });
  const methods = page.locator('app-payment-selector').getByRole('radio');
  await eventually(async () => (await textsOf(methods))[0], /^E-wallet.*HKD \$ 5000/);
  // The wallet is listed first and chosen without a tap.
  await eventually(() => methods.first().isChecked(), true);

  await placeOrder(visit);
  await page.getByText('HKD 4850 will be taken from your balance.').waitFor();
  // Turning the confirmation down returns to the checkout, and nothing may have been posted by
  // then.
  await dialogButton(visit, 'Pay another way').click();
  await amountIs(visit, '$ 48.5');
  assert.deepEqual(postedRecords(visit), []);

  await pressPayButton(visit);
  await dialogButton(visit, 'Pay').click();
  const id = await cartBecomesOrder(visit);
  const [record, ...more] = postedRecords(visit);
  assert.partialDeepStrictEqual(record, {
    canUseEcredit: 5000,
    usedEcredit: 4850,
    charge: { paymentChannel: 'Nopaymentreq' },
  });
  // The key itself must be missing. `in` would notice it even with a null value.
  assert.equal('eqvEcreditAmt' in record, false);
  assert.deepEqual([more, orderStatuses(visit)], [[], ['paid']]);

  // Reads what the application has stored on the device, not what the page shows.
  const storedMember = () =>
    page.evaluate(() => localStorage.getItem('CapacitorStorage.type=member&crm=tessaly'));
  await eventually(storedMember, /"balance":150/);
  // A copy of the paid order with a lower id and another remaining balance, 77. Opening this older
  // order must not overwrite the newer balance of 150.
  const older = { ...world.knownOrder(id), id: 900, afterEcredit: 77, uuid: 'older' };
  world.moveOrder(older, 'completed');
  await visit.open('/order/store/5/order/900');
  await orderCard(visit).waitFor();
  // Waits until the order page has finished loading, since a stored balance that should not change
  // gives nothing to wait for.
  await overlay(visit).waitFor({ state: 'detached' });
  assert.match(`${await storedMember()}`, /"balance":150/);
});
