import assert from 'node:assert/strict';
import { journey } from '../harness/journey.ts';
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

journey('an order for a party is asked for its place and day, and keeps both', async (visit) => {
  await openMenu(visit, '/order/store/6/mode/catering?brandId=1');
  await tapItem(visit, 'Steamed rice', 3);
  await cartButton(visit).click();
  await pageButton(visit, 'Choose how to dine').click();
  await visit.page.getByRole('tab', { name: 'Delivery' }).click();
  await chooseAddress(visit, 'Home');
  await chooseTime(visit, '12:00', 7);

  await goToCheckout(visit);
  // The rider calls whoever opens the door.
  await pressPayButton(visit);
  const phone = checkout(visit).getByLabel('Phone number');
  await phone.and(focused(visit)).waitFor();
  await phone.fill('91234567');
  await placeOrder(visit);
  await orderPageOpens(visit);
  const [{ type, addressId, schedule }] = postedRecords(visit);
  assert.deepEqual(
    [type, addressId, schedule],
    ['catering', 1, Date.parse('2026-01-07T12:00+08:00')],
  );
});
