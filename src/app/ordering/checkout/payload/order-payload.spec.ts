import { TestBed } from '@angular/core/testing';
import { bodyOf, type CheckoutOptions, openCheckoutPage, pass } from '@test/pages/checkout-page';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { OrderContext } from '../../../core/context/order/order-context';
import { CateringService } from '../../../engine/menu/catering.service';
import { CheckoutState } from '../page/checkout-state';
import { CheckoutPayments } from '../pricing/checkout-payments';
import { OrderPayload } from './order-payload';

const ANN = { id: 7, guest: false, marketing: true, firstName: 'Ann', sessionId: 'S7' };

/** The record as it goes over the wire. */
async function placed(options: CheckoutOptions) {
  const { get, orders } = await openCheckoutPage(options);
  return JSON.parse(JSON.stringify(await get(OrderPayload).forPlacing(orders.order!)));
}

describe('The record of an order', () => {
  it('of a guest has their contact, and no member id', async () => {
    const { get, orders, price } = await openCheckoutPage({ member: { id: 3, guest: true } });
    await price();
    get(CheckoutPayments).paymentInstance?.guestInputForm.patchValue({
      name: ' Bo ',
      countryCode: '+852',
      phone: '91234567',
    });
    const record = get(OrderPayload).forPricing(orders.order!);
    expect(record).toMatchObject({ username: 'Bo', phone: '91234567', phoneNotify: false });
    expect([record['memberId'], record['email'], record['tips']]).toEqual(Array(3).fill(undefined));
  });

  it('of a member names them, their session, and where the order can be followed', async () => {
    const record = await placed({
      member: ANN,
      brand: { verificationGroups: [{ id: 1, type: 'age' }] },
      before: () => (TestBed.inject(OrderContext).verified = ['1', 9]),
    });
    expect(record).toMatchObject({
      member: { firstName: 'Ann' },
      memberId: 7,
      session: 'S7',
      spotSession: null,
      ageVerified: true,
      trackerUrl: `${location.origin}/order/store/5/order/@orderId?locale=en`,
    });
  });

  it.each([
    [{}, null],
    [{ bindMemberId: 8, bindMember: { phone: '8' } }, { phone: '8' }],
  ])('of a table tied to %j has the member %j, whoever orders', async (extra, member) => {
    const before = () => (TestBed.inject(OrderContext).session = { extra });
    const record = await placed({ mode: 'byod', query: 'key=K1', member: ANN, before });
    expect(record).toMatchObject({ member, session: 'K1', spotSession: 'K1' });
  });

  // The clock stands at 04:00 UTC, the store is in GMT+8 and needs 20 minutes.
  it.each([
    ['takeaway', null, { pickupTime: '04:20' }],
    ['dinein', '13:00', { pickupTime: '05:00', timeSlotId: 's' }],
    ['delivery', null, { addressId: 4 }],
    ['delivery', '13:00', { schedule: '05:00', timeSlotId: 's', addressId: 4 }],
    ['catering', '13:00', { schedule: '05:00', addressId: 6 }],
    ['byod', '13:00', {}],
    ['delivery', '13:00', { schedule: '05:00', addressId: 4 }, 6],
  ])('for %s at %s says %j', async (mode, startTime, expected, storeId = 5) => {
    const before = () => {
      const scheduleTime = startTime ? { id: 's', storeId, startTime } : null;
      const time = { asap: !startTime, scheduleDate: '2026-01-05', scheduleTime };
      TestBed.inject(DirectoryContext).state = { ...time, deliveryAddress: { id: 4 } };
      TestBed.inject(CateringService).setDistributeMethod('delivery');
      TestBed.inject(CateringService).setDeliveryAddress({ id: 6 });
    };
    const { pickupTime, schedule, timeSlotId, addressId } = await placed({ mode, before });
    const clock = (time?: number) => time && new Date(time).toISOString().slice(11, 16);
    const told = {
      pickupTime: clock(pickupTime),
      schedule: clock(schedule),
      timeSlotId,
      addressId,
    };
    expect(told).toEqual(expected);
  });

  it.each([
    [undefined, { showMemberMarketing: true, memberMarketing: true }],
    [false, { showMemberMarketing: true, memberMarketing: false }],
    [true, { showMemberMarketing: false }],
  ])('asks a member who has answered %s to news with %j', async (marketing, question) => {
    const member = { ...ANN, marketing: undefined, membership: { marketing } };
    const { get } = await openCheckoutPage({ member });
    expect(get(CheckoutState)).toMatchObject(question);
  });

  it("tells a member's new consent only when placing, and goes on if that fails", async () => {
    const { get, open, orders } = await openCheckoutPage({
      member: { ...ANN, marketing: undefined },
    });
    const updates = () => open('member.json').filter(({ request }) => request.method === 'PUT');
    expect([bodyOf(open('calculate.json')[0]).marketing, updates()]).toEqual([true, []]);

    const record = get(OrderPayload).forPlacing(orders.order!);
    await pass();
    updates()[0].error(new ProgressEvent('error'));
    expect(await record).toMatchObject({ marketing: true });
  });

  it('does not sign up for news who signs in after another member was asked', async () => {
    const { get, orders } = await openCheckoutPage({ member: { ...ANN, marketing: undefined } });
    TestBed.inject(MemberContextManager).setMemberData({ ...ANN, id: 8, marketing: false });
    await pass();
    const record = get(OrderPayload).forPricing(orders.order!);
    expect([record['memberId'], record['marketing']]).toEqual([8, undefined]);
  });

  it.each([
    ['takeaway', true],
    ['byod', undefined],
  ])("for %s has a guest's consent only where it is asked for: %s", async (mode, marketing) => {
    const record = await placed({ mode, settings: { acceptMarketingInPaymentPage: true } });
    expect(record.marketing).toBe(marketing);
  });

  it.each([
    [0, undefined],
    [1, '123'],
  ])('with points tab %i has the partner card %s', async (tab, kavriloId) => {
    const { get, orders } = await openCheckoutPage();
    orders.order!.kavriloId = '123';
    get(CheckoutState).selectedPointCollectionTabIndex = tab;
    expect((await get(OrderPayload).forPlacing(orders.order!))['kavriloId']).toBe(kavriloId);
    expect(orders.order?.kavriloId).toBe('123');
  });
});
