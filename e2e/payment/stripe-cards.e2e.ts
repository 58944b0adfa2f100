/*
 * Plays card payments at the checkout and checks them both on the page and in the backend's world.
 * The journeys set up the payments, check out, type or choose a card and place the order, then
 * read what was posted and how the orders ended. Faults have to be set before the step that should
 * meet them. Besides plain payments they cover declines, lost confirmations, the issuer's 3-D
 * Secure step and saved cards.
 */
import assert from 'node:assert/strict';
import { cardOf } from '../../backend/payments/cards/tokens.ts';
import { STRIPE_CARD, STRIPE_SECURE_CARD } from '../../backend/payments/gateways/cards.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { atSheet, savedCards, typeCard } from '../steps/cards.ts';
import {
  alertSays,
  amountIs,
  applyCode,
  chooseMethod,
  openCheckout,
  overlay,
  payButton,
  placeOrder,
  postedRecords,
  pressPayButton,
  savedCart,
} from '../steps/checkout.ts';
import { beSignedIn } from '../steps/member.ts';
import { pageButton } from '../steps/page.ts';
import { cartBecomesOrder, checkOutFeast, orderStatuses, paymentArea } from '../steps/payment.ts';
import { endPostHold, watchPostHold } from '../steps/post-hold.ts';
import { CARDS } from './providers/card-leaks.ts';

/**
 * The id comes back as text in the verify request below. Journeys spread this into new objects to
 * change the method or the capture, so the shared value stays as it is.
 */
const CONFIRMED_AFTER_POST = { ...STRIPE_SECURE_CARD, id: 7 };

journey('after a card is declined, cash places a new order', async (visit) => {
  await watchPostHold(visit);
  await checkOutFeast(visit, [CONFIRMED_AFTER_POST, { id: 1, gateway: 'cash', method: 'cash' }]);
  await typeCard(visit, CARDS.declined);
  await placeOrder(visit);
  await alertSays(visit, 'Your card was declined.');
  // The refused number has to stay in the field for the guest to correct.
  await eventually(() => paymentArea(visit).getByLabel('Card number').inputValue(), CARDS.declined);

  await chooseMethod(visit, /^Cash/);
  // Being in the document is enough here; by default the wait would also ask for the component to
  // be visible.
  await visit.page.locator('app-cash-payment').waitFor({ state: 'attached' });
  await amountIs(visit, '$ 100');
  // The failed payment must not have emptied the cart. The template turns a missing cart into
  // text, which then fails to match.
  assert.match(`${await savedCart(visit)}`, /Feast/);

  await endPostHold(visit);
  await placeOrder(visit);
  const id = await cartBecomesOrder(visit);
  const [declined, cash] = postedRecords(visit);
  // A different uuid shows that cash made a new order and did not reuse the declined one.
  assert.notEqual(cash['uuid'], declined['uuid']);
  assert.deepEqual(orderStatuses(visit), ['failed', 'scheduled']);
  assert.equal(visit.backend.world.orders.get(id)?.status, 'scheduled');
});

journey('a typed card stays while a code comes and goes', async (visit) => {
  const { page, backend } = visit;
  const payments = [{ ...CONFIRMED_AFTER_POST, method: 'auto' }];
  // Done before the checkout opens, so that store 5 offers this one payment from the start.
  Object.assign(backend.world.knownStore(5), { brand: { id: 1, groupId: 1, payments } });
  await openCheckout(visit);
  await typeCard(visit, CARDS.good);
  await applyCode(visit, 'MOON10');
  // The code takes 10 off: 124 becomes 114, and removing it brings back 124.
  await amountIs(visit, '$ 114');
  await page.locator('app-promo-code-unlock-item-card').getByRole('button').click();
  await amountIs(visit, '$ 124');
  // The field is read only once, so anything that might still redraw the form has to finish first.
  await visit.settled();
  assert.equal(await paymentArea(visit).getByLabel('Card number').inputValue(), CARDS.good);

  await placeOrder(visit);
  await cartBecomesOrder(visit);
  await eventually(() => orderStatuses(visit), ['paid']);
});

journey(
  'an amount that is only held on the card is verified like one that is taken',
  async (visit) => {
    await checkOutFeast(visit, [{ ...CONFIRMED_AFTER_POST, captureMethod: 'manual' }]);
    await typeCard(visit, CARDS.good);
    await placeOrder(visit);
    await cartBecomesOrder(visit);
    const verified = visit.backend.requestsTo('pay/verify.json');
    // The whole list is compared, so a second verify request would fail as well. Payment '7' is
    // the id set above.
    assert.deepEqual(
      verified.map(({ method, params }) => [method, params]),
      [['POST', { payment: '7', chargeId: 'ch1', shouldRedirect: 'false', locale: 'en' }]],
    );
  },
);

