/*
 * Drives the coupon holder with fake HTTP answers: signing in sets the member data and calls
 * follow, and the requests for offers are then counted, answered or failed. Together the cases pin
 * one request for each session, cancelling when the member changes, and a new try after a failure.
 * The last case checks the filter by way to order without any set-up.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { MemberContext } from '../../../../core/context/member/member-context';
import { MemberContextManager } from '../../../../core/context/member/member-context-manager';
import { Data } from '../../../../model/data';
import { Offer } from '../../../../model/order/offer';
import type { OrderMode } from '../../../../model/order/order-mode';
import { MemberOffers } from './member-offers';
import { offersFor } from './offers-for-you.component';

function setUp() {
  const { http } = setUpApp({ providers: [MemberOffers] });
  const offers = TestBed.inject(MemberOffers);
  const members = TestBed.inject(MemberContextManager);
  // Matching takes the requests out of the pending list, so each call returns only those made
  // since the call before.
  const requests = () => http.match(({ url }) => url.includes('crm/offer.json'));
  const signIn = (id: number, status = 'active') => {
    const sessionId = `session-${id}`;
    members.setMemberData({ id, guest: false, sessionId, membership: { status } });
    offers.follow();
  };
  const ids = () => offers.activeRewards.map(({ id }) => id);
  return { offers, members, requests, signIn, ids };
}

describe('MemberOffers', () => {
  it('loads once for each member, and shows nobody the coupons of another', async () => {
    const { offers, members, requests, signIn, ids } = setUp();
    signIn(7);
    offers.follow();
    const [first, ...more] = requests();
    expect([more, offers.isLoading]).toEqual([[], true]);

    signIn(8);
    expect(first.cancelled).toBe(true);
    // Number 82 is marked as used and 83 carries an expiry of 1, so only 81 is expected to remain.
    requests()[0].flush({ data: [{ id: 81 }, { id: 82, used: true }, { id: 83, expire: 1 }] });
    offers.follow();
    expect([ids(), requests(), offers.isLoading]).toEqual([[81], [], false]);
    expect(TestBed.inject(MemberContext).availableRewards).toEqual(offers.activeRewards);

    await members.signOut();
    offers.follow();
    expect([ids(), requests()]).toEqual([[], []]);
  });

  it('tries again after a failure, and asks only for a valid membership', () => {
    const { offers, requests, signIn, ids } = setUp();
    signIn(7, 'expired');
    expect(requests()).toEqual([]);
    // An empty status passes as valid, while 'expired' above sends no request at all.
    signIn(8, '');
    requests()[0].flush(null, { status: 500, statusText: 'Busy' });
    expect(offers.isLoading).toBe(false);
    offers.follow();
    requests()[0].flush({ data: [{ id: 81 }] });
    expect(ids()).toEqual([81]);
  });
});

it('shows the first eight coupons for a way to order, and those that name it', () => {
  const offer = (id: number, modes?: OrderMode[]) =>
    Data.toData(Offer, { id, reward: { id, discount: { id, modes } } });
  const offers = [offer(1), offer(2, ['delivery'])];
  // Ids 11 to 20 make ten coupons for takeaway, so the list must end at 18, the eighth. Coupon 1
  // names no way to order and appears in neither list.
  for (let id = 11; id <= 20; id++) offers.push(offer(id, ['dinein', 'takeaway']));
  const idsFor = (mode: OrderMode) => offersFor(offers, mode).map(({ id }) => id);
  expect(idsFor('takeaway')).toEqual([11, 12, 13, 14, 15, 16, 17, 18]);
  expect(idsFor('delivery')).toEqual([2]);
});
