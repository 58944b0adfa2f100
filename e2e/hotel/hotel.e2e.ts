import assert from 'node:assert/strict';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP } from '../harness/visit.ts';
import {
  alertSays,
  goToCheckout,
  haveSavedCart,
  orderPageOpens,
  placeOrder,
  postedRecords,
  TWO_CURRIES,
} from '../steps/checkout.ts';
import { HOTEL, HOTEL_MODES, nameRoom, provedRoom } from '../steps/hotel.ts';
import { address, cartShows, modeBar, openMenu } from '../steps/menu.ts';
import { orderCard } from '../steps/orders.ts';
import { dialogButton, pageButton, takesPressesAgain, textsOf } from '../steps/page.ts';

const ROOM_CHECK = 'checkroomdetails.json';

journey('a guest proves their room to dine in it, until they order a takeaway', async (visit) => {
  await visit.open(HOTEL_MODES);
  await dialogButton(visit, 'Dine-in').click();

  await nameRoom(visit, '88', 'Li');
  await dialogButton(visit, 'Next').click();
  await alertSays(visit, 'We could not confirm your room');
  assert.equal(await provedRoom(visit), null);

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

  await openMenu(visit, HOTEL);
  await eventually(() => provedRoom(visit), null);
});

journey("who comes to the hotel's menu proves a room there, and orders to it", async (visit) => {
  const dineIn = '/order/store/91/mode/dinein?brandId=1';
  const roomForm = visit.page.locator('app-room-form');
  const proveRoom = async (room: string, lastName: string) => {
    await nameRoom(visit, room, lastName);
    await dialogButton(visit, 'Next').click();
    await eventually(() => address(visit).query['spot'], room);
    assert.equal(address(visit).path, '/order/store/91/mode/dinein');
    await modeBar(visit).getByText(room).first().waitFor();
  };
  await haveSavedCart(visit, TWO_CURRIES, dineIn);
  await visit.open(dineIn);
  // Nobody gets past the question by closing it, nor may a room be typed in its place later.
  await roomForm.waitFor();
  await dialogButton(visit, 'Close').click();
  await roomForm.waitFor({ state: 'detached' });
  await goToCheckout(visit);
  await visit.page.getByRole('button', { name: 'Enter your room' }).click();
  await proveRoom('88', 'Lee');
  // On the next visit the room is known.
  await visit.open(dineIn);
  await modeBar(visit).getByText('88').first().waitFor();
  await modeBar(visit).getByRole('button', { name: 'Change' }).click();
  await proveRoom('12', 'Wong');
  await cartShows(visit, 2, '$ 124');
  await goToCheckout(visit);
  await pageButton(visit, 'Room: 12').waitFor();
  assert.equal(await visit.page.getByText('Table').count(), 0);
  await placeOrder(visit);
  await dialogButton(visit, 'Confirm').click();
  await orderPageOpens(visit);
  assert.equal(postedRecords(visit)[0]?.['spot'], '12');
  await eventually(() => orderCard(visit).innerText(), /Room\s+12/);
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
    await eventually(
      () => textsOf(page.getByRole('dialog').locator('dd, footer button')),
      ['$ 176', '$ 50', '$ 126', 'OK'],
    );
    await dialogButton(visit, 'Back').click();

    await nameRoom(visit, '88', 'Li');
    await dialogButton(visit, 'Next').click();
    await dialogButton(visit, 'Try again').click();
    await eventually(() => page.getByLabel('Room number').inputValue(), '88');
    await page.getByLabel('Last name').fill('Lee');
    await takesPressesAgain(visit);
    await dialogButton(visit, 'Next').click();

    await dialogButton(visit, 'Check out now').click();
    await page.getByRole('heading', { name: 'You have checked out' }).waitFor();
    assert.equal(address(visit).path, '/order/brand/1/hotel-checkout');
    const [request, ...more] = backend.requestsTo('pms/checkout.json');
    assert.equal(request.params['pmsId'], 'half-moon-hotel');
    assert.partialDeepStrictEqual(JSON.parse(request.body), { room: '88', member: { id: 8801 } });
    assert.deepEqual(more, []);
  },
  { viewport: DESKTOP },
);
