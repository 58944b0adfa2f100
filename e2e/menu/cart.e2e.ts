/*
 * Plays through what can happen to a cart between the first tap on a dish and the payment page:
 * reloads, edits, double taps, stalls of a food court, sold-out dishes and containers. The
 * journeys prepare the back end's world, work the page through the shared steps and then compare
 * count, total or lines of the cart. World and prices have to be changed before the menu opens,
 * except where a change during the visit is the very thing under test. Totals are worked out from
 * the dish prices, so a line that is lost or counted twice shows up as a wrong sum.
 */
import type { Locator } from 'playwright-core';
import { court } from '../../backend/seeds/places/court.ts';
import { item, section } from '../../backend/seeds/brand/writing.ts';
import { DELAYS } from '../../src/app/util/delays.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP, type Visit } from '../harness/visit.ts';
import { cartLists, cartPanel, openCart } from '../steps/cart.ts';
import {
  alertSays,
  amountIs,
  checkout,
  chooseMethod,
  goToCheckout,
  placeOrder,
} from '../steps/checkout.ts';
import { chooseAddress } from '../steps/delivery.ts';
import { button, dialog, dialogsAreClosed, mainButton } from '../steps/dialogs.ts';
import { beSignedIn } from '../steps/member.ts';
import {
  cartButton,
  cartShows,
  modeBar,
  openMenu,
  serveDemo,
  tapItem,
  tile,
} from '../steps/menu.ts';
import { pageButton } from '../steps/page.ts';
import { atProvider } from '../steps/payment.ts';

/**
 * Ticks the given options in the open dialog, confirms, and waits until the dialog has gone, so
 * that the next tap reaches the menu. Without names it just confirms.
 */
async function choose(visit: Visit, ...names: string[]): Promise<void> {
  for (const name of names) await dialog(visit).getByText(name, { exact: true }).click();
  await mainButton(visit).click();
  await dialogsAreClosed(visit);
}

journey(
  'a cart survives a reload with its choices, and can still be changed',
  async (visit) => {
    const { page } = visit;
    await openMenu(visit);
    await tapItem(visit, 'Curry chicken rice', 2);
    await tapItem(visit, 'Braised beef noodles');
    await choose(visit, 'Hand-pulled noodles', 'More beef');
    await pageButton(visit, 'Sets').click();
    await page.getByText('$ 88 up').waitFor();
    await tapItem(visit, 'Lunch set');
    await choose(visit, 'Fish pot with rice', 'Crispy prawns', 'Jasmine tea');
    // Two curries at 62 are 124, the noodles are 68 + 6 + 22 = 96 and the set is 118, together 338
    // for four dishes.
    await cartShows(visit, 4, '$ 338');

    await page.reload();
    await cartShows(visit, 4, '$ 338');
    await pageButton(visit, 'Edit Lunch set').click();
    // The cucumber takes the place of the prawns, which brings the set from 118 down to 106.
    await choose(visit, 'Smashed cucumber');
    await pageButton(visit, 'One more: Braised beef noodles').click();
    await page.locator('app-cart').getByRole('button', { name: 'One less: Curry' }).click();
    await cartLists(visit, [
      'Curry chicken rice $ 62',
      'Braised beef noodles $ 68 $ 192 1x + More beef (+$ 22), 1x + Hand-pulled noodles (+$ 6)',
      'Lunch set $ 106 1x Fish pot with rice 1x Smashed cucumber 1x Jasmine tea',
    ]);
    // One curry at 62, two noodles at 96 and the set at 106 make 360. The count is still four, as
    // one dish was added and one taken away.
    await cartShows(visit, 4, '$ 360');
  },
  { viewport: DESKTOP },
);

journey('forward does not bring back a dialog that has added its dish', async (visit) => {
  const { page } = visit;
  await openMenu(visit);
  await tapItem(visit, 'Dan dan noodles');
  await choose(visit, 'Mild');
  // An open dialog has a place in the browser's history, so going forward could lead back into it
  // after it has closed.
  await page.goForward();
  await visit.settled();
  await dialogsAreClosed(visit);
  await cartShows(visit, 1, '$ 56');
});

