/*
 * Tests the store card alone and in its list, the agreements asked before a choice, the grid tile
 * and the contrast colours. The component cases start from openDirectory, which fixes the time and
 * replaces selectStore with a recorder. They then render, tap, and compare the texts and marks on
 * the page with what was recorded in the shared variable chosen.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { setUpApp } from '@test/pages/app';
import { makeOrder } from '@test/records/order';
import { makeStore } from '@test/records/store';
import { render } from '@test/render';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { OrderContext } from '../../core/context/order/order-context';
import { DirectoryService } from '../../engine/directory/directory.service';
import { OrderManager } from '../../engine/order/order-manager';
import type { OrderMode } from '../../model/order/order-mode';
import type { Store } from '../../model/store/store';
import type { AgreementDialogResult } from '../../shared/agreements/agreement-dialog';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { BUILD_SETTINGS } from '../../util/build-settings';
import { StoreListComponent } from './lists/store-list.component';
import { StoreCardComponent } from './store-card.component';
import { StoreGridCardComponent } from './store-grid-card.component';
import { ContrastColorHelper } from './tags/contrast-color-helper';

/** Wednesday in Hong Kong, and still Tuesday in most of the world. */
const WEDNESDAY = Date.parse('2026-01-07T01:00+08:00');
/**
 * Closing times differ by day, so a wrong weekday shows in the text: day 0 ends at 10:00,
 * Wednesday as day 3 at 13:00. At 01:00 on the store's clock the day has been open for half an
 * hour.
 */
const WEEK = Array.from({ length: 7 }, (_, weekday) => ({
  weekday,
  startTime: '00:30',
  endTime: `1${weekday}:00`,
}));

/**
 * The extra fields are spread last and therefore win, even when they are undefined, as in {
 * openings: undefined }. The phone and the week are both there because the card offers details
 * only with both.
 */
const storeWith = (more: object = {}): Store =>
  makeStore({
    id: 5,
    name: 'Harbour',
    phone: '2555 0118',
    openings: { weekdays: WEEK },
    ...more,
  });

/**
 * The arguments of the selectStore calls, one entry for each call. openDirectory starts a new
 * list.
 */
let chosen: unknown[][];

function openDirectory(context: object = {}): void {
  // Set before anything is rendered, because the cards read the time once, in their init.
  vi.setSystemTime(WEDNESDAY);
  setUpApp({ context });
  chosen = [];
  const selectStore = (...choice: unknown[]) => Promise.resolve(chosen.push(choice));
  Object.assign(TestBed.inject(DirectoryService), { selectStore });
}

