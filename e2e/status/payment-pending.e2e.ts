/*
 * Journeys follow a PayMe payment on the page that waits for it: past its time limit, without the
 * provider's script, and while the guest fills another cart. They share payWithPayme, which signs
 * in, orders one feast and stops on the pending page. A payment is then simulated by moving the
 * order to "paid" in the backend's world, and the page has to notice it.
 */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { checkoutIsReady, orderPageOpens, placeOrder } from '../steps/checkout.ts';
import { beSignedIn } from '../steps/member.ts';
import { address, cartShows, tapItem } from '../steps/menu.ts';
import { pageButton, textsOf } from '../steps/page.ts';
import { cartBecomesOrder, checkOutFeast } from '../steps/payment.ts';

const COMPUTER = { viewport: { width: 1024, height: 768 } };

/** PayMe answers with a code that is valid for 90 seconds. */
async function payWithPayme(visit: Visit): Promise<void> {
  // The route must stand before the order is placed, as it catches later requests only. It lets
  // the backend answer and replaces just the payment details, so the order itself is real to the
  // backend.
  await visit.page.route('**/menu/order.json*', async (request) => {
    const json = await (await request.fetch()).json();
    json.charge.paymentInfo = { charge: { effectiveDuration: 90 } };
    await request.fulfill({ json });
  });
  await beSignedIn(visit);
  await checkOutFeast(visit, [{ id: 1, gateway: 'payme', method: 'payme' }]);
  await placeOrder(visit);
  await visit.page.waitForURL('**/pendingOrder*');
}

journey(
  'a PayMe code is covered when its time is up, and a late payment still counts',
  async (visit) => {
    const { page, backend } = visit;
    await payWithPayme(visit);
    // Ninety seconds start as 1 minute and 30 seconds, so the minutes can be 1 or 0, depending on
    // when the text is read.
    await eventually(() => textsOf(page.getByRole('timer')), /^[01]m: \d+s$/);
    await eventually(() => page.locator('.big-figure').innerText(), /100$/);
    await assertAccessible(visit);
    // Counted while the code is shown and compared at the end: the order's page has to replace the
    // pending one, not add an entry to the browser's history.
    const entries = await page.evaluate(() => history.length);

    // 91 seconds after the backend's time is one second beyond the 90 that the code is valid.
    await visit.setClock(new Date(backend.world.now() + 91_000).toISOString());
    await page.getByText('This code has expired').waitFor();
    // A phone that has shown another app may load the page anew.
    await page.reload();
    await page.getByText('This code has expired').waitFor();
    await eventually(() => page.locator('.big-figure').innerText(), /100$/);
    backend.world.moveOrder(backend.world.knownOrder('1001'), 'paid');
    await cartBecomesOrder(visit);
    assert.equal(await page.evaluate(() => history.length), entries);
  },
  COMPUTER,
);

journey(
  'without PayMe’s script the guest gets a plain code',
  async (visit) => {
    await visit.page.route('**/paycode.js', (request) => request.abort());
    await payWithPayme(visit);
    await visit.page.locator('app-qr-code img').waitFor();
    await visit.page.getByRole('timer').waitFor();
  },
  COMPUTER,
);

journey(
  'a code that is paid while the next cart is filled leaves what was added',
  async (visit) => {
    const { page, backend } = visit;
    await payWithPayme(visit);
    // Two steps back, to the checkout and then to the menu. Each address is awaited before the
    // next step, so that no step is taken from the wrong page.
    for (const place of ['/checkout', '/takeaway']) {
      await page.goBack();
      await eventually(() => address(visit).path.endsWith(place), true);
    }
    // The first feast is still in the cart because its payment is open. With this one there are
    // two, for $ 200.
    await tapItem(visit, 'Feast');
    await cartShows(visit, 2, '$ 200');
    await page.goForward();
    await checkoutIsReady(visit);
    await page.goForward();
    await page.waitForURL('**/pendingOrder*');
    backend.world.moveOrder('1001', 'paid');
    await orderPageOpens(visit);
    await pageButton(visit, 'New order').click();
    // Payment takes out just the feast that was ordered: $ 200 less $ 100 leaves the one added
    // meanwhile.
    await cartShows(visit, 1, '$ 100');
    // Checked after things have settled, so that a late redirect to the paid order would show.
    await visit.settled();
    assert.match(address(visit).path, /\/takeaway$/);
  },
  COMPUTER,
);
