/*
 * Orders for a later time and checks that time, price and slot stay in step when something changes
 * on the way. Two helpers take an order for tomorrow to the checkout: one at a demo store with a
 * lunch price, the other at the tea house, for pickup or delivery. The journeys then fill a slot,
 * change the store, the address or the way of ordering, or cancel a payment. What counts in the
 * end is the time in the mode bar and the slot in the posted record.
 */
import assert from 'node:assert/strict';
import { daily, item } from '../../backend/seeds/brand/writing.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  alertSays,
  amountIs,
  chooseMethod,
  goToCheckout,
  placeOrder,
  postedRecords,
} from '../steps/checkout.ts';
import { chooseAddress } from '../steps/delivery.ts';
import { beSignedIn } from '../steps/member.ts';
import {
  address,
  chooseTime,
  followLink,
  modeBar,
  openMenu,
  serveDemo,
  TABLE,
  tapItem,
} from '../steps/menu.ts';
import { pageButton, staysAway } from '../steps/page.ts';
import { atProvider, cartBecomesOrder } from '../steps/payment.ts';
import { openDirectory, storeCards } from '../steps/stores.ts';

/** Noodles for tomorrow at that time; at lunch they cost less. Answers the store. */
async function checkOutForTomorrow(visit: Visit, time: string) {
  // The price rule of level 2 puts `price2` in force from 11:00 to 14:30, so an order for 12:00
  // costs $ 38 and one for 18:00 costs $ 48.
  const noodles = { ...item('i1', 'Noodles', 48), price2: 38 };
  const store = serveDemo(visit, {
    items: [noodles],
    menu: { priceRules: [{ level: 2, ...daily('11:00', '14:30') }] },
    store: {
      ...daily('10:00', '22:00'),
      modes: ['takeaway', 'preorder', 'byod'],
      features: ['takeaway-advance-order', 'pickup-quota'],
    },
  });
  await openMenu(visit);
  await modeBar(visit).locator('.time').getByRole('button').click();
  // The 6 is the day of the month, which the slots posted later show as well.
  await chooseTime(visit, time, 6);
  await tapItem(visit, 'Noodles');
  await goToCheckout(visit);
  // The caller gets the store that the backend serves, and can fill its slots while the checkout
  // is open.
  return store;
}

journey('a time that has filled up gives way to another one, with its price', async (visit) => {
  const store = await checkOutForTomorrow(visit, '18:00');
  await amountIs(visit, '$ 48');
  // The slot fills up after it was chosen and before the order is placed, so the refusal comes
  // with the press. The key is the time without its colon.
  store['bookings'] = { '1800': 10 };
  await placeOrder(visit);
  await alertSays(visit, 'That time is fully booked');
  await chooseTime(visit, '12:00');
  await amountIs(visit, '$ 38');
});

// Both cases begin with a takeaway time already chosen, then move to a mode for which that time
// means nothing.
for (const [where, menu, bar] of [
  ['while waiting for a table', '/order/store/5/mode/preorder', /Pre-order/],
  ['at a table', TABLE, /Table no/],
] as const) {
  journey(`who orders ${where} hears nothing of a takeaway’s time`, async (visit) => {
    await checkOutForTomorrow(visit, '18:00');
    await followLink(visit, menu);
    // The new mode must show first. Before that, the missing message would prove nothing.
    await eventually(() => modeBar(visit).innerText(), bar);
    await staysAway(visit, modeBar(visit).getByText('That time is gone'));
  });
}

journey('a time that fills up during a payment is not changed without a word', async (visit) => {
  const store = await checkOutForTomorrow(visit, '12:00');
  await chooseMethod(visit, 'GCash');
  await placeOrder(visit);
  // The order for 12:00 has been posted by the time the provider's page is reached. Filling the
  // slot any earlier would have it refused at once, as in the first journey.
  await visit.page.waitForURL('**/stand-ins/**');
  store['bookings'] = { '1200': 10 };
  await atProvider(visit, 'Cancel', '$ 38');
  await alertSays(visit, 'The payment was cancelled');
  // `[^]*` also runs across line breaks, which a dot would not. The bar must name the new time and
  // say that the old one is gone.
  await eventually(() => modeBar(visit).innerText(), /11:30[^]*That time is gone/);

  await goToCheckout(visit);
  await placeOrder(visit);
  await cartBecomesOrder(visit);
  const slots = postedRecords(visit).map(({ timeSlotId }) => timeSlotId);
  // A slot's number is its date and time written together, so the second order moves from 12:00 to
  // 11:30.
  assert.deepEqual(slots, [202601061200, 202601061130]);
});

/** Two curries at the tea house, for tomorrow at that time, on to the checkout. */
async function checkOutForTheEvening(visit: Visit, mode: string, time: string): Promise<void> {
  // `mode` carries its query along, as in `takeaway?brandId=1`.
  await openMenu(visit, `/order/store/5/mode/${mode}`);
  await modeBar(visit).locator('.time').getByRole('button').click();
  await chooseTime(visit, time, 6);
  await tapItem(visit, 'Curry chicken rice', 2);
  await goToCheckout(visit);
}

journey('another store takes over the time, but not the slot of the one before', async (visit) => {
  const chooseStore = async (name: string, id: number) => {
    await storeCards(visit).getByRole('button', { name, exact: true }).click();
    await eventually(() => address(visit).path, `/order/store/${id}/mode/takeaway`);
    await eventually(() => modeBar(visit).innerText(), /06\/01\/26\s+18:00/);
  };
  await checkOutForTheEvening(visit, 'takeaway?brandId=1', '18:00');
  await pageButton(visit, 'Change').click();
  await chooseStore('Half Moon Harbour', 6);

  await openDirectory(visit);
  // Without its slots, store 5 cannot offer a slot for the time that was carried over.
  visit.backend.faults.fail('shop/slots.json', { status: 500 });
  await chooseStore('Half Moon Star Street', 5);
  await goToCheckout(visit);
  await placeOrder(visit);
  await cartBecomesOrder(visit);
  const [{ pickupTime, timeSlotId }] = postedRecords(visit);
  // The time is posted as a moment at +08:00, and no slot goes with it, neither that of the first
  // visit nor that of store 6.
  assert.deepEqual([pickupTime, timeSlotId], [Date.parse('2026-01-06T18:00+08:00'), undefined]);
});

journey('a delivery to another address stays one, and comes at the same time', async (visit) => {
  await beSignedIn(visit);
  await checkOutForTheEvening(visit, 'delivery?brandId=1&addressId=1', '18:25');
  await pageButton(visit, 'Change').click();
  await chooseAddress(visit, 'Office');
  // The new address is served by store 7, so the store changes while the mode and the time remain.
  await eventually(() => address(visit).path, '/order/store/7/mode/delivery');
  await eventually(() => modeBar(visit).innerText(), /Office[^]*06\/01\/\d+\s+18:25/);
});
