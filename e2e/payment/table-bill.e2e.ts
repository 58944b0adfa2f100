/** A table's bill grows while it is open at the checkout. */
import assert from 'node:assert/strict';
import { lineOf } from '../../backend/ordering/sample-orders.ts';
import { journey } from '../harness/journey.ts';
import { ANDROID, type Visit } from '../harness/visit.ts';
import { atSheet, walletButton } from '../steps/cards.ts';
import {
  amountIs,
  checkoutIsReady,
  openTableBill,
  orderPageOpens,
  placeOrder,
  pressToPay,
} from '../steps/checkout.ts';
import { beSignedIn, haveWallet } from '../steps/member.ts';
import { placedEarlier } from '../steps/orders.ts';
import { dialogButton, staysAway } from '../steps/page.ts';
import { CONFIGS } from './providers/provider-row.ts';

/** Somebody at the table orders a dish. */
function order(visit: Visit, dish: string): void {
  // Each call adds a record of its own for spot 12 of store 70, which is how the bill grows.
  const record = { storeId: 70, type: 'byod', spot: '12', orderitems: [lineOf(dish)] };
  placedEarlier(visit, { record, statuses: ['received'] });
}

async function openBill(visit: Visit): Promise<void> {
  // Ordered first, so that there is a bill to open.
  order(visit, 'curry-rice');
  await openTableBill(visit);
}

journey('what a friend adds shows before the e-wallet pays', async (visit) => {
  haveWallet(visit, 500);
  await beSignedIn(visit);
  await openBill(visit);
  await amountIs(visit, '$ 62');
  // The page still shows 62 when the rice is added, so the next press is made on an old amount. It
  // must bring up the new one, 62 + 10 = 72, and no dialog to pay.
  order(visit, 'rice');
  await placeOrder(visit);
  await visit.page.locator('.snackbar').getByText('$ 72').waitFor();
  await amountIs(visit, '$ 72');
  await staysAway(visit, visit.page.getByRole('dialog'));

  await placeOrder(visit);
  await dialogButton(visit, 'Pay').click();
  await orderPageOpens(visit);
  // The wallet held 500 and paid the full new bill: 500 - 72 = 428.
  assert.equal(visit.backend.world.ledger.balance(101, 'wallet'), 428);
});

journey(
  'it shows before the sheet of a wallet, too, whose button is that of a bill',
  async (visit) => {
    const payments = [CONFIGS.get('mpgs/google')];
    // Set before the bill is opened, so that the checkout offers Google Pay as its only payment.
    visit.backend.world.knownStore(70)['brand'] = { id: 1, groupId: 1, payments };
    await openBill(visit);
    await walletButton(visit).waitFor();
    order(visit, 'rice');
    await pressToPay(visit, walletButton(visit));
    // The amount may stand in several places, and waiting on more than one match would throw, so
    // the first is taken.
    await visit.page.getByText('$ 72').first().waitFor();
    await checkoutIsReady(visit);

    // The first press only brought the new amount, so the sheet needs another. It must ask for 72,
    // not the 62 that was shown at first.
    await pressToPay(visit, walletButton(visit));
    await atSheet(visit, 'HKD 72.00', 'Pay');
    // orderPageOpens also yields the id by which the order is looked up, to check its total and
    // that it is paid.
    const paid = visit.backend.world.knownOrder(await orderPageOpens(visit));
    assert.deepEqual([paid.grandTotal, paid.paid], [72, true]);
  },
  { userAgent: ANDROID },
);
