import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { MemberContext } from '../../../core/context/member/member-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { Data } from '../../../model/data';
import { Offer } from '../../../model/order/offer';
import { EwalletService } from '../ewallet.service';
import { MemberRefresh } from './member-refresh.service';
import { usableOffers } from './usable-offers';

describe('MemberRefresh', () => {
  it.each(['refresh', 'refreshQuietly'] as const)(
    '%s takes the record, unless the member has signed out meanwhile',
    (operation) => {
      const { http } = setUpApp({ context: { crm: { features: ['stampcard'] } } });
      const members = TestBed.inject(MemberContextManager);
      const context = TestBed.inject(MemberContext);
      const answer = (points: number) =>
        http
          .expectOne(({ url }) => url.includes('crm/member.json'))
          .flush({ data: { id: 7, guest: false, membership: { points } } });
      members.setMemberData({ id: 7, guest: false, sessionId: 'MEI' });

      TestBed.inject(MemberRefresh)[operation]().subscribe();
      const [{ request }] = http.match(({ url }) => url.includes('crm/member.json'));
      expect(request.params.toString()).toContain('brandId=1&fetchAllSc=true');
      TestBed.inject(MemberRefresh)[operation]().subscribe();
      answer(40);
      expect(context.membership?.points).toBe(40);

      TestBed.inject(MemberRefresh)[operation]().subscribe();
      void members.signOut();
      answer(50);
      expect([context.member, context.membership]).toEqual([null, null]);
    },
  );
});

it('keeps the newest balance, whichever answer comes last', () => {
  const { http } = setUpApp();
  const context = TestBed.inject(MemberContext);
  signInMei({ id: 7 });
  const refresh = TestBed.inject(MemberRefresh);
  refresh.refresh().subscribe();
  refresh.refreshQuietly().subscribe();
  const [older, newer] = http.match(({ url }) => url.includes('crm/member.json'));
  newer.flush({ data: { id: 7, membership: { points: 95 } } });
  older.flush({ data: { id: 7, membership: { points: 120 } } });
  expect(context.membership?.points).toBe(95);
});

it('asks anew for a balance that an order has changed meanwhile', () => {
  const { http } = setUpApp();
  signInMei({ id: 7, ecredit: { balance: 100 } });
  const wallet = TestBed.inject(EwalletService);
  const requests = () => http.match(({ url }) => url.includes('crm/member.json'));
  const answer = (balance: number) => ({ data: { id: 7, guest: false, ecredit: { balance } } });
  TestBed.inject(MemberRefresh).refreshInBackground();
  const [older] = requests();
  wallet.handleEwallet({ afterEcredit: 52 });
  if (!older.cancelled) older.flush(answer(100));
  expect(wallet.getMemberEwallectTotal()).toBe(52);
  requests()[0].flush(answer(50));
  expect(wallet.getMemberEwallectTotal()).toBe(50);
});

it('of the coupons, those can be used that are neither used nor over', () => {
  const offers = [
    { id: 1, start: 1 },
    { id: 2, start: 3, expire: 100 },
    { id: 3, start: 2, expire: 99 },
    { id: 4, start: 4, used: true },
  ].map((offer) => Data.toData(Offer, offer));
  const ids = (options: object) =>
    usableOffers(offers, { now: 100, ...options }).map(({ id }) => id);
  expect([ids({}), ids({ latestFirst: true })]).toEqual([
    [1, 2],
    [2, 1],
  ]);
});
