/** A member tops up the e-wallet. It is money: never taken twice, nor called lost while it may be there. */
import assert from 'node:assert/strict';
import { STRIPE_CARD } from '../../backend/payments/gateways/cards.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  alertSays,
  amountIs,
  checkoutIsReady,
  goToCheckout,
  haveSavedCart,
  openCheckout,
  postedRecords,
  pressPayButton,
  pricedRecords,
  savedCart,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { activity, amounts, balance, chooseAmount, topUp, WALLET } from '../steps/ewallet.ts';
import { beSignedIn, haveWallet } from '../steps/member.ts';
import { cartShows, followLink, signInPage, TAKEAWAY, tile } from '../steps/menu.ts';
import { dialogButton, localUrl, pageButton, staysAway, textsOf } from '../steps/page.ts';
import { atProvider, cartBecomesOrder } from '../steps/payment.ts';
import { endPostHold, watchPostHold } from '../steps/post-hold.ts';

const ORDER = 'menu/order.json';

/** The orders for a top-up that were really posted. */
const posts = ({ backend }: Visit) =>
  backend.requestsTo(ORDER).filter(({ params }) => !params['calculate']);

/** After a page that could not be loaded. */
async function triesAgain(visit: Visit): Promise<void> {
  // The alert is awaited first, which proves that the fault set by the caller was met before the
  // page is asked to load again.
  await alertSays(visit, 'Something went wrong.');
  await pageButton(visit, 'Try again').click();
}

const statusPage = ({ page }: Visit) => page.locator('app-ewallet-top-up-status-page');

/** Reads the new balance, and goes on. */
async function toppedUpTo(visit: Visit, balance: string): Promise<void> {
  // Here balance is the text to look for. It hides the imported function of the same name, which
  // the journeys call with a visit.
  await statusPage(visit).getByText(balance).waitFor();
  await statusPage(visit).getByRole('button', { name: 'Continue' }).click();
}

/** The saved card is charged at once. */
function payByCard({ backend }: Visit): void {
  // Replaces the whole list of payment methods, so the journeys that call this press the top-up
  // button without picking a method. They do so before they open a page.
  backend.world.init.context['payments'] = [{ id: 4, ...STRIPE_CARD }];
}

journey('a top-up is credited once, and the cart is as it was', async (visit) => {
  const { page, backend } = visit;
  await beSignedIn(visit);
  await haveSavedCart(visit, TWO_CURRIES);
  // The fault is used up by one answer: the page fails once, and 'Try again' then finds the two
  // activities.
  backend.faults.fail('crm/activity', { status: 503 });
  await visit.open(`${WALLET}/details`);
  await triesAgain(visit);
  await eventually(() => activity(visit).count(), 2);
  await assertAccessible(visit, 'app-ewallet-detail-page');
  // Kept to be compared at the end. A top-up is an order as well, and must not take the place of
  // the two curries.
  const cart = await savedCart(visit);

  backend.faults.fail('menu/store/', { status: 503 });
  await pageButton(visit, 'Top up').click();
  await triesAgain(visit);
  await chooseAmount(visit, '$ 500');
  // What is paid and what is credited differ here: $ 500 of credit costs $ 490. The provider asks
  // for 490, while the balance goes from 260 to 760.
  await page.locator('app-ewallet-checkout-page').getByText('HKD $ 490').waitFor();
  await page.getByRole('radio', { name: 'GCash' }).click();
  await assertAccessible(visit, 'app-ewallet-checkout-page');

  backend.faults.fail(ORDER, { status: 402, message: 'This account is empty.' });
  await topUp(visit).click();
  await alertSays(visit, 'This account is empty.');
  // A refused payment leaves the balance at 260, and the journey goes on from the same page with
  // the same choice.
  assert.equal(balance(visit), 260);

  // With the answer held back, the page stays in the middle of paying until release is called,
  // which gives time for the second press and for the way back.
  const release = backend.faults.hold(ORDER);
  // Both presses come before the overlay does.
  await topUp(visit).evaluate((button: HTMLElement) => {
    // Two clicks within one evaluate run in the same task of the page, so nothing can be drawn
    // between them. Two clicks by Playwright would be too slow for this.
    button.click();
    button.click();
  });
  // Waits until the order has reached the backend before going back. The same count is checked
  // after the payment, so neither the second press nor the return from the provider may post
  // another order.
  await eventually(() => posts(visit).length, 2);
  // Whoever left now would not hear what became of the money.
  await page.goBack();
  await topUp(visit).waitFor();
  release();
  await atProvider(visit, 'Pay', '$ 490');
  await toppedUpTo(visit, 'HKD $ 760');
  assert.equal(posts(visit).length, 2);
  assert.equal(await savedCart(visit), cart);
  await eventually(() => localUrl(visit), `${WALLET}/details`);
  await eventually(async () => (await textsOf(activity(visit))).length, 3);
  // The latest activity comes first. It names the method and the $ 500 credited, not the $ 490
  // paid.
  assert.match((await textsOf(activity(visit)))[0], /Top-up .* - GCash \+ \$ 500$/);
  // Never to the provider's page, where the payment is over.
  await pageButton(visit, 'Back').click();
  await eventually(() => localUrl(visit), /^\/app\/home|^\/crm\/brand\/1\/home/);
});

