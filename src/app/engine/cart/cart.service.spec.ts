import { TestBed } from '@angular/core/testing';
import { openBistro, voucher } from '@test/records/bistro';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { Data } from '../../model/data';
import { Discount } from '../../model/discount/discount';
import { OrderLimits } from '../order/order-limits';
import { LineEditor } from './line-editor';

const discount = (id: number, condition?: object) =>
  Data.toData(Discount, { id, conditions: condition ? [condition] : [] });

describe('editing a line', () => {
  it.each([
    ['lunch', 'single-page', 'combo', 'one'],
    ['lunch', 'multi-steps', 'multi-steps-combo', 'all'],
    ['steak', 'single-page', 'all-modifiers', 'one'],
    ['steak', 'multi-steps', 'all-modifiers', 'one'],
  ])('%s in the %s layout opens %s, then closes %s', (id, setLayout, dialog, closes) => {
    const { add, opened, answer, closed } = openBistro({ items: { [id]: { setLayout } } });
    const line = add(id);
    line.combo = id === 'lunch';
    TestBed.inject(LineEditor).cartOiByOperateType(line, 'edit');
    answer();
    expect(opened).toMatchObject([{ route: `order/dialog/${dialog}`, input: { editOi: line } }]);
    expect(closed).toEqual([closes]);
  });
});

describe('unlocked lines whose discount is gone', () => {
  it.each([
    [12, 1],
    [7, 1],
    [112, 0],
  ])('a line of "112#7" in an order with discount %i asks %i times', (id, questions) => {
    const { cart, orders, add, alert } = openBistro();
    add('tart').discountId = '112#7';
    orders.order!.discounts = [discount(id)];
    cart.discountOIHandle();
    expect(alert).toHaveBeenCalledTimes(questions);
  });

  it('go only when the guest agrees, from whichever store holds them', () => {
    vi.useFakeTimers();
    const { cart, add, alert, summary, joinCourt } = openBistro();
    const calculate = vi.fn();
    cart.setCalculateCallback(calculate);
    add('tart').discountId = 12;
    joinCourt();
    add('rice');
    cart.discountOIHandle();
    const reply = alert.mock.calls[0][2]!;

    reply('cancel');
    expect(summary()).toEqual(['1 tart', '1 rice']);
    reply('confirm');
    expect(summary()).toEqual(['1 rice']);
    vi.advanceTimersByTime(500);
    expect(calculate).toHaveBeenCalledOnce();
  });
});

describe('declining an unlock', () => {
  it.each([
    ['the offer of the entry', 2, 'c', ['a', 'b', 'd']],
    ['the offer whose reward names the discount', 1, null, ['b', 'c', 'd']],
    ['the last offer when nothing tells', 9, null, ['a', 'b', 'c']],
  ])('drops %s, once', (_, id, offerId, left) => {
    const { cart, orders, store, place } = openBistro();
    orders.selectedOffers = [voucher('a', 1), voucher('b', 2), voucher('c', 2), voucher('d', 3)];
    const entry = {
      store,
      min: 0,
      max: 1,
      unlockDiscount: discount(id, { type: 'reward' }),
      offerId,
    };
    cart.declineUnlocks(
      ['tart', 'cola'].map((item) => ({ ...entry, category: place(item).category })),
    );
    expect(orders.selectedOffers.map((offer) => offer.id)).toEqual(left);
  });

  it.each([
    [{ type: 'code', code: 'cake', ignoreCase: true }, 1, ['SET', 'TEN'], 'TEN'],
    [{ type: 'couponSet' }, 2, ['CAKE', 'TEN'], 'TEN'],
    [{ type: 'couponSet' }, 3, ['CAKE', 'SET'], null],
    [{ type: 'total' }, 4, ['CAKE', 'SET', 'TEN'], 'TEN'],
  ])('with the condition %j, discount %i leaves the codes %j', (condition, id, codes, code) => {
    const { cart, orders } = openBistro();
    Object.assign(orders, { promoCodes: ['CAKE', 'SET', 'TEN'], promoCode: 'TEN' });
    cart.saveCouponSetKeyMap('SET', 2);
    cart.orderPromoCodesOrOffersHanle(discount(id, condition), 0);
    expect(orders).toMatchObject({ promoCodes: codes, promoCode: code });
  });
});

