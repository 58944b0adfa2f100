/*
 * Sets the way of pickup at the checkout, corrects the vehicle afterwards, and compares what is
 * posted with what was chosen. Each dialog's result is awaited in the order details or on its
 * button before the next step. The pickup point is left open on purpose, so that the first press
 * of the pay button asks for it and the order is placed after that.
 */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import {
  alertSays,
  checkout,
  checkoutIsReady,
  openCheckout,
  orderPageOpens,
  placeOrder,
  postedRecords,
  pressPayButton,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { button, dialog, dialogsAreClosed } from '../steps/dialogs.ts';
import { pageButton, textsOf } from '../steps/page.ts';

const GARDEN = '/order/store/70/mode/takeaway?brandId=1';

journey(
  'how and where the order is picked up shows in its details and is posted',
  async (visit) => {
    const vehicle = checkout(visit).locator('app-checkout-order-details dd');
    await openCheckout(visit, TWO_CURRIES, GARDEN);

    await pageButton(visit, 'How to pick up: Choose').click();
    await button(visit, 'At the kerb').click();
    await dialog(visit).getByLabel('Vehicle model').fill('Van');
    await dialog(visit).getByLabel('Number plate').fill('HM 2026');
    await dialog(visit).getByLabel('Colour').fill('White');
    await button(visit, 'Confirm').click();
    await alertSays(visit, 'The ways to pay have been updated.');
    await pageButton(visit, 'How to pick up: At the kerb').waitFor();

    await pageButton(visit, 'Change Your vehicle').click();
    await dialog(visit).getByLabel('Colour').fill('Red');
    await button(visit, 'Confirm').click();
    // The fourth detail was never filled in and stays empty. The other two keep their values when
    // the colour alone is changed.
    await eventually(() => textsOf(vehicle), ['Van', 'HM 2026', 'Red', '']);
    await dialogsAreClosed(visit);

    // The press asks for what is still open.
    await checkoutIsReady(visit);
    await pressPayButton(visit);
    await button(visit, 'Main gate').click();
    await pageButton(visit, 'Pickup point: Main gate').waitFor();

    await placeOrder(visit);
    await orderPageOpens(visit);
    const [{ pickupMethod, pickupInfo, pickupPointId }] = postedRecords(visit);
    assert.deepEqual([pickupMethod, pickupPointId], ['curbside', 1]);
    // The pattern finds the colour at any depth of the object. It would not match a `pickupInfo`
    // posted as a string, whose quotes would be escaped.
    assert.match(JSON.stringify(pickupInfo), /"vehicleColor":"Red"/);
  },
);
