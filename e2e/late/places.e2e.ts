/** Places whose records come when the guest has gone on, and ways from one place to another. */
import assert from 'node:assert/strict';
import { SAMPLE_ID } from '../../backend/seeds/dishes/sample-burgers.ts';
import { seedOrders } from '../../backend/seeds/orders/orders.ts';
import { eventually, journey } from '../harness/journey.ts';
import {
  checkout,
  goToCheckout,
  openCheckout,
  orderPageOpens,
  placeOrder,
  postedRecords,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { chooseAddress, livesOnNoFloor, openDeliveryTab } from '../steps/delivery.ts';
import { button, dialogsAreClosed, mainButton } from '../steps/dialogs.ts';
import { beSignedIn } from '../steps/member.ts';
import {
  address as addressOf,
  cartShows,
  followLink,
  modeBar,
  openMenu,
  tapItem,
} from '../steps/menu.ts';
import { pageButton } from '../steps/page.ts';

for (const [place, address] of [
  ['a table’s store', '/home/store/70?mode=byod&spot=5&key=K9'],
  ['a food court', '/home/court/3'],
]) {
  journey(`${place} that comes late leaves the next order alone`, async (visit) => {
    const { page, backend } = visit;
    // The hold has to be in place before the page opens, or the answer could arrive before the
    // guest has gone on.
    const release = backend.faults.hold('asset/context');
    await visit.open(address);
    // The guest leaves only when the request has reached the backend. Otherwise there might be no
    // late answer to test.
    await eventually(() => backend.requestsTo('asset/context').length, 1);
    await followLink(visit, '/order/store/5/mode/takeaway?brandId=1');
    await tapItem(visit, 'Curry chicken rice');
    release();
    // The late answer must have been taken in before the checkout opens, so that any harm it does
    // to the order would show there.
    await visit.settled();
    await goToCheckout(visit);
    await checkout(visit).getByText('Half Moon Star Street').waitFor();
    // Only the last calculation counts. Had the late food court taken over the order, its courtId
    // would be among the parameters.
    assert.equal(backend.requestsTo('calculate.json').at(-1)?.params['courtId'], undefined);

    // Nobody has taken it, so the way back loads it anew.
    await page.evaluate(() => history.go(-3));
    await pageButton(visit, 'Order now').waitFor();
  });
}

journey(
  '“New order” leads to the order’s own store, and not away from a later one',
  async (visit) => {
    const { page, backend } = visit;
    seedOrders(backend.world, visit.url);
    // Ids of seeded orders: 902 is a delivery from store 5, and 904 was placed at store 31 in food
    // court 3.
    const [delivery, ofCourt] = [902, 904];
    const orderAgain = () => pageButton(visit, 'New order').click();
    // Taps a dish, confirms it and waits until the dialogs are gone, so that the next step doesn't
    // press on a dialog that is closing.
    const order = async (dish: string) => {
      await tapItem(visit, dish);
      await mainButton(visit).click();
      await dialogsAreClosed(visit);
    };
    await beSignedIn(visit);
    // Begins in another food court, with something in the cart.
    await openMenu(visit, `/order/store/${SAMPLE_ID}/mode/takeaway?courtId=${SAMPLE_ID}`);
    await order('French Fries');
    await cartShows(visit, 1, '$ 5');

    await followLink(visit, `/order/store/31/order/${ofCourt}`);
    // While the answer is held, the press on "New order" has to show the waiting page. The menu
    // opens only after the release.
    const releaseCourt = backend.faults.hold('asset/context');
    await orderAgain();
    await page.locator('app-page-wait [role=status]').waitFor();
    releaseCourt();
    await eventually(() => addressOf(visit).path, '/order/store/31/mode/takeaway');
    await order('Fries');
    // One dish for $24, not two for $29: the fries from the other food court are not carried into
    // this one. The reload then shows that this cart was saved.
    await cartShows(visit, 1, '$ 24');
    await page.reload();
    await cartShows(visit, 1, '$ 24');
    await goToCheckout(visit);
    await placeOrder(visit);
    await orderPageOpens(visit);
    const [post] = postedRecords(visit);
    // The link to the order named no court, so the 3 has to come from the order itself.
    assert.deepEqual([post['courtId'], post['grandTotal']], [3, 24]);

    await followLink(visit, `/order/store/5/order/${delivery}?groupId=1`);
    // With the address held, "New order" can't finish and its button stays disabled. The guest
    // then starts at store 6, and the late answer must not pull them back to store 5 or change the
    // cart there.
    const release = backend.faults.hold('store/address');
    await orderAgain();
    await eventually(() => pageButton(visit, 'New order').isDisabled(), true);
    await followLink(visit, '/order/store/6/mode/takeaway');
    await tapItem(visit, 'Curry chicken rice');
    release();
    await visit.settled();
    await cartShows(visit, 1, '$ 62');

    // Back on the order's page the same button works again, now without a hold, and leads to the
    // order's own store and mode.
    await page.goBack();
    await orderAgain();
    await eventually(() => addressOf(visit).path, '/order/store/5/mode/delivery');
  },
);

journey('a door that is saved late does not move to the address chosen since', async (visit) => {
  const { page, backend } = visit;
  // Set up before the checkout opens, which then asks for the missing floor in a form of its own.
  livesOnNoFloor(visit);
  await beSignedIn(visit);
  await openCheckout(visit, TWO_CURRIES, '/order/store/5/mode/delivery?brandId=1&addressId=1');
  await page.locator('#missing-fields-form').getByLabel('Floor').fill('8A');
  const release = backend.faults.hold('store/address/1.json');
  await pageButton(visit, 'Save address').click();
  // The save has to be on its way before the guest leaves. Its answer comes only after another
  // address has been chosen.
  await eventually(() => backend.requestsTo('store/address/1.json').length, 1);

  await page.evaluate(() => history.go(-2));
  await openDeliveryTab(visit);
  await chooseAddress(visit, 'Office');
  await eventually(() => addressOf(visit).path, '/order/store/6/mode/delivery');
  release();
  await visit.settled();
  await goToCheckout(visit);
  // This is the address of the office as it was. If the late answer were applied to the chosen
  // address, the floor 8A would show up here.
  await checkout(visit).getByText('Flat 1203, 12/F, 26 Jordan Road').waitFor();
});

journey('what was ordered at a stall by itself goes on in its food court, once', async (visit) => {
  const { page, backend } = visit;
  const order = async (dish: string) => {
    await tapItem(visit, dish);
    await mainButton(visit).click();
    await dialogsAreClosed(visit);
  };
  // The same stall without a courtId. Its cart is the one that the food court is to take over.
  const alone = '/order/store/31/mode/takeaway?brandId=1';
  await openMenu(visit, alone);
  await order('Cheeseburger');
  await followLink(visit, '/order/store/31/mode/takeaway?courtId=3');
  await visit.settled();
  await modeBar(visit).getByRole('button', { name: 'Dockside Burgers' }).click();
  await button(visit, 'Little Oven').click();
  await order('Croissant');
  // Two dishes: the burger ordered at the stall alone and the croissant from the second stall, in
  // one cart of the court.
  await cartShows(visit, 2, '$ 76');

  // With the court's menus held back, the reloaded page has to show the count and total from what
  // the device has saved.
  const release = backend.faults.hold('menu/court/');
  await page.reload();
  await cartShows(visit, 2, '$ 76');
  release();
  await goToCheckout(visit);
  await placeOrder(visit);
  await orderPageOpens(visit);
  const [post] = postedRecords(visit);
  assert.deepEqual([post['courtId'], post['grandTotal']], [3, 76]);

  await openMenu(visit, alone);
  // An empty cart could also be one that hasn't been loaded yet, so the page settles first. The
  // burger must not return: it was moved to the court, not copied.
  await visit.settled();
  await cartShows(visit, 0, '$ 0');
});
