/*
 * Journeys save a pre-order and pick it up again: as a code kept by the store, as a list of dishes
 * kept on the device, and at a table whose code the guest scans. All start with saveTwoNoodles,
 * which ends on the page titled "Order saved". What differs is the backend's configuration set
 * before it, and whether a remark sends the guest through the checkout.
 */
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  checkout,
  goToCheckout,
  overlay,
  postedRecords,
  pressPayButton,
} from '../steps/checkout.ts';
import { cartButton, cartShows, followLink, openMenu, serveDemo, tapItem } from '../steps/menu.ts';
import { HOME, localUrl, pageButton, textsOf } from '../steps/page.ts';
import { showToCamera } from '../steps/stores.ts';

async function saveTwoNoodles(visit: Visit, remark?: string): Promise<void> {
  const { page } = visit;
  // Read before serveDemo and handed back to it, so that the demo store keeps its place on the
  // map.
  const location = visit.backend.world.store(5)?.['location'];
  serveDemo(visit, { store: { modes: ['byod', 'preorder'], location } });
  await openMenu(visit, '/order/store/5/mode/preorder');
  await tapItem(visit, 'Noodles', 2);
  await cartShows(visit, 2, '$ 96');
  await cartButton(visit).click();
  await page.locator('app-mobile-cart-page').waitFor();
  // The remark's field is on the checkout, so a guest with a remark takes that way. Without one,
  // the second press of the cart button saves the order.
  if (remark) {
    await followLink(visit, '/order/store/5/checkout');
    await checkout(visit).getByPlaceholder('Anything we should know').fill(remark);
    await pressPayButton(visit);
  } else {
    await cartButton(visit).click();
  }
  await page.getByRole('heading', { name: 'Order saved' }).waitFor();
}

async function staffCodeShows(visit: Visit): Promise<void> {
  const code = visit.page.getByRole('img', { name: 'QR code' });
  // An image has a natural width of 0 until it has loaded, and keeps it if loading fails. Being in
  // the page is therefore not enough.
  await eventually(() => code.evaluate((image: HTMLImageElement) => image.naturalWidth > 0), true);
  await overlay(visit).waitFor({ state: 'detached' });
}

journey('a pre-order that the store keeps shows its code, also after a reload', async (visit) => {
  const { page, backend } = visit;
  backend.world.configure({ preOrderSameAsPrekiosk: true });
  await saveTwoNoodles(visit);
  await staffCodeShows(visit);
  await assertAccessible(visit);
  // No closing brace may stand between the two words, so the uuid has to belong to the stored
  // pre-order itself.
  await eventually(() => page.evaluate(() => JSON.stringify(localStorage)), /preorder[^}]*uuid/);

  // Holding the answer back keeps the overlay up long enough to be seen; without that it might be
  // gone before the check.
  const release = backend.faults.hold('/menu/order/');
  await page.reload();
  await overlay(visit).waitFor();
  release();
  await staffCodeShows(visit);

  backend.faults.fail('/menu/order/', { status: 500 });
  // The wait begins together with the reload, as an answer that came before it would be missed.
  await Promise.all([page.waitForResponse('**/menu/order/*'), page.reload()]);
  await pageButton(visit, 'Enter table code').click();
  await page.getByRole('dialog').getByRole('textbox').first().waitFor();
});

journey('a pre-order that the device keeps lists its dishes', async (visit) => {
  await saveTwoNoodles(visit);
  await eventually(() => textsOf(visit.page.locator('app-saved-line')), ['2x Noodles $ 96']);
  await pageButton(visit, 'Home').click();
  await eventually(() => localUrl(visit), HOME);
});

journey('at the table whose code the guest scans, a pre-order goes on by itself', async (visit) => {
  const { backend, url } = visit;
  backend.world.init.context['ads'] = [];
  backend.world.configure({ qrcodeScan: true });
  // The camera must have its picture before the scan starts. Spot and key in this address are what
  // makes it table 12.
  await showToCamera(visit, `${url}/home/store/5?mode=byod&spot=12&key=K1`);
  await saveTwoNoodles(visit, 'No nuts');
  await pageButton(visit, 'Scan the table’s code').click();
  // The application starts anew.
  await pageButton(visit, 'Continue as a guest').click();
  await pageButton(visit, 'Go on as a guest').click();
  await cartShows(visit, 2, '$ 96');
  await goToCheckout(visit);
  await pressPayButton(visit);
  // The list must hold exactly one record. Saving has posted no order, and the remark has survived
  // the restart.
  await eventually(() => postedRecords(visit).map(({ note }) => note), ['No nuts']);
});
