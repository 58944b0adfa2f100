/** One guest, from the first tap to the second order, by taps alone. */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { CARDS } from '../payment/providers/card-leaks.ts';
import { atSheet, savedCards, typeCard } from '../steps/cards.ts';
import { openCart } from '../steps/cart.ts';
import {
  alertSays,
  amountIs,
  applyCode,
  checkout,
  checkoutIsReady,
  chooseMethod,
  goToCheckout,
  orderPageOpens,
  placeOrder,
  pressPayButton,
} from '../steps/checkout.ts';
import { type Stored, storedOnDevice, wordsOnScreen } from '../steps/device.ts';
import { dialog, dialogsAreClosed, mainButton } from '../steps/dialogs.ts';
import { openSideMenu, startOrder, tab } from '../steps/home.ts';
import { cartShows, signInPage, tapItem } from '../steps/menu.ts';
import { bannerSays, stepsStandAt } from '../steps/orders.ts';
import { dialogButton, pageButton } from '../steps/page.ts';
import { orderStatuses } from '../steps/payment.ts';
import { storeCards } from '../steps/stores.ts';

/**
 * Every value here becomes an alternative in `isTrace`, so a new field is searched for after
 * signing out too, and has to be valid inside a regular expression.
 */
const ZELDA = { phone: '51234567', firstName: 'Zelda', email: 'zelda@mail.example' };
const PASSWORD = 'Abcdef1!';

/** These hold numbers of orders, so that none is counted again when its page is opened again. */
const COUNTS =
  /^((CapacitorStorage\.)?(purchase|order_success|payment_success)-ga|tune-conv-orders)$/;

/**
 * Used for both of the member's orders and again by the guest at the end, so all three are at the
 * same store.
 */
const chooseStore = (visit: Visit) =>
  storeCards(visit).getByRole('button', { name: 'Half Moon Star Street', exact: true }).click();

async function scrollTo({ page }: Visit, section: string): Promise<void> {
  await page.getByRole('heading', { name: section, exact: true }).scrollIntoViewIfNeeded();
}

/**
 * Leaves two entries, the set with its three choices and the drink, at $ 106 together. The later
 * steps count on both numbers.
 */
async function fillCart(visit: Visit): Promise<void> {
  await scrollTo(visit, 'Sets');
  await tapItem(visit, 'Lunch set');
  for (const choice of ['Curry chicken rice', 'Tea egg', 'Jasmine tea']) {
    await dialog(visit).getByText(choice, { exact: true }).click();
  }
  await mainButton(visit).click();
  // The set's dialog has to be gone before the menu behind it can be scrolled and tapped.
  await dialogsAreClosed(visit);
  await scrollTo(visit, 'Cold drinks');
  await tapItem(visit, 'Fresh soy milk');
  await cartShows(visit, 2, '$ 106');
}

/**
 * Starts at the checkout, where the button for collecting points is, and ends when the alert
 * greets the new member.
 */
async function register(visit: Visit): Promise<void> {
  const form = visit.page.locator('app-register-page');
  await pageButton(visit, 'Sign in to collect points').click();
  await signInPage(visit).getByLabel('Phone number').fill(ZELDA.phone);
  await pageButton(visit, 'Sign in or register').click();
  await pageButton(visit, 'Send the code').click();
  await form.getByLabel('Code').fill('123456');
  await pageButton(visit, 'Confirm').click();
  // Playwright matches labels by part and without regard to case, so without `exact` this would
  // also find "Repeat the new password".
  await form.getByLabel('New password', { exact: true }).fill(PASSWORD);
  await form.getByLabel('Repeat the new password').fill(PASSWORD);
  await form.getByRole('checkbox').check();
  await pageButton(visit, 'Confirm').click();
  await dialogButton(visit, 'Accept').click();
  await alertSays(visit, 'You are a member now');
}

/**
 * The birthday is 29 February, given without a year. The month is picked before the day, and the
 * wait at the end makes sure that the form has closed before the checkout goes on.
 */
async function completeProfile(visit: Visit): Promise<void> {
  const form = visit.page.locator('app-fill-profile-page');
  await pageButton(visit, 'Complete my profile').click();
  await form.getByLabel('First name').fill(ZELDA.firstName);
  await form.getByLabel('E-mail').fill(ZELDA.email);
  await form.getByLabel('Month').selectOption('2');
  await form.getByLabel('Day').selectOption('29');
  await form.getByLabel('Home district').selectOption('Central');
  await form.getByRole('button', { name: 'Save' }).click();
  await form.waitFor({ state: 'detached' });
}

/** Approves the card's 3-D Secure step, and sees the order's page. */
async function payAndFollow(visit: Visit): Promise<string> {
  const { world } = visit.backend;
  await atSheet(visit, '3-D Secure', 'Approve');
  const id = await orderPageOpens(visit);
  await bannerSays(visit, 'Payment received');
  // Each status has to show on the page before the next is set, so a step that the page skips is
  // noticed.
  for (const [status, step] of [
    ['scheduled', 'Being prepared'],
    ['ready', 'Ready'],
  ]) {
    world.moveOrder(id, status);
    await stepsStandAt(visit, step);
  }
  // The id is needed after signing out, to search for what the order has left behind.
  return id;
}