/** Two taps on one spot, with the change that the first brings about in between. */
async function doubleTap({ page }: Visit, control: Locator, between: () => Promise<unknown>) {
  // The second press uses the bare mouse, which stays where the first click left it and hits
  // whatever lies there by then. A second click on the control would look for the control again.
  await control.click();
  await between();
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
}

journey(
  'the second half of a double tap neither orders the dish beneath a dialog nor closes one',
  async (visit) => {
    await openMenu(visit);
    await tapItem(visit, 'Braised beef noodles');
    await dialog(visit).getByText('Thin egg noodles').click();
    // With the dialog gone, the second press lands on the menu beneath. The cart must still hold
    // the one dish.
    await doubleTap(visit, mainButton(visit), () => dialogsAreClosed(visit));
    await cartShows(visit, 1, '$ 68');

    const change = pageButton(visit, 'Special request Braised beef noodles');
    // Now the other way round: the first press opens a dialog and the second falls on it. The
    // choice that follows works only if the dialog is still open.
    await doubleTap(visit, change, () => mainButton(visit).waitFor());
    await choose(visit, 'Hand-pulled noodles');
    await cartShows(visit, 1, '$ 74');

    // Where no dialog comes between, two quick taps are meant as two: 74 + 2 × 62 = 198, and three
    // dishes.
    await pageButton(visit, 'Add Curry chicken rice').dblclick();
    await cartShows(visit, 3, '$ 198');
  },
  { viewport: DESKTOP },
);

journey('a dialog that a slow phone has yet to close orders its dish once', async (visit) => {
  // With this setting off, the curry is confirmed in a dialog; elsewhere a tap puts it straight
  // into the cart.
  visit.backend.world.knownStore(5).menu.settings.quickAlacarte = false;
  await openMenu(visit);
  await tapItem(visit, 'Curry chicken rice');
  // Imitates the slow phone inside the page. The next call of history.go is held up for one and a
  // half times the click throttle, and the button is pressed again just before the step is taken.
  // By then the throttle has run out, so it cannot be what stops the second order.
  await mainButton(visit).evaluate((button: HTMLElement, delay) => {
    const go = history.go.bind(history);
    history.go = (steps) => {
      // The original is put back at the first call, so just one step is delayed.
      history.go = go;
      setTimeout(() => {
        button.click();
        go(steps);
      }, delay);
    };
    button.click();
  }, 1.5 * DELAYS.clickThrottle);
  await dialogsAreClosed(visit);
  await cartShows(visit, 1, '$ 62');
});

journey(
  'in a food court one cart holds the lines of two stalls, on the stalls’ clock',
  async (visit) => {
    const { page, backend } = visit;
    const total = () => cartButton(visit).locator('.money').innerText();
    const order = async (name: string) => {
      await tapItem(visit, name);
      await choose(visit);
    };
    // The court goes into the context before the menu opens, since one cart for two stalls depends
    // on it.
    Object.assign(backend.world.init.context, { courtId: court.id, court });
    const { menu } = backend.world.knownStore(31);
    // Takeaway is charged at price level 2 in this stall, so the burger costs its price2 of 50.
    // With the croissant at 18 this makes the 68 expected below.
    Object.assign(menu, { priceRules: [{ modes: ['takeaway'], level: 2 }] });
    Object.assign(menu.groups[0].items[0], { price2: 50 });
    await openMenu(visit, '/order/store/31/mode/takeaway?courtId=3');
    // The clock must show the stall's time, though the device is set to New York.
    await eventually(() => modeBar(visit).innerText(), /13:2\d/);
    await order('Cheeseburger');
    await modeBar(visit).getByRole('button', { name: 'Dockside Burgers' }).click();
    await button(visit, 'Little Oven').click();
    await order('Croissant');
    await eventually(total, '$ 68');

    await page.reload();
    await eventually(total, '$ 68');
    await cartButton(visit).click();
    await pageButton(visit, 'One more: Cheeseburger').click();
    await cartLists(visit, ['Cheeseburger $ 100', 'Croissant $ 18']);

    await page.goBack();
    await order('Strawberry cake');
    // Two burgers are 100, the croissant 18 and the cake 38, together 156.
    await eventually(total, '$ 156');
  },
  { timezoneId: 'America/New_York' },
);

