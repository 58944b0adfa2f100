/*
 * Browser journeys for guests who arrive through a table's link, run against a simulated backend
 * whose world each journey fills before it opens a page. The table and its key travel in the
 * address, then to the backend's session request, then into the saved cart and the checkout
 * address, and the journeys check them at these stops. They also cover how the category overview
 * gives way to the menu, and what a guest sees when the table is closed or absent from the link.
 */
import assert from 'node:assert/strict';
import { item, menu, section, store } from '../../backend/seeds/brand/writing.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { summaryLists } from '../steps/cart.ts';
import { savedCart } from '../steps/checkout.ts';
import { drawer, leaveOutPopups, startOrder, tab } from '../steps/home.ts';
import {
  address,
  cartButton,
  cartShows,
  chooseFromOverview,
  followLink,
  modeBar,
  noServicePanel,
  openMenu,
  overview,
  serveDemo,
  TABLE,
  tapItem,
  tile,
} from '../steps/menu.ts';
import { pageButton, staysAway } from '../steps/page.ts';
import { storeCards } from '../steps/stores.ts';

/**
 * Writes the time into the table's record as epoch milliseconds, reading it at +08:00 whatever the
 * zone of the machine: '14:30' is stored as 06:30 UTC. The day is fixed to 5 January 2026, so the
 * simulated clock has to agree with it.
 */
function lastOrderAt(visit: Visit, table: string, time: string): void {
  visit.backend.world.table(table)['expire'] = Date.parse(`2026-01-05T${time}+08:00`);
}

/**
 * Reads only the newest session request, so it tells which table the app asked for last. Before
 * any such request it gives two undefined values instead of throwing.
 */
function lastSession({ backend }: Visit): unknown[] {
  const form = backend.requestsTo('session.json').at(-1)?.params;
  return [form?.['spot'], form?.['session']];
}

journey("from the table's code to the checkout, and back", async (visit) => {
  serveDemo(visit);
  lastOrderAt(visit, '12', '14:30');
  await visit.open(TABLE);
  await chooseFromOverview(visit, 'Mains');
  await overview(visit).waitFor({ state: 'detached' });
  // This reads once, without retrying, so it has to follow a wait that proves the menu has moved
  // on.
  assert.deepEqual(lastSession(visit), ['12', 'K1']);
  // The pattern wants the table before the time, and [^]* lets line breaks stand between them.
  await eventually(() => modeBar(visit).innerText(), /12[^]*14:30/);

  await tapItem(visit, 'Noodles', 2);
  await cartShows(visit, 2, '$ 96');
  await eventually(() => cartButton(visit).innerText(), /Confirm/);
  await assertAccessible(visit);

  await cartButton(visit).click();
  await summaryLists(visit, ['2x Noodles $ 96']);
  assert.deepEqual(address(visit), {
    path: '/order/store/5/checkout',
    query: { spot: '12', key: 'K1', back: 'true', catMode: 'false' },
  });

  await visit.page.goBack();
  await cartShows(visit, 2, '$ 96');
  // One request for the menu means that coming back from the checkout did not load it again. The
  // count has to be taken before the reload below, which starts the app afresh.
  assert.equal(visit.backend.requestsTo('menu/store/5').length, 1);

  // After a reload the order has to come from what was kept, and the guest who has already chosen
  // a category must not meet the overview again.
  await visit.page.reload();
  await cartShows(visit, 2, '$ 96');
  await staysAway(visit, overview(visit));
});

journey('a double tap in the overview leads to its category and orders nothing', async (visit) => {
  const { page } = visit;
  // Three categories of six dishes each, with ids such as 'Mains-1', fill the menu that appears
  // beneath the overview.
  const sections = ['Soups', 'Mains', 'Sweets'].map((name) => {
    const dishes = [1, 2, 3, 4, 5, 6].map((n) => item(`${name}-${n}`, `${name} ${n}`, 10));
    return section(name, name, dishes);
  });
  visit.backend.world.putStore(store(5, 'Demo', menu(sections)));
  await openMenu(visit, TABLE);
  // In the page: on a busy machine, the mouse's two taps are too far apart for a double one.
  const mains = overview(visit).getByRole('button', { name: 'Mains' });
  // Plays both taps inside the page. The button's rectangle is measured first, because it has no
  // place once the overview is gone. The loop then yields to the browser until the button is
  // hidden, and the second click goes to whatever now lies at the button's former centre. It has
  // to bubble, or handlers on the ancestors of that element would miss it.
  await mains.evaluate(async (category: HTMLElement) => {
    const { left, top, width, height } = category.getBoundingClientRect();
    category.click();
    while (category.checkVisibility()) await new Promise((drawn) => setTimeout(drawn));
    const hit = document.elementFromPoint(left + width / 2, top + height / 2);
    hit?.dispatchEvent(new MouseEvent('click', { bubbles: true }));
  });
  await eventually(() => page.getByRole('tab', { selected: true }).innerText(), /Mains$/);

  // A dish tapped on purpose still opens its own dialog, so ignoring the second tap has not left
  // the menu deaf to later ones.
  await tapItem(visit, 'Mains 1');
  await page.getByRole('dialog').getByRole('heading', { name: 'Mains 1' }).waitFor();
});

