import { TestBed } from '@angular/core/testing';
import { overStandIn } from '@test/over-stand-in';
import { openBistro } from '@test/records/bistro';
import { render } from '@test/render';
import type { HotelBill } from '../../engine/hotel/hotel-records';
import { HotelService } from '../../engine/hotel/hotel.service';
import { HotelRoomCheckoutConfirmPageComponent } from './hotel-room-checkout-confirm-page.component';
import { HotelRoomCheckoutPageComponent } from './hotel-room-checkout-page.component';
import { HotelRoomDiningAuthPageComponent } from './hotel-room-dining-auth-page.component';

const OFFLINE = "We couldn't connect. Please check your internet connection and try again.";

describe('the confirm page', () => {
  // Opens the page on a stay with a bill for each amount, labelled by it: 30 gives 'B30'.
  function open(amounts: number[], roomNumber = '88') {
    const { backend, provider } = overStandIn();
    const { alert } = openBistro({ providers: [provider] });
    const bills = amounts.map((chargeAmount): HotelBill => ({
      backendId: `B${chargeAmount}`,
      chargeAmount,
    }));
    // Must come before the render, since the page reads the stay once, while it is being created.
    TestBed.inject(HotelService).setCheckoutData({ bills, roomNumber });
    return { backend, alert, page: render(HotelRoomCheckoutConfirmPageComponent) };
  }

  // Bills of 30 and -30 cancel out, so checking out is offered and no bill is listed. With 0.01
  // still owed, that bill appears, the one of 0 is left out, and the button merely says OK.
  it.each([
    [[30, -30], ['Check out now']],
    [
      [0.01, 0],
      ['B0.01', 'OK'],
    ],
  ])('with bills of %j shows %j', (amounts, shown) => {
    const { page } = open(amounts);
    expect(page.texts('summary b:first-child, footer button')).toEqual(shown);
  });

  // Room 12 is refused with no fault set, which gives the page's own wording. A failure that
  // carries a message shows that message instead.
  it.each([
    ['refuses', undefined, 'Unable to checkout. Please try again.'],
    ['fails', { status: 503, message: 'The desk is closed.' }, 'The desk is closed.'],
  ])('says so when the hotel %s', async (_, failure, text) => {
    const { page, backend, alert } = open([], '12');
    if (failure) backend.faults.fail('checkout.json', failure);
    page.tap('Check out now');
    await vi.waitFor(() => expect(alert).toHaveBeenCalledExactlyOnceWith('', text));
    // Without a checkout time the stay has not been ended, so the guest can try again.
    expect(TestBed.inject(HotelService).checkoutData?.checkoutTime).toBeUndefined();
  });

  // The stay is in room 88. A stored proof for 88 is gone after checkout, while one for room 12
  // remains.
  it.each([
    ['88', null],
    ['12', '12'],
  ])('ends the proof of room 88, not that of another: %s', async (room, left) => {
    const { page } = open([]);
    const hotel = TestBed.inject(HotelService);
    hotel.setLocal([{ id: 1, extra: { room: { roomNo: room } } }]);
    page.tap('Check out now');
    // The time is set once the answer has arrived; reading the stored room earlier would find it
    // unchanged.
    await vi.waitFor(() => expect(hotel.checkoutData?.checkoutTime).toBeDefined());
    expect(hotel.getHotelRoomData()?.room ?? null).toBe(left);
  });

  it('closes the dialogs when there is no stay to show', () => {
    const { closed } = openBistro();
    const page = render(HotelRoomCheckoutConfirmPageComponent);
    expect([closed, page.all('button')]).toEqual([['all'], []]);
  });
});

// Checking out tells missing fields from an empty list: the former raises an alert and blocks
// sending, the latter can be sent as it is. Dining raises the alert for an empty list too.
it.each([
  ['checking out', undefined, HotelRoomCheckoutPageComponent, { alerts: 1, canSend: false }],
  ['checking out', [], HotelRoomCheckoutPageComponent, { alerts: 0, canSend: true }],
  ['dining', [], HotelRoomDiningAuthPageComponent, { alerts: 1, canSend: false }],
])('%s with the fields %j', (_, checkRoomFields, component, expected) => {
  const { alert } = openBistro({ context: { form: { checkRoomFields } } });
  const canSend = render<unknown>(component).all('[type=submit]:enabled').length > 0;
  expect({ alerts: alert.mock.calls.length, canSend }).toEqual(expected);
});

// A malformed answer says nothing about the guest's details, so both forms must show the
// connection text, and show it once.
it.each([
  ['checking out', HotelRoomCheckoutPageComponent],
  ['dining', HotelRoomDiningAuthPageComponent],
])('%s does not call the details wrong when the answer has broken off', async (_, component) => {
  const { backend, provider } = overStandIn();
  const checkRoomFields = [{ name: 'room', title: 'room', input: 'text' }];
  const { alert } = openBistro({ providers: [provider], context: { form: { checkRoomFields } } });
  backend.faults.fail('checkroomdetails.json', 'malformed');
  render<unknown>(component).all('[type=submit]')[0].click();
  await vi.waitFor(() => expect(alert).toHaveBeenCalledExactlyOnceWith('', OFFLINE));
});
