/*
 * Checks that the running order knows who orders: a member gets the discount for members, a guest
 * the one for guests, whatever the sequence of signing in, opening an order, reloading and signing
 * out. Each test begins with `start`, which sets the app up and refills the shared `orders`. A
 * test then opens the order of a store or of a food court, and `discounts` runs two rival offers
 * through `DiscountManager`. The last tests cover a cart that is set aside and what a copy of the
 * order contains.
 */
import { TestBed } from '@angular/core/testing';
import { settle, setUpApp } from '@test/pages/app';
import { makeOrder } from '@test/records/order';
import { makeStore } from '@test/records/store';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { Data } from '../../model/data';
import { Discount } from '../../model/discount/discount';
import { Court } from '../../model/store/court';
import { OrderContextManager } from '../loading/order-context-manager';
import { DiscountManager } from './discount-manager';
import { OrderManager } from './order-manager';

const MEMBER = {
  id: 7,
  backendId: '1007',
  sessionId: 's7',
  guest: false,
  tier: 'Gold',
  membership: { usablePoints: 30 },
};
/**
 * Has a session like a member, but `guest: true` must still lead to the guest offer.
 */
const GUEST = { id: 9, sessionId: 's9', guest: true, method: 'device' };

/**
 * The id repeats the type of the condition, so the ids that `discounts` returns tell which
 * condition was met.
 */
const offer = (type: string, more: object = {}) => ({
  id: type,
  enabled: true,
  conditions: [{ type, ...more }],
  benefits: [{ type: 'amount', amount: 5 }],
});

describe('who orders', () => {
  let orders: OrderManager;

  const grill = () => makeStore({ items: [{ id: 'burger', price: 50 }] });
  const court = Data.toData(Court, { id: 1, stores: [{ id: 5 }, { id: 6 }] });
  // These read `orders` only when called, so after a reload they open the order on the new
  // manager.
  const OPENINGS = {
    store: () => void orders.createOrder(grill(), 'takeaway'),
    court: () => orders.createSwitchCourtOrder(court, grill(), 'takeaway'),
  };

  const signIn = async (member: object) => {
    TestBed.inject(MemberContextManager).setMemberData(member);
    await settle();
  };
  const signOut = () => TestBed.inject(MemberContextManager).signOut();
  /** The discounts that the engine gives on the running order. */
  const discounts = () => {
    const records = [offer('member', { member: true, tiers: ['Gold'] }), offer('guest')];
    const { order, multi } = orders;
    const engine = TestBed.inject(DiscountManager);
    const promotions = Data.toDataArray(Discount, records);
    if (multi) engine.applyWholeOrderDiscounts(order!, promotions);
    else engine.applyPromotions(order!, promotions);
    return order!.discounts.map(({ id }) => id);
  };

  const start = (keepStorage = false) => {
    setUpApp({ keepStorage });
    // TestBed creates a service when it is first injected, so the manager has to be asked for here
    // although nothing uses the result.
    TestBed.inject(OrderContextManager);
    orders = TestBed.inject(OrderManager);
  };
  beforeEach(() => start());

  describe.each(Object.entries(OPENINGS))('in the order of a %s', (_, open) => {
    it.each([
      ['member', 'who was here before', async () => (await signIn(MEMBER), open())],
      ['member', 'who signs in later', async () => (open(), await signIn(MEMBER))],
      ['member', 'after a reload', async () => (await signIn(MEMBER), start(true), open())],
      ['guest', 'who was a member', async () => (await signIn(MEMBER), open(), await signOut())],
      ['guest', 'whom the device signs in', async () => (open(), await signIn(GUEST))],
    ])('gives the discount for a %s %s', async (expected, _, arrive) => {
      // The row decides the sequence of steps; the burger follows only when both the order and the
      // person are settled.
      await arrive();
      await settle();
      orders.addSingleItemById('burger');
      expect(discounts()).toEqual([expected]);
    });
  });

  it('is told to a cart that waits while a placed order is paid, but not to that order', async () => {
    OPENINGS.store();
    orders.addSingleItemById('burger');
    orders.holdPlacedOrder(makeOrder({ member: { id: 3 } }), grill());
    await signIn(MEMBER);
    orders.setMemberPoints(MEMBER);
    // Signing in and setting the points both happened while the placed order was the running one,
    // yet it keeps its own member 3.
    expect(orders.order?.member?.id).toBe(3);
    orders.takeCartBack();
    // The waiting cart has learned of the member meanwhile; its number is the `backendId` '1007'
    // turned into a number.
    expect(orders.order).toMatchObject({ memberNumber: 1007, usablePoints: 30 });
    expect(discounts()).toEqual(['member']);
  });

  it.each(Object.entries(OPENINGS))(
    'stays here when the order of a %s is sent',
    async (_, open) => {
      await signIn(MEMBER);
      open();
      // The spread copies enumerable properties only. `setOrderMember` defines `member` as not
      // enumerable, so 's7' stays out of the text; a plain assignment would let it in.
      expect(JSON.stringify({ ...orders.order })).not.toContain(MEMBER.sessionId);
    },
  );
});
