/*
 * Leads a customer from the cart towards the checkout and tests what can stand in between: a total
 * out of bounds, a cart emptied too early, a missing address, or a delivery check that is slow,
 * fails or names another store. Where a journey needs a special situation, it changes the
 * backend's world or sets a fault first, then taps through the page and reads the outcome.
 * `eventually` takes a function and can repeat the reading, while a plain `assert.equal` reads
 * once and therefore comes after a wait.
 */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP } from '../harness/visit.ts';
import { cartLists, cartPanel, openCart } from '../steps/cart.ts';
import { alertSays, checkout, overlay } from '../steps/checkout.ts';
import { chooseAddress } from '../steps/delivery.ts';
import {
  address,
  cartButton,
  cartShows,
  followLink,
  modeBar,
  openMenu,
  TAKEAWAY,
  tapItem,
} from '../steps/menu.ts';
import { dialogButton, HOME, localUrl, pageButton, textsOf } from '../steps/page.ts';

const AVAILABILITY = 'shipping/availability.json';

journey(
  'the cart shows the way to the minimum, and opens the checkout beyond it',
  async (visit) => {
    const minimum = cartPanel(visit).locator('app-minimum-order');
    // Reads the bar's value and then the bold texts, as a function so that each try gets a fresh
    // reading. Below the minimum this gives two entries. Beyond it no bold text is left, so the
    // expected list shrinks to the bar's value.
    const progress = async () => [
      await minimum.getByRole('progressbar').getAttribute('aria-valuenow'),
      ...(await textsOf(minimum.locator('b'))),
    ];
    visit.backend.world.knownStore(5).menu.settings.minTakeawayTotal = 100;
    await openMenu(visit);
    await tapItem(visit, 'Steamed rice', 2);
    await tapItem(visit, 'Smashed cucumber');
    await tapItem(visit, 'Tea egg', 4);
    await openCart(visit);
    await eventually(progress, ['80', '$ 80 / $ 100']);
    await assertAccessible(visit);
    await cartButton(visit).click();
    await alertSays(visit, '$ 100');

    // Three clicks at $ 8 each lift the total from $ 80 to $ 104 and the count from 2 + 1 + 4 = 7
    // to 10. The bar still ends at 100.
    await pageButton(visit, 'One more: Tea egg').click({ clickCount: 3 });
    await cartShows(visit, 10, '$ 104');
    await eventually(progress, ['100']);
    await cartButton(visit).click();
    await eventually(() => localUrl(visit), '/order/store/5/checkout?brandId=1&back=true');
  },
);

journey('a step back from an order above the maximum takes one page', async (visit) => {
  const { page, backend } = visit;
  // A single curry costs $ 62, which is just above this maximum.
  backend.world.knownStore(5).menu.settings.maxTakeawayTotal = 60;
  // Starting at the home page puts a page behind the menu, so a step back that goes too far would
  // show in the path.
  await visit.open(HOME);
  await followLink(visit, TAKEAWAY);
  await tapItem(visit, 'Curry chicken rice');
  await followLink(visit, '/order/store/5/checkout');
  await page.getByRole('alertdialog').getByText('$ 60').waitFor();
  await page.goBack();
  await checkout(visit).waitFor({ state: 'detached' });
  await visit.settled();
  assert.equal(address(visit).path, '/order/store/5/mode/takeaway');
});

journey(
  'a suggested dish joins the cart, and clearing it lasts',
  async (visit) => {
    const empty = cartPanel(visit).getByText('Nothing in your order yet');
    await openMenu(visit, '/order/store/70/mode/takeaway?brandId=1');
    await cartPanel(visit).getByRole('button', { name: 'Tea egg' }).click();
    await cartLists(visit, ['Tea egg $ 8']);

    await pageButton(visit, 'Clear').click();
    await dialogButton(visit, 'OK').click();
    await empty.waitFor();
    // The empty cart has to survive a reload, which a cart cleared in the page's memory alone
    // would not.
    await visit.page.reload();
    await empty.waitFor();
  },
  { viewport: DESKTOP },
);