it('with several offers allowed, selects the waiting ones one by one', () => {
  const { cart, orders } = openBistro({ settings: { isMultiOffer: true } });
  orders.selectedOffers = [voucher('a', 1)];
  orders.bundledOffer = [voucher('a', 1), voucher('b', 1), voucher('c', 1)];
  cart.crmOfferHandle();
  cart.crmOfferHandle();
  expect(orders).toMatchObject({
    selectedOffers: [{ id: 'a' }, { id: 'b' }],
    bundledOffer: [{ id: 'c' }],
  });
});

it('leaves it to the cart to hold an order below the minimum back', () => {
  const { add, orders } = openBistro({
    items: { rice: { price: 80 } },
    menu: { settings: { minTakeawayTotal: 100 } },
  });
  add('rice');
  const limits = TestBed.inject(OrderLimits);
  expect(orders.order?.total).toBe(80);
  expect(limits.getMinOrderAmount()).toBe(100);
  expect(limits.disableCheckout()).toBe(false);
});

describe('what can still be had', () => {
  const idsOf = (lines: { items: { id: unknown }[] }[]) => lines.map((line) => line.items[0].id);

  it('splits the cart by mode, changing neither cart nor menu', () => {
    const { cart, add, summary, place } = openBistro({
      items: { rice: { modes: ['takeaway'] }, tart: { suspended: true } },
    });
    ['noodles', 'rice', 'tart', 'sauce'].forEach((id) => add(id));

    const { validOrder, invalidOrderItems } = cart.checkAvailabilityOrderItemOnCart(
      Date.now(),
      'dinein',
    );
    expect(idsOf(validOrder.orderitems)).toEqual(['noodles', 'sauce']);
    expect(idsOf(invalidOrderItems)).toEqual(['rice', 'tart']);
    expect(
      idsOf(
        cart.checkAvailabilityOrderItemOnCart(Date.now(), 'dinein', null, null, true)
          .invalidOrderItems,
      ),
    ).toEqual(['rice']);
    expect(summary()).toHaveLength(4);
    expect(place('rice').category.groups[0].parentItems).toHaveLength(5);
  });

  it.each([
    ['13:00', []],
    ['15:00', ['rice']],
  ])(
    "judges an order scheduled for %s by the store's wall clock, wherever the device is",
    (startTime, invalid) => {
      const at = (time: string) => new Date(`2040-03-05T${time}`).getTime();
      const { cart, add, store } = openBistro({
        items: { rice: { start: at('12:00'), end: at('14:00') } },
      });
      store.timezone = 'GMT-5';
      add('rice');
      Object.assign(TestBed.inject(DirectoryContext).tempState, {
        asap: false,
        scheduleDate: new Date(at('00:00')),
        scheduleTime: { startTime },
      });
      expect(idsOf(cart.checkAvailabilityOrderItemOnCart(at(startTime)).invalidOrderItems)).toEqual(
        invalid,
      );
    },
  );

  it("judges a change of mode by the store's wall clock too", () => {
    const at = (time: string) => new Date(`2040-03-05T${time}`).getTime();
    const { cart, add, store } = openBistro({
      items: { rice: { start: at('12:00'), end: at('14:00') }, noodles: { modes: ['takeaway'] } },
    });
    store.timezone = 'GMT-5';
    ['noodles', 'rice'].forEach((id) => add(id));
    const lunchtime = Date.UTC(2040, 2, 5, 18);
    const split = cart.checkAvailabilityOrderItemOnCartBeforeChangeMode(lunchtime, 'dinein');
    expect(idsOf(split.validOrder.orderitems)).toEqual(['rice']);
    expect(idsOf(split.invalidOrderItems)).toEqual(['noodles']);
  });

  it('judges each store of a food court by its own menu', () => {
    const { cart, add, store, joinCourt } = openBistro();
    add('rice');
    joinCourt();
    add('rice');
    delete store.menu!.gmap!['mains-items'];
    const { validOrder } = cart.checkAvailabilityOrderItemOnCart(Date.now());
    expect(validOrder.subs?.map((sub) => idsOf(sub.orderitems))).toEqual([[], ['rice']]);
  });

  it('reports the line at which the stock runs out', () => {
    const { cart, orders, add, setStock } = openBistro();
    const first = add('rice');
    orders.addExistingOrderItem(first);
    orders.duplicateOrderItem(first);
    setStock({ rice: 3 });
    const [short, ...others] = cart.checkOutOfStockOrder(orders.order!);
    expect(short.oi).toBe(orders.order?.orderitems[1]);
    expect(short.oosItems).toMatchObject([{ item: { id: 'rice' }, stock: 3 }]);
    expect(others).toEqual([]);
  });
});
