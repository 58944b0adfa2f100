/*
 * Journeys through the checkout that pay a part with points, pay for a dish priced in points, and
 * enter, refuse, clear and combine promo codes. They first set up the backend world or its faults,
 * then act on the page, and at last compare what the page shows with the records that the backend
 * was sent. Amounts on the page are waited for, since a new price arrives some time after a press.
 * A record is read directly once the page has shown the price that belongs to it.
 */
import assert from 'node:assert/strict';
import type { Json } from '../../backend/records.ts';
import { item } from '../../backend/seeds/brand/writing.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import { lastPriced, pickUnlocked, toastSays } from '../steps/benefits.ts';
import { openCart } from '../steps/cart.ts';
import {
  alertSays,
  amountIs,
  applyCode,
  checkoutIsReady,
  chooseMethod,
  openCheckout,
  orderPageOpens,
  overlay,
  placeOrder,
  postedRecords,
  pricedRecords,
} from '../steps/checkout.ts';
import { beSignedIn } from '../steps/member.ts';
import { cartButton, openMenu, serveDemo, tapItem } from '../steps/menu.ts';
import { dialogButton, pageButton, textsOf } from '../steps/page.ts';
import { atProvider } from '../steps/payment.ts';

const codeBlock = ({ page }: Visit) => page.locator('app-promo-code-input');
/**
 * The same words serve two refusals: an alert within the code block when the check itself fails,
 * and a toast when the code is turned down later.
 */
const REFUSAL = "This code can't be used for this order";

journey('a member pays a part with points, and thinks better of it', async (visit) => {
  const { world } = visit.backend;
  const block = visit.page.locator('app-pay-with-point');
  const confirm = block.getByRole('button', { name: 'Confirm' });
  // Reads the rows again and again until they equal the given texts, so it also waits for a new
  // price. The replacement drops a lone run of characters between two spaces before a digit: "with
  // * 50.00" becomes "with 50.00", while "$ 5" has no space before its sign and stays whole.
  const shows = (...texts: string[]) =>
    eventually(async () => {
      const parts = await textsOf(block.locator('.row-end.hint, output > *'));
      // The star before the points is a letter of the icon font.
      return parts.map((text) => text.replace(/ \S+ (?=\d)/, ' '));
    }, texts);
  // Points are counted in hundredths here: 12345 stored units show as 123.45. The same unit goes
  // to the general settings and to the store's own.
  const inHundredths = { smallestPointsUnit: 100 };
  Object.assign(world.init.context.crm, inHundredths, {
    redeemPointFactor: 100,
    redeemPointMin: 500,
  });
  // The limit of 5050 is no whole multiple of the 100 units in a point, so the offer below stops
  // at 5000, shown as 50.00.
  Object.assign(world.knownStore(5)['crm'] as Json, inHundredths, { maxUsablePoints: 5050 });
  // Booking the difference brings the balance to exactly 12345, whatever the member had before.
  const change = 12_345 - world.ledger.balance(101, 'points');
  world.ledger.book({ memberId: 101, account: 'points', change, type: 'earn' });
  await beSignedIn(visit, world.members[0]);
  await openCheckout(visit, { 'Steamed rice': 8 });
  await shows('Balance: 123.45');

  await block.getByRole('button', { name: 'Pay with points' }).click();
  await shows('Balance: 123.45', '$ 5', 'with 50.00');
  await pageButton(visit, 'Fewer points').click();
  await shows('Balance: 123.45', '$ 4.9', 'with 49.00');
  await assertAccessible(visit, 'app-pay-with-point');

  // 400 lies below the minimum of 500, so it cannot be confirmed. End then goes to the top of
  // 5000, and one step left gives 4900 again, which is the amount the next checks expect.
  const slider = block.getByRole('slider');
  await slider.fill('400');
  await eventually(() => confirm.isDisabled(), true);
  await slider.press('End');
  await slider.press('ArrowLeft');
  await confirm.click();
  // Eight portions cost $ 80, and 4900 units take off $ 4.9. The balance falls with them: 12345 -
  // 4900 = 7445, shown as 74.45.
  await amountIs(visit, '$ 75.1');
  await shows('Balance: 74.45', '$ 4.9', 'with 49.00');
  assert.equal(lastPriced(visit)['usedPoints'], 4900);

  // One step up from 4900 is 5000 again, worth $ 5, which leaves $ 75.
  await pageButton(visit, 'Change the points').click();
  await pageButton(visit, 'More points').click();
  await confirm.click();
  await amountIs(visit, '$ 75');

  await pageButton(visit, 'Do not redeem').click();
  await dialogButton(visit, 'Remove').click();
  await amountIs(visit, '$ 80');
  await shows('Balance: 123.45');
  // The field may be missing or zero once the points are taken back; both pass.
  assert.ok(!lastPriced(visit)['usedPoints']);
});