journey('a food court’s cart and address are there again after a payment page', async (visit) => {
  const { page } = visit;
  await beSignedIn(visit);
  await visit.open('/home/court/3');
  await pageButton(visit, 'Order now').click();
  await page.getByRole('tab', { name: 'Delivery' }).click();
  await chooseAddress(visit, 'Home');
  await page.getByRole('dialog').getByText('Little Oven').click();
  await tapItem(visit, 'Croissant');
  await choose(visit);
  await goToCheckout(visit);
  await chooseMethod(visit, 'GCash');
  await placeOrder(visit);
  await atProvider(visit, 'Cancel', '$ 18');
  await alertSays(visit, 'Your order is still in the cart');
  await cartShows(visit, 1, '$ 18');
  await goToCheckout(visit);
  // The address chosen before the payment page has to be there without being asked for again.
  await checkout(visit).getByText('21 Moon Street').first().waitFor();
});

journey(
  'a food court tells what has sold out, and a cancelled payment leads to a stall with dishes',
  async (visit) => {
    const { world } = visit.backend;
    // A locator looks afresh whenever it is used, so this one serves both for the mark's coming
    // and for its going.
    const isSoldOut = tile(visit, 'Croissant').getByText('Sold out');
    const order = async (name: string) => {
      await tapItem(visit, name);
      await choose(visit);
    };
    world.knownStore(32).menu.settings.inventory = 'live';
    Object.assign(world.init.context, { courtId: court.id, court });
    await openMenu(visit, '/order/store/31/mode/takeaway?courtId=3');
    await order('Cheeseburger');
    await modeBar(visit).getByRole('button', { name: 'Dockside Burgers' }).click();
    await button(visit, 'Little Oven').click();
    await order('Croissant');
    // The croissant is in the cart already when it sells out. The menu marks the tile, and the
    // cart refuses to go on to the checkout.
    world.setStock(32, { croissant: 0 });
    await isSoldOut.waitFor();
    await openCart(visit);
    await cartButton(visit).click();
    await alertSays(visit, 'We only have 0 of Croissant left');

    await visit.page.goBack();
    world.setStock(32, { croissant: 1 });
    await isSoldOut.waitFor({ state: 'detached' });
    await openCart(visit);
    await pageButton(visit, 'One less: Cheeseburger').click();
    // The visit began at stall 31, which is now closed and has no line left in the cart. After the
    // cancelled payment the guest must therefore arrive at stall 32, where the croissant is.
    world.knownStore(31)['closed'] = true;
    await goToCheckout(visit);
    await chooseMethod(visit, 'GCash');
    await placeOrder(visit);
    await atProvider(visit, 'Cancel', '$ 18');
    await alertSays(visit, 'Your order is still in the cart');
    await cartShows(visit, 1, '$ 18');
  },
);

journey(
  'containers come and go with the dishes, and cost in the cart what they cost later',
  async (visit) => {
    const boxes = section('boxes', 'Boxes', [item('box', 'Box', 2, { backendId: 'BOX' })]);
    // Each portion of noodles needs one container. The packageCode of the settings names it by the
    // backendId of the box.
    const { menu } = serveDemo(visit, {
      items: [item('i1', 'Noodles', 30, { packing: 1 })],
      menu: { settings: { packageCode: 'BOX' }, unlocks: [{ ...boxes.category, type: 'unlock' }] },
    });
    // The demo store is built from the noodles alone, so the group with the box is added here,
    // before the menu is loaded.
    menu.groups.push(boxes.group);
    await openMenu(visit);
    await tapItem(visit, 'Noodles', 2);
    await openCart(visit);
    await cartLists(visit, ['Noodles $ 60', '2x Box $ 4']);
    await goToCheckout(visit);
    // Two noodles at 30 and two boxes at 2 make 64, the same at the checkout as in the cart.
    await amountIs(visit, '$ 64');

    await visit.page.goBack();
    // A click needs exactly one match, so this also shows that the box line has no such button of
    // its own.
    await cartPanel(visit)
      .getByRole('button', { name: /^One less/ })
      .click();
    await cartLists(visit, ['Noodles $ 30', '1x Box $ 2']);
    await cartPanel(visit)
      .getByRole('button', { name: /^One less/ })
      .click();
    // The last box has to go with the last dish, and not stay behind as an order of its own.
    await cartLists(visit, []);
  },
);
