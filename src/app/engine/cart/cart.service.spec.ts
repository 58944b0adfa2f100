/*
 * Follows the cart through what discounts unlock: editing a line, removing lines whose discount is
 * gone, and giving back the offers or codes behind a declined unlock. Each test puts lines,
 * discounts, offers or codes straight into the order manager, calls one step of the cart or a
 * helper, and reads what is left. Pricing again is only scheduled by the cart, so the test that
 * expects it has to move the timers on.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro, voucher } from '@test/records/bistro';
import { Data } from '../../model/data';
import { Discount } from '../../model/discount/discount';
import { Offer } from '../../model/order/offer';
import { OrderLimits } from '../order/order-limits';
import { LineEditor } from './line-editor';
import {
  checkOrderIsHasCurrentPromoCodeDiscount,
  discountOfferHandle,
} from './unlock/unlock-source';

const discount = (id: number, condition?: object) =>
  Data.toData(Discount, { id, conditions: condition ? [condition] : [] });

describe('editing a line', () => {
  // The layout matters only for the set: the steak opens the same modifier dialog in both, and
  // only the stepwise set closes every dialog afterwards.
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
  // The discount of the key "112#7" is the whole part before the "#". Neither 12, which is merely
  // the end of 112, nor 7 may pass for it, so both leave the line stale and bring up the question.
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
    // The third argument of `showAlert` is the callback for the guest's answer, called by hand
    // below.
    const reply = alert.mock.calls[0][2]!;

    // Any answer but "confirm" goes back a page, leaving the lines alone and asking for no
    // pricing.
    reply('cancel');
    expect(summary()).toEqual(['1 tart', '1 rice']);
    reply('confirm');
    expect(summary()).toEqual(['1 rice']);
    // The confirmed removal puts the pricing on a timer, so it has not run until the time is
    // advanced.
    vi.advanceTimersByTime(500);
    expect(calculate).toHaveBeenCalledOnce();
  });
});

describe('declining an unlock', () => {
  // Offers b and c both name discount 2, so only the entry's offer id can single out c. Without an
  // id, discount 1 leads to a. Discount 9 matches no offer, and the last one, d, goes.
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
    // The two entries differ only in their category and must cost a single offer: for discount 9,
    // a second round would take c after d.
    cart.declineUnlocks(
      ['tart', 'cola'].map((item) => ({ ...entry, category: place(item).category })),
    );
    expect(orders.selectedOffers.map((offer) => offer.id)).toEqual(left);
  });

  // CAKE is found despite its case, and SET by the discount saved for it. No code is saved for
  // discount 3, so TEN goes and no current code remains. A condition on the total takes no code at
  // all.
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

it.each([
  ['CAKE', true],
  ['TEN', false],
])('with the code %s entered, tells whether it brought a discount: %s', (promoCode, expected) => {
  const { orders } = openBistro();
  const discounts = [discount(1, { type: 'code', code: 'CAKE' }), discount(2, { type: 'total' })];
  Object.assign(orders.order!, { promoCode, discounts });
  expect(checkOrderIsHasCurrentPromoCodeDiscount(orders)).toBe(expected);
});

it('keeps the offers whose discount the order has', () => {
  const { orders } = openBistro();
  // Discount 1 is not in the order and c names no discount, so only b can stay.
  orders.selectedOffers = [voucher('a', 1), voucher('b', 2), Data.toData(Offer, { id: 'c' })];
  orders.order!.discounts = [discount(2), discount(3)];
  discountOfferHandle(orders);
  expect(orders.selectedOffers.map(({ id }) => id)).toEqual(['b']);
});

it('with several offers allowed, selects the waiting ones one by one', () => {
  const { cart, orders } = openBistro({ settings: { isMultiOffer: true } });
  orders.selectedOffers = [voucher('a', 1)];
  orders.bundledOffer = [voucher('a', 1), voucher('b', 1), voucher('c', 1)];
  // The first call finds a already selected and merely takes it off the waiting list; the second
  // selects b, and c goes on waiting.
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
  // The total of 80 is short of 100, yet this check does not block the checkout.
  expect(limits.disableCheckout()).toBe(false);
});