describe('StoreCardComponent', () => {
  beforeEach(() => openDirectory());

  // Fifteen minutes of opening, over at 00:45, so the store is shut at 01:00 but still has a week
  // to say so.
  const shut = { weekdays: WEEK.map((day) => ({ ...day, endTime: '00:45' })) };
  const ahead = { features: ['takeaway-advance-order'] };

  // A row gives the store's extra fields, the list's mode, the expected badges and the outcome. A
  // suspended "byod" counts as closed, not as suspended, so ordering ahead makes up for it. The
  // closed flag has no effect on a store without weekdays. In the queue mode the advance feature
  // lifts the grey, yet a tap is still refused.
  it.each<
    [string, object, OrderMode, string[], { greyed: boolean; leadsOn: boolean; taken: boolean }]
  >([
    ['open', {}, 'takeaway', [], { greyed: false, leadsOn: true, taken: true }],
    [
      'without table orders, which it takes ahead',
      { ...ahead, suspended: ['byod'] },
      'takeaway',
      ['Closed', 'Order ahead'],
      { greyed: false, leadsOn: true, taken: true },
    ],
    [
      'shut',
      { openings: shut },
      'takeaway',
      ['Closed'],
      { greyed: true, leadsOn: false, taken: false },
    ],
    [
      'shut, but without a week to say so',
      { openings: { always: true }, closed: true },
      'takeaway',
      [],
      { greyed: false, leadsOn: true, taken: true },
    ],
    [
      'not for this channel',
      { suspended: ['mobile'] },
      'takeaway',
      ['No orders now'],
      { greyed: true, leadsOn: false, taken: false },
    ],
    [
      'whose only queue is suspended',
      { features: ['queue-advance-order'], queues: [{ active: 0 }] },
      'queue',
      ['No queue now', 'Order ahead'],
      { greyed: false, leadsOn: false, taken: false },
    ],
    [
      'without queues',
      {},
      'queue',
      ['No queue now'],
      { greyed: true, leadsOn: false, taken: false },
    ],
  ])('a store that is %s', (_, more, mode, badges, { greyed, leadsOn, taken }) => {
    const store = storeWith(more);
    const card = render(StoreCardComponent, { store, mode });
    expect(card.texts('.badge')).toEqual(badges);
    // The unary plus turns true and false into 1 and 0, to be compared with the number of elements
    // found.
    expect([card.all('.off').length, card.all('.sign').length]).toEqual([+greyed, +leadsOn]);
    card.tap('Harbour');
    // No waiting is needed: with nothing to ask, goOrdering calls selectStore before it first
    // pauses.
    expect(chosen).toEqual(taken ? [[store, mode]] : []);
  });

  it('shows distance, hours from today on, and the marks that are its own', () => {
    const badge = { id: 1, type: 'directory', name: 'Sea view', bgColor: '#7f7f7f' };
    // Just the first mark qualifies, as "5" and 5 are the same id. The second belongs to store 6,
    // and the third is not of the directory type.
    const badges = [
      { ...badge, tagStoreIds: ['5'] },
      { ...badge, id: 2, tagStoreIds: [6] },
      { ...badge, id: 3, type: 'item', tagStoreIds: [5] },
    ];
    const store = storeWith({ distance: 1234, badges });
    const card = render(StoreCardComponent, { store, mode: 'takeaway' });
    expect(card.texts('footer > :not(button)')).toEqual(['1.23 km', 'Sea view']);

    card.tap('Details');
    expect(card.texts('.today')).toEqual(['Wed 00:30 - 13:00']);
    // Today is left out, and the rest runs on from Thursday past the end of the week to Tuesday.
    expect(card.texts('li span')).toEqual(['Thu', 'Fri', 'Sat', 'Sun', 'Mon', 'Tue']);
    expect(chosen).toEqual([]);
  });

  it('has its details open alone in a list, and keeps those that are folded away', () => {
    // With groupStyle store 5 becomes the closest, and 6 and 7 are the others, so the toggles at
    // 0, 1 and 2 belong to 5, 6 and 7.
    const stores = [5, 6, 7].map((id) => storeWith({ id, name: `Store ${id}` }));
    const list = render(StoreListComponent, { stores, mode: 'delivery', groupStyle: true });
    const opened = () => list.all('.link').map((toggle) => toggle.ariaExpanded);
    list.tap('Other stores');
    list.all('.link')[2].click();
    expect(opened()).toEqual(['false', 'false', 'true']);
    list.tap('Other stores');
    // Folding hides the other cards but keeps them on the page. Opening store 5 can therefore
    // still close store 7 behind the fold.
    expect(list.all('.others[hidden]')).toHaveLength(1);
    list.all('.link')[0].click();
    expect(opened()).toEqual(['true', 'false', 'false']);
  });

  // The mode in a row is the directory's; the card itself stays in takeaway. Catering marks the
  // store without a confirmation and although the modes differ.
  it.each<[OrderMode, boolean, number]>([
    ['takeaway', true, 1],
    ['takeaway', false, 0],
    ['dinein', true, 0],
    ['catering', false, 1],
  ])('is the chosen one in mode %s, confirmed: %s', (mode, confirmed, marks) => {
    TestBed.inject(DirectoryContext).state = { storeId: '5', mode };
    // Booleans are enough here, since the card merely tests whether both values are set.
    Object.assign(TestBed.inject(OrderContext), {
      confirmedMode: confirmed,
      confirmedStore: confirmed,
    });
    const card = render(StoreCardComponent, { store: storeWith(), mode: 'takeaway' });
    expect(card.all('.chosen')).toHaveLength(marks);
  });
});

