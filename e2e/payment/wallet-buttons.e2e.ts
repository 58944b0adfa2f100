/** A wallet's button stands in the place of the page's, and asks for all that the page's does. */
import assert from 'node:assert/strict';
import type { ElementHandle } from 'playwright-core';
import { eventually, journey } from '../harness/journey.ts';
import { ANDROID, type Visit } from '../harness/visit.ts';
import { atSheet, walletButton } from '../steps/cards.ts';
import {
  alertSays,
  checkoutIsReady,
  openCheckout,
  postedRecords,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { button, dialogsAreClosed, mainButton } from '../steps/dialogs.ts';
import { dialogButton, pageButton, takesPressesAgain } from '../steps/page.ts';
import { cartBecomesOrder } from '../steps/payment.ts';
import { CONFIGS } from './providers/provider-row.ts';

/** Its guests change the order at the checkout, and choose where they fetch it. */
async function checkOutAtGarden(visit: Visit, config: string): Promise<void> {
  const garden = visit.backend.world.knownStore(70);
  garden.menu.settings.minTakeawayTotal = 100;
  Object.assign(garden, { brand: { id: 1, groupId: 1, payments: [CONFIGS.get(config)] } });
  Object.assign(garden['location'] as object, { pickupMethod: ['counter'] });
  await openCheckout(visit, TWO_CURRIES, '/order/store/70/mode/takeaway?brandId=1');
  await walletButton(visit).waitFor();
}

async function editCurries(visit: Visit, change: 'more' | 'less'): Promise<void> {
  await pageButton(visit, 'Edit').click();
  await pageButton(visit, `One ${change}: Curry chicken rice`).click();
  await pageButton(visit, 'Confirm changes').click();
  await checkoutIsReady(visit);
}

/** A wallet's button has none on it, so the breakdown tells. */
async function totalIs(visit: Visit, amount: string): Promise<void> {
  const amounts = visit.page.locator('app-order-price-details .money');
  await eventually(() => amounts.last().innerText(), amount);
  await checkoutIsReady(visit);
}

for (const [config, amount] of [
  ['mpgs/google', 'HKD 124.00'],
  ['omise/google', 'HKD 124.00'],
  ['stripe/google', 'HKD 12400'],
]) {
  journey(
    `${config}: minimum, pickup point, terms and a price that is due come before the sheet`,
    async (visit) => {
      const wallet = walletButton(visit);
      await checkOutAtGarden(visit, config);
      await editCurries(visit, 'less');
      await wallet.click();
      await alertSays(visit, '$ 100');
      await editCurries(visit, 'more');

      await wallet.click();
      await button(visit, 'Main gate').click();
      await dialogsAreClosed(visit);

      await pageButton(visit, 'Almond cookie').click();
      await mainButton(visit).click();
      await dialogsAreClosed(visit);
      await totalIs(visit, '$ 130');
      // Pressed at once: a moment later the page asks for the new price by itself.
      await pageButton(visit, 'One less: Almond cookie').evaluate(
        (less: HTMLElement, button) => [less, button].forEach((control) => control.click()),
        (await wallet.elementHandle()) as ElementHandle<HTMLElement>,
      );
      await dialogButton(visit, 'Accept').click();
      await totalIs(visit, '$ 124');
      assert.equal(await visit.page.locator('dialog').count(), 0);

      // A quick second press opens no second sheet.
      await takesPressesAgain(visit);
      await wallet.dblclick();
      await atSheet(visit, amount, 'Pay');
      await cartBecomesOrder(visit);
      const [{ pickupPointId, grandTotal }] = postedRecords(visit);
      assert.deepEqual([pickupPointId, grandTotal], [1, 124]);
    },
    { userAgent: ANDROID },
  );
}
