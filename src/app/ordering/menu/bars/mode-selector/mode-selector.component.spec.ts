/*
 * Renders the mode selector on a prepared order and checks which pages its taps open and which
 * texts it shows in each mode. The helper fills the store, settings, directory state and bus
 * before it renders, since the component reads them from its first check on. It returns the
 * order's records, the page helpers and the bus as one object. The tests then change the context
 * or send on the bus, and read the page again.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { type BistroOptions, openBistro } from '@test/records/bistro';
import { render } from '@test/render';
import { SubscribeService } from '../../../../core/context/bus/subscribe.service';
import { DirectoryContext } from '../../../../core/context/directory/directory-context';
import { MainContext } from '../../../../core/context/main-context';
import { SettingManager } from '../../../../core/context/setting-manager';
import { TableNoService } from '../../../../engine/selection/table-no.service';
import type { OrderMode } from '../../../../model/order/order-mode';
import { ModeSelectorComponent } from './mode-selector.component';

/**
 * The mode goes to three places that the component reads separately: the order, the directory
 * state and the page's input. `storeChanges` is laid over the store before rendering.
 */
function showBar(options: BistroOptions & { mode: OrderMode }, storeChanges: object = {}) {
  const bistro = openBistro(options);
  const { mode } = options;
  const bus = TestBed.inject(SubscribeService);
  // `Object.assign` returns its target, so the context and the settings below get the very same
  // store object, changes included.
  TestBed.inject(MainContext).store = Object.assign(bistro.store, { name: 'Bistro' }, storeChanges);
  TestBed.inject(SettingManager).setStoreMenu(bistro.store);
  TestBed.inject(DirectoryContext).state = { mode, asap: false, humanScheduleTime: '18:00' };
  Object.assign(bistro.context, { confirmedMode: true, confirmedStore: true });
  // Sent before the component subscribes, so the time can be tapped only because the bus gives a
  // late listener the last value.
  bus.next('sharedData', { isStoreOpen: true, canAdvanceOrder: true });
  return { ...bistro, ...render(ModeSelectorComponent, { mode }), bus };
}

it('opens the directory and the time selection, once for each tap; a table is ignored', () => {
  const bar = showBar({ mode: 'takeaway' });
  // Outside "byod" and "dinein" the component's `tableNo` is null, so this table neither shows nor
  // locks the directory.
  bar.context.spot = '12';
  bar.tap('Bistro');
  bar.tap('18:00');
  expect(bar.opened.map(({ route }) => route)).toEqual([
    'directory/brand/1',
    'directory/time-selection',
  ]);
  expect(bar.texts('.table-no')).toEqual([]);
});

it('asks for the store before the time', () => {
  const bar = showBar({ mode: 'takeaway' });
  bar.context.confirmedStore = false;
  bar.tap('18:00');
  expect(bar.opened.map(({ route }) => route)).toEqual(['directory/brand/1']);
});

it('offers an e-shop neither another store nor a time', () => {
  const bar = showBar({ mode: 'takeaway' }, { extra: { isEShop: true } });
  bar.tap('Bistro');
  expect(bar.opened).toEqual([]);
  expect(bar.texts('button')).toEqual(['Bistro']);
});

it("names the order's table, whatever the address says, and its last order time until that has passed", async () => {
  const bar = showBar({ mode: 'byod' });
  bar.context.spot = 'T2';
  await TestBed.inject(Router).navigate([], { queryParams: { spot: 'T3' } });
  vi.useFakeTimers({ now: Date.parse('2026-01-05T12:29+08:00') });
  // The limit is one minute ahead of the faked clock, so "12:30" shows. At 12:31 `getExpire`
  // answers "EXPIRED", which `lastOrderTime` turns into nothing.
  bar.context.session = { spot: { expire: Date.parse('2026-01-05T12:30+08:00') } };
  expect(bar.texts('b')).toEqual(['T2', '12:30']);
  vi.setSystemTime(Date.parse('2026-01-05T12:31+08:00'));
  expect(bar.texts('b')).toEqual(['T2']);
});

it.each([
  { userTable: true, pos: {}, buttons: 1 },
  { userTable: false, pos: { requireSpot: true, inputSpot: true }, buttons: 1 },
  { userTable: true, pos: { requireSpot: true }, buttons: 1 },
  // It stands in the table's code alone.
  { userTable: false, pos: { requireSpot: true }, buttons: 0 },
  { userTable: false, pos: {}, buttons: 0 },
])('asks a dine-in guest for the table, and names it once: %j', ({ userTable, pos, buttons }) => {
  const bar = showBar({ mode: 'dinein', menu: { settings: { userTable } } }, { pos });
  Object.assign(bar.context, { pos });
  // `Array(0).fill(...)` is an empty list, so a row with 0 buttons expects no link at all, both
  // before and after the table is named.
  expect(bar.texts('.noTableNo .link')).toEqual(Array(buttons).fill('Select'));
  TestBed.inject(TableNoService).sendTableNo('7');
  expect(bar.texts('.link')).toEqual(Array(buttons).fill('Change'));
  expect(bar.texts('.table-no')).toEqual(['7']);

  // A named table locks the directory, so the tap opens nothing.
  bar.tap('Bistro');
  expect(bar.opened).toEqual([]);
});

it('reminds once after the menu has loaded, for 100 seconds', () => {
  const bar = showBar({ mode: 'takeaway' });
  // The clock is faked before the event, so that the reminder's timer runs on it. The second event
  // comes when the 100 seconds are over and must not bring the reminder back.
  vi.useFakeTimers();
  bar.bus.next('menuLoaded', true);
  vi.advanceTimersByTime(99_000);
  expect(bar.all('.reminder')).toHaveLength(1);
  vi.advanceTimersByTime(1_000);
  bar.bus.next('menuLoaded', true);
  expect(bar.all('.reminder')).toHaveLength(0);
});

it('shows nothing for a closed store, and no action in a menu that is only looked at', () => {
  const bar = showBar({ mode: 'view' });
  bar.context.viewMode = true;
  expect(bar.texts('.aside')).toEqual([expect.stringContaining('View only')]);
  expect(bar.all('button:enabled')).toEqual([]);
  bar.bus.next('sharedData', { isStoreOpen: false });
  expect(bar.all('.row')).toEqual([]);
});
