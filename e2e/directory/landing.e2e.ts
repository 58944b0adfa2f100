/*
 * Follows guests as they find a store and switch between stores, food courts and ways to eat. The
 * journeys prepare the backend's world or its faults first, then open a page, and judge the result
 * by the address, the mode bar and the cart. A recurring rule is that the cart changes only after
 * the guest has agreed in a dialog; looking around or staying leaves it alone.
 */
import assert from 'node:assert/strict';
import { seedOrders } from '../../backend/seeds/orders/orders.ts';
import { court } from '../../backend/seeds/places/court.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP, type Visit } from '../harness/visit.ts';
import { goToCheckout } from '../steps/checkout.ts';
import { chooseAddress } from '../steps/delivery.ts';
import { beSignedIn } from '../steps/member.ts';
import { address, cartShows, followLink, modeBar, openMenu, tapItem } from '../steps/menu.ts';
import { dialogButton, focused, localUrl, pageButton, textsOf } from '../steps/page.ts';
import { openDirectory, searchStores, storeCards, storeNames } from '../steps/stores.ts';

/**
 * The browser hands out a position only with the permission granted, so both are needed for the
 * list to be sorted by distance.
 */
const AT_HARBOUR = {
  geolocation: { latitude: 22.287, longitude: 114.161 },
  permissions: ['geolocation'],
};

/**
 * The exact name keeps a card apart from others whose names merely contain it.
 */
const card = (visit: Visit, name: string) =>
  storeCards(visit).getByRole('button', { name, exact: true });
/**
 * One name for both holding the list's request and counting it, so the two cannot drift apart.
 */
const STORE_LIST = 'store/store.json';
const pins = ({ page }: Visit) => page.getByRole('region', { name: 'Map' }).getByRole('button');

journey(
  'the nearest store, on the list and on the map, is one tap away',
  async (visit) => {
    const { page } = visit;
    await openMenu(visit);
    await openDirectory(visit);
    // List and map must agree on ten stores before the order is checked, since the list may still
    // be loading.
    await eventually(async () => (await storeNames(visit)).length, 10);
    await eventually(() => pins(visit).count(), 10);
    await eventually(async () => (await storeNames(visit))[0], 'Half Moon Harbour');
    // The store the guest came from is marked as selected and shows its distance, although the
    // nearest store stands first.
    const here = storeCards(visit).filter({ hasText: 'Half Moon Star Street' });
    await eventually(() => textsOf(here), /Selected .*1\.42 km/);

    await assertAccessible(visit);

    // A pin leads to its card.
    await pins(visit).and(page.getByTitle('Half Moon Mong Kok')).press('Enter');
    await card(visit, 'Half Moon Mong Kok').and(focused(visit)).waitFor();
    await card(visit, 'Half Moon Harbour').click();
    await eventually(() => address(visit).path, '/order/store/6/mode/takeaway');
    // The link carries the brand along, and a mark that there is a page to go back to.
    const { back, brandId } = address(visit).query;
    assert.deepEqual([back, brandId], ['true', '1']);
  },
  { ...AT_HARBOUR, viewport: DESKTOP },
);

// Harbour is made to lack one of three dishes. Staying keeps all three for $ 130 at Star Street;
// changing keeps the two that Harbour has, for $ 68.
journey('another store takes over what it has; until then the order stays', async (visit) => {
  const { page, backend } = visit;
  const harbour = backend.world.knownStore(6);
  // The dish is taken out of every group before the first page opens, so Harbour never offers it
  // during the visit.
  for (const group of harbour.menu.groups) {
    group.items = group.items.filter(({ id }) => id !== 'curry-rice');
  }
  // Checks store and cart together, as either could change without the other.
  const isAtStarStreet = async () => {
    await eventually(() => modeBar(visit).innerText(), /Half Moon Star Street/);
    await cartShows(visit, 3, '$ 130');
  };
  await openMenu(visit);
  for (const dish of ['Curry chicken rice', 'Mushroom fried rice', 'Steamed rice']) {
    await tapItem(visit, dish);
  }
  await openDirectory(visit);
  await card(visit, 'Half Moon Harbour').click();
  // The dialog names the dish that would be lost, so the guest knows what the change costs.
  await page.getByRole('dialog').getByText('Curry chicken rice').waitFor();
  await dialogButton(visit, 'Stay').click();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await isAtStarStreet();
  await goToCheckout(visit);
  await page.getByText('Half Moon Star Street').first().waitFor();
  // Opening the address afresh shows that the declined change left nothing behind: store and cart
  // are as before.
  await visit.open('/order/store/5/mode/takeaway?brandId=1');
  await isAtStarStreet();

  await openDirectory(visit);
  await card(visit, 'Half Moon Harbour').click();
  await dialogButton(visit, 'Change store').click();
  await eventually(() => address(visit).path, '/order/store/6/mode/takeaway');
  // The pattern [^]* also crosses line breaks between the name and the time, and \d leaves the
  // last digit of the minutes open.
  await eventually(() => modeBar(visit).innerText(), /Half Moon Harbour[^]*13:2\d/);
  await cartShows(visit, 2, '$ 68');
});

