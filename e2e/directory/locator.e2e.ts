/** A member looks for a store in the member area. */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { beSignedIn } from '../steps/member.ts';
import { address } from '../steps/menu.ts';
import { pageButton } from '../steps/page.ts';

/**
 * The member area's own search page, apart from the directory that the order menu opens.
 */
const LOCATOR = '/crm/brand/1/locator';
const HARBOUR = 'Half Moon Harbour';

/**
 * Counts rows in the whole page, saved and found alike, which is what lets a journey notice a
 * store listed twice.
 */
const rows = ({ page }: Visit) => page.locator('app-locator-store-row');
/**
 * The scope goes in front of the row's selector: ".saved" reads the marked stores, ".stores" the
 * search results, and an empty scope the whole page. The texts are read at once without waiting,
 * so callers wrap this in eventually when rows are still to come.
 */
const names = (visit: Visit, within = '') =>
  visit.page.locator(`${within} app-locator-store-row`).getByRole('heading').allInnerTexts();

/**
 * Chooses by the label the guest sees, not by the option's value.
 */
async function pick({ page }: Visit, list: string, choice: string): Promise<void> {
  await page.getByRole('combobox', { name: list }).selectOption({ label: choice });
}

/**
 * A district can be picked only within its region, so the order matters. Waiting for more than one
 * result tells a finished search from a single saved store.
 */
async function lookInCentral(visit: Visit): Promise<void> {
  await pick(visit, 'Region', 'Hong Kong Island');
  await pick(visit, 'District', 'Central');
  await eventually(async () => (await names(visit, '.stores')).length > 1, true);
}

// The bookmark answer is held from before the page opens, so the store is marked while the earlier
// list is still on its way. When that list arrives late, it must not wipe out the new mark.
journey('finds a store, marks it, and orders there', async (visit) => {
  const { backend, page } = visit;
  await beSignedIn(visit);
  const savedBefore = backend.faults.hold('store/bookmark');
  await visit.open(LOCATOR);
  await pick(visit, 'Region', 'Hong Kong Island');
  await assertAccessible(visit, 'app-store-list');
  // A region alone starts no search: no request has gone out and no row is shown.
  assert.deepEqual([backend.requestsTo('store/store').length, await names(visit)], [0, []]);
  await pick(visit, 'District', 'Central');
  await eventually(() => rows(visit).count(), 10);

  const harbour = rows(visit).filter({ hasText: HARBOUR });
  await harbour.getByRole('button', { name: 'Save Store' }).click();
  await eventually(() => names(visit, '.saved'), [HARBOUR]);
  savedBefore();
  await visit.settled();
  await eventually(() => names(visit, '.saved'), [HARBOUR]);
  // Saved and found, the store still has one row on the page, not one in each list.
  await eventually(() => harbour.count(), 1);
  await assertAccessible(visit, 'app-store-list');

  // After a reload the saved store is there before any search, so the mark was kept beyond the
  // page.
  await page.reload();
  await eventually(() => names(visit), [HARBOUR]);
  await lookInCentral(visit);
  await eventually(() => harbour.count(), 1);
  await pageButton(visit, HARBOUR).click();
  const ways = page.locator('.ways').getByRole('button');
  await eventually(() => ways.allInnerTexts(), ['Dine-in', 'Takeaway']);
  await page.getByText('11:00am - 10:00pm').waitFor();
  await assertAccessible(visit, 'app-store-detail');
  await pageButton(visit, 'Takeaway').click();
  await eventually(() => address(visit).path, '/order/store/6/mode/takeaway');
});

// The faults are set only after the first search has worked, so each failure belongs to the one
// action that follows it.
journey('a mark that is refused goes back, and a search that fails says so', async (visit) => {
  const { backend, page } = visit;
  await beSignedIn(visit);
  await visit.open(LOCATOR);
  await lookInCentral(visit);
  backend.faults.fail('store/bookmark', { status: 500 });
  await page.getByRole('button', { name: 'Save Store' }).first().click();
  // Waiting for the second request matters: the saved list is empty before the tap too, and
  // checking it alone could pass before the mark was even sent.
  await eventually(() => backend.requestsTo('store/bookmark').length, 2);
  await eventually(() => names(visit, '.saved'), []);

  backend.faults.fail('store/store', { status: 500, message: 'The map is lost.' });
  await pick(visit, 'District', 'Wan Chai');
  await page.getByText('The map is lost.').waitFor();
  // A failed search must not look like one that found nothing.
  await eventually(() => page.getByText('We found no stores here').count(), 0);
});
