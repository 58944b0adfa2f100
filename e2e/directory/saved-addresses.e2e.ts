/*
 * These journeys use and remove addresses a member already has, from the delivery tab and from the
 * address book page. Choosing one asks the backend for a store that delivers there and leads to
 * its menu, with the cart and the time carried over. Removing one needs a confirmation, and a
 * refused removal must leave the list as it was. The last journey covers an empty book, whose
 * answer arrives after the customer has moved on.
 */
import assert from 'node:assert/strict';
import { members } from '../../backend/seeds/members/members.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP } from '../harness/visit.ts';
import { chooseAddress, deliveryTab, openDeliveryTab, savedAddresses } from '../steps/delivery.ts';
import { leaveOutPopups } from '../steps/home.ts';
import { beSignedIn } from '../steps/member.ts';
import {
  address,
  cartShows,
  chooseTime,
  followLink,
  modeBar,
  openMenu,
  tapItem,
} from '../steps/menu.ts';
import { dialogButton, localUrl, staysAway, takesPressesAgain } from '../steps/page.ts';

journey('a saved address leads to the store that delivers, with cart and time', async (visit) => {
  const { backend } = visit;
  await beSignedIn(visit);
  await openMenu(visit);
  await modeBar(visit).locator('.time').getByRole('button').click();
  await chooseTime(visit, '12:00', 6);
  await tapItem(visit, 'Steamed rice');
  await openDeliveryTab(visit);
  await eventually(() => savedAddresses(visit), ['Home', 'Office']);
  await assertAccessible(visit, 'app-delivery');
  await chooseAddress(visit, 'Home');

  await eventually(() => address(visit).path, '/order/store/5/mode/delivery');
  // The courier takes 25 minutes.
  await eventually(() => modeBar(visit).innerText(), /Home[^]*06\/01\/2026 12:25/);
  await cartShows(visit, 1, '$ 10');
  // Availability may be asked for more than once, so the filter keeps the requests that name a
  // brand, and the first of them is checked. It must carry the id of Home and set no limit.
  const [{ params }] = backend
    .requestsTo('availability')
    .filter((asked) => asked.params['brandId']);
  assert.deepEqual([params['addressId'], params['limit']], ['1', undefined]);
});

journey('a menu of one store delivers from there or not at all', async (visit) => {
  const { backend, page } = visit;
  await beSignedIn(visit);
  await openMenu(visit, '/order/store/5/mode/takeaway');
  await tapItem(visit, 'Steamed rice', 2);
  // The link lays the brand's directory over the menu of store 5, already turned to delivery.
  // Choosing an address from here may only use that store: Office is turned down with a notice,
  // while Home is accepted at the end.
  await followLink(visit, '/order/store/5/mode/takeaway(modal:directory/brand/1)?mode=delivery');
  await chooseAddress(visit, 'Office');
  const notice = page.getByRole('dialog', { name: /can't deliver there/ });
  await eventually(() => notice.getByRole('paragraph').count(), 2);
  await assertAccessible(visit);
  await dialogButton(visit, 'OK').click();

  // Address 2 is Office. The failure meets the confirmed removal, so both names must still be
  // listed once the alert is closed.
  backend.faults.fail('address/2', { status: 500, message: 'The book is closed.' });
  await deliveryTab(visit).getByRole('button', { name: 'Remove Office' }).click();
  await dialogButton(visit, 'Remove').click();
  await page.getByText('The book is closed.').waitFor();
  await page.getByRole('alertdialog').getByRole('button').click();
  await eventually(() => savedAddresses(visit), ['Home', 'Office']);

  // The page may still be ignoring presses after the alert, and a press made too early would be
  // lost.
  await takesPressesAgain(visit);
  await deliveryTab(visit).getByRole('button', { name: 'Remove Office' }).click();
  await dialogButton(visit, 'Remove').click();
  await eventually(() => savedAddresses(visit), ['Home']);
  await chooseAddress(visit, 'Home');
  await eventually(() => address(visit).path, '/order/store/5/mode/delivery');
  // Two portions of rice at $ 10 each have come along from takeaway to delivery.
  await cartShows(visit, 2, '$ 20');
});

journey('the address book keeps an address whose removal is refused', async (visit) => {
  const { backend, page } = visit;
  await beSignedIn(visit);
  await visit.open('/app/address/brand/1');
  const book = page.locator('app-address-list');
  // Reads the headings afresh on each call, so eventually can ask until the list has the expected
  // names.
  const names = () => book.getByRole('heading', { level: 3 }).allInnerTexts();
  await eventually(names, ['Home', 'Office']);
  await assertAccessible(visit, 'app-address-list');

  backend.faults.fail('address/2', { status: 500, message: 'The book is closed.' });
  await book.getByRole('button', { name: 'Remove Office' }).click();
  await dialogButton(visit, 'Remove').click();
  await page.getByText('The book is closed.').waitFor();
  await page.getByRole('alertdialog').getByRole('button').click();
  await eventually(names, ['Home', 'Office']);

  // Without exact, a name also matches inside a longer one, and the buttons that remove an address
  // carry its name too.
  await book.getByRole('button', { name: 'Home', exact: true }).click();
  await eventually(() => address(visit).path, '/order/store/5/mode/delivery');
  await eventually(() => modeBar(visit).innerText(), /Home/);
});

journey(
  'who has no address yet is asked for one, but not on the next page',
  async (visit) => {
    const { page, backend } = visit;
    leaveOutPopups(visit);
    await beSignedIn(visit);
    // Setting the length to zero empties the backend's own list in place; assigning a new array
    // here would leave that list untouched.
    backend.world.addressBook(members[0]).length = 0;
    // Holds back the answers about addresses, however many are asked for, until release is called.
    const release = backend.faults.hold('store/address.json', Infinity);
    await visit.open('/app/directory/brand/1');
    const delivery = page.getByRole('tab', { name: 'Delivery' });
    await delivery.click();
    await page.locator('app-delivery').waitFor({ state: 'attached' });
    await page.locator('app-nav-bar').getByText('Home', { exact: true }).click();
    await eventually(() => address(visit).path, '/app/home/brand/1');
    // The answer is let go only once the home page is open. Coming this late, it must not bring up
    // the dialog that asks for an address.
    release();
    await staysAway(visit, page.getByRole('dialog'));

    // On the second visit nothing is held back, so the empty book is known while the delivery tab
    // is open, and the form for a new address appears by itself.
    await visit.open('/app/directory/brand/1');
    await delivery.click();
    await eventually(() => localUrl(visit), /modal:directory\/delivery\/add-address/);
    // Its pin has a name, although there is no address yet.
    await page.locator('app-map').getByRole('button', { name: 'Your address' }).waitFor();
    await assertAccessible(visit);
  },
  { viewport: DESKTOP },
);