journey(
  'in a food court another way to eat empties the cart, if the guest agrees',
  async (visit) => {
    const { page, backend } = visit;
    // The context needs both the court and its id, set before the first page asks for them.
    Object.assign(backend.world.init.context, { courtId: court.id, court });
    await openMenu(visit, '/order/store/31/mode/takeaway?courtId=3');
    await tapItem(visit, 'Cheeseburger');
    await page.getByRole('dialog').getByRole('button', { name: /^Add/ }).click();
    await cartShows(visit, 1, '$ 58');

    // Visiting the stall's details and coming back must not touch the cart.
    await modeBar(visit).locator('.court-store').getByRole('button').click();
    await dialogButton(visit, 'Other ways to order, and stall details').click();
    await page.getByRole('button', { name: 'Continue ordering' }).click();
    await eventually(() => page.getByRole('dialog').count(), 0);
    await cartShows(visit, 1, '$ 58');

    await modeBar(visit).getByRole('button', { name: 'Takeaway' }).click();
    await page.getByRole('tab', { name: 'Dine-in' }).click();
    await page.locator('app-store-grid-card').getByText('Little Oven').click();
    // The new stall and the new way to eat take effect only with this answer. The cart is then
    // empty, unlike a change between two stores of the brand, which keeps the dishes both have.
    await dialogButton(visit, 'Change').click();
    await eventually(() => address(visit).path, '/order/store/32/mode/dinein');
    // The court stays in the address, so the guest is still ordering within it.
    assert.equal(address(visit).query['courtId'], '3');
    await cartShows(visit, 0, '$ 0');
  },
);

// The link opens the brand's directory although it carries a court id, and the order that follows
// has a plain store address. Going back twice, past the directory, returns to the court's home,
// where ordering leads into the court's directory again.
journey(
  'the brand’s directory ends a food court; the way back leads into it again',
  async (visit) => {
    const { page } = visit;
    await beSignedIn(visit);
    await visit.open('/home/court/3');
    await pageButton(visit, 'Order now').waitFor();
    await followLink(visit, '/crm/brand/1/directory?courtId=3');
    await page.getByRole('tab', { name: 'Delivery' }).click();
    await chooseAddress(visit, 'Home');
    await eventually(() => address(visit).path, '/order/store/5/mode/delivery');
    await modeBar(visit).getByText('Home').waitFor();

    await page.goBack();
    await page.getByRole('tab', { name: 'Delivery' }).waitFor();
    await page.goBack();
    await pageButton(visit, 'Order now').click();
    await eventually(() => localUrl(visit), /directory\/court\/3/);
  },
);

// Past orders are seeded before signing in, because the shortcut to the last store needs one to
// refer to.
journey('a member orders where the last order was, or ahead for a table', async (visit) => {
  const { page } = visit;
  seedOrders(visit.backend.world, visit.url);
  await beSignedIn(visit);
  await visit.open('/app/directory/brand/1');
  await page.getByRole('tab', { name: 'Takeaway' }).click();
  await page.locator('app-member-last-store').getByRole('button').click();
  // The store's number is left open, as it depends on the seeded orders.
  await eventually(() => address(visit).path, /^\/order\/store\/\d+\/mode\/takeaway$/);

  await openDirectory(visit);
  await page.getByRole('tab', { name: 'At the table' }).click();
  await pageButton(visit, 'Order for later').click();
  await card(visit, 'Half Moon Star Street').click();
  await eventually(() => address(visit).path, '/order/store/5/mode/preorder');
});

// Two things go wrong at once: the map's script fails, and the list of all stores is held back.
// Search must work without either.
journey(
  'without the map’s script, stores are found as ever',
  async (visit) => {
    visit.backend.faults.fail('stand-ins/maps.js', { status: 503 });
    // Holding returns the function that lets the answer go. It has to be set up before the
    // directory sends its request.
    const release = visit.backend.faults.hold(STORE_LIST);
    await openMenu(visit);
    await openDirectory(visit);
    await visit.page.getByText('The map cannot be shown at the moment.').waitFor();
    // Who knows the district does not wait for the list of all stores.
    await eventually(() => visit.backend.requestsTo(STORE_LIST).length, 1);
    // The result arrives while the list is still held, so it cannot have been filtered from that
    // list.
    await searchStores(visit, 'jordan');
    await eventually(() => storeNames(visit), ['Half Moon Night Market']);
    release();
  },
  { viewport: DESKTOP },
);
