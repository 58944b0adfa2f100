/*
 * Runs displayTotal on a real order manager from the test bistro: one cart with containers, then
 * one mixed cart whose line's offer id and court membership change from row to row.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro, voucher } from '@test/records/bistro';
import { DigitalCouponService } from '../../engine/selection/digital-coupon.service';
import { displayTotal } from './display-total';

it('counts the containers that a store sells with its dishes', () => {
  const { add, orders } = openBistro({
    items: { noodles: { packing: 2 }, cola: { backendId: 'BOX' } },
    menu: { settings: { packageCode: 'BOX' } },
  });
  add('noodles');
  expect(displayTotal(orders, TestBed.inject(DigitalCouponService))).toBe(76);
});

it.each([
  { offerId: 'a', inCourt: false, total: 65 },
  { offerId: 'other', inCourt: false, total: 60 },
  { offerId: 'a', inCourt: true, total: 60 },
])("shows of an unlocked line only a voucher's extras: %j", ({ offerId, inCourt, total }) => {
  // The one selected voucher is 'a'. The extras of 5, which part 65 from 60, count only when the
  // line's offer id matches it and no court is joined, because displayTotal adds no extras to a
  // multi order.
  const { add, orders, place, joinCourt } = openBistro();
  const coupons = TestBed.inject(DigitalCouponService);
  coupons.selectedOffers = [voucher('a', 1)];
  add('rice');
  add('sauce');
  add('noodles').categoryType = 'accessory';
  const tart = Object.assign(add('tart'), { offerId });
  tart.groups[0].items.push(Object.assign(place('pickle').item, { quantity: 1 }));
  orders.refreshOrderItem(tart);
  if (inCourt) joinCourt();

  expect(displayTotal(orders, coupons)).toBe(total);
  orders.clear();
  expect(displayTotal(orders, coupons)).toBe(0);
});
