/*
 * Browser journeys on a desktop screen, where the cart stands beside the menu. They add and count
 * dishes there, change the mode through the store directory, and measure that the checkout button
 * stays within the window, also when a group's store header takes up room. The last one then
 * shrinks the window to a phone's size while the store's information is open.
 */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP, PHONE } from '../harness/visit.ts';
import { summaryLists } from '../steps/cart.ts';
import {
  address,
  cartButton,
  cartShows,
  modeBar,
  openMenu,
  serveDemo,
  TAKEAWAY,
  tapItem,
  tile,
} from '../steps/menu.ts';
import { openDirectory, storeCards } from '../steps/stores.ts';

journey(
  'on a wide screen the order stands beside the menu, through a change of mode and to the checkout',
  async (visit) => {
    const { page } = visit;
    serveDemo(visit);
    await openMenu(visit);
    await openDirectory(visit);
    await page.getByRole('tab', { name: 'Dine-in' }).click();
    await storeCards(visit).getByRole('button', { name: 'Demo' }).click();
    await eventually(() => modeBar(visit).innerText(), /Dine/);
    // The address proves that the change of mode led to the same store's dine-in menu, and that
    // the way back is kept in the query.
    assert.deepEqual(address(visit), {
      path: '/order/store/5/mode/dinein',
      query: { brandId: '1', back: 'true' },
    });

    await tapItem(visit, 'Noodles');
    // Raises the count from inside the cart, which is possible without leaving the menu because
    // both are on screen: 2 x 48 = 96.
    await page.locator('app-cart').getByRole('button', { name: 'One more: Noodles' }).click();
    await cartShows(visit, 2, '$ 96');
    const box = await cartButton(visit).boundingBox();
    // The box is null when the button is not visible, so that is ruled out first. Its lower edge,
    // top plus height, may at most touch the bottom of the window.
    assert.ok(box && box.y + box.height <= DESKTOP.height, 'the checkout button is in view');
    await assertAccessible(visit);

    await cartButton(visit).click();
    await summaryLists(visit, ['2x Noodles $ 96']);
  },
  { viewport: DESKTOP },
);

journey(
  "a group's store header leaves the checkout button in view, and its information a way back",
  async (visit) => {
    const { page } = visit;
    serveDemo(visit);
    visit.backend.world.articles = [{ title: 'About us', body: 'Noodles since 1987.' }];
    await openMenu(visit, `${TAKEAWAY}&groupId=1`);
    const about = page.locator('app-order-store-info').getByRole('button', { name: 'About' });
    // The header has to be there before the button is measured, since it is what could push the
    // button down.
    await about.waitFor();
    const box = await cartButton(visit).boundingBox();
    assert.ok(box && box.y + box.height <= DESKTOP.height, 'the checkout button is in view');

    await about.click();
    await page.getByText('Noodles since 1987.').waitFor();
    // Going to phone size with the information still open has to leave the dishes visible, with no
    // further tap by the guest.
    await page.setViewportSize(PHONE);
    await tile(visit, 'Noodles').waitFor();
  },
  { viewport: DESKTOP },
);
