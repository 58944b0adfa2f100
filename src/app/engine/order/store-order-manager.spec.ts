/*
 * Runs orders through `StoreOrderManager` on small sketched stores and compares their lines, sums
 * and errors with figures worked out beforehand. `start` builds a store, a manager and an order,
 * and returns helpers that act on that one live order, so a test reads its state again after a
 * change. The app has to be set up first, because the manager injects its services. For
 * rebuilding, the order of one manager is saved as plain data and fed to a second manager, whose
 * store may differ.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { makeStore, placeOf, type StoreSketch } from '@test/records/store';
import { PlatformService } from '../../core/shell/platform.service';
import { ModifierBuilder } from '../../model/builders/modifier-builder';
import { Order } from '../../model/order/order';
import type { OrderMode } from '../../model/order/order-mode';
import { AnalyticsService } from '../../platform/tracking/analytics.service';
import { ExclusiveItemService } from '../menu/exclusive-item.service';
import { StoreOrderManager } from './store-order-manager';

/**
 * A plain record rather than an Error, equal to what `requirePoints` throws, so the tests compare
 * it by value.
 */
const NOT_ENOUGH = { name: 'points-not-enough', layout: 'toast' };

function start(sketch: StoreSketch, mode: OrderMode = 'takeaway') {
  const store = makeStore(sketch);
  // The manager's field initialisers call `inject`, which Angular allows only within an injection
  // context.
  const manager = TestBed.runInInjectionContext(() => new StoreOrderManager());
  const order = manager.createOrder(store, mode);
  const at = (id: string) => {
    const { category, group, item } = placeOf(store, id);
    return [category, group, item] as const;
  };
  // Adds the units one after another, so the order is priced and published for each. An id given
  // twice can yield the same line object twice, since a unit that joins a line answers that line.
  const add = (...ids: string[]) => ids.map((id) => manager.addSingleItem(...at(id)));
  const lines = () => order.orderitems.map((line) => `${line.quantity} ${line.items[0].id}`);
  // The round trip through JSON cuts the record loose from the live order, so later changes cannot
  // reach it.
  const saved = () => JSON.parse(JSON.stringify(Order.toOrderData(order)));
  return { store, manager, order, at, add, lines, saved };
}

/**
 * Answers undefined when nothing was thrown; `void` drops the action's own result so that it
 * cannot pass for an error.
 */
function thrownBy(action: () => unknown): unknown {
  try {
    return void action();
  } catch (error) {
    return error;
  }
}

/**
 * The setting matches the box's back-end id, not its id. Three dishes at 20 with a box at 1 for
 * each come to 63.
 */
const packed: StoreSketch = {
  items: ['a', 'b', 'c'].map((id) => ({ id, price: 20, packing: 1 })),
  unlocks: [{ id: 'packs', items: [{ id: 'box', backendId: 'BOX', price: 1 }] }],
  menu: { settings: { packageCode: 'BOX' } },
};

