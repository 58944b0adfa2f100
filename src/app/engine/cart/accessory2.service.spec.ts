/*
 * Exercises the add-on rules on a cart filled through openBistro: the threshold, the limits, what
 * is on offer, and the removal of add-ons that have lost their footing. The tests change the cart
 * with add and units, then read the outcome from the service, the summary or the handlers. Where
 * timing matters, fake timers are installed before anything can be scheduled.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { openBistro } from '@test/records/bistro';
import { Accessory2Service } from './accessory2.service';

const addOns = () => TestBed.inject(Accessory2Service);

it('drops the add-ons when the order falls below the threshold, and prices it once', () => {
  vi.useFakeTimers();
  const { units, orders, add, summary, toast } = openBistro({
    settings: { accessory2MinGrandTotal: 100 },
  });
  const onCalculate = vi.fn();
  addOns().setAccessory2ChangeHandlers({ onCalculate });
  const [, rice] = ['noodles', 'rice', 'sauce'].map((id) => add(id));
  // Noodles 60, rice 45 and sauce 15. The threshold is compared with 105, the total without the
  // sauce; once the rice is gone, 60 is below 100 and the sauce has to go too.
  expect(orders.order?.grandTotal).toBe(120);

  units.minusHandle(rice);
  expect(summary()).toEqual(['1 noodles']);
  expect(orders.order?.grandTotal).toBe(60);
  expect(toast).toHaveBeenCalledExactlyOnceWith(
    TestBed.inject(TranslateService).instant(
      'byod.pages.checkout-page.alert-accessory2-items-removed',
    ),
    2000,
    'top',
  );
  vi.advanceTimersByTime(999);
  expect(onCalculate).not.toHaveBeenCalled();
  // Runs far past the delay, so that a second pricing would be counted as well.
  vi.advanceTimersByTime(5000);
  expect(onCalculate).toHaveBeenCalledOnce();
});

it('redraws at each tap, and prices after the last', () => {
  vi.useFakeTimers();
  const { units, add } = openBistro();
  const handlers = { onUiRefresh: vi.fn(), onCalculate: vi.fn() };
  addOns().setAccessory2ChangeHandlers(handlers);
  add('rice');
  const sauce = add('sauce');
  for (let taps = 0; taps < 3; taps++) {
    units.addHandle(sauce);
    vi.advanceTimersByTime(600);
  }
  // Each tap restarts the delay. The last one is followed by 600 and then 400 ms, which just
  // completes the 1000 ms. The redraws number three because the two calls of add cause none.
  vi.advanceTimersByTime(400);
  expect(handlers.onUiRefresh).toHaveBeenCalledTimes(3);
  expect(handlers.onCalculate).toHaveBeenCalledOnce();
});

// The total is 75, and 60 without the add-on, so a threshold of exactly 60 is reached. Text is
// read as a number; an empty or unreadable setting means no threshold.
it.each([
  [60, true],
  ['60', true],
  [61, false],
  ['', true],
  ['soon', true],
])('with a threshold of %j, 60 and an add-on of 15 reach it: %s', (threshold, reached) => {
  const { add } = openBistro({ settings: { accessory2MinGrandTotal: threshold } });
  add('noodles');
  add('sauce');
  expect(addOns().isGrandTotalReached()).toBe(reached);
});

// A max of 0 is no limit, hence null. Otherwise the tighter limit decides: 9 - 1 = 8 for the sauce
// and 5 - 3 = 2 for the group leave 2. With a group max of 2 the room is -1, which is reported as
// 0 and as exceeded.
it.each([
  { itemMax: 0, groupMax: 0, room: null, exceeded: false },
  { itemMax: 2, groupMax: 0, room: 1, exceeded: false },
  { itemMax: 9, groupMax: 5, room: 2, exceeded: false },
  { itemMax: 9, groupMax: 2, room: 0, exceeded: true },
])('limits one sauce and two pickles: %j', ({ itemMax, groupMax, room, exceeded }) => {
  const { add, place } = openBistro({ items: { sauce: { max: itemMax } } });
  const { itemgroup, item } = place('sauce');
  itemgroup.max = groupMax;
  const [{ category }] = ['sauce', 'pickle', 'pickle'].map((id) => add(id));

  const extras = addOns();
  expect(extras.getMaxAddableQuantity(category, item)).toBe(room);
  expect(extras.canAddAccessory2Quantity(category, item, 2)).toBe((room ?? 2) >= 2);
  expect(extras.hasAccessory2LimitExceeded()).toBe(exceeded);
});

it('lists what is available without shortening the menu', () => {
  const { place } = openBistro({ items: { pickle: { suspended: true } } });
  const [section] = addOns().getAvailableAccessory2Sections();
  expect(section.items.map(({ id }) => id)).toEqual(['sauce']);
  // The menu's own group has to keep both entries, the suspended one included.
  expect(place('sauce').category.groups[0].parentItems).toHaveLength(2);
});

it("in a food court, removes another store's add-ons with the last dish", () => {
  const { units, orders, add, summary, joinCourt } = openBistro();
  add('sauce');
  joinCourt();
  units.minusHandle(add('rice'));
  expect(summary()).toEqual([]);
  expect(orders.getStoreFromActiveManager()?.id).toBe(6);
});
