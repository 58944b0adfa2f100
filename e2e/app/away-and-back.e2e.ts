/** Who leaves the phone app's page, for a provider or by a table's code, comes to where that leads. */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { alertSays, chooseMethod, goToCheckout, placeOrder } from '../steps/checkout.ts';
import { balance, chooseAmount, topUp, WALLET } from '../steps/ewallet.ts';
import { beSignedIn } from '../steps/member.ts';
import { address, cartShows, modeBar, openMenu } from '../steps/menu.ts';
import { bannerSays } from '../steps/orders.ts';
import { pageButton } from '../steps/page.ts';
import { atProvider, cartBecomesOrder, checkOutFeast } from '../steps/payment.ts';
import { openDirectory, showToCamera } from '../steps/stores.ts';

async function orderFeast(visit: Visit): Promise<void> {
  await chooseMethod(visit, 'GCash');
  await placeOrder(visit);
}

journey(
  'in the phone app, an order is cancelled at the provider and then paid',
  async (visit) => {
    await checkOutFeast(visit);
    await orderFeast(visit);
    await atProvider(visit, 'Cancel');
    await alertSays(visit, 'The payment was cancelled.');
    await cartShows(visit, 1, '$ 100');

    await goToCheckout(visit);
    await orderFeast(visit);
    await atProvider(visit, 'Pay');
    await cartBecomesOrder(visit);
  },
  { inside: 'app' },
);

journey(
  'in the phone app, a top-up is declined and then paid',
  async (visit) => {
    await beSignedIn(visit);
    await visit.open(`${WALLET}/details`);
    await pageButton(visit, 'Top up').click();
    await chooseAmount(visit, '$ 300');
    await visit.page.getByRole('radio', { name: 'GCash' }).click();
    await topUp(visit).click();
    await atProvider(visit, 'Decline', '$ 300');
    await alertSays(visit, 'Your payment was declined.');
    assert.equal(balance(visit), 260);

    await chooseAmount(visit, '$ 300');
    await visit.page.getByRole('radio', { name: 'GCash' }).click();
    await topUp(visit).click();
    await atProvider(visit, 'Pay', '$ 300');
    await bannerSays(visit, 'Payment received');
  },
  { inside: 'app' },
);

journey(
  "in the phone app, a table's code leads to that table's menu",
  async (visit) => {
    const { page } = visit;
    await page.route('https://order.tessaly.example/**', (route) => {
      const headers = { 'Access-Control-Allow-Origin': '*' };
      return route.fulfill({ headers, json: { params: { store: 5, spot: 'A1', key: 'K1' } } });
    });
    await showToCamera(visit, 'https://order.tessaly.example/scan?c=1');
    await openMenu(visit);
    await openDirectory(visit);
    await page.getByRole('tab', { name: 'At the table' }).click();
    await pageButton(visit, 'Scan the code on the table').click();
    await eventually(() => address(visit).path, '/order/store/5/mode/byod');
    await eventually(() => modeBar(visit).innerText(), /A1/);
  },
  { inside: 'app' },
);