journey('who pays a dish with points still owes the pick-up charge in money', async (visit) => {
  const { page, backend } = visit;
  // The dish has no price in money, just 100 points, so the $ 2 that remain can come from nothing
  // but the pick-up charge.
  const { menu } = serveDemo(visit, {
    items: [item('tea', 'Tea', 0, { points: 100 })],
    menu: { pickupCharge: 2 },
  });
  menu.categories[0]['type'] = 'points';
  await beSignedIn(visit);
  await openMenu(visit);
  await tapItem(visit, 'Tea');
  await openCart(visit);
  await cartButton(visit).click();
  await checkoutIsReady(visit);
  await amountIs(visit, '$ 2');
  await eventually(
    () => textsOf(page.locator('app-order-price-details dl > div')),
    ['Points 100 points', 'Pick-up charge $ 2', 'Total $ 2'],
  );
  // The member's record asks for another price, and until that has come the dish alone costs nothing.
  await visit.settled();
  await chooseMethod(visit, 'GCash');
  await placeOrder(visit);
  await atProvider(visit, 'Pay', '$ 2');
  await orderPageOpens(visit);
  // The dish takes 100 points and the order brings in 2, so 1280 ends at 1182.
  assert.equal(backend.world.ledger.balance(101, 'points'), 1280 - 100 + 2);
});

journey('a code is checked, priced and cleared', async (visit) => {
  await openCheckout(visit, { 'Braised beef noodles': 1 });
  await amountIs(visit, '$ 68');
  // Kept to prove that an unknown code stops at its check: no further price may have been asked
  // for after it.
  const pricings = pricedRecords(visit).length;

  await applyCode(visit, 'NOPE');
  await codeBlock(visit).getByRole('alert').getByText(REFUSAL).waitFor();
  assert.equal(pricedRecords(visit).length, pricings);

  await applyCode(visit, 'BIG500');
  await toastSays(visit, REFUSAL);
  await amountIs(visit, '$ 68');

  // Whoever goes on to pay before the code has been checked would pay without it.
  const release = visit.backend.faults.hold('validity.json');
  const reconnect = visit.backend.faults.fail('calculate.json', 'cut', Infinity);
  await applyCode(visit, 'MOON10');
  await overlay(visit).waitFor();
  release();
  // A connection that breaks says nothing of the code, which counts with the next try.
  await visit.page.getByRole('alertdialog').waitFor();
  // The connection must be back while the alert still stands, or the next try would be cut off as
  // well.
  reconnect();
  await alertSays(visit, "couldn't connect");
  await toastSays(visit, /applied/i);
  await amountIs(visit, '$ 58');
  await assertAccessible(visit, 'app-promo-code-input');
  // One code at a time: the new one does not count, so the one before it is back.
  await applyCode(visit, 'BIG500');
  // The last record but one carries the refused code. The one after it is the price asked for anew
  // without that code.
  await eventually(() => pricedRecords(visit).at(-2)?.['promoCode'], 'BIG500');
  await amountIs(visit, '$ 58');
  await codeBlock(visit).getByRole('group', { name: 'MOON10' }).getByText('Clear').click();
  await amountIs(visit, '$ 68');

  // When the check fails for a reason of the server's, the code stays in its field, so that it
  // need not be typed again.
  visit.backend.faults.fail('validity.json', { status: 500 });
  await applyCode(visit, 'MOON10');
  await alertSays(visit, 'Something went wrong');
  await eventually(() => codeBlock(visit).getByRole('textbox').inputValue(), 'MOON10');
});

journey(
  'a code that is never echoed stays through later pricings, beside one that unlocks a sweet',
  async (visit) => {
    // With several codes allowed, the second is added to the first instead of taking its place.
    visit.backend.world.knownStore(5).menu['config'] = { isMultiPromoCode: true };
    await openCheckout(visit);
    await applyCode(visit, 'SET-A');
    // SET-A takes $ 5 off the $ 124 of two curries. The cake unlocked below costs $ 5, which
    // brings the total back to $ 124 until it is cleared.
    await amountIs(visit, '$ 119');

    await applyCode(visit, 'SWEET');
    await pickUnlocked(visit, 'Slice of cream cake');
    await amountIs(visit, '$ 124');
    const sweet = codeBlock(visit).getByRole('group', { name: 'SWEET' });
    await eventually(() => textsOf(sweet.locator('b')), ['Slice of cream cake', '$ 5']);
    await sweet.getByText('Clear').click();
    await amountIs(visit, '$ 119');

    await placeOrder(visit);
    const order = visit.backend.world.knownOrder(await orderPageOpens(visit));
    // The record must still hold SET-A, although no price has named it, and nothing of SWEET. The
    // two curries make up the one line of the order.
    assert.deepEqual(postedRecords(visit)[0]['promoCodes'], ['SET-A']);
    assert.deepEqual([order.grandTotal, order.orderitems.length], [119, 1]);
  },
);