journey(
  'who turns back at the provider has bought nothing, and hears so only once',
  async (visit) => {
    const { page, backend } = visit;
    backend.world.init.context['payments'] = [{ id: 4, gateway: 'bizforest', method: 'bizforest' }];
    await beSignedIn(visit);
    await visit.open(`${WALLET}/details`);
    await pageButton(visit, 'Top up').click();
    await chooseAmount(visit, '$ 300');
    // All channels of an aggregator have the id of its one configuration.
    await page.getByRole('radio', { name: 'PayMe' }).click();
    await topUp(visit).click();
    await atProvider(visit, 'Cancel', '$ 300');
    // The configuration's id cannot tell which channel was chosen, so the order has to name it in
    // charge.sub.
    assert.equal(JSON.parse(posts(visit)[0].body).charge.sub, 'hsbcpayme');
    await alertSays(visit, 'The payment was cancelled.');
    assert.equal(balance(visit), 260);

    await chooseAmount(visit, '$ 300');
    await topUp(visit).click();
    await atProvider(visit, 'Pay', '$ 300');
    await toppedUpTo(visit, 'HKD $ 560');
    // Moving on to the menu gives an old message the chance to show again. The cancellation was
    // told before the second try, and must not follow the member here.
    await followLink(visit, TAKEAWAY);
    await tile(visit, 'Curry chicken rice').waitFor();
    await staysAway(visit, page.getByRole('alertdialog'));
    assert.equal(balance(visit), 560);
  },
);

journey('a lost answer is no failure, and the next try takes no money again', async (visit) => {
  const { page, backend } = visit;
  payByCard(visit);
  await watchPostHold(visit);
  await beSignedIn(visit);
  await visit.open(`${WALLET}/top-up`);
  await chooseAmount(visit, '$ 100');
  // Unlike fail, spoil lets the backend do its work and ruins the answer: the order is posted and
  // credited, but the page gets a 504.
  backend.faults.spoil(ORDER, { status: 504 });
  await topUp(visit).click();
  await alertSays(visit, 'We could not confirm this. Please check before you try again.');
  // The page does not know the outcome, so it may not show the top-up as done either.
  await staysAway(visit, page.locator('app-ewallet-top-up-status-page'));
  // One order, and 260 + 100 = 360: the money has arrived although the page could not confirm it.
  assert.deepEqual([posts(visit).length, balance(visit)], [1, 360]);

  await endPostHold(visit);
  await topUp(visit).click();
  await page.locator('app-ewallet-top-up-status-page').getByText('HKD $ 360').waitFor();
  // The second press does post a second order, yet the balance stays at 360 and not 460. The
  // backend has to take both orders for one purchase, and the page shows it as a success this
  // time.
  assert.deepEqual([posts(visit).length, balance(visit)], [2, 360]);
  await page.goBack();
  await amounts(visit).getByText('HKD $ 360').waitFor();
});

