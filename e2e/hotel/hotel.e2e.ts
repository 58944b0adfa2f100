/*
 * Guests prove with a room number and a last name that they stay in a hotel, and then order to
 * that room or check out of it. The proof is kept on the device, shows as the spot in the menu's
 * address and goes into the posted order. The journeys change the backend's world or its answers,
 * walk through the real pages and then compare the address, the saved proof and the requests that
 * arrived. Two of them also follow what a shared tablet keeps between guests: cart, contact and
 * remarks. Stores and settings are prepared before the first page opens.
 */
import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP, type Visit } from '../harness/visit.ts';
import {
  alertSays,
  applyCode,
  checkout,
  chooseMethod,
  goToCheckout,
  haveSavedCart,
  orderPageOpens,
  placeOrder,
  postedRecords,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { HOTEL, HOTEL_MODES, nameRoom, provedRoom } from '../steps/hotel.ts';
import { address, cartButton, cartShows, modeBar, openMenu, tapItem } from '../steps/menu.ts';
import { orderCard } from '../steps/orders.ts';
import { paymentArea } from '../steps/payment.ts';
import { dialogButton, pageButton, takesPressesAgain, textsOf } from '../steps/page.ts';

const ROOM_CHECK = 'checkroomdetails.json';
/**
 * In milliseconds, as the clock counts: 86,400,000.
 */
const DAY = 24 * 60 * 60_000;
/** The link on a hotel's tablet. */
const IN_ROOM = '/order/store/91/mode/dinein?brandId=1';

/** Answers the question for the room, whose menu then opens. */
async function enterRoom(visit: Visit, room: string, lastName: string): Promise<void> {
  await nameRoom(visit, room, lastName);
  await dialogButton(visit, 'Next').click();
  // Polling for the spot comes first. Once it is there the path can be checked without waiting,
  // since both are parts of one address.
  await eventually(() => address(visit).query['spot'], room);
  assert.equal(address(visit).path, '/order/store/91/mode/dinein');
  await modeBar(visit).getByText(room).first().waitFor();
}

journey('a guest proves their room to dine in it, until they order a takeaway', async (visit) => {
  await visit.open(HOTEL_MODES);
  await dialogButton(visit, 'Dine-in').click();

  // The backend knows no Li in room 88, so the check fails, nothing is saved as proof and the form
  // stays open for the next press.
  await nameRoom(visit, '88', 'Li');
  await dialogButton(visit, 'Next').click();
  await alertSays(visit, 'We could not confirm your room');
  assert.equal(await provedRoom(visit), null);

  // Neither record is complete: the first has the last name, the second the room. The proof
  // expected below takes the id 9 and the room from the second and "Lee" from the first, although
  // "Li" was typed.
  const data = [
    { id: 7, lastName: 'Lee' },
    { id: 9, extra: { room: { roomNo: '88' } } },
  ];
  visit.backend.faults.answer(ROOM_CHECK, { data });
  await dialogButton(visit, 'Next').click();
  await eventually(() => address(visit).path, '/order/store/91/mode/dinein');
  assert.partialDeepStrictEqual(address(visit).query, { spot: '88', back: 'true' });
  await modeBar(visit).getByText('88').first().waitFor();
  assert.partialDeepStrictEqual(await provedRoom(visit), { id: 9, lastName: 'Lee', room: '88' });

  // Opening this menu has to drop the proof. It is polled, since the saved value may go a moment
  // after the menu shows.
  await openMenu(visit, HOTEL);
  await eventually(() => provedRoom(visit), null);
});

journey("who comes to the hotel's menu proves a room there, and orders to it", async (visit) => {
  const roomForm = visit.page.locator('app-room-form');
  const proveRoom = (room: string, lastName: string) => enterRoom(visit, room, lastName);
  // The cart is saved before the first visit and belongs to this address, so it is there before
  // any room has been proved.
  await haveSavedCart(visit, TWO_CURRIES, IN_ROOM);
  await visit.open(IN_ROOM);
  // Nobody gets past the question by closing it: the checkout may know the last guest's contact.
  await roomForm.waitFor();
  await dialogButton(visit, 'Close').click();
  await roomForm.waitFor({ state: 'detached' });
  // Without a proved room the first press still opens the cart page. The second one, from there,
  // has to bring the question back, and the next step answers it.
  await cartButton(visit).click();
  await visit.page.locator('app-mobile-cart-page').waitFor();
  await cartButton(visit).click();
  await proveRoom('88', 'Lee');
  // On the next visit the room is known.
  await visit.open(IN_ROOM);
  await modeBar(visit).getByText('88').first().waitFor();
  // Proving another room replaces the first proof, and the spot in the address changes from 88 to
  // 12.
  await modeBar(visit).getByRole('button', { name: 'Change' }).click();
  await proveRoom('12', 'Wong');
  // What was in the cart is for room 88.
  await cartShows(visit, 0, '$ 0');
  await tapItem(visit, 'Curry chicken rice');
  await goToCheckout(visit);
  await pageButton(visit, 'Room: 12').waitFor();
  // A count doesn't wait. It proves something only because the room button has already been seen,
  // so the checkout is drawn.
  assert.equal(await visit.page.getByText('Table').count(), 0);
  await placeOrder(visit);
  await dialogButton(visit, 'Confirm').click();
  await orderPageOpens(visit);
  assert.equal(postedRecords(visit)[0]?.['spot'], '12');
  // The white space between label and number may be a line break in the card's text, which \s+
  // allows for.
  await eventually(() => orderCard(visit).innerText(), /Room\s+12/);
});

journey('a tablet shows nothing of its last guest to the next one', async (visit) => {
  const { page, backend } = visit;
  const remark = checkout(visit).getByLabel('Remarks');
  const contact = ['Name', 'Phone number', 'E-mail'];
  // Cash is chosen first, so that the contact fields are there to be read. All three are read
  // together and polled until they match in the order of the labels.
  const contactShows = async (...values: string[]) => {
    await chooseMethod(visit, 'Cash');
    const read = (label: string) =>
      paymentArea(visit).getByRole('textbox', { name: label }).inputValue();
    await eventually(() => Promise.all(contact.map(read)), values);
  };

  // Store 91 is put back with the discounts of store 5 and a field for codes. The spreads keep its
  // other settings, and the objects of the known store are not changed in place.
  const { menu, ...store } = backend.world.knownStore(91);
  const { discounts } = backend.world.knownStore(5).menu;
  const settings = { ...menu.settings, discountInput: true };
  backend.world.putStore({ ...store, menu: { ...menu, settings, discounts } });
  await visit.open(IN_ROOM);
  await enterRoom(visit, '88', 'Lee');
  await tapItem(visit, 'Steamed rice');
  await goToCheckout(visit);
  await contactShows('', '', '');
  const lee = ['Ann Lee', '91234567', 'lee@moon.example'];
  // Labels and values are paired by position: the first label, "Name", gets "Ann Lee".
  for (const [index, label] of contact.entries()) {
    await paymentArea(visit).getByRole('textbox', { name: label }).fill(lee[index]!);
  }
  await applyCode(visit, 'SAVE50');
  await dialogButton(visit, 'Continue').click();
  // The code takes the whole price of the rice off, so there is nothing left to pay. Waiting for
  // "attached" is enough, as the element need not be visible.
  await page.locator('app-payment-free').waitFor({ state: 'attached' });
  await placeOrder(visit);
  await orderPageOpens(visit);

  // With a paid order the room is no longer proved, yet the guest is still here.
  await visit.open(IN_ROOM);
  await enterRoom(visit, '88', 'Lee');
  await tapItem(visit, 'Steamed rice');
  await goToCheckout(visit);
  await contactShows(...lee);
  // The remark and the rice are left behind on purpose, without an order. Together with the
  // contact they are what the next guest must not find.
  await remark.fill('Insulin patient');
  await page.goBack();
  await cartShows(visit, 1, '$ 10');

  // Two days after the backend's present time the device has to forget the last guest, though
  // nobody signed out. On the earlier return, without this jump, the contact was still filled in.
  await visit.setClock(new Date(backend.world.now() + 2 * DAY).toISOString());
  await visit.open(IN_ROOM);
  await enterRoom(visit, '12', 'Wong');
  await cartShows(visit, 0, '$ 0');
  await tapItem(visit, 'Steamed rice');
  await goToCheckout(visit);
  await contactShows('', '', '');
  // Read once, without polling: the contact fields have been seen empty just before, so the
  // checkout is already there.
  assert.equal(await remark.inputValue(), '');
});

journey(
  'a guest checks out of a room that owes nothing, and no other',
  async (visit) => {
    const { page, backend } = visit;
    const entry = { title: 'Leave the hotel', route: '#hotelRoomCheckout' };
    backend.world.configure({ nav: { 'side-menu': [entry] } });
    await openMenu(visit, HOTEL);
    await pageButton(visit, 'Leave the hotel').click();

    await nameRoom(visit, '12', 'Wong');
    await dialogButton(visit, 'Next').click();
    await page.getByText('RS-2041').click();
    await eventually(
      () => textsOf(page.locator('app-hotel-bill li')),
      ['circle Club sandwich ($ 118)', 'circle Pot of oolong ($ 42)', 'Tax ($ 16)'],
    );
    // The lines above add up to 118 + 42 + 16 = 176. With 50 taken off, 126 is still owed, so the
    // footer offers OK and no button for checking out.
    await eventually(
      () => textsOf(page.getByRole('dialog').locator('dd, footer button')),
      ['$ 176', '$ 50', '$ 126', 'OK'],
    );
    await dialogButton(visit, 'Back').click();

    await nameRoom(visit, '88', 'Li');
    await dialogButton(visit, 'Next').click();
    await dialogButton(visit, 'Try again').click();
    // After the failed check the room number is kept, and only the last name has to be typed
    // again.
    await eventually(() => page.getByLabel('Room number').inputValue(), '88');
    await page.getByLabel('Last name').fill('Lee');
    await takesPressesAgain(visit);
    await dialogButton(visit, 'Next').click();

    await dialogButton(visit, 'Check out now').click();
    await page.getByRole('heading', { name: 'You have checked out' }).waitFor();
    assert.equal(address(visit).path, '/order/brand/1/hotel-checkout');
    // The rest of the list must be empty: one checkout was sent, for room 88, and none for room
    // 12, which still owes.
    const [request, ...more] = backend.requestsTo('pms/checkout.json');
    assert.equal(request.params['pmsId'], 'half-moon-hotel');
    assert.partialDeepStrictEqual(JSON.parse(request.body), { room: '88', member: { id: 8801 } });
    assert.deepEqual(more, []);
  },
  { viewport: DESKTOP },
);