describe('StoreOrderManager', () => {
  let app: ReturnType<typeof setUpApp>;
  // `void` keeps the hook from returning a value, since Vitest takes a returned function for a
  // teardown.
  beforeEach(() => void (app = setUpApp()));

  it('joins units of an item, except coupons, and keeps the lines in order', () => {
    const { manager, order, add, lines } = start({
      categories: [
        { id: 'g2', items: [{ id: 'tea' }, { id: 'voucher', type: 'coupon' }] },
        { id: 'g10', items: [{ id: 'soup' }] },
      ],
      unlocks: [{ id: 'a-gifts', items: [{ id: 'cake' }] }],
      accessories: [{ id: 'a-cutlery', items: [{ id: 'fork' }] }],
    });
    add('fork', 'cake', 'tea', 'voucher', 'soup', 'tea', 'voucher');
    // Neither the order of adding nor that of the menu: `g10` comes before `g2`, as it does when
    // ids are compared as text. The gift and the cutlery stand last although their ids begin with
    // "a".
    expect(lines()).toEqual(['1 soup', '2 tea', '1 voucher', '1 voucher', '1 cake', '1 fork']);
    // The count leaves out the fork, an accessory, but the total includes it: seven units at 10,
    // the price of a sketched item that names none.
    expect([manager.count, order.total]).toEqual([6, 70]);
  });

  it("starts a line at the item's minimum when asked, and knows its maximum", () => {
    const { manager, at, add, lines } = start({ items: [{ id: 'wing', min: 3, max: 4 }] });
    const wing = at('wing')[2];
    // The last argument asks for the minimum, so the new line starts with 3 units.
    manager.addSingleItem(...at('wing'), true, false, undefined, true);
    // True means too many: 3 + 1 is still within the maximum of 4, while 3 + 2 is beyond it.
    expect([1, 2].map((extra) => manager.checkAddItemMax(wing, extra))).toEqual([false, true]);
    // Joins the line with a single unit; the minimum counts just for a new line.
    add('wing');
    expect(lines()).toEqual(['4 wing']);
  });

  it('never lets a paid unit join the line of a reward', () => {
    const { store, manager, order, add } = start({
      items: [{ id: 'cake' }],
      unlocks: [{ id: 'gifts', items: [{ id: 'cake', price: 0 }] }],
    });
    const [gifts] = store.menu!.unlocks!;
    const addGift = () =>
      manager.addSingleItem(gifts, gifts.groups[0], gifts.groups[0].items[0], true, false, 7);
    addGift();
    add('cake');
    addGift();
    // Paid cake first, then the gift line with both gifts. The second gift joined the first
    // although a paid line with the same item id stood in the order.
    expect(order.orderitems.map((line) => line.quantity)).toEqual([1, 2]);
    // Takes the gift line away with both its units, and leaves the paid cake at 10.
    manager.removeUnlockByDiscountId(7);
    expect([manager.count, order.total]).toEqual([1, 10]);
  });

  it('refuses units that the points do not cover', () => {
    const sketch = {
      items: [{ id: 'mug', points: 60 }, { id: 'pen', points: 40 }, { id: 'tea' }],
    };
    const member = { membership: { usablePoints: 100 } };
    const { manager, order, at, add, lines } = start(sketch);
    manager.setUserPoints(member);
    const [mug] = add('mug');
    // A second mug would need 60 + 60 of 100 points. The check runs before the line is touched, so
    // one mug remains.
    expect(thrownBy(() => add('mug'))).toEqual(NOT_ENOUGH);
    expect([lines(), order.usedPoints]).toEqual([['1 mug'], 60]);

    manager.minusOrderItem(mug);
    // Sets the quantity before the line is added, so the points for all its units are checked at
    // once: 3 × 40 is more than 100, 2 × 40 is not.
    const pens = (quantity: number) => () => {
      const pen = manager.createOrderItem(...at('pen'));
      manager.addOrderItem(Object.assign(pen, { quantity }));
    };
    expect([thrownBy(pens(3)), lines()]).toEqual([NOT_ENOUGH, []]);
    pens(2)();
    expect(order.usedPoints).toBe(80);

    // The member has spent the rest elsewhere, or has signed out.
    for (const now of [{ membership: { usablePoints: 0 } }, null]) {
      // Restores the 100 points first, so that the drop to 0 is seen for both cases. Null stands
      // for a guest and sets 0, whereas a member whose points are unknown would leave the balance
      // as it is.
      manager.setUserPoints(member);
      manager.setUserPoints(now);
      expect(order.usablePoints).toBe(0);
    }
    expect(thrownBy(pens(1))).toEqual(NOT_ENOUGH);
    // Costs no points, so it goes in even though the 80 points in use exceed the balance of 0.
    add('tea');
    expect(lines()).toEqual(['2 pen', '1 tea']);
  });

  it('keeps one line of containers up to date, within the same calculation', () => {
    const { manager, order, add, lines } = start(packed);
    const published = vi.spyOn(app.bus, 'next');
    const [a, b, c] = add('a', 'b', 'c');
    // One publication for each dish. The box line is inserted while the order is being priced,
    // without a calculation of its own.
    expect(published).toHaveBeenCalledTimes(3);
    expect([lines().at(-1), order.total, order.grandTotal]).toEqual(['3 box', 63, 63]);
    manager.minusOrderItem(a);
    // 2 × 20 for the dishes and 2 × 1 for their boxes. The box line has to shrink before the sums
    // are taken, else the total would lag one change behind.
    expect([order.total, order.grandTotal]).toEqual([42, 42]);
    manager.minusOrderItem(b);
    manager.minusOrderItem(c);
    expect(lines()).toEqual([]);
  });

  it('sells the containers of the master store', () => {
    const { manager, add, lines } = start({ items: [{ id: 'soup', packing: 2 }] });
    // The order's own store offers no container. The master must be set before the soup is added,
    // because that is when the box line is worked out.
    manager.master = makeStore({ id: 6, ...packed });
    add('soup');
    expect(lines()).toEqual(['1 soup', '2 box']);
  });

  it.each<[OrderMode, number, boolean]>([
    ['byod', 2, true],
    ['byod', 3, false],
    ['byod', 0, false],
    ['takeaway', 2, false],
  ])('in mode %s with at most %i units, finds a third too many: %s', (mode, maxItems, tooMany) => {
    const { manager, add } = start({ items: [{ id: 'tea' }], menu: { maxItems } }, mode);
    add('tea', 'tea');
    // Two units and one more make 3: beyond a limit of 2, within one of 3. A limit of 0 means
    // none, and takeaway is not held to any.
    expect(manager.checkOrderMaxItem(1)).toBe(tooMany);
  });

  it('keeps the trimming that it began with, while the charges follow the live menu', () => {
    const items = [{ id: 'tea', price: 12.6, serviceChargeable: true }];
    const settings = {
      checkoutTrimDecimals: true,
      checkoutTrimDecimalsMode: 'rounddown',
      checkoutTrimDecimalsPlace: 0,
    };
    const { manager, order, add } = start({ items, menu: { settings } });
    // The new menu has no settings, yet the trimming stays: settings are taken when the order is
    // created, and again later only if there was no menu then.
    manager.store = makeStore({ items, menu: { serviceCharge: 10 } });
    add('tea');
    // 10% of 12.6 is 1.26, and the sum of 13.86 is rounded down to 13.
    expect([order.serviceCharge, order.grandTotal]).toEqual([1.26, 13]);

    // Copied out now, since `calculate` replaces the uuid on the same order object.
    const { uuid } = order;
    manager.calculate();
    expect(order.grandTotal).toBe(13);
    expect(order.uuid).not.toBe(uuid);
  });

  it('duplicates a line as entries of its own, and takes longer for the larger bill', () => {
    const pos = { basePrep: 10, prepScale: 100 };
    const { manager, add, lines } = start({ pos, items: [{ id: 'tea', price: 25 }] });
    const [line] = add('tea');
    const copy = manager.duplicateOrderItem(line);
    expect(copy.items[0].addTime).not.toBe(line.items[0].addTime);
    // The bill is 50, so the time is 10 × (1 + 50 / 100) = 15 minutes.
    expect([lines(), manager.getPreparetionTime()]).toEqual([['1 tea', '1 tea'], 15]);
  });

  it('names the page as its source, without the guest’s secrets or what was meant for that page', () => {
    const before = location.href;
    const secrets = 'sessionToken=T1&memberId=M1&token=T2&phone=55120101&email=a@b.example';
    history.replaceState(null, '', `/store/5?spot=12&${secrets}&error=declined&orderId=9`);
    const { order } = start({});
    // The address is put back before the check, so a failure cannot leave it changed for other
    // tests.
    history.replaceState(null, '', before);
    expect(order.sourceUrl).toBe(`${location.origin}/store/5?spot=12&orderId=9`);
  });

  describe('rebuilding a saved order', () => {
    const burgers = (price: number, eggPrice: number): StoreSketch => {
      const egg = { id: 'egg', price: eggPrice, serviceChargeable: true };
      const modifiers = [{ id: 'extras', items: [egg] }];
      return {
        items: [{ id: 'burger', price, packing: 1, serviceChargeable: true, modifiers }],
        menu: { serviceCharge: 10, pickupItemCharge: 1 },
      };
    };

    it("takes today's prices and charges, keeps modifiers and uuid, and tracks nothing", () => {
      // Both units share one line, so the egg added below counts twice.
      const before = start(burgers(30, 5));
      const [line] = before.add('burger', 'burger');
      const modifiers = new ModifierBuilder(before.store, line);
      const [extras] = modifiers.items[0].mgroups!;
      modifiers.plus(modifiers.items[0], extras, extras.items[0]);
      before.manager.refreshOrderItem(modifiers.build()!);

      const { manager, order } = start(burgers(35, 9));
      const tracked = vi.spyOn(TestBed.inject(AnalyticsService), 'trackAddToCart');
      manager.reconstructOrder(before.saved());
      // The burger takes today's 35 but the egg keeps its saved 5: 2 × (35 + 5) = 80. The service
      // charge is 10% of that, and handling is 1 for each of two packed units. Adding lines renews
      // the uuid, so the saved one is put back at the end.
      expect(order).toMatchObject({
        total: 80,
        serviceCharge: 8,
        handling: 2,
        uuid: before.order.uuid,
      });
      expect(tracked).not.toHaveBeenCalled();
    });

    it('writes the same record again for an item without modifiers', () => {
      const sketch = { items: [{ id: 'tea' }] };
      const before = start(sketch);
      before.add('tea');
      const after = start(sketch);
      after.manager.reconstructOrder(before.saved());
      const modifiers = [before, after].map(
        ({ saved }) => saved().orderitems[0].groups[0].items[0].mgroups,
      );
      // A rebuilt item must not turn null into an empty list, or saving it again would change the
      // record.
      expect(modifiers).toEqual([null, null]);
    });

    it('leaves out just the lines that cannot be had any more', () => {
      const before = start({ items: ['gone', 'mug', 'vip', 'tea'].map((id) => ({ id })) });
      before.add('gone', 'mug', 'vip', 'tea');
      const record = before.saved();
      // The new order has been given no points to spend on this mug.
      record.orderitems[1].groups[0].items[0].points = 500;
      vi.spyOn(TestBed.inject(PlatformService), 'isSDK').mockReturnValue(true);
      TestBed.inject(ExclusiveItemService).setExclusiveItems(['vip']);

      const { manager, lines } = start({ items: ['mug', 'vip', 'tea'].map((id) => ({ id })) });
      manager.reconstructOrder(record);
      expect(lines()).toEqual(['1 tea']);
    });

    it.each([
      [undefined, ['1 a', '1 box']],
      [{ keepUnlockItems: true }, ['1 a', '1 cake', '1 box']],
    ])('with the options %j brings back %j', (options, expected) => {
      const sketch = {
        ...packed,
        unlocks: [...packed.unlocks!, { id: 'gifts', items: [{ id: 'cake' }] }],
      };
      const before = start(sketch);
      before.add('a', 'cake');
      const { manager, lines } = start(sketch);
      manager.reconstructOrder(before.saved(), false, true, options);
      // One box in both cases: adding `a` already brings its container along, so the saved box
      // line must not add a second.
      expect(lines()).toEqual(expected);
    });
  });
});
