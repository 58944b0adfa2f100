/*
 * Checks how menu periods are placed on a day and how a store uses them. `period` and `storeWith`
 * build the records, and `spans` reduces the results to clock texts for comparison. The `MenuUtil`
 * tests cover narrowing to the store's hours, splitting at midnight and modes; the `Store` tests
 * cover joined periods, the end of ordering, business dates and currency signs. Unless a test
 * names another day, moments fall on Monday 23 December 2024.
 */
import { dailyHours, makeStore } from '@test/records/store';
import type { OrderMode } from '../../order/order-mode';
import { Store } from '../../store/store';
import type { Period } from '../../time/period';
import { MenuUtil } from './menu-util';

const at = (clock: string, day = 23) => new Date(`2024-12-${day}T${clock}`).getTime();
const spans = (periods: Period[]) => periods.map((p) => `${p.startTime}-${p.endTime}`);

/**
 * `start` and `end` are milliseconds since midnight, so 08:00 gives 28,800,000. For "22:00-02:00"
 * the start is the larger, which is how `MenuUtil` recognises a late night.
 */
function period(span: string, members: object = {}) {
  const [startTime, endTime] = span.split('-');
  const [start, end] = [startTime, endTime].map((clock) => at(clock) - at('00:00'));
  return { id: span, startTime, endTime, start, end, ...members };
}

/**
 * The default hours run from 00:00 to 23:59, so a window is cut at 23:59 even in a store that is
 * always open.
 */
const storeWith = (periods: object[], openings: object = { always: true }) =>
  makeStore({ openings, menu: { periods } });

describe('MenuUtil', () => {
  const hours = dailyHours('10:00', '20:00');
  // 06:00-10:00 against hours from 10:00 leaves a start and an end at 10:00, which counts as
  // nothing left. Equal `start` and `end` drop a period even though its clock texts fit the hours.
  it.each([
    ['narrows to the hours', period('08:00-12:00'), hours, ['10:00-12:00']],
    ['drops what lies outside', period('06:00-10:00'), hours, []],
    ['drops all on a closed day', period('11:00-12:00'), dailyHours('', '', { type: 'close' }), []],
    ['does not narrow without hours', period('06:00-10:00'), {}, ['06:00-10:00']],
    ['keeps a start at midnight', period('00:00-06:00'), {}, ['00:00-06:00']],
    ['drops equal bounds', period('11:00-12:00', { start: 5, end: 5 }), hours, []],
    ['takes its own hours', period('06:00-07:00', { openings: hours }), {}, ['10:00-20:00']],
    [
      'drops a period on its day off',
      period('11:00-12:00', { openings: dailyHours('11:00', '12:00', { type: 'close' }) }),
      hours,
      [],
    ],
  ])('%s', (_, given, openings, expected) => {
    expect(spans(MenuUtil.getValidPeriod(at('12:00'), storeWith([given], openings)))).toEqual(
      expected,
    );
  });

  it('splits off the late night with the pre-stop, leaving the menu as it is', () => {
    const store = storeWith([period('22:00-02:00', { prestop: 15 })]);

    // The late night comes first and takes the pre-stop along, so that orders do not stop 15
    // minutes before midnight in a period that goes on.
    expect(MenuUtil.getValidPeriod(at('12:00'), store)).toMatchObject([
      { cloneFromId: '22:00-02:00', startNum: at('23:59'), endNum: at('02:00', 24), prestop: 15 },
      { startNum: at('22:00'), endNum: at('23:59'), prestop: 0 },
    ]);
    // The evening's window ends at 23:59:00 sharp, so half a minute later the late night alone
    // matches.
    expect(spans(MenuUtil.getRelatedMenuPeriod(at('23:59:30'), store))).toEqual(['23:59-02:00']);
    // The windows are made from clones; without them the cut at 23:59 would stay in the store's
    // own menu.
    expect(store.menu?.periods).toMatchObject([{ endTime: '02:00', prestop: 15 }]);
  });

  // Window ends are inclusive, so at 12:00 the dine-in period still decides. At 12:30 no window
  // applies, and then no mode is refused.
  it.each<[string, OrderMode, boolean]>([
    ['12:00', 'dinein', true],
    ['12:00', 'takeaway', false],
    ['12:30', 'takeaway', true],
    ['13:00', 'takeaway', true],
  ])('at %s serves %s: %s', (clock, mode, expected) => {
    const store = storeWith([
      period('11:00-12:00', { modes: ['dinein'] }),
      period('13:00-14:00', { modes: ['all'] }),
    ]);
    expect(MenuUtil.isModeAvailableWithinMenuPeriod(at(clock), store, mode)).toBe(expected);
  });
});

