/** What Rondivo has around its home page: addresses, side menu, and the queue for a table. */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { alertSays } from '../steps/checkout.ts';
import { openSideMenu, tab, tabBar } from '../steps/home.ts';
import { beSignedIn } from '../steps/member.ts';
import { address } from '../steps/menu.ts';
import { dialogButton, localUrl, pageButton, staysAway } from '../steps/page.ts';

const RONDIVO = { programme: 'rondivo' };
const ORDERING = '/app/ordering/brand/48';
const TICKET = '/queue/store/481/ticket/301';

const ownNumber = ({ page }: Visit) => page.locator('.own-number');

journey(
  'Rondivo’s queue opens from its tab, from a link and over any page',
  async (visit) => {
    const { page } = visit;
    await visit.open(ORDERING);
    await tab(visit, 'Queue').click();
    await page.getByRole('button', { name: 'Rondivo', exact: true }).click();
    await eventually(() => address(visit).path, '/queue/store/481');
    await page.getByLabel('Party size').waitFor();
    await eventually(() => tabBar(visit).count(), 0);

    await visit.open('/app/store/481');
    await page.getByLabel('Party size').waitFor();
    await staysAway(visit, tabBar(visit));

    await visit.open(ORDERING);
    await (await openSideMenu(visit)).getByRole('button', { name: 'Join the queue' }).click();
    const entry = page.getByRole('dialog').locator('app-queue-page');
    await entry.locator('app-nav-bar').waitFor();
    assert.match(localUrl(visit), /\(modal:directory\/queue\)/);
    await eventually(() => tabBar(visit).count(), 1);
    await assertAccessible(visit);
    await entry.getByRole('button', { name: 'Rondivo', exact: true }).click();
    await eventually(() => address(visit).path, '/queue/store/481');
  },
  RONDIVO,
);

journey(
  'Rondivo’s bare address is the member home, and its deeper pages are the standard ones',
  async (visit) => {
    const { page } = visit;
    await visit.open('/app');
    await page.getByRole('heading', { name: 'Members get more' }).waitFor();
    assert.equal(address(visit).path, '/app');

    await visit.open(ORDERING);
    await pageButton(visit, 'Takeaway').click();
    await page.getByRole('dialog').locator('app-store-results').waitFor();
    assert.match(localUrl(visit), /\(modal:directory\/brand\/48\)/);

    await beSignedIn(visit);
    await visit.open('/app/inbox/brand/48');
    await page.getByText('A milk tea for you').click();
    await eventually(() => address(visit).path, '/app/inbox/brand/48/notice/5');
    await page.getByRole('link', { name: 'See the tea list' }).waitFor();
  },
  RONDIVO,
);

journey(
  'a party at Rondivo waits with its ticket, and nothing lies over it',
  async (visit) => {
    const { page } = visit;
    await visit.open('/queue/store/481');
    await page.getByLabel('Party size').selectOption('6');
    await pageButton(visit, 'Take a ticket').click();
    await eventually(() => localUrl(visit), TICKET);
    await eventually(() => ownNumber(visit).innerText(), 'B1');
    await page.locator('.ribbon').waitFor();
    await staysAway(visit, page.getByRole('dialog'));
    await assertAccessible(visit);

    await page.reload();
    await eventually(() => ownNumber(visit).innerText(), 'B1');
    await pageButton(visit, 'Cancel the ticket').click();
    await dialogButton(visit, 'OK').click();
    await page.getByLabel('Party size').waitFor();
    assert.equal(visit.backend.world.tickets[0].status, 'cancelled');
  },
  RONDIVO,
);

journey(
  'a member signs out from Rondivo’s side menu',
  async (visit) => {
    await beSignedIn(visit);
    await visit.open(ORDERING);
    const drawer = await openSideMenu(visit);
    await drawer.getByRole('heading', { name: 'Hello, Mei' }).waitFor();
    await drawer.getByRole('button', { name: 'Scan a code' }).waitFor();
    await assertAccessible(visit);
    await drawer.getByRole('button', { name: 'Sign out' }).click();
    await dialogButton(visit, 'OK').click();
    await alertSays(visit, 'You have signed out');
    await eventually(() => address(visit).path, '/app/home/brand/48');
  },
  RONDIVO,
);