journey(
  'a cart that is cleared while the checkout is on its way leaves no checkout',
  async (visit) => {
    const { page } = visit;
    // The promise runs its callback at once, so `arrive` already holds the resolver when the route
    // is set up. The empty function gives the variable a value that TypeScript accepts until then.
    let arrive = () => {};
    const fetched = new Promise<void>((resolve) => (arrive = resolve));
    // Holds back the script of the checkout page until `arrive` is called. The route must stand
    // before the tap that asks for the script.
    await page.route('**/checkout-page.component*.js', async (route) => {
      await fetched;
      await route.continue();
    });
    await openMenu(visit);
    await tapItem(visit, 'Curry chicken rice');
    await openCart(visit);
    await cartButton(visit).click();
    // A quick tap: after a moment, the mark that the page is coming takes them all.
    await pageButton(visit, 'Clear').dispatchEvent('click');
    // The question about clearing has been asked by now, so the checkout opens while it still
    // waits for an answer. The OK that follows empties the cart under an open checkout.
    arrive();
    await checkout(visit).waitFor();
    await dialogButton(visit, 'OK').click();
    await cartPanel(visit).getByText('Nothing in your order yet').waitFor();
  },
);

journey('who steps back while the delivery is being checked stays at the menu', async (visit) => {
  const { page, backend } = visit;
  await openMenu(visit, '/order/store/5/mode/delivery?brandId=1&addressId=1');
  await tapItem(visit, 'Curry chicken rice', 2);
  await cartButton(visit).click();
  const cart = page.locator('app-mobile-cart-page');
  await cart.waitFor();
  // The first tap on the cart button has opened the cart page, and the second one starts the
  // check. The hold must come between them to catch that request.
  const release = backend.faults.hold(AVAILABILITY);
  await cartButton(visit).click();
  await overlay(visit).waitFor();
  await page.goBack();
  await cart.waitFor({ state: 'detached' });
  // The answer is let go after the customer has left the cart, so it comes too late and must not
  // lead on to the checkout.
  release();
  await overlay(visit).waitFor({ state: 'detached' });
  await visit.settled();
  assert.equal(address(visit).path, '/order/store/5/mode/delivery');
});

journey('a delivery that has no address yet asks for one, and keeps its cart', async (visit) => {
  // Unlike the journey before, this link names no `addressId`, which is why the cart button leads
  // to the choice of an address.
  await openMenu(visit, '/order/store/5/mode/delivery?brandId=1');
  await tapItem(visit, 'Curry chicken rice', 2);
  await openCart(visit);
  await cartButton(visit).click();
  await chooseAddress(visit, 'Home');
  await eventually(() => modeBar(visit).innerText(), /Home/);
  await cartShows(visit, 2, '$ 124');
});

journey(
  'when another store delivers by now, the cart moves there with what it can serve',
  async (visit) => {
    const { faults, world } = visit.backend;
    const [noodles] = world.knownStore(6).menu.groups;
    // Takes the rice off the first group of store 6, so that one of the two dishes ordered at
    // store 5 cannot move along.
    noodles.items = noodles.items.filter(({ id }) => id !== 'rice');
    await openMenu(visit, '/order/store/5/mode/delivery?brandId=1&addressId=1');
    await tapItem(visit, 'Curry chicken rice', 2);
    await tapItem(visit, 'Steamed rice');
    await visit.settled();

    await visit.page.route('**/delivery-check*', (route) => route.abort());
    await cartButton(visit).click();
    await alertSays(visit, 'We could not check the delivery');
    // Without this the next tap would be cut off again and never get as far as the availability
    // request that is to fail.
    await visit.page.unroute('**/delivery-check*');

    faults.fail(AVAILABILITY, { status: 500 });
    await cartButton(visit).click();
    await alertSays(visit, 'We could not check the delivery');

    // A good answer with an empty list means that no store delivers, which must read differently
    // from a check that failed.
    faults.answer(AVAILABILITY, { data: [] });
    await cartButton(visit).click();
    await alertSays(visit, 'We cannot deliver to this address');

    faults.answer(AVAILABILITY, { data: [{ store: { id: 6 }, couriers: [{ id: 1 }] }] });
    await cartButton(visit).click();
    const question = visit.page.locator('app-clear-invalid-cart-item-confirm-dialog');
    await question.getByText('Steamed rice').waitFor();
    await question.locator('.primary').click();
    await eventually(() => address(visit).path, '/order/store/6/mode/delivery');
    await cartLists(visit, ['Curry chicken rice $ 124']);

    await visit.settled();
    await cartButton(visit).click();
    await eventually(() => address(visit).path, '/order/store/6/checkout');
    // The path alone does not tell which store was checked, so the last request must name the new
    // one.
    assert.equal(visit.backend.requestsTo(AVAILABILITY).at(-1)?.params['storeId'], '6');
  },
  { viewport: DESKTOP },
);