journey('who has too little at the checkout tops up, and then pays', async (visit) => {
  payByCard(visit);
  // 20 is less than the $ 124 of the cart, so the checkout has to offer a top-up. With 300 more it
  // is 320, and 196 remain after paying.
  haveWallet(visit, 20);
  await beSignedIn(visit);
  await openCheckout(visit);
  // The price for the member comes a moment later.
  await visit.settled();
  const cart = await savedCart(visit);
  await pressPayButton(visit);
  await dialogButton(visit, 'Accept').click();
  await dialogButton(visit, 'Top up now').click();
  await chooseAmount(visit, '$ 300');
  // Counted just before the top-up, so that the comparison on the status page shows that paying
  // for credit did not price the waiting cart again.
  const priced = pricedRecords(visit).length;
  await topUp(visit).click();
  await statusPage(visit).getByText('HKD $ 320').waitFor();
  await assertAccessible(visit, 'app-ewallet-top-up-status-page');
  assert.deepEqual([pricedRecords(visit).length, await savedCart(visit)], [priced, cart]);

  await toppedUpTo(visit, 'HKD $ 320');
  // No '(' may follow, so an address that still has a dialog open, such as one ending in
  // (modal:...), does not match.
  await eventually(() => localUrl(visit), /^\/order\/store\/5\/checkout\?[^(]*$/);
  // The checkout has to ask for a new price that knows of the 320. Paying before that would go by
  // the old balance of 20.
  await eventually(() => pricedRecords(visit).at(-1)?.['canUseEcredit'], 320);
  await checkoutIsReady(visit);
  await amountIs(visit, '$ 124');
  await pressPayButton(visit);
  await dialogButton(visit, 'Pay').click();
  await cartBecomesOrder(visit);
  // The comparison is partial: usedEcredit has to be 124, and the other fields of the record are
  // left open.
  assert.partialDeepStrictEqual(postedRecords(visit).at(-1), { usedEcredit: 124 });
  assert.equal(balance(visit), 196);
});

journey('a top-up at a provider’s page leads back to the waiting cart', async (visit) => {
  haveWallet(visit, 20);
  await beSignedIn(visit);
  await openCheckout(visit);
  await pressPayButton(visit);
  await dialogButton(visit, 'Accept').click();
  await dialogButton(visit, 'Top up now').click();
  await chooseAmount(visit, '$ 300');
  await topUp(visit).click();
  await atProvider(visit, 'Pay', '$ 300');
  await statusPage(visit).getByText('HKD $ 320').waitFor();
  // The way back to the cart has to outlast a reload, which clears all that the page kept in
  // memory.
  await visit.page.reload();
  await toppedUpTo(visit, 'HKD $ 320');
  // After a visit to the provider, Continue leads to the cart and not straight to the checkout, so
  // the journey goes there itself.
  await cartShows(visit, 2, '$ 124');

  await goToCheckout(visit);
  await pressPayButton(visit);
  await dialogButton(visit, 'Pay').click();
  await cartBecomesOrder(visit);
  assert.equal(balance(visit), 196);
});

journey('a member types an amount, and changes it', async (visit) => {
  const { page, backend } = visit;
  haveWallet(visit, 50, 2);
  const { groups } = backend.world.ecreditStore.menu as { groups: { items: object[] }[] };
  // One offer remains, shown as $ 100. The new balances on the page follow 50 + 100 for each
  // dollar: 100 gives 10,050, 125 gives 12,550 and 4,000 gives 400,050.
  groups[0].items = [{ id: 'one', points: 10_000 }];
  await beSignedIn(visit);
  await visit.open(`${WALLET}/top-up`);
  await amounts(visit).getByText('$ 100', { exact: true }).waitFor();
  await amounts(visit).getByText('HKD $ 10,050').waitFor();

  const field = page.getByRole('textbox', { name: 'How much?' });
  await pageButton(visit, 'Another amount').click();
  // Typed key by key, as a person would, so that the field can drop the point: 12.5 becomes 125.
  await field.pressSequentially('12.5');
  await eventually(() => field.inputValue(), '125');
  await dialogButton(visit, 'Confirm').click();
  // The typed amount stands after the one on offer. The locator is looked up anew at each use, so
  // it also finds the amount once it is changed.
  const custom = amounts(visit).last();
  await custom.getByText('$ 125').waitFor();
  await custom.getByText('HKD $ 12,550').waitFor();

  await pageButton(visit, 'Edit').click();
  await field.pressSequentially('5000');
  // Leaving the field is what brings 5000 down to the limit of 4000.
  await field.press('Tab');
  await eventually(() => field.inputValue(), '4000');
  await dialogButton(visit, 'Confirm').click();
  await custom.getByText('$ 4,000', { exact: true }).waitFor();
  await custom.getByText('HKD $ 400,050').waitFor();
  // The changed amount has replaced the first one: there is still one on offer and one typed.
  await eventually(() => amounts(visit).count(), 2);
  await assertAccessible(visit, 'app-ewallet-top-up-page');

  // Back from paying, all is as it was left.
  await pageButton(visit, 'Continue').click();
  await topUp(visit).waitFor();
  await page.goBack();
  await custom.getByText('HKD $ 400,050').waitFor();
});

journey('only a member gets to the top-up', async (visit) => {
  const { page, backend } = visit;
  await visit.open(`${WALLET}/top-up`);
  await signInPage(visit).waitFor();
  await staysAway(visit, amounts(visit));

  const [mei] = backend.world.members;
  // The record says guest, and localStorage is emptied after the sign-in. Neither may keep this
  // member from the amounts.
  await beSignedIn(visit, { ...mei, guest: true });
  await page.evaluate(() => localStorage.clear());
  await visit.open(`${WALLET}/top-up`);
  await amounts(visit).first().waitFor();
});

journey('a brand that sells no top-ups says so', async (visit) => {
  const { page, backend } = visit;
  // Without the id of its store the brand has nothing to sell. It has to be gone before the page
  // is opened.
  delete (backend.world.init.context['crm'] as Record<string, unknown>)['ecreditStoreId'];
  await beSignedIn(visit);
  // Opened by its address, the checkout has no amount to charge. The member ends at the amounts
  // instead, which can be read while Continue stays disabled.
  await visit.open(`${WALLET}/top-up-checkout`);
  await alertSays(visit, 'You cannot top up here at the moment.');
  await eventually(() => textsOf(amounts(visit).locator('b')), ['$ 100', '$ 200']);
  await eventually(() => pageButton(visit, 'Continue').isEnabled(), false);
  await staysAway(visit, page.locator('app-ewallet-checkout-page'));
});
