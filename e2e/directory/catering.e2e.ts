/*
 * Orders catering from store 6, once delivered and once picked up. Both journeys fill the cart
 * through fillPartyCart, whose tab decides what comes next: an address for Delivery, a store for
 * Takeaway. The time follows that choice, then the checkout. The first journey also looks at the
 * record sent to the backend.
 */
import assert from 'node:assert/strict';
import { journey } from '../harness/journey.ts';
import type { Visit } from '../harness/visit.ts';
import {
  checkout,
  goToCheckout,
  orderPageOpens,
  placeOrder,
  postedRecords,
  pressPayButton,
} from '../steps/checkout.ts';
import { chooseAddress } from '../steps/delivery.ts';
import { cartButton, chooseTime, openMenu, tapItem } from '../steps/menu.ts';
import { focused, pageButton } from '../steps/page.ts';
import { storeCards } from '../steps/stores.ts';

/** Puts rice for a party into the cart, and opens the choice of where it goes. */
async function fillPartyCart(visit: Visit, tab: 'Delivery' | 'Takeaway'): Promise<void> {
  await openMenu(visit, '/order/store/6/mode/catering?brandId=1');
  await tapItem(visit, 'Steamed rice', 3);
  await cartButton(visit).click();
  await pageButton(visit, 'Choose how to dine').click();
  await visit.page.getByRole('tab', { name: tab }).click();
}

journey('an order for a party is asked for its place and day, and keeps both', async (visit) => {
  await fillPartyCart(visit, 'Delivery');
  await chooseAddress(visit, 'Home');
  await chooseTime(visit, '12:00', 7);

  await goToCheckout(visit);
  // The rider calls whoever opens the door.
  await pressPayButton(visit);
  // Paying without a phone number places no order but moves the focus to the empty field; the
  // order goes through once it is filled.
  const phone = checkout(visit).getByLabel('Phone number');
  await phone.and(focused(visit)).waitFor();
  await phone.fill('91234567');
  await placeOrder(visit);
  await orderPageOpens(visit);
  const [{ type, addressId, schedule }] = postedRecords(visit);
  // Noon at +08:00 is 04:00 UTC, and the schedule is posted in milliseconds. The 7 given to
  // chooseTime has to agree with the 7 January expected here.
  assert.deepEqual(
    [type, addressId, schedule],
    ['catering', 1, Date.parse('2026-01-07T12:00+08:00')],
  );
});

journey('a party’s order that is picked up needs no address', async (visit) => {
  // The setting is changed in the world before the page opens, so the visit starts with it.
  const { data } = visit.backend.world.init.context.config as { data: object };
  Object.assign(data, { isAddressDragDropPinFlow: true });
  await fillPartyCart(visit, 'Takeaway');
  // Pickup asks for a store where delivery asks for an address, and it comes before the time.
  await storeCards(visit).getByRole('button').first().click();
  await chooseTime(visit, '12:00', 7);
  await goToCheckout(visit);
  await placeOrder(visit);
  await orderPageOpens(visit);
});