journey('a closed table has no menu and no order', async (visit) => {
  serveDemo(visit);
  // The table is closed before the visit, so the guest never sees it open.
  visit.backend.world.table('12').status = 'closed';
  await visit.open(TABLE);
  await eventually(() => noServicePanel(visit).innerText(), /table/i);
  await staysAway(visit, visit.page.locator('app-item-card, app-cart-action'));

  // Without an order, the cart sends the guest back to the menu.
  await followLink(visit, '/order/store/5/cart?spot=12&key=K1');
  await eventually(() => address(visit).path, '/order/store/5/mode/byod');
});

// The browser runs in New York while the tables' times are written at +08:00. The 15:00 of T2 is
// 02:00 there, so the mode bar passes only if it ignores the browser's zone.
journey(
  "a second table's link moves the order there",
  async (visit) => {
    serveDemo(visit);
    lastOrderAt(visit, 'T1', '14:30');
    lastOrderAt(visit, 'T2', '15:00');
    await openMenu(visit, '/order/store/5/mode/byod?spot=T1&key=K1&catMode=false');
    await tapItem(visit, 'Noodles');

    await followLink(visit, '/order/store/5/mode/byod?spot=T2&key=K2&catMode=false');
    await eventually(() => modeBar(visit).innerText(), /T2[^]*15:00/);
    // The wait for T2 in the mode bar comes first, since this single look could otherwise still
    // find the session of T1.
    assert.deepEqual(lastSession(visit), ['T2', 'K2']);
    // The one dish added at T1 is still in the cart, so the order has moved with the guest and not
    // begun again.
    await cartShows(visit, 1, '$ 48');
    await cartButton(visit).click();
    await visit.page.locator('app-checkout-page').getByText('Table T2').waitFor();
  },
  { timezoneId: 'America/New_York' },
);

journey(
  'a table stays behind when its guest orders elsewhere from the home page',
  async (visit) => {
    const { page } = visit;
    leaveOutPopups(visit);
    await visit.open('/home/store/5?mode=byod&spot=12&key=K1');
    await pageButton(visit, 'Menu').click();
    await drawer(visit).getByRole('button', { name: 'Home', exact: true }).click();

    // Reads where the saved order belongs. JSON has no undefined, so an order without a table
    // simply lacks both keys, and they come out as undefined. With no saved cart the parse of ''
    // throws, which is why orderAt first waits until a dish has been saved.
    const cartPlace = async () => {
      const { storeId, type, spot, session } = JSON.parse((await savedCart(visit)) ?? '').order;
      return [storeId, type, spot, session];
    };
    // Places one dish from the home page, compares the saved place, and steps back to the Order
    // tab, so that the next call can start from the same spot.
    const orderAt = async (mode: string, store: string, ...place: unknown[]) => {
      await startOrder(visit, mode);
      await storeCards(visit).getByRole('button', { name: store, exact: true }).click();
      await tapItem(visit, 'Steamed rice');
      await eventually(() => savedCart(visit), /Steamed rice/);
      await eventually(cartPlace, place);
      await page.goBack();
      await tab(visit, 'Order').waitFor();
    };
    const [here, elsewhere] = ['Half Moon Star Street', 'Half Moon Harbour'];
    // The order of these calls matters, as they share one saved cart. The table holds for dining
    // in at its own store, is dropped for takeaway there, and must not return when the guest later
    // dines in at store 6. The undefined values are spelled out because cartPlace returns four
    // entries.
    await orderAt('Dine-in', here, 5, 'dinein', '12', 'K1');
    await orderAt('Takeaway', here, 5, 'takeaway', undefined, undefined);
    await orderAt('Takeaway', elsewhere, 6, 'takeaway', undefined, undefined);
    await orderAt('Dine-in', elsewhere, 6, 'dinein', undefined, undefined);
  },
);

journey('the overview stays until the questions of a category are answered', async (visit) => {
  const { world } = visit.backend;
  // The category names its questions by id, and the brand's list below supplies their wording.
  // Both ids have to match.
  const wines = section('wines', 'Wines', [item('red', 'House red', 60)], {
    verificationGroupIds: ['age', 'car'],
  });
  world.putStore(store(5, 'Demo', menu([wines])));
  Object.assign(world.init.context.brand, {
    verificationGroups: [
      { id: 'age', message: 'Are you 18 or older?' },
      { id: 'car', message: 'Is your car at home?' },
    ],
  });
  // Picks the dialog by its question, so an answer meant for the second question cannot land on
  // the first.
  const answer = (question: string, name: string) =>
    visit.page
      .getByRole('dialog')
      .filter({ hasText: question })
      .getByRole('button', { name })
      .click();

  await visit.open(TABLE);
  await chooseFromOverview(visit, 'Wines');
  // A No leaves the guest at the overview, where the same category can be chosen again. Only after
  // a Yes to both questions does the overview go.
  await answer('18 or older', 'No');
  await chooseFromOverview(visit, 'Wines');
  await answer('18 or older', 'Yes');
  await answer('car at home', 'Yes');
  await overview(visit).waitFor({ state: 'detached' });
  await tile(visit, 'House red').waitFor();
});

journey('a table order without a table is refused', async (visit) => {
  serveDemo(visit);
  // The link asks for a table order but carries neither spot nor key.
  await visit.open('/order/store/5/mode/byod?catMode=false');
  await noServicePanel(visit).waitFor();
  // Checked after the panel has appeared, as an absence proves little while the page is still
  // loading.
  await staysAway(visit, visit.page.locator('app-item-card'));
});