describe('Store', () => {
  it('joins the periods of a mode that touch, and drops those that overlap', () => {
    const store = storeWith([
      period('11:00-14:00', { modes: ['takeaway'] }),
      period('08:00-11:00'),
      period('13:00-16:00'),
      period('16:00-17:00', { modes: ['dinein'] }),
      period('18:00-20:00', { modes: ['all'] }),
    ]);
    // 08:00-11:00 names no modes and touches 11:00-14:00, so they join. 13:00-16:00 overlaps the
    // result and is dropped.
    expect(spans(Store.getAllPeriodOfMode(store, 'takeaway'))).toEqual([
      '08:00-14:00',
      '18:00-20:00',
    ]);
    // For dine-in the takeaway period at 11:00 is out, so nothing touches the morning.
    expect(spans(Store.getAllPeriodOfMode(store, 'dinein'))[0]).toBe('08:00-11:00');
  });

  // The periods of `gapless` are a minute apart and are expected to act as one: at 11:30 the first
  // one's pre-stop of 60 minutes is ignored, and the limit is 20:00 less 30 minutes. `days` and
  // `nights` have no periods, so the store's hours decide and no period is returned.
  const STORES = {
    gapless: storeWith([
      period('08:00-11:59', { prestop: 60 }),
      period('12:00-20:00', { prestop: 30 }),
    ]),
    twoMeals: storeWith([period('08:00-10:00', { prestop: 30 }), period('12:00-14:00')]),
    days: storeWith([], dailyHours('10:00', '22:00')),
    nights: storeWith([], dailyHours('18:00', '02:00')),
  };
  it.each([
    ['gapless', '11:30', false, '20:00'],
    ['gapless', '19:31', true, '20:00'],
    ['twoMeals', '09:29', false, '10:00'],
    ['twoMeals', '09:31', true, '10:00'],
    ['twoMeals', '11:00', true, undefined],
    ['days', '21:59', false, undefined],
    ['days', '22:00', true, undefined],
    ['nights', '20:00', false, undefined],
    ['nights', '01:00', false, undefined],
  ] as const)('"%s" at %s has stopped ordering: %s', (name, clock, stopped, endTime) => {
    // The second part of the answer is the period that decided, if there is one.
    const [answer, deciding] = Store.stoppedPreOrder(STORES[name], at(clock));
    expect([answer, deciding?.endTime]).toEqual([stopped, endTime]);
  });

  // 23:30 UTC on 1 March is 07:30 on the 2nd at GMT+8 and 18:30 on the 1st at GMT-5. Without a
  // zone the expected date is that of GMT+8.
  it.each([
    ['GMT+8', '2024-03-02'],
    [undefined, '2024-03-02'],
    ['GMT-5', '2024-03-01'],
  ])('in zone %s does business on %s', (timezone, expected) => {
    expect(Store.getBusiness({ timezone }, new Date('2024-03-01T23:30Z'))).toBe(expected);
  });

  // A store's own `currencySign` comes before the sign of its currency, and a null currency falls
  // back to "$".
  it.each([
    [{ currency: 'MYR' }, 'RM'],
    [{ currency: 'MYR', currencySign: '' }, ''],
    [{ currency: null }, '$'],
  ])('with %j has the sign "%s"', (members, expected) => {
    expect(makeStore(members).sign).toBe(expected);
  });
});
