/*
 * Checks the displayed total and the category lookup of OrderPageBase against the bistro records.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro, voucher } from '@test/records/bistro';
import { OrderPageBase } from './order-page-base';

/**
 * The class calls inject() in its field initialisers, so a bare `new` would throw.
 */
const createBase = () => TestBed.runInInjectionContext(() => new OrderPageBase());

// The 5 between 60 and 65 is the tart line's total less its first item's price. It counts only if
// the line's offerId matches a selected voucher and the order is not a court's.
it.each([
  { offerId: 'a', inCourt: false, total: 65 },
  { offerId: 'other', inCourt: false, total: 60 },
  { offerId: 'a', inCourt: true, total: 60 },
])("shows of an unlocked line only a voucher's extras: %j", ({ offerId, inCourt, total }) => {
  const { add, orders, place, joinCourt } = openBistro();
  const base = createBase();
  base.digitalCouponService.selectedOffers = [voucher('a', 1)];
  add('rice');
  add('sauce');
  add('noodles').categoryType = 'accessory';
  const tart = Object.assign(add('tart'), { offerId });
  tart.groups[0].items.push(Object.assign(place('pickle').item, { quantity: 1 }));
  orders.refreshOrderItem(tart);
  if (inCourt) joinCourt();

  expect(base.getDisplayTotal()).toBe(total);
  orders.clear();
  expect(base.getDisplayTotal()).toBe(0);
});

// The gap keeps later categories at their positions.
it("leaves a gap for a group's category that is not available", () => {
  const { place } = openBistro();
  const group = { id: 'food', categoryIds: ['breakfast', 'mains'] };
  expect(createBase().findGroupCats(group)).toEqual([undefined, place('rice').category]);
});
