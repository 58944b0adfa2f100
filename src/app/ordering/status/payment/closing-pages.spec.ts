/*
 * Renders the pay-later page and the hotel summary and compares their texts with prepared records.
 * The records must be in place before the render, as the hotel page reads its data while it is
 * constructed.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { render } from '@test/render';
import { HotelService } from '../../../engine/hotel/hotel.service';
import { HotelCheckoutSummaryPageComponent } from './hotel-checkout-summary-page.component';
import { PayLaterCheckoutPageComponent } from './pay-later-checkout-page.component';

it('the pay-later page names the amount on its button', () => {
  Object.assign(openBistro().orders.order!, { chargeAmount: 12.5 });
  expect(render(PayLaterCheckoutPageComponent).texts('.next')).toEqual(['Buy ($12.5)']);
});

it('the hotel summary tells the stay, and has no row for a missing e-mail', () => {
  openBistro();
  const room = { roomNo: 812, start: '2024-03-01', end: '2024-03-03' };
  // Date counts months from 0, so month 2 is March. The member has no e-mail, which leaves three
  // values after the heading: room, name and stay.
  TestBed.inject(HotelService).checkoutData = {
    checkoutTime: new Date(2024, 2, 5, 14, 7).getTime(),
    members: [{ lastName: 'Chan', extra: { room } }],
  };
  expect(render(HotelCheckoutSummaryPageComponent).texts('h2, dd')).toEqual([
    'Checked out: 05-Mar-2024 14:07',
    '812',
    'Chan',
    '1-Mar-2024 - 3-Mar-2024',
  ]);
});
