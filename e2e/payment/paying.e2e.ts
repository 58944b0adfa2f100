import assert from 'node:assert/strict';
import type { Json } from '../../backend/records.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  alertSays,
  amountIs,
  APP_START,
  chooseMethod,
  goToCheckout,
  overlay,
  payButton,
  placeOrder,
  postedRecords,
  savedCart,
} from '../steps/checkout.ts';
import { beSignedIn } from '../steps/member.ts';
import { address, cartButton, cartShows } from '../steps/menu.ts';
import { orderCard } from '../steps/orders.ts';
import { dialogButton } from '../steps/page.ts';
import {
  atProvider,
  cartBecomesOrder,
  checkOutFeast,
  orderStatuses,
  paymentArea,
  payOnAnotherPhone,
} from '../steps/payment.ts';

async function payWith(visit: Visit, method: string): Promise<void> {
  await chooseMethod(visit, method);
  await placeOrder(visit);
}

journey('cash is chosen by itself, and a name is all it takes', async (visit) => {
  await checkOutFeast(visit);
  await paymentArea(visit).getByLabel(/^Name/).fill('Ann');
  await placeOrder(visit);
  assert.equal(await cartBecomesOrder(visit), '1001');

  const [record, ...more] = postedRecords(visit);
  assert.partialDeepStrictEqual(record, {
    username: 'Ann',
    charge: { gateway: 'cash', method: 'cash' },
  });
  assert.deepEqual(more, []);
});

journey('to the provider and back: cancelled, declined, then paid', async (visit) => {
  await checkOutFeast(visit);
  for (const [button, message] of [
    ['Cancel', 'The payment was cancelled.'],
    ['Decline', 'Your payment was declined.'],
  ] as const) {
    await payWith(visit, 'GCash');
    await atProvider(visit, button);
    // The way back from the provider starts the application anew.
    await cartButton(visit).waitFor({ timeout: APP_START });
    await cartShows(visit, 1, '$ 100');
    await alertSays(visit, message);
    await goToCheckout(visit);
  }
  await payWith(visit, 'GCash');
  await atProvider(visit, 'Pay');
  await orderCard(visit).waitFor({ timeout: APP_START });
  assert.equal(await cartBecomesOrder(visit), '1003');
  assert.deepEqual(orderStatuses(visit), ['cancelled', 'failed', 'paid']);
});

journey('after an answer that cannot be followed, cash opens no order', async (visit) => {
  await checkOutFeast(visit);
  visit.backend.faults.answer('/menu/order.json', {
    data: { id: 999, storeId: 5, type: 'takeaway', paid: false },
    charge: { gateway: 'gcash', type: 'gcash', paymentUrl: 'javascript:alert(1)' },
  });
  await payWith(visit, 'GCash');
  await alertSays(visit, 'Payment failed');
  await overlay(visit).waitFor({ state: 'detached' });

  await chooseMethod(visit, 'Cash');
  await visit.page.locator('app-cash-payment').getByLabel(/^Name/).fill('Ann');
  await visit.settled();
  assert.equal(address(visit).path, '/order/store/5/checkout');
  assert.match((await savedCart(visit)) ?? '', /feast/);
});

journey("a code that is paid on another phone leads on to the order's page", async (visit) => {
  await checkOutFeast(visit);
  await payWith(visit, 'PayNow');
  await visit.page.waitForURL('**/pendingOrder*');
  await payOnAnotherPhone(visit);
  assert.equal(await cartBecomesOrder(visit), '1001');
  assert.deepEqual(orderStatuses(visit), ['paid']);
});

journey('a member pays from the e-wallet, and the device learns what is left', async (visit) => {
  const { page, backend } = visit;
  const [member] = backend.world.members;
  backend.world.ledger.book({ memberId: 101, account: 'wallet', change: 240, type: 'topup' });
  Object.assign(backend.world.init.context['crm'] as Json, { features: ['ecredit'] });
  await beSignedIn(visit, member);
  await checkOutFeast(visit);
  await page.getByRole('radio', { name: /E-wallet.*HKD \$ 240/, checked: true }).waitFor();

  await placeOrder(visit);
  await page.getByText('HKD 100 will be taken from your balance.').waitFor();
  await dialogButton(visit, 'Pay another way').click();
  await amountIs(visit, '$ 100');
  assert.deepEqual(postedRecords(visit), []);

  await payButton(visit).click();
  await dialogButton(visit, 'Pay').click();
  await cartBecomesOrder(visit);
  assert.partialDeepStrictEqual(postedRecords(visit), [{ canUseEcredit: 240, usedEcredit: 100 }]);
  assert.deepEqual(orderStatuses(visit), ['paid']);
  const storedMember = () =>
    page.evaluate(() => localStorage.getItem('CapacitorStorage.type=member&crm=tessaly'));
  await eventually(storedMember, /"balance":140/);
});
