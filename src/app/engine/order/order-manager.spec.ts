import { TestBed } from '@angular/core/testing';
import { settle, setUpApp } from '@test/pages/app';
import { makeOrder } from '@test/records/order';
import { makeStore, placeOf } from '@test/records/store';
import { StorageService } from '../../core/backend/storage/storage.service';
import { OrderContext } from '../../core/context/order/order-context';
import type { SavedCart } from '../../core/context/order/order-session';
import { Data } from '../../model/data';
import { Order } from '../../model/order/order';
import { Court } from '../../model/store/court';
import { OrderContextManager } from '../loading/order-context-manager';
import { OrderManager } from './order-manager';

const grill = () => makeStore({ items: [{ id: 'burger', price: 10 }] });
const cafe = (menu = {}) =>
  makeStore({
    id: 6,
    items: [{ id: 'tea', price: 4, serviceChargeable: true }],
    unlocks: [{ id: 'gifts', items: [{ id: 'cake', price: 6 }] }],
    menu,
  });
const court = (id = 1) => Data.toData(Court, { id, stores: [{ id: 5 }, { id: 6 }] });

describe('OrderManager', () => {
  let orders: OrderManager;
  const saved = () => JSON.parse(JSON.stringify(Order.toOrderData(orders.order!)));
  const subTotals = () => orders.order?.subs?.map(({ total }) => total);

  beforeEach(() => {
    setUpApp();
    orders = TestBed.inject(OrderManager);
  });

  function fillCourt() {
    const store = cafe();
    orders.createSwitchCourtOrder(court(), grill(), 'takeaway');
    orders.addSingleItemById('burger');
    orders.addSingleItemById('burger');
    orders.createSwitchCourtOrder(court(), store, 'takeaway');
    const tea = orders.addSingleItemById('tea');
    orders.addSingleItemById('cake');
    return { tea, cake: placeOf(store, 'cake').item };
  }

  it('sums the stores of a food court, and changes only the active one', () => {
    const { tea, cake } = fillCourt();
    expect([orders.order?.total, subTotals()]).toEqual([30, [20, 10]]);
    orders.switchManager(5);
    orders.switchManager('6');
    orders.minusOrderItem(tea);
    expect([orders.order?.total, subTotals()]).toEqual([26, [20, 6]]);

    expect(orders.findOrderItem(cake)).toBeNull();
    orders.findsUnlockLines = true;
    expect(orders.findOrderItem(cake)?.total).toBe(6);
  });

  it('ends a remark with the last dish, but not while the cart is built anew', () => {
    fillCourt();
    orders.order!.note = 'No nuts';
    const record = saved();
    orders.clearOrderItems();
    expect(orders.order?.note).toBeUndefined();
    orders.reconstructOrder(record);
    expect(orders.order?.note).toBe('No nuts');

    orders.createOrder(grill(), 'takeaway');
    const burger = orders.addSingleItemById('burger');
    orders.order!.note = 'No nuts';
    orders.minusOrderItem(burger);
    expect(orders.order?.note).toBeUndefined();
  });

  it('ends the cart that came back for a room of others, not the one that replaces it', async () => {
    const isTheirs = (room: string) => room === '88';
    const fill = () => {
      orders.createOrder(cafe(), 'dinein');
      orders.addSingleItemById('tea');
      orders.order!.spot = '88';
    };
    fill();
    orders.order!.kavriloId = '6001';
    await orders.emptyCartsOfRooms(isTheirs);
    expect([orders.isEmpty(), orders.order!.kavriloId]).toEqual([true, undefined]);

    fill();
    orders.clearOrderItems();
    orders.addSingleItemById('tea');
    await orders.emptyCartsOfRooms(isTheirs);
    expect(orders.isEmpty()).toBe(false);
  });

  it('turns to another food court only with an empty cart', () => {
    fillCourt();
    orders.createSwitchCourtOrder(court(2), grill(), 'takeaway');
    expect([orders.court?.id, orders.order?.total]).toEqual([1, 30]);
    orders.clearOrderItems();
    expect(orders.order?.total).toBe(0);
    orders.createSwitchCourtOrder(court(2), grill(), 'takeaway');
    expect([orders.order?.courtId, subTotals()]).toEqual([2, [0]]);
  });

  it('makes a court order of its own after an ordinary one', () => {
    orders.createOrder(grill(), 'takeaway');
    orders.addSingleItemById('burger');
    orders.createSwitchCourtOrder(court(), grill(), 'takeaway');
    expect(saved()).toMatchObject({ courtId: 1, orderitems: [], subs: [{ total: 10 }] });
  });

  it("completes a store's saved lines when its menu arrives", () => {
    fillCourt();
    const record = saved();
    orders.clear();
    orders.createSwitchCourtOrder(court(), grill(), 'takeaway');
    orders.reconstructOrder(record);
    expect(orders.order?.grandTotal).toBe(24);

    const trim = {
      checkoutTrimDecimals: true,
      checkoutTrimDecimalsMode: 'roundup',
      checkoutTrimDecimalsPlace: 0,
    };
    orders.findOm(6)!.store = cafe({ serviceCharge: 10, settings: trim });
    expect(orders.order).toMatchObject({ serviceCharge: 0.4, grandTotal: 25 });
  });

  it('brings a line back whole before its menu is there', () => {
    const modifiers = [{ id: 'milks', items: [{ id: 'oat' }] }];
    const drinks = { id: 'drinks', cgroupId: 2, departmentId: 3, periods: ['AM'] };
    const store = makeStore({
      id: 6,
      categories: [{ ...drinks, items: [{ id: 'tea', modifiers }] }],
    });
    orders.createSwitchCourtOrder(court(), store, 'takeaway');
    orders.addSingleItemById('tea');
    const record = saved();
    orders.clear();
    orders.createSwitchCourtOrder(court(), grill(), 'takeaway');
    orders.reconstructOrder(record);

    const [line] = orders.findOm(6)!.order!.orderitems;
    expect(line).toMatchObject({ storeId: 6, modifiable: true });
    expect(saved().subs[1].orderitems).toMatchObject([{ cgroupId: 2, departmentId: 3 }]);
    orders.createSwitchCourtOrder(court(), store, 'takeaway');
    expect(line.category).toMatchObject(drinks);
  });

  it('spends the same points once in a food court, and brings all that they paid for back', () => {
    const open = (id: number) => {
      const store = makeStore({ id, items: [{ id: `mug ${id}`, price: 0, points: 60 }] });
      orders.createSwitchCourtOrder(court(), store, 'takeaway');
      orders.setMemberPoints({ membership: { usablePoints: 120 } });
    };
    const usedPoints = () => orders.order?.subs?.map((sub) => sub.usedPoints);
    open(5);
    orders.addSingleItemById('mug 5');
    open(6);
    orders.addSingleItemById('mug 6');
    expect(() => orders.addSingleItemById('mug 6')).toThrow();
    expect(usedPoints()).toEqual([60, 60]);

    const record = saved();
    orders.clear();
    open(5);
    orders.reconstructOrder(record);
    expect(usedPoints()).toEqual([60, 60]);
  });

  it("adds a reorder to its own store's lines in a food court", () => {
    fillCourt();
    orders.reconstructOrder(saved().subs[0]);
    expect(subTotals()).toEqual([40, 10]);
  });

  it('runs automatic actions and hands the others on', () => {
    orders.createOrder(grill(), 'takeaway');
    const asked = { action: 'addItem', params: { itemId: 'burger' }, auto: false } as const;
    const callback = vi.fn();
    orders.processActions([asked, { ...asked, auto: true }], callback);
    const [orderitem] = saved().orderitems;
    orders.processActions([{ action: 'addOrderItem', params: { orderitem }, auto: true }]);
    orders.processActions([{ action: 'addDiscount', params: { code: 'SAVE' }, auto: true }]);
    expect([orders.getCount(), callback.mock.calls]).toEqual([2, [[asked]]]);
    expect(orders.promoCode).toBe('SAVE');
  });

  it.each([
    [['takeaway'], undefined, 0, true],
    [['all'], undefined, 0.5, false],
    [['dinein'], undefined, 0, false],
    [undefined, 'points', 0, true],
  ])(
    'with %j allowed and a %s line, lets %d through: %s',
    (allowZeroTotalType, type, amount, yes) => {
      orders.createSwitchCourtOrder(court(), grill(), 'takeaway');
      const categories = [{ id: 'free', type, items: [{ id: 'water', price: 0 }] }];
      orders.createOrder(makeStore({ categories, menu: { allowZeroTotalType } }), 'takeaway');
      expect(orders.isAllowCheckoutZeroTotal(0)).toBe(false);
      orders.addSingleItemById('water');
      expect(orders.isAllowCheckoutZeroTotal(amount)).toBe(yes);
    },
  );

  it.each([
    [0, false],
    [1, true],
  ])(
    'without an order deletes all carts; with %i lines added since, keeps that one: %s',
    async (n, kept) => {
      const storage = TestBed.inject(StorageService);
      const current = TestBed.inject(OrderContext).contextId!;
      for (const key of [current, 'type=order&brand=9', 'type=directory']) {
        await storage.setStorage(key, {});
      }
      orders.clear();
      orders.createOrder(grill(), 'takeaway');
      if (n) orders.addSingleItemById('burger');
      await settle();
      const keys = await storage.getStorageKeys();
      expect(keys.filter((key) => /^type=(order|directory)/.test(key)).sort()).toEqual(
        kept ? ['type=directory', current] : ['type=directory'],
      );
    },
  );

  it('ends an order with its own saved cart, and leaves the one that waits at another place', async () => {
    const storage = TestBed.inject(StorageService);
    TestBed.inject(OrderContextManager);
    await storage.setStorage('type=order&courtId=9', { order: { uuid: 'other' } });
    orders.createOrder(grill(), 'takeaway');
    orders.addSingleItemById('burger');
    const carts = async () => {
      await settle();
      return (await storage.getStorageKeys()).filter((key) => key.startsWith('type=order')).length;
    };
    const before = await carts();
    orders.clear();
    expect([before, await carts()]).toEqual([2, 1]);
  });

  it.each([
    ['a store', () => orders.createOrder(grill(), 'takeaway')],
    ['a food court', () => orders.createSwitchCourtOrder(court(), grill(), 'takeaway')],
  ])("keeps the uuid of %s's order through reloads, until a line changes", async (_, open) => {
    const start = async () => {
      setUpApp({ keepStorage: true });
      TestBed.inject(OrderContextManager);
      orders = TestBed.inject(OrderManager);
      const context = TestBed.inject(OrderContext);
      await settle();
      open();
      orders.reconstructOrder(context.previousOrder);
      if (orders.isEmpty()) orders.addSingleItemById('burger');
      await settle();
      return orders.order?.uuid;
    };
    const first = await start();
    expect([await start(), await start()]).toEqual([first, first]);
    orders.addSingleItemById('burger');
    expect(orders.order?.uuid).not.toBe(first);
  });

  it("keeps a food court's uuid and remark when a store is opened or its menu arrives", () => {
    fillCourt();
    orders.order!.note = 'No nuts';
    const record = saved();
    orders.clear();
    orders.createSwitchCourtOrder(court(), grill(), 'takeaway');
    orders.reconstructOrder(record);
    orders.createSwitchCourtOrder(court(), cafe(), 'takeaway');
    expect(orders.order).toMatchObject({ uuid: record.uuid, note: 'No nuts' });
  });

  it.each([
    ['a store', () => orders.createOrder(cafe(), 'takeaway')],
    ['a food court', () => orders.createSwitchCourtOrder(court(), cafe(), 'takeaway')],
  ])("keeps the uuid of %s's order when a reward is taken, but not exchanged", (_, open) => {
    open();
    orders.addSingleItemById('tea');
    const { uuid } = orders.order!;
    const takeCake = () =>
      orders.takeRewards(() => {
        orders.getActiveManager()?.removeUnlockByItemId('cake');
        orders.addSingleItemById('cake');
      });
    takeCake();
    expect(orders.order?.uuid).toBe(uuid);
    takeCake();
    expect(orders.order?.uuid).not.toBe(uuid);
  });

  describe('with a placed order in place of the cart', () => {
    const savedTotal = async () => {
      await settle();
      const key = TestBed.inject(OrderContext).contextId!;
      return (await TestBed.inject(StorageService).getStorage<SavedCart>(key))?.order?.total;
    };

    function hold(uuid = 'other') {
      const placed = makeOrder({ uuid, type: 'dinein', orderitems: [{ total: 99 }] });
      orders.holdPlacedOrder(placed, cafe());
    }

    beforeEach(() => {
      TestBed.inject(OrderContextManager);
      const categories = [{ id: 'treats', type: 'points', items: [{ id: 'mug', price: 3 }] }];
      orders.createOrder(makeStore({ categories }), 'takeaway');
      orders.addSingleItemById('mug');
    });

    it('judges that order, and gives the cart back unharmed', async () => {
      expect(orders.isAllItemPoints()).toBe(true);
      hold();
      expect([orders.isAllItemPoints(), orders.isAllowCheckoutZeroTotal(0)]).toEqual([
        false,
        false,
      ]);
      await TestBed.inject(OrderContext).save();
      expect(await savedTotal()).toBe(3);
      orders.takeCartBack();
      expect([orders.mode, orders.store?.id, orders.getCount()]).toEqual(['takeaway', 5, 1]);
    });

    it.each([
      ['another', 3],
      ['that', undefined],
    ])('once it is paid and came from %s cart, the total left is %s', async (which, total) => {
      hold(which === 'that' ? orders.order?.uuid : 'other');
      orders.clear();
      expect([orders.order?.total, await savedTotal()]).toEqual([total, total]);
    });

    it.each([
      ['another', 3],
      ['that', undefined],
    ])('once %s cart has become an order elsewhere, the total left is %s', async (which, total) => {
      await settle();
      const { uuid } = orders.order!;
      hold();
      await orders.endCart(which === 'that' ? uuid! : 'other');
      expect(orders.order?.orderitems).toHaveLength(1);
      orders.takeCartBack();
      expect([orders.order?.total, await savedTotal()]).toEqual([total, total]);
    });
  });

  it('answers nothing before there is an order', () => {
    orders.setMemberPoints({ membership: { usablePoints: 5 } });
    expect([orders.addSingleItemById('tea'), orders.checkOrderMaxItem(), orders.isEmpty()]).toEqual(
      [undefined, undefined, true],
    );
  });
});
