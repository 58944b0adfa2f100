/** Somebody looks up where the brand's stores are, without wanting to order. */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP, PHONE } from '../harness/visit.ts';
import { address } from '../steps/menu.ts';
import { dialogButton } from '../steps/page.ts';
import { searchStores, storeCards, storeNames } from '../steps/stores.ts';

const STORE_LIST = '/crm/brand/1/store-list';
/**
 * In alphabetical order, because the names found on the page are sorted before they are compared.
 */
const TAGGED = ['Half Moon Aberdeen', 'Half Moon Stanley'];

journey(
  'the stores stand on a map, and a marker opens one',
  async (visit) => {
    const { backend, page } = visit;
    await visit.open(STORE_LIST);
    const markers = page.locator('app-store-list-page app-map').getByRole('button');
    // The expected number is counted from the backend's stores: those of brand 1 that have a
    // latitude and belong to no court. A store that names no brand counts as brand 1.
    const placed = backend.world.stores.filter(
      ({ location, courtId, brandId = 1 }) =>
        brandId === 1 && !courtId && (location as { latitude?: number } | null)?.latitude,
    );
    await eventually(() => markers.count(), placed.length);
    await eventually(() => storeCards(visit).count(), placed.length);
    // The whole list comes in a single request without a limit, and others must be empty. This
    // guards against map and list each asking for themselves.
    const [asked, ...others] = backend.requestsTo('store/store');
    assert.deepEqual([asked.params['limit'], others], [undefined, []]);
    await assertAccessible(visit, 'app-store-list-page');

    // Opens the store with the keyboard, so the marker has to be reachable without a mouse.
    await page.getByTitle('Half Moon Harbour').press('Enter');
    const details = page.locator('app-store-details-page');
    await details.getByRole('heading', { name: 'Half Moon Harbour' }).first().waitFor();
    // Picks the rows that hold opening hours by a digit on either side of a dash, as the 0 and the
    // 2 in "11:00 - 22:00".
    const days = details.locator('dl > div').filter({ hasText: /\d - \d/ });
    await eventually(() => days.count(), 7);
    await eventually(() => days.first().innerText(), /^Mon\w*\s+11:00 - 22:00$/);
    // Reads the computed weight of a row's first cell. The first row must be bold, at 700, and the
    // second must not.
    const weight = (row: Element) => getComputedStyle(row.firstElementChild!).fontWeight;
    assert.equal(await days.first().evaluate(weight), '700');
    assert.notEqual(await days.nth(1).evaluate(weight), '700');
    // The details were opened without asking for the stores a second time.
    assert.equal(backend.requestsTo('store/store').length, 1);
    await assertAccessible(visit);

    // The open store is part of the address, so a reload has to bring it back.
    await page.reload();
    await details.getByRole('heading', { name: 'Half Moon Harbour' }).first().waitFor();
  },
  { viewport: DESKTOP },
);

for (const viewport of [PHONE, DESKTOP]) {
  journey(
    `a campaign lists its own stores (${viewport.width} px)`,
    async (visit) => {
      await visit.open(`${STORE_LIST}?campaignStore=true`);
      await eventually(async () => (await storeNames(visit)).sort(), TAGGED);
    },
    { viewport },
  );
}

journey('a search that fails says so; the next one counts', async (visit) => {
  const { backend, page } = visit;
  await visit.open(STORE_LIST);
  // The first list must have arrived before the fault is set, or the failure would hit that
  // request instead of the search.
  await eventually(async () => (await storeNames(visit)).length >= 10, true);
  backend.faults.fail('store/store', { status: 500, message: 'The list is lost.' });
  await searchStores(visit, 'stanley');
  await page.getByText('The list is lost.').waitFor();
  await page.getByRole('alertdialog').getByRole('button').click();
  await page.getByRole('button', { name: 'Find stores near me' }).click();
  // This visit grants no position, so the question that follows is skipped, and the search must
  // still work afterwards.
  await dialogButton(visit, 'Skip').click();
  await searchStores(visit, 'stanley');
  await eventually(() => storeNames(visit), ['Half Moon Stanley']);
  await storeCards(visit).getByRole('button').click();
  await eventually(() => address(visit).path.includes('details/57'), true);
  await assertAccessible(visit);
});
