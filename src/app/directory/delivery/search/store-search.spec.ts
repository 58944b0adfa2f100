import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { routerAtRest, visit } from '@test/fakes/browser-history';
import { overStandIn } from '@test/over-stand-in';
import { until } from '@test/pages/menu-page';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import type { DirectoryState } from '../../../core/context/directory/directory-state';
import { type StoreChoice, StoreSearch } from './store-search';

/**
 * Covers weekdays 1 and 2 with the same hours: the Monday on which the tests run and the Tuesday
 * of the booking.
 */
const day = (startTime: string, endTime: string) => ({
  openings: { weekdays: [1, 2].map((weekday) => ({ weekday, startTime, endTime })) },
});
const couriers = [{ id: 1 }];
const entry = (id: number, more: object = {}) => ({ store: { id, ...more }, couriers });

interface Situation {
  settings?: Record<string, unknown>;
  entries?: object[];
  state?: DirectoryState;
  changeLocationMode?: boolean;
  context?: object;
  isCatering?: boolean;
}

/** Settles on address 7 on a Monday at one o'clock, and tells what has come of it. */
async function settleOn({ entries, state, changeLocationMode = false, ...more }: Situation) {
  const { settings, context: document, isCatering = false } = more;
  vi.setSystemTime('2026-01-05T13:00+08:00');
  const { backend, provider } = overStandIn();
  await visit('/order/store/5/mode/takeaway', {
    settings,
    context: document,
    providers: [provider],
  });
  // The closed store comes first on purpose: picking 8 proves that `pickStore` passes over 6.
  const data = entries ?? [entry(6, { closed: true }), entry(8), entry(9)];
  backend.faults.answer('availability', { data });
  const context = TestBed.inject(DirectoryContext);
  context.state = { mode: 'takeaway', asap: true, ...state };
  // Must follow the assignment of the state, because the search works out opening times from
  // `tempState`.
  context.cloneStateToTemp();
  context.changeLocationMode = changeLocationMode;
  context.setIsCatering(isCatering);

  let offered: StoreChoice | undefined;
  // Stands for a screen with a list. Whatever reaches `loadAvailableStores` is kept, so a value in
  // `offered` means that nothing was picked.
  const host = {
    isList: true,
    loadAvailableStores: (choice: StoreChoice) => void (offered = choice),
    addressRefused: () => undefined,
  };
  // The search calls `inject()` in its field initializers and so has to be made in an injection
  // context.
  const search = TestBed.runInInjectionContext(() => new StoreSearch(host));
  if (isCatering) search.cateringAddressConfirm({ id: 7 });
  else search.searchAvailableStoresAndNavigate({ id: 7 }, false);
  // `inProgress` turns false after the outcome has been handled too, cart check included, so the
  // state can be read once the router rests as well.
  await vi.waitFor(() => expect(search.inProgress).toBe(false));
  await routerAtRest();

  const [{ params }] = backend.requestsTo('availability');
  // The limit is read from the request's parameters as text, so 3 is expected as '3'.
  return {
    limit: params['limit'],
    picked: offered ? undefined : context.state.storeId,
    offered: offered?.availableStores.map(({ id }) => id),
    state: context.state,
  };
}

// With a quantity of 3, even a single answered store is offered. With the selection on, a single
// one is picked: limit 5 and one answer give 9. An entry without couriers does not count as a
// store.
it.each([
  ['nothing set', {}, undefined, { picked: 8 }],
  ['three to show', { showDeliveryStoresQty: 3 }, undefined, { limit: '3', offered: [6, 8, 9] }],
  ['three to show', { showDeliveryStoresQty: 3 }, [entry(8)], { limit: '3', offered: [8] }],
  ['one to show', { showDeliveryStoresQty: 1 }, [entry(9)], { limit: '1', picked: 9 }],
  [
    'no selection',
    { enableDeliveryStoreSelection: 0, showDeliveryStoresQty: 3 },
    undefined,
    { picked: 8 },
  ],
  ['a selection', { enableDeliveryStoreSelection: true }, undefined, { offered: [6, 8, 9] }],
  [
    'a limited selection',
    { enableDeliveryStoreSelection: 1, deliveryStoreSelectionLimit: 5 },
    [entry(9)],
    { limit: '5', picked: 9 },
  ],
  ['nothing set', {}, [{ store: { id: 6 } }], { offered: [] }],
  ['nothing set', {}, [entry(6, { closed: true })], { picked: 6 }],
])('with %s (%j) and the answer %j', async (_case, settings, entries, outcome) => {
  const { limit, picked, offered } = await settleOn({ settings, entries });
  // `toEqual` ignores undefined members, so a row names just the values it expects to be there.
  expect({ limit, picked, offered }).toEqual(outcome);
});

describe('a time that was booked for tomorrow evening', () => {
  const state = {
    asap: false,
    scheduleDate: '2026-01-06',
    scheduleTime: { startTime: '19:00' },
  };
  // At 13:00 on Monday only 9 is open, at 19:00 on Tuesday only 8. The picked id therefore tells
  // which time was used.
  const entries = [entry(8, day('18:00', '22:00')), entry(9, day('10:00', '15:00'))];

  // Unless `changeLocationMode` is on, the search resets the time to as soon as possible before it
  // picks, which gives 9.
  it.each([
    [false, 9, true],
    [true, 8, false],
  ])('counts only while the place alone is changed (%s)', async (changeLocationMode, id, asap) => {
    const outcome = await settleOn({ entries, state, changeLocationMode });
    expect(outcome).toMatchObject({
      picked: id,
      state: { mode: 'delivery', deliveryAddress: { id: 7 }, asap },
    });
  });
});

describe('without a choice among the brand’s stores', () => {
  const stalls = [
    { id: 31, modes: ['delivery', 'takeaway'] },
    { id: 32, modes: ['takeaway'] },
  ];

  // Couriers in the first entry decide for the whole court; after that the stalls are filtered by
  // mode. Stall 31 is offered although it is the only one left, and 32 lacks delivery.
  it.each([
    [[{ couriers }], [31]],
    [[{ couriers: [] }], []],
    [[{}], []],
    [[], []],
  ])('a food court that answers %j offers the stalls %j', async (entries, offered) => {
    const context = { courtId: 3, court: { id: 3, stores: stalls } };
    expect(await settleOn({ entries, context })).toMatchObject({ offered });
  });

  // The search selects the delivery mode on its way, yet the confirmed state must still read
  // catering.
  it('a catering order stays with its store, and asks for the time', async () => {
    const { state } = await settleOn({ entries: [{ couriers }], isCatering: true });
    expect(state).toMatchObject({ mode: 'catering', deliveryAddress: { id: 7 } });
    await until(() => expect(TestBed.inject(Router).url).toContain('time-selection'));
  });
});