// Both journeys below run once for each method, which makes four.
for (const method of ['creditcard', 'auto']) {
  journey(`a payment whose confirmation is lost is found by asking: ${method}`, async (visit) => {
    await checkOutFeast(visit, [{ ...CONFIRMED_AFTER_POST, method }]);
    await typeCard(visit, CARDS.good);
    // The confirm call is answered with 503, yet the order ends as paid, so it is the answer that
    // gets lost and not the payment.
    visit.backend.faults.spoil('cards/confirm', { status: 503 });
    await placeOrder(visit);
    await cartBecomesOrder(visit);
    assert.deepEqual(orderStatuses(visit), ['paid']);
  });

  journey(
    `a payment in doubt is looked up before a changed cart is paid: ${method}`,
    async (visit) => {
      const { page, backend } = visit;
      await watchPostHold(visit);
      const payments = [{ ...CONFIRMED_AFTER_POST, method }];
      await checkOutFeast(visit, payments, { checkoutFlow: 'checkout' });
      await typeCard(visit, CARDS.good);
      backend.faults.spoil('cards/confirm', { status: 503 });
      // With the lookup failing too, the page cannot learn how the payment ended and has to tell
      // the guest so.
      backend.faults.fail('pay/verify.json', { status: 503 });
      await placeOrder(visit);
      await page.getByText('We could not confirm this.').waitFor();
      // This alert is expected for 'creditcard' alone; 'auto' is held only to the text above.
      if (method === 'creditcard') await alertSays(visit, 'before you try again');

      await endPostHold(visit);
      await pageButton(visit, 'Edit').click();
      await pageButton(visit, 'One more: Feast').click();
      await pressPayButton(visit);
      // A second Feast doubles the 100, so the cart no longer matches the payment in doubt.
      await amountIs(visit, '$ 200');
      await placeOrder(visit);
      await cartBecomesOrder(visit);
      // One status after two presses on the pay button: the first payment was found, and the
      // changed cart made no second order.
      assert.deepEqual(orderStatuses(visit), ['paid']);
    },
  );
}

journey("the issuer's step lies above the overlay, and that above our page", async (visit) => {
  const { page } = visit;
  await checkOutFeast(visit, [CONFIRMED_AFTER_POST]);
  await typeCard(visit, CARDS.secure);
  await placeOrder(visit);
  await page.getByRole('dialog', { name: '3-D Secure' }).waitFor();
  // Asks which element lies on top at the middle of the button: for one at 10, 20 that is 100 wide
  // and 40 high, the point is 60, 40. If that element is inside the overlay container, the button
  // is covered. Finding nothing counts as not covered.
  const isCovered = await payButton(visit).evaluate((button) => {
    const { x, y, width, height } = button.getBoundingClientRect();
    return !!document
      .elementFromPoint(x + width / 2, y + height / 2)
      ?.closest('.cdk-overlay-container');
  });
  assert.ok(isCovered);

  await atSheet(visit, '3-D Secure', 'Approve');
  await cartBecomesOrder(visit);
  await overlay(visit).waitFor({ state: 'detached' });
});

journey('a member removes their saved cards, and saves a new one', async (visit) => {
  const { page, backend } = visit;
  const { payments } = backend.world;
  // Ids 1 to 3 give cards that show 0001 to 0003, so the id alone is enough to find a card on the
  // page.
  payments.cards = [1, 2, 3].map((id) => {
    const card = cardOf(`000${id}`);
    return { ...card, id, memberId: 101, gateway: 'stripe', value: `tok_good_${card.last4}` };
  });
  await beSignedIn(visit);
  await checkOutFeast(visit, [{ id: 4, ...STRIPE_CARD }]);
  // A function and not a value, so that eventually can read the chosen card again until it
  // changes.
  const chosen = () => savedCards(visit).and(page.locator('[aria-checked=true]')).innerText();
  const remove = async (id: number) => {
    await page.getByRole('button', { name: `Remove card 000${id}` }).click();
    await alertSays(visit, 'Remove this card?');
    // Waits for the card to leave the page, so that what follows sees the shortened list.
    await savedCards(visit)
      .filter({ hasText: `000${id}` })
      .waitFor({ state: 'detached' });
  };
  await eventually(chosen, /0001/);
  await assertAccessible(visit, 'app-payment-area');

  await remove(1);
  await eventually(chosen, /0002/);
  // Removing one card must send exactly one DELETE, for that card's id.
  assert.deepEqual(
    backend.requestsTo('pay/token/').map(({ method, path }) => `${method} ${path}`),
    ['DELETE /api/v1/pay/token/1.json'],
  );

  await remove(2);
  await remove(3);
  // The button only looks disabled: it still takes the press and answers with a message. The empty
  // list of records shows that no order was sent.
  await payButton(visit).and(page.locator('.btn-disabled')).click();
  await page.getByText('Please complete your card details.').waitFor();
  assert.deepEqual(postedRecords(visit), []);

  await typeCard(visit, CARDS.good);
  await placeOrder(visit);
  await cartBecomesOrder(visit);
  // The three old cards are gone, and the one just paid with is kept for member 101.
  assert.deepEqual(
    payments.cards.map(({ memberId, last4 }) => [memberId, last4]),
    [[101, '4242']],
  );
});
