/*
 * Runs LineAvailability on the cart of a test bistro. The first group splits the cart for another
 * mode and time and checks that the cart itself stays as it was; the second asks whether an
 * existing order can still be placed. Menu, stock or clock are set around the added lines, so the
 * results show that a line is judged by the present menu of its own store.
 */
import { TestBed } from '@angular/core/testing';
import { type BistroOptions, openBistro } from '@test/records/bistro';
import type { OrderItem } from '../../model/order/order-item';
import { LineAvailability } from './line-availability';

/**
 * Without an offset the string is read in the machine's own zone, so these are wall-clock times,
 * to be held against the store's wall clock.
 */
const at = (time: string) => new Date(`2040-03-05T${time}`).getTime();
const idsOf = (lines: OrderItem[]) => lines.map((line) => line.items[0].id);

function open(options?: BistroOptions) {
  return { ...openBistro(options), availability: TestBed.inject(LineAvailability) };
}

describe('before a change of mode', () => {
  it("splits the cart by its items and the store's wall clock, and leaves it whole", () => {
    const { availability, add, store, orders, summary } = open({
      items: { rice: { start: at('12:00'), end: at('14:00') }, noodles: { modes: ['takeaway'] } },
    });
    store.timezone = 'GMT-5';
    ['noodles', 'rice'].forEach((id) => add(id));
    // 18:00 UTC is 13:00 in GMT-5, inside the rice window of 12:00 to 14:00.
    const lunchtime = Date.UTC(2040, 2, 5, 18);
    const split = availability.checkAvailabilityOrderItemOnCartBeforeChangeMode(
      lunchtime,
      'dinein',
    );
    expect(idsOf(split.validOrder.orderitems)).toEqual(['rice']);
    expect(idsOf(split.invalidOrderItems)).toEqual(['noodles']);
    // The split order carries no uuid, while the order in the cart keeps its own.
    expect([split.validOrder.uuid, !!orders.order?.uuid]).toEqual([undefined, true]);
    expect(summary()).toEqual(['1 noodles', '1 rice']);
  });

  it('judges the last store of a food court by its own menu', () => {
    const { availability, add, store, orders, joinCourt } = open({
      items: { noodles: { modes: ['takeaway'] } },
    });
    add('noodles');
    joinCourt();
    ['noodles', 'rice'].forEach((id) => add(id));
    orders.switchManager(store.id);
    // The first store is active and now lacks this category. A lookup in its menu would find no
    // category for a line of mains and reject it, so rice staying valid shows that the second
    // store's menu was used.
    delete store.menu!.cmap!['mains'];
    const split = availability.checkAvailabilityOrderItemOnCartBeforeChangeMode(
      Date.now(),
      'dinein',
    );
    const left = split.validOrder.subs?.map(({ orderitems }) => idsOf(orderitems));
    expect(left).toEqual([['noodles'], ['rice']]);
    expect(idsOf(split.invalidOrderItems)).toEqual(['noodles']);
  });
});

describe('after a change of time', () => {
  const dinner = [{ code: 'D', startTime: '18:00', endTime: '22:00' }];

  it.each([
    ['takeaway', 'rice', {}, true],
    ['takeaway', 'rice', { modes: ['takeaway'] }, true],
    ['takeaway', 'rice', { modes: ['dinein'] }, false],
    ['preorder', 'rice', { modes: ['byod'] }, true],
    ['takeaway', 'rice', { periods: ['D'] }, false],
    ['takeaway', 'tart', {}, false],
  ])('for %s, a line of %s with %j can be ordered: %s', (mode, id, changed, expected) => {
    // Fixed before the bistro opens, so that the row with period D, which starts at 18:00, gives
    // the same result at whatever hour the tests run.
    vi.useFakeTimers({ now: new Date('2040-03-05T12:00+08:00') });
    const { availability, add, place, store, orders } = open({ mode });
    Object.assign(store, { periods: dinner });
    // This line passes in every row, so the second line alone decides the result.
    add('noodles');
    add(id);
    // The menu has moved on since the line was added.
    Object.assign(place(id).item, changed);
    expect(availability.isCanOrderAfterChangeTime(orders.order!)).toBe(expected);
  });

  it("judges each line of a food court by its own store's menu and stock", () => {
    const { availability, add, store, orders, joinCourt, setStock } = open();
    add('rice');
    joinCourt();
    add('noodles');
    expect(availability.isCanOrderAfterChangeTime(orders.order!)).toBe(true);
    store.menu!.imap!['rice']!.modes = ['dinein'];
    expect(availability.isCanOrderAfterChangeTime(orders.order!)).toBe(false);
    // Rice is orderable again, so the next false can come from the noodles' stock alone.
    delete store.menu!.imap!['rice']!.modes;
    setStock({ noodles: 0 });
    expect(availability.isCanOrderAfterChangeTime(orders.order!)).toBe(false);
  });
});
