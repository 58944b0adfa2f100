/*
 * Checks when the cart calls an item sold out, and how long it may go on repeating that answer.
 * The tests open a bistro, ask the cart, change one circumstance and ask again. Since answers are
 * remembered by question, store, mode, category and item, some tests look for an answer that
 * outlives a change, others for two subjects that could share one key. The last group sets the
 * order's time against serving hours.
 */
import { TestBed } from '@angular/core/testing';
import { bistroStore, openBistro } from '@test/records/bistro';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { fromStoreClock } from '../../util/time/time-zone';
import { OrderContextManager } from '../loading/order-context-manager';
import { shallowCopy } from '../menu/copy-records';
import { InventoryService } from '../menu/inventory.service';

it('counts an item as sold out with its required modifiers, until new stock is announced', () => {
  const { cart, place, setStock } = openBistro();
  const { item, category } = place('steak');
  setStock({ rare: 0, well: 0 });
  expect(cart.isSoldout(item, category)).toBe(true);

  setStock({ rare: 3 });
  expect(cart.isSoldout(item, category)).toBe(true);

  // The changed stock alone leaves the remembered answer standing; installing it through the
  // service is what makes the cart ask again.
  TestBed.inject(InventoryService).install({ rare: 3 });
  expect(cart.isSoldout(item, category)).toBe(false);
});

it('does not take what it remembers of one item for another, or for that of another store', () => {
  const { cart, orders, place, setStock } = openBistro({
    items: { rice: { backendId: 112, inventory: 0 }, noodles: { backendId: 11 } },
  });
  const { category, item: noodles } = place('noodles');
  // Written together, item 11 and category 2 read 112, the backend id of the sold-out rice, so the
  // key has to keep its parts separate.
  category.backendId = 2;
  expect([cart.isSoldout(place('rice').item), cart.isSoldout(noodles, category)]).toEqual([
    true,
    false,
  ]);
  expect(cart.isRequiredModifier(noodles)).toBe(false);

  setStock({ tea: 0 });
  const tea = place('tea').item;
  // Same id as the tea but no variations: the key's variation count keeps the two answers apart.
  const alone = Object.assign(shallowCopy(tea), { variations: [] });
  expect([tea, alone].map((item) => cart.isVariationsAllSoldout(item))).toEqual([false, true]);

  const items = { rice: { backendId: 112 }, noodles: { backendId: 21, mgroupIds: ['doneness'] } };
  const branch = bistroStore({ items }, 6);
  cart.orderContext.setMenu(branch);
  orders.createOrder(branch, 'takeaway');
  expect(cart.isSoldout(place('rice', branch).item)).toBe(false);
  expect(cart.isRequiredModifier(place('noodles', branch).item)).toBe(true);
});

describe('at the time of the order', () => {
  const at = (time: string) => new Date(`2040-03-05T${time}`).getTime();
  const hours = { start: at('12:00'), end: at('14:00') };
  // Neither the steak nor the lunch has hours of its own here; each is limited through what it is
  // made up of.
  const served = Object.fromEntries(
    ['rare', 'well', 'soup', 'salad', 'egg', 'none'].map((id) => [id, hours]),
  );

  function openFor(startTime: string) {
    const bistro = openBistro({ items: served });
    bistro.store.timezone = 'GMT-5';
    const chooseTime = (time: string) => {
      const [scheduleDate, scheduleTime] = [new Date(at('00:00')), { startTime: time }];
      TestBed.inject(DirectoryContext).state = { asap: false, scheduleDate, scheduleTime };
    };
    chooseTime(startTime);
    return { ...bistro, chooseTime };
  }

  it.each([
    ['13:00', false],
    ['15:00', true],
  ])("%s by the store's clock, what is served for lunch is sold out: %s", (time, isOut) => {
    const { store, cart, place } = openFor(time);
    const { item: lunch, category } = place('lunch');
    const steak = place('steak').item;
    expect([cart.isSoldout(steak), cart.isVariationsAllSoldout(lunch, category)]).toEqual([
      isOut,
      isOut,
    ]);
    expect(cart.canComplete(store, category, lunch)).toBe(!isOut);
  });

  it('forgets its answers with the time, and when the clock has moved on', () => {
    // With the clock frozen, no new minute can clear the answers, so the change below is owed to
    // `refreshPriceRule`.
    vi.useFakeTimers({ now: at('15:00') });
    const { cart, place, chooseTime } = openFor('13:00');
    const steak = place('steak').item;
    expect(cart.isSoldout(steak)).toBe(false);

    chooseTime('15:00');
    TestBed.inject(OrderContextManager).refreshPriceRule();
    expect(cart.isSoldout(steak)).toBe(true);

    TestBed.inject(DirectoryContext).state = { asap: true };
    // No refresh is called from here on. The new minute alone drops the old answer, and 13:59 and
    // 14:01 lie on either side of closing at 14:00.
    vi.setSystemTime(fromStoreClock('GMT-5', at('13:59')));
    expect(cart.isSoldout(steak)).toBe(false);
    vi.setSystemTime(fromStoreClock('GMT-5', at('14:01')));
    expect(cart.isSoldout(steak)).toBe(true);
  });
});
