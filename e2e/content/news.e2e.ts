/** The member area's news, and from there into ordering. */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { address } from '../steps/menu.ts';
import { localUrl, pageButton, staysAway } from '../steps/page.ts';

const NEWS = '/crm/brand/1/news';

/**
 * The search is narrowed to the ad's own list item first, because the button's label is the same
 * for different ads and would not tell them apart.
 */
const orderButton = ({ page }: Visit, ad: string) =>
  page.getByRole('listitem').filter({ hasText: ad }).getByRole('button', { name: 'Order this' });

journey('a promoted category opens on the menu', async (visit) => {
  const { page } = visit;
  await visit.open(NEWS);
  await pageButton(visit, 'Lunch by the water').click();
  await page.getByText('forty seats').waitFor();
  assert.match(localUrl(visit), /\(modal:directory\/ad\)/);
  await page.goBack();
  // The detail page has to be gone before the accessibility check, or its content would be
  // examined along with the news.
  await page.locator('app-ad-detail-page').waitFor({ state: 'detached' });
  await assertAccessible(visit, 'app-news-page');

  await orderButton(visit, 'Pearls cooked every hour').click();
  await page.locator('app-item-card h3').first().waitFor();
  const { path, query } = address(visit);
  // Address and query are read once, which is why an item card is awaited first. The ad must lead
  // to store 5 in takeaway mode, with milk-tea as the category.
  assert.deepEqual([path, query['catId']], ['/order/store/5/mode/takeaway', 'milk-tea']);
  await page.getByRole('heading', { name: 'Milk tea' }).first().waitFor();
  await staysAway(visit, page.locator('mat-snack-bar-container'));
});

journey('where the mode comes first, a promoted dish leads to the stores', async (visit) => {
  // Set before the page opens. The same kind of button that led straight to a store's menu above
  // must now open the brand's directory over the news.
  visit.backend.world.configure({ menuBeforeMode: false });
  await visit.open(NEWS);
  await orderButton(visit, 'A cool start to any bowl').click();
  await eventually(() => localUrl(visit), /\/news\(modal:directory\/brand\/1\)/);
});
