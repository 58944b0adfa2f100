/*
 * Checks how a stay's bills are totalled, how a room check becomes one stored record, and what a
 * new guest may still find of the last one. The service comes from an app whose brand has the
 * `pmsId` P1, and the tests hand it records as a hotel would answer them. The last table calls
 * `guestOf` and `isForeignCart` directly, since they need no service.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { LocalStorageService } from '../../core/backend/storage/local-storage.service';
import { HostTakeover } from '../../platform/container/host-takeover';
import { guestOf, type HotelBill, type HotelRoom, isForeignCart } from './hotel-records';
import { HotelService } from './hotel.service';

describe('HotelService', () => {
  beforeEach(() => void setUpApp({ brand: { pmsId: 'P1' } }));
  const orderitems = [{ items: [{ name: 'Tea' }] }];

  // The numbers stand for outstanding, due, grand total and paid. In the first row 120 + 0 - 20
  // leaves 100 outstanding, while only the first bill is both due and itemised, which gives 120
  // and 150. In the second, the floating-point remainder must round to 0.
  it.each<[HotelBill[] | undefined, number[]]>([
    [
      [
        { chargeAmount: 120, grandTotal: 150, orderitems },
        { chargeAmount: 0, grandTotal: 50, orderitems, payments: [{ amount: 50 }] },
        { chargeAmount: -20 },
      ],
      [100, 120, 150, 50],
    ],
    [
      [{ chargeAmount: 0.1 }, { chargeAmount: 0.2 }, { chargeAmount: -0.3 }],
      [0, 0, 0, 0],
    ],
    [undefined, [0, 0, 0, 0]],
  ])('sums up %j', (bills, [outstandingAmount, chargeAmount, grandTotal, totalPayment]) => {
    const hotel = TestBed.inject(HotelService);
    hotel.setCheckoutData({ bills, grandTotal: 999 });
    expect(hotel.checkoutData).toEqual({
      bills,
      outstandingAmount,
      chargeAmount,
      grandTotal,
      totalPayment,
    });
  });

  it("stores a room check's records as one", () => {
    const hotel = TestBed.inject(HotelService);
    hotel.setLocal([
      { id: 7, lastName: 'Lee' },
      { id: 9, extra: { room: { roomNo: '88' } } },
    ]);
    expect(hotel.getHotelRoomData()).toMatchObject({
      id: 9,
      lastName: 'Lee',
      room: '88',
      pmsId: 'P1',
    });
  });

  it.each([
    ['another guest', 9, [null, undefined]],
    ['the same guest', 7, ['lee@moon.example', 'lee@moon.example']],
  ])('what %s finds of the last contact, also back in the phone app', async (_, id, left) => {
    const hotel = TestBed.inject(HotelService);
    const host = TestBed.inject(HostTakeover);
    const prove = (guest: number) =>
      hotel.takeRoom([{ id: guest, extra: { room: { roomNo: '8' } } }]);
    await prove(7);
    // Set only after the first proof, so that it is the second proof that decides whether the
    // contact stays.
    host.guestEmail = 'lee@moon.example';
    LocalStorageService.setLocal('tessaly-guest-email', host.guestEmail);
    await prove(id);
    expect([LocalStorageService.getLocal('tessaly-guest-email'), host.guestEmail]).toEqual(left);
  });

  const stay = (room: string, start?: string, end?: string): HotelRoom => ({
    room,
    extra: { room: { start, end } },
  });
  // The new start is compared with the former end: 4 March against 4 March counts as left, 2 March
  // does not. Without a start nobody counts as left, and the room number alone decides.
  it.each([
    ['travels with the last one', stay('88', '2026-03-02', '2026-03-04'), false],
    ['comes after the last one', stay('88', '2026-03-04', '2026-03-06'), true],
    ['has another room', stay('12', '2026-03-02', '2026-03-04'), true],
    ['has an unknown stay', stay('88'), false],
  ])('a cart for room 88, seen by a guest who %s', (_, proved, isForeign) => {
    const former = guestOf(stay('88', '2026-03-02', '2026-03-04'));
    expect(isForeignCart('88', former, proved)).toBe(isForeign);
  });
});
