/*
 * Takes one delivery order from an address that lacks its floor to the posted record. The pay
 * button refuses until the form is filled in and saved, and what has been typed must outlast a new
 * price and a failed save. Once saved, the address must not be asked for again, whatever the
 * customer does before paying. The steps build on each other, so their order cannot be changed
 * freely.
 */
import assert from 'node:assert/strict';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import {
  alertSays,
  amountIs,
  checkout,
  goToCheckout,
  openCheckout,
  orderPageOpens,
  payButton,
  placeOrder,
  postedRecords,
  pressPayButton,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { livesOnNoFloor } from '../steps/delivery.ts';
import { beSignedIn } from '../steps/member.ts';
import { pageButton, staysAway } from '../steps/page.ts';

const DELIVERY = '/order/store/5/mode/delivery?brandId=1&addressId=1';

journey('a delivery leaves only with a completed and saved address', async (visit) => {
  const { page, backend } = visit;
  const form = page.locator('#missing-fields-form');
  const [floor, save] = [form.getByLabel('Floor'), pageButton(visit, 'Save address')];
  livesOnNoFloor(visit);
  await beSignedIn(visit);
  await openCheckout(visit, TWO_CURRIES, DELIVERY);
  await amountIs(visit, '$ 144');
  await checkout(visit).getByText('Flat 8B, 21 Moon Street').waitFor();
  await eventually(() => save.isDisabled(), true);
  await assertAccessible(visit);

  await pressPayButton(visit);
  await page.locator('.snackbar').getByText('fill in and save').waitFor();

  // The keys are sent one by one, as a person types them, and the field drops the `#`, which
  // leaves 8A.
  await floor.pressSequentially('8#A');
  await eventually(() => floor.inputValue(), '8A');

  // A price that comes in between keeps what has been typed.
  await pageButton(visit, '$ 5')
    .or(page.getByRole('radio', { name: '$ 5' }))
    .click();
  // The tip of $ 5 on top of $ 144 shows that the new price has arrived, so the field is read
  // after it and not before.
  await amountIs(visit, '$ 149');
  await eventually(() => floor.inputValue(), '8A');

  // The fault covers one request: the second press on the same button goes through without
  // anything being lifted.
  backend.faults.fail('store/address/1.json', { status: 500 });
  await save.click();
  await alertSays(visit, 'Failed to save address details');
  await eventually(() => floor.inputValue(), '8A');

  await save.click();
  await checkout(visit).getByText('Flat 8B, 8A/F, 21 Moon Street').waitFor();
  await form.waitFor({ state: 'detached' });
  const { params } = backend.requestsTo('store/address/1.json').at(-1) ?? {};
  assert.deepEqual([params?.['floor'], params?.['type']], ['8A', 'shipping']);

  // Opened again but left as it is, the form stops nothing.
  await pageButton(visit, 'Change block, flat or floor').click();
  await eventually(() => floor.inputValue(), '8A');
  // Nor is it asked for anew after another price, or a look into the cart.
  await pageButton(visit, 'No Tip').click();
  await amountIs(visit, '$ 144');
  // Waits for the pay button without its disabled class, since the reopened form must not block
  // the order.
  await payButton(visit).and(page.locator(':not(.btn-disabled)')).waitFor();
  await page.goBack();
  await goToCheckout(visit);
  await staysAway(visit, form);
  await checkout(visit).getByLabel('Contactless').check();
  await placeOrder(visit);
  await orderPageOpens(visit);
  const posts = postedRecords(visit).map(({ addressId, contactless }) => [addressId, contactless]);
  // A single post also proves that the refused press at the start sent no order.
  assert.deepEqual(posts, [[1, true]]);
});
