/*
 * A browser journey through a whole takeaway order: from the brand's home over the menu and cart
 * to the checkout, back again step by step, and into the same store once more with the order
 * intact. Along the way a watcher running inside the page records whether the list of dishes ever
 * shifts.
 */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { summaryLists } from '../steps/cart.ts';
import { startOrder } from '../steps/home.ts';
import { address, cartButton, cartShows, serveDemo, tapItem } from '../steps/menu.ts';

/** From now on, notes at each frame where the list of dishes begins. */
function watchMenuTop({ page }: Visit) {
  // Returns a handle to a set that stays in the page and goes on growing, so its size can be read
  // later. A full page load would lose it. Being a set, it keeps distinct positions only: a still
  // list leaves one entry, and a shift of even a pixel adds a second.
  return page.evaluateHandle(() => {
    const tops = new Set<number>();
    const look = () => {
      const grid = document.querySelector('app-item-grid');
      if (grid) tops.add(grid.getBoundingClientRect().top);
      requestAnimationFrame(look);
    };
    look();
    return tops;
  });
}

journey("from the brand's home through the cart to the checkout, and back", async (visit) => {
  const { page } = visit;
  serveDemo(visit);
  await visit.open('/app/home/brand/1');
  await startOrder(visit);
  const demo = page.getByRole('dialog').getByRole('button', { name: 'Demo' });
  await demo.waitFor();
  // Has to start before the store is tapped, or the first frames of the menu would go unseen.
  const menuTops = await watchMenuTop(visit);
  await demo.click();

  await tapItem(visit, 'Noodles', 2);
  await cartShows(visit, 2, '$ 96');
  assert.equal(await menuTops.evaluate(({ size }) => size), 1, 'no bar has pushed the menu down');
  await assertAccessible(visit);
  const gotIt = page.getByRole('button', { name: 'Got it' });
  await gotIt.click();
  await gotIt.waitFor({ state: 'detached' });

  // The same button leads on from the menu to the cart and from there to the checkout.
  for (const step of ['cart', 'checkout']) {
    await cartButton(visit).click();
    await eventually(() => address(visit).path, `/order/store/5/${step}`);
  }
  await summaryLists(visit, ['2x Noodles $ 96']);

  for (const path of [
    '/order/store/5/cart',
    '/order/store/5/mode/takeaway',
    '/app/ordering/brand/1',
  ]) {
    await page.getByRole('button', { name: 'Back', exact: true }).click();
    await eventually(() => address(visit).path, path);
  }
  // The dialog's locator is looked up afresh on each use, so it serves the second round too.
  await startOrder(visit);
  await demo.click();
  await cartShows(visit, 2, '$ 96');
});
