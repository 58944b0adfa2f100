import { TestBed } from '@angular/core/testing';
import { openBistro, voucher } from '@test/records/bistro';
import { RoutingService } from '../../platform/navigation/routing.service';
import { DigitalCouponService } from './digital-coupon.service';

function selectCoupons() {
  const discounts = ['cakes', 'drinks', 'cakes'].map((code, index) => ({
    id: index + 1,
    benefits: [{ type: 'unlock', code }],
  }));
  const bistro = openBistro({ menu: { discounts } });
  const coupons = TestBed.inject(DigitalCouponService);
  bistro.orders.selectedOffers = [
    voucher('a', 1),
    voucher('b', 1),
    voucher('c', 2),
    voucher('d', 2),
    voucher('e', 3),
  ];
  coupons.setSelectedOffer();
  Object.assign(bistro.add('tart'), { discountId: '1#a', offerId: 'a' });
  return { ...bistro, coupons };
}

it("offers each unspent coupon its own discount's category", () => {
  const { coupons, opened } = selectCoupons();
  coupons.openUnlockDialog();
  expect(opened[0].input).toMatchObject({
    isCoupon: true,
    unlocks: [
      { offerId: 'b', category: { id: 'cakes' } },
      { offerId: 'c', category: { id: 'drinks' } },
      { offerId: 'd', category: { id: 'drinks' } },
      { offerId: 'e', category: { id: 'cakes' } },
    ],
  });
});

it('removes a coupon with what it paid for', () => {
  const { coupons, summary } = selectCoupons();
  coupons.deleteSeletedCoupon(coupons.selectedOffers[1]);
  expect(summary()).toEqual(['1 tart']);
  coupons.deleteSeletedCoupon(coupons.selectedOffers[0]);
  expect(summary()).toEqual([]);
  expect(coupons.selectedOffers.map(({ id }) => id)).toEqual(['c', 'd', 'e']);
});

it.each([
  [{ digitalStoreId: 88 }, ['/order/store/88/mode/takeaway']],
  [{}, []],
])('with the settings %j the virtual store is at %j', (settings, paths) => {
  openBistro({ settings });
  const coupons = TestBed.inject(DigitalCouponService);
  const routing = TestBed.inject(RoutingService);
  const navigate = vi.spyOn(routing, 'navigate').mockResolvedValue();
  coupons.goToVirtualStore(routing, 1);
  expect(navigate.mock.calls.map(([path]) => path)).toEqual(paths);
  expect(coupons.isDigitalCouponStore()).toBe(paths.length > 0);
});
