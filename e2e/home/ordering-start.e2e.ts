/** From the ordering tab to a menu. */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import { showMenuFirst, startOrder, tab } from '../steps/home.ts';
import { address, goOnAsGuest, signInPage } from '../steps/menu.ts';
import { HOME, localUrl } from '../steps/page.ts';

/**
 * Three modes are configured, but the Order tab is expected to show two tiles, Dine-in and
 * Takeaway: pickup gets none of its own.
 */
const MODES = ['dinein', 'pickup', 'takeaway'];

journey('a brand that shows the menu first leads straight to it', async (visit) => {
  showMenuFirst(visit);
  visit.backend.world.init.context.brand['modes'] = MODES;
  await visit.open(HOME);
  await eventually(() => visit.page.title(), 'Half Moon');
  await tab(visit, 'Order').click();
  const tiles = visit.page.locator('app-ordering-page .tiles button');
  // nth counts from zero, so this waits for the second tile. The texts are read at once, without
  // waiting for tiles that are still to be drawn.
  await tiles.nth(1).waitFor();
  await eventually(() => tiles.allInnerTexts(), ['Dine-in', 'Takeaway']);

  await startOrder(visit);
  await eventually(() => address(visit).path, '/order/store/5/mode/takeaway');
  await eventually(() => visit.page.title(), 'Half Moon Star Street – Half Moon');
  // Query values are strings, hence 'false' and '1'. An undefined confirmedMode means that the
  // address doesn't carry the parameter at all.
  const { confirmedStore, confirmedMode, brandId, back } = address(visit).query;
  assert.deepEqual(
    [confirmedStore, confirmedMode, brandId, back],
    ['false', undefined, '1', 'true'],
  );
});

journey('any other brand asks for the store first', async (visit) => {
  await visit.open(HOME);
  await startOrder(visit);
  // The pattern is tied to the start only, so a query may follow. The store directory opens in the
  // modal outlet, over the ordering page.
  await eventually(
    () => localUrl(visit),
    /^\/app\/ordering\/brand\/1\(modal:directory\/brand\/1\)/,
  );
  assert.equal(address(visit).query['mode'], 'takeaway');
});

journey('a brand that only reminds of signing in lets guests go back, or on', async (visit) => {
  const { page, backend } = visit;
  backend.world.configure({ loginReminderBeforeOrder: true, app: { skipOrderPage: true } });
  await visit.open(HOME);
  await tab(visit, 'Order').click();
  await signInPage(visit).waitFor();
  // Going back from the sign-in page has to end at home, and not on a step that would send the
  // guest to sign in again.
  await page.goBack();
  await eventually(() => localUrl(visit), HOME);

  await tab(visit, 'Order').click();
  await goOnAsGuest(visit);
  await eventually(
    () => localUrl(visit),
    /^\/app\/ordering\/brand\/1\(modal:directory\/brand\/1\)/,
  );
  // A single step back is enough here, so the sign-in page must leave no entry of its own in the
  // history.
  await page.goBack();
  await eventually(() => localUrl(visit), HOME);
});