describe('the agreements of the gvl edition', () => {
  const agreement = { id: 8, enabled: true, trigger: ['miniapp'] };
  // The callback given to the dialog, kept so that a test can answer in the guest's place. It is
  // set once a tap has opened the dialog.
  let answer: (result: AgreementDialogResult) => void;

  // Taps the card and returns how often the dialog was opened. The brand setting turns the
  // agreements on, and the stored mark says that agreement 8 was accepted in this session.
  function tapWith(frequency?: string): number {
    vi.spyOn(BUILD_SETTINGS, 'gvlBrandId', 'get').mockReturnValue('1');
    openDirectory({ agreements: [{ ...agreement, frequency }] });
    sessionStorage.setItem('1-agreement', '["8-miniapp"]');
    const opened = vi
      .spyOn(TestBed.inject(DialogService), 'openAux')
      .mockImplementation((_path, _input, _extras, callback) => {
        answer = callback as typeof answer;
      });
    render(StoreCardComponent, { store: storeWith(), mode: 'takeaway' }).tap('Harbour');
    return opened.mock.calls.length;
  }

  // Just the frequency "session" looks where the mark lies. "once" looks in the local storage, and
  // without a frequency nothing is remembered. When nothing is asked the choice follows at once,
  // so the two counts add up to 1.
  it.each([
    ['session', 0],
    ['once', 1],
    [undefined, 1],
  ])('accepted in this session, with frequency %s: asked %i times', (frequency, times) => {
    expect(tapWith(frequency)).toBe(times);
    expect(chosen).toHaveLength(1 - times);
  });

  it('are needed for the choice', () => {
    tapWith();
    answer({ action: 'close' });
    expect(chosen).toEqual([]);
    answer({ action: 'accept' });
    expect(chosen).toHaveLength(1);
  });
});

describe('StoreGridCardComponent', () => {
  beforeEach(() => openDirectory());

  // Missing hours count as open all day, while an empty week gives no text and a closed tile.
  // Unlike the list's card, the tile heeds the closed flag without a week too.
  it.each([
    [{}, '00:30 - 13:00', 0],
    [{ openings: undefined }, '24 hours', 0],
    [{ closed: true, openings: { always: true } }, '24 hours', 1],
    [{ openings: { weekdays: [] } }, '', 1],
  ])('with %j says "%s"', (more, hours, closed) => {
    const tile = render(StoreGridCardComponent, { store: storeWith(more) });
    expect(tile.component.openingHourDescription).toBe(hours);
    expect(tile.texts('.state')).toHaveLength(closed);
  });

  it('is open all day in the guest’s language', () => {
    // The language has to change before rendering, because the tile translates this text once, in
    // its init.
    TestBed.inject(TranslateService).use('zh');
    const tile = render(StoreGridCardComponent, { store: storeWith({ openings: undefined }) });
    expect(tile.component.openingHourDescription).toBe('24 小時');
  });

  // Both tiles show the same store, but the dine-in one skips the total because the directory is
  // in takeaway. The other counts two items and 58, matching "5" with 5.
  it('shows what is ordered there, in the directory’s mode alone', () => {
    TestBed.inject(DirectoryContext).state = { storeId: 5, mode: 'takeaway' };
    const subs = [{ storeId: '5', grandTotal: 58, orderitems: [{}, {}] }];
    TestBed.inject(OrderManager).order = makeOrder({ subs });
    const chips = (['takeaway', 'dinein'] as const).map((mode) =>
      render(StoreGridCardComponent, { store: storeWith(), mode }).texts('.order'),
    );
    expect(chips).toEqual([['2 $ 58'], []]);
  });
});

// The first two rows sit on either side of the limit: 128 / 255 is about 0.502 and gets black, 127
// / 255 about 0.498 and gets white. Green weighs 0.7152 and blue 0.0722. The word "blue" gives
// NaN, which is not below 0.5, hence black.
it.each([
  ['#808080', '#000000'],
  ['#7f7f7f', '#ffffff'],
  ['#00ff00', '#000000'],
  ['#0000ff', '#ffffff'],
  ['blue', '#000000'],
])('text on %s is %s', (ground, text) => {
  expect(ContrastColorHelper.calculateContrastColor(ground)).toBe(text);
});
