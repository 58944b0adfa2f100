/*
 * Checks the rules by which the menu manager offers items, sets and categories, from single item
 * fields up to whole narrowed lists. Each test sketches a small store, finds its records by id and
 * asks the manager about them at a fixed clock time. Device time, order time and store hours are
 * set apart from each other, because different rules read different ones. The later tests also
 * cover remembered answers, untouched source records and the work done when a menu is loaded.
 */
import type { Item } from '../../model/menu/item';
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { dailyHours, makeStore, placeOf, type StoreSketch } from '@test/records/store';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { MemberContext } from '../../core/context/member/member-context';
import type { Id } from '../../model/id';
import type { OrderMode } from '../../model/order/order-mode';
import { MenuManager } from './menu-manager';

/**
 * Carries no offset, so it gives the device's reading of that clock time. The manager's times are
 * compared in this form.
 */
const at = (clock: string) => new Date(`2024-12-23T${clock}`).getTime();
const NOON = at('12:00');
const ids = (records?: { id: Id }[]) => records?.map(({ id }) => id);
/** Sets the device's clock so that the store's, in GMT+8, shows the time. */
const setStoreClock = (clock: string) => vi.setSystemTime(new Date(`2024-12-23T${clock}+08:00`));

describe('MenuManager', () => {
  let manager: MenuManager;

  beforeEach(() => {
    vi.useFakeTimers();
    setStoreClock('12:00');
    setUpApp();
    manager = TestBed.inject(MenuManager);
    manager.userTypes = ['guest'];
    // A static field, so it is set before each test. The expectations on `modes` below depend on
    // this device.
    MenuManager.device = 'byod';
  });

  const lunch = { code: 'L', startTime: '11:00', endTime: '14:00' };
  // 'DINE' exists in both lists, and only the menu's entry is limited to dine-in. 'D' is closed at
  // noon and brings a 30 minute stop before its start.
  const withPeriods: StoreSketch = {
    periods: [
      lunch,
      { ...lunch, code: 'DINE' },
      { ...lunch, code: 'A-VERY-LONG-CODE' },
      { code: 'D', openings: dailyHours('18:00', '22:00', { prestopFromStart: 30 }) },
    ],
    menu: {
      periods: [{ ...lunch, code: 'DINE', modes: ['dinein'] }],
      itemOpenings: { evening: dailyHours('18:00', '22:00') },
    },
  };

  // Puts a single item into a store with these periods and asks about it for a guest at noon,
  // unless told otherwise.
  function isOffered(members: object, mode?: OrderMode, time = NOON): boolean {
    const store = makeStore({ ...withPeriods, items: [{ id: 'dish', ...members }] });
    const { category, group, item } = placeOf(store, 'dish');
    return manager.isAvailableItem(store, category, group, item, false, time, mode);
  }

  // A price of 0, a stock of 0 and empty lists do not withhold an item, but a price of -1 does.
  // One running period is enough: `['D', 'L']` passes at noon through 'L'. An unknown `ohId` sets
  // no limit. 'DINE' is refused for takeaway, so the menu's entry counts before the store's.
  it.each<[Partial<Item>, OrderMode | undefined, boolean]>([
    [{ price: 0, inventory: 0, modes: [], users: [] }, 'takeaway', true],
    [{ price: -1 }, 'takeaway', false],
    [{ suspended: true }, 'takeaway', false],
    [{ published: false }, 'takeaway', false],
    [{ inventory: -1000 }, 'takeaway', false],
    [{ users: ['member'] }, 'takeaway', false],
    [{ memberTier: ['Gold'] }, 'takeaway', false],
    [{ modes: ['takeaway'] }, 'takeaway', true],
    [{ modes: ['takeaway', 'kiosk'] }, 'takeaway', false],
    [{ modes: ['byod'] }, 'preorder', true],
    [{ modes: ['takeaway'] }, undefined, false],
    [{ end: NOON - 1 }, 'takeaway', false],
    [{ ohId: 'evening' }, 'takeaway', false],
    [{ ohId: 'unknown' }, 'takeaway', true],
    [{ periods: ['D', 'L'] }, 'takeaway', true],
    [{ periods: ['D', 'A-VERY-LONG-CODE'] }, 'takeaway', false],
    [{ periods: ['DINE'] }, 'takeaway', false],
    [{ periods: ['DINE'] }, 'dinein', true],
  ])('offers the item %j for %s: %s', (members, mode, expected) => {
    expect(isOffered(members, mode)).toBe(expected);
  });

  // The order is for 19:00 throughout and only the clock moves. The stop runs from 18:00 minus 30
  // minutes, so 17:30 is already refused, and orders are taken again from 18:00.
  it.each([
    ['17:29', true],
    ['17:30', false],
    ['18:00', true],
  ])('at %s takes an order for a period that starts at 18:00: %s', (clock, expected) => {
    setStoreClock(clock);
    expect(isOffered({ periods: ['D'] }, 'takeaway', at('19:00'))).toBe(expected);
  });

  it('offers the items of a tier to its members, never to a guest', () => {
    const members = TestBed.inject(MemberContext);
    members.member = { guest: false, membership: { tierName: 'Gold' } };
    expect(isOffered({ memberTier: ['Gold'] })).toBe(true);
    // The tier stays 'Gold', so the guest flag alone must turn the answer.
    members.member.guest = true;
    expect(isOffered({ memberTier: ['Gold'] })).toBe(false);
  });

  // With a container list present the channel has no say: 'web' passes through 'wallet', and the
  // listed 'app' fails without a container.
  it('lets containers decide before channels', () => {
    const record = { containers: ['wallet'], channels: ['app'] };
    expect(manager.isAvailableChannel(record, 'web', 'wallet')).toBe(true);
    expect(manager.isAvailableChannel(record, 'app', null)).toBe(false);
  });

  it('shifts the present to the clock of the store, but not a scheduled or preview time', () => {
    const store = makeStore();
    const directory = TestBed.inject(DirectoryContext);
    directory.state = { asap: true };
    expect(manager.getTime(store)).toBe(NOON);
    // The start time replaces the clock part of the date, so noon becomes 13:00.
    directory.state = { scheduleDate: NOON, scheduleTime: { startTime: '13:00' } };
    expect(manager.getTime(store)).toBe(at('13:00'));
    // The preview time wins although a schedule is still set.
    manager.setDebugTime(at('09:00'));
    expect(manager.getTime(store)).toBe(at('09:00'));
  });

  const [rice, soldOut] = [{ id: 'rice' }, { id: 'soup', inventory: 0 }];
  // The last two columns differ only for an item in preparation, which completes a step but not at
  // once. A sold-out modifier group spoils the rice only when it has a `min`. The row with
  // `mgroupIds` makes the step a modifier group of its own item, so the check must end on a loop.
  it.each([
    [{ items: [rice, soldOut] }, true, true],
    [{ items: [rice, soldOut], min: 2 }, false, false],
    [{ items: [rice], min: 3, repeat: true }, true, true],
    [{ items: [{ ...rice, inventory: -999 }] }, true, false],
    [{ items: [{ ...rice, modifiers: [{ id: 'm', items: [soldOut] }] }] }, true, true],
    [{ items: [{ ...rice, modifiers: [{ id: 'm', min: 1, items: [soldOut] }] }] }, false, false],
    [{ items: [{ ...rice, mgroupIds: ['step'] }] }, true, true],
    [{ items: [rice], cmap: { 'sets.1': { rice: 0 } } }, false, false],
  ])('a set with the step %j can be completed: %s, at once: %s', (step, complete, atOnce) => {
    const steps = [{ id: 'step', ...step }];
    const store = makeStore({ categories: [{ id: 'sets', items: [{ id: 'set' }], steps }] });
    const { category, item } = placeOf(store, 'set');
    expect(manager.isAvailableCombo(store, category, item, false, NOON)).toBe(complete);
    expect(manager.isAvailableComboCheckPrep(store, category, item, false, NOON)).toBe(atOnce);
  });

  it('remembers an answer about a set until the memos are emptied', () => {
    const store = makeStore({ items: [{ id: 'set', steps: [{ id: 'step', items: [rice] }] }] });
    const { category, item } = placeOf(store, 'set');
    const ask = () => manager.isAvailableCombo(store, category, item, false, NOON);
    expect(ask()).toBe(true);
    // Setting the stock directly empties no memo, so the next answer is still the old one.
    manager.inventoryManager.set({ rice: 0 }, 1);
    expect(ask()).toBe(true);
    manager.clearAvailableMap();
    expect(ask()).toBe(false);
  });

  // The suspended tea gives way to 'hot' at its own place in the list, before the rice. 'iced' has
  // a price of -1 and is dropped.
  it('shows the variations of a parent that is not on offer in its place', () => {
    const store = makeStore({
      items: [
        { id: 'tea', suspended: true },
        { id: 'hot', parentId: 'tea' },
        { id: 'iced', parentId: 'tea', price: -1 },
        rice,
      ],
    });
    const { category, group } = placeOf(store, 'tea');
    const shown = manager.getAvailableItems(store, category, group, false, NOON);
    expect(ids(shown)).toEqual(['hot', 'rice']);
  });

  // 'own-hours' stays despite its past `end`, since its own openings decide. 'empty' goes although
  // its step still has rice, because its only main item is suspended.
  it('lists narrowed categories and leaves the loaded menu whole', () => {
    const off = { id: 'off', suspended: true };
    const store = makeStore({
      openings: dailyHours('10:00', '22:00'),
      items: [{ id: 'set', steps: [{ id: 'step', items: [rice, off] }] }, off],
      categories: [
        { id: 'own-hours', items: [rice], openings: { always: true }, end: 1 },
        { id: 'ended', items: [rice], end: 1 },
        { id: 'draft', items: [rice], published: false },
        { id: 'add-ons', items: [rice], type: 'accessory2' },
        { id: 'empty', items: [off], steps: [{ id: 'sides', items: [rice] }] },
      ],
      unlocks: [{ id: 'free', items: [rice, off] }],
    });
    // Taken before the first call, so any list shortened in the loaded records would show up in
    // the comparison.
    const loaded = JSON.stringify(store);

    const categories = manager.getAvailableCategories(store, NOON, false, 'dinein');
    expect(ids(categories)).toEqual(['c1', 'own-hours']);
    const sets = categories[0].groups[0].parentItems!;
    // Narrowing reaches into the steps of a set: the suspended item is gone there as well.
    expect([ids(sets), ids(sets[0].groups[0].parentItems)]).toEqual([['set'], ['rice']]);
    expect(ids(manager.getAvailableUnlocks(store, NOON)?.[0].groups[0].parentItems)).toEqual([
      'rice',
    ]);

    expect(JSON.stringify(store)).toBe(loaded);

    // After closing, categories give an empty list but unlocks give undefined.
    expect(manager.getAvailableCategories(store, at('23:00'))).toEqual([]);
    expect(manager.getAvailableUnlocks(store, at('23:00'))).toBeUndefined();
  });

  it('keeps the items for members when asked to, and preloads pictures a moment later', () => {
    const setItems = vi.spyOn(manager.imagesPreloadService, 'setItems');
    const memberExclusives = { memberExclusivesForItem: ['rice'] };
    manager.processMenu(makeStore({ items: [rice], menu: { memberExclusives } }).menu!);
    // The third argument keeps the list from the menu before, although this menu names no
    // exclusives. The call without it replaces the list.
    manager.processMenu(makeStore().menu!, null, true);
    expect(manager.exclusiveItemService.existInExclusive('rice')).toBe(true);
    manager.processMenu(makeStore().menu!);
    expect(manager.exclusiveItemService.existInExclusive('rice')).toBe(false);

    expect(setItems).not.toHaveBeenCalled();
    vi.advanceTimersByTime(500);
    // The first call carries the group, then its item, then the category.
    expect(setItems.mock.calls[0][0]).toMatchObject([{ id: 'g1' }, rice, { id: 'c1' }]);
  });
});