async function signOut(visit: Visit): Promise<void> {
  await openSideMenu(visit);
  await pageButton(visit, 'Sign out').click();
  await dialogButton(visit, 'OK').click();
  // The button to sign in is the sign that signing out has finished, so nothing is searched too
  // early.
  await pageButton(visit, 'Sign in').waitFor();
}

journey(
  'a guest becomes a member, orders, orders the same again, and leaves no trace',
  async (visit) => {
    const { page } = visit;
    // A locator is looked up anew at each use, so this one serves both returns to the home page.
    const home = pageButton(visit, 'Home').first();
    await visit.open('/');
    await page.getByRole('heading', { name: 'Earn free dishes' }).waitFor();
    await startOrder(visit);
    await chooseStore(visit);
    await fillCart(visit);
    await openCart(visit);
    await goToCheckout(visit);
    // Registers in the middle of the checkout, with the cart already filled. The amount below
    // shows that the cart has survived it.
    await register(visit);
    await completeProfile(visit);

    await checkoutIsReady(visit);
    await applyCode(visit, 'MOON10');
    // The code takes 10 off: 106 - 10 = 96.
    await amountIs(visit, '$ 96');
    await chooseMethod(visit, 'Credit card');
    await typeCard(visit, CARDS.secure);
    await placeOrder(visit);
    const first = await payAndFollow(visit);

    await home.click();
    await tab(visit, 'My orders').click();
    await pageButton(visit, 'Order again').click();
    await chooseStore(visit);
    await dialogButton(visit, 'OK').click();
    // The repeated order holds the same two entries at the full $ 106, as the code was for the
    // first order.
    await cartShows(visit, 2, '$ 106');
    await goToCheckout(visit);
    await chooseMethod(visit, 'Credit card');
    // The first payment has saved the card, which is listed by its last four digits. The second
    // order is therefore paid without typing it.
    await savedCards(visit)
      .filter({ hasText: CARDS.secure.slice(-4) })
      .waitFor();
    await pressPayButton(visit);
    const second = await payAndFollow(visit);
    assert.deepEqual(orderStatuses(visit), ['ready', 'ready']);

    // Read before signing out, while it is still there, and without the quotes of its JSON form.
    // Were it missing, `join` would leave an empty alternative that matches any text, and the
    // checks below would fail.
    const session = await page.evaluate(() => localStorage.getItem('session')?.replaceAll('"', ''));
    await home.click();
    await signOut(visit);
    const card = CARDS.secure.slice(-4);
    // The word boundaries keep a short number from being found inside a longer one: 12 is not a
    // trace in 3125.
    const numbers = `\\b(${[card, first, second].join('|')})\\b`;
    const isTrace = RegExp([...Object.values(ZELDA), session, numbers].join('|'));
    // The exception is narrow: the name must fit `COUNTS` and the value must be just the two ids
    // in the order they were placed. For orders 7 and 8 that is `[7,8]`; anything more in the
    // entry makes it a trace.
    const isCount = ({ name, value }: Stored) =>
      COUNTS.test(name) && value === `[${first},${second}]`;
    // Storage may be cleared a little after the screen changes, so the search is repeated until it
    // finds nothing. Each line names the entry and the text that matched, which a failure then
    // shows.
    await eventually(async () => {
      const stored = await storedOnDevice(visit);
      const traces = stored.filter((entry) => isTrace.test(entry.value) && !isCount(entry));
      return traces.map(({ name, value }) => `${name}: ${isTrace.exec(value)?.[0]}`);
    }, []);

    // The address of an order is left out: it opens for whoever has it, as on a receipt.
    const showsNoTrace = async () => {
      // Words that are still loading would be missed, so the page has to settle before they are
      // read.
      await visit.settled();
      assert.doesNotMatch(await wordsOnScreen(visit), isTrace);
    };
    await showsNoTrace();
    await tab(visit, 'My orders').click();
    await showsNoTrace();
    await tab(visit, 'Membership').click();
    await signInPage(visit).waitFor();
    await showsNoTrace();
    // The sign-in page that Membership brings up has to be closed and gone before a new order can
    // start beneath it.
    await signInPage(visit).getByRole('button', { name: 'Close' }).click();
    await signInPage(visit).waitFor({ state: 'detached' });
    await startOrder(visit);
    await chooseStore(visit);
    await scrollTo(visit, 'Noodles & rice');
    await tapItem(visit, 'Steamed rice');
    await goToCheckout(visit);
    // An order without signing in asks for a phone number. The field must be there before the last
    // look, as this is where the former member's details could turn up.
    await checkout(visit).getByLabel('Phone number').waitFor();
    await showsNoTrace();
  },
);
