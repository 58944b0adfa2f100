/*
 * Checks what a menu offers beside its categories: groups without items in preparation, headings,
 * recommendations, gifts and suggestions. The clock stands at noon in GMT+8 while the time of the
 * order is set separately, which tells apart answers that follow the order from those that follow
 * the present moment. The same three items, one free, one that starts in the evening and one
 * suspended, run through the list tests.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { dailyHours, makeStore, placeOf } from '@test/records/store';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import type { Id } from '../../model/id';
import type { Category } from '../../model/menu/category';
import { MenuAvailability } from './menu-availability';

/**
 * Without an offset the text is read in the device's time zone, so these values are clock
 * readings, not fixed instants.
 */
const at = (clock: string) => new Date(`2024-12-23T${clock}`).getTime();
const ids = (records?: { id: Id }[]) => records?.map(({ id }) => id);
const mainsOf = (category?: Category) => ids(category?.groups[0].parentItems);

describe('MenuAvailability', () => {
  let availability: MenuAvailability;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.setSystemTime(new Date('2024-12-23T12:00+08:00'));
    setUpApp();
    availability = TestBed.inject(MenuAvailability);
  });

  // Schedules the order for a clock time on the test day. Without this call the present moment
  // counts.
  const orderFor = (startTime: string) =>
    (TestBed.inject(DirectoryContext).state = {
      scheduleDate: at('00:00'),
      scheduleTime: { startTime },
    });

  const [rice, late, off] = [
    { id: 'rice' },
    { id: 'stew', start: at('18:00') },
    { id: 'off', suspended: true },
  ];

  // The soup is in preparation and drops out, leaving only rice. One item meets `min: 1` but not
  // `min: 2`, unless `repeat` lets rice be taken twice.
  it.each([
    [{ min: 1 }, true],
    [{ min: 2 }, false],
    [{ min: 2, repeat: true }, true],
  ])('without what is in preparation, a step of %j can be completed: %s', (step, expected) => {
    const items = [rice, { id: 'soup', inventory: -999 }];
    const steps = [{ id: 'step', items, ...step }];
    const store = makeStore({ categories: [{ id: 'sets', items: [{ id: 'set' }], steps }] });
    const { category } = placeOf(store, 'set');
    const group = store.menu!.gmap!['step']!;
    const answer = availability.isAvailableGroupCheckPrep(
      store,
      category,
      group,
      false,
      at('12:00'),
    );
    expect(answer).toBe(expected);
  });

  it('lists what shows at the time of the order, and nothing while the store is closed', () => {
    const evening = dailyHours('18:00', '22:00');
    // An `end` of 1 lies long past. It hides 'ended' but not 'evening', whose own openings decide
    // instead. 'draft' is missing `published`.
    const cgroups = [
      { id: 'all day', published: true },
      { id: 'evening', published: true, openings: evening, end: 1 },
      { id: 'ended', published: true, end: 1 },
      { id: 'draft' },
    ];
    const recommendation = { id: 'tips', groupIds: ['g1'] };
    const store = makeStore({
      openings: dailyHours('10:00', '22:00'),
      items: [rice, late, off],
      gifts: [
        { id: 'free', items: [off] },
        { id: 'treats', items: [rice, off] },
      ],
      menu: { cgroups, recommendation },
    });
    const lists = () => [
      ids(availability.getAvailableCategoryGroups(store)),
      mainsOf(availability.getAvailableRecommendation(store)),
      ids(availability.getAvailableGifts(store)),
    ];
    // At noon the stew has not started, and the gift 'free' goes altogether because its only item
    // is suspended.
    expect(lists()).toEqual([['all day'], ['rice'], ['treats']]);
    orderFor('19:00');
    expect(lists()).toEqual([['all day', 'evening'], ['rice', 'stew'], ['treats']]);
    // An hour after closing, the headings come back as an empty list but the other two as
    // undefined.
    orderFor('23:00');
    expect(lists()).toEqual([[], undefined, undefined]);
  });

  it('narrows suggestions to what can be had at this moment, and leaves the menu whole', () => {
    const store = makeStore({
      items: [rice, late, off],
      categories: [{ id: 'draft', published: false, items: [{ id: 'secret' }] }],
    });
    const suggestions = ['rice', 'stew', 'off', 'secret'].map((id) => {
      const { category, group: itemgroup, item } = placeOf(store, id);
      return { category, itemgroup, item };
    });
    // The order is for 19:00, when stew would be on offer, yet it is noon now, so stew must be
    // left out.
    orderFor('19:00');
    const available = availability.getAvailableRecommendations(store, suggestions);
    expect(available.map(({ item }) => item.id)).toEqual(['rice']);
    // The check narrows the category it is given, so this fails if the service passes the menu's
    // own record instead of a copy.
    expect(mainsOf(suggestions[0].category)).toEqual(['rice', 'stew', 'off']);
  });
});
