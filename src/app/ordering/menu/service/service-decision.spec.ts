/*
 * Checks which code `decideService` gives and which of several reasons comes first, and then the
 * refusals of a table. `decide` supplies a store and a request that together give `ok`, so each
 * case states just what differs from that.
 */
import { makeStore } from '@test/records/store';
import { decideService, type ServiceRequest, tableRefusal } from './service-decision';

const HOUR = 3_600_000;
/**
 * A date and time without an offset is read as local time, so the cases do not depend on the time
 * zone of the machine.
 */
const at = (time: string) => new Date(`2026-01-05T${time}`).getTime();

/**
 * Gives the times both as text and as milliseconds from midnight: 10 becomes `10:00` and
 * 36,000,000.
 */
const period = (from: number, to: number, more?: object) => ({
  id: from,
  code: `from-${from}`,
  startTime: `${from}:00`,
  endTime: `${to}:00`,
  start: from * HOUR,
  end: to * HOUR,
  ...more,
});

/** For a takeaway at one o'clock, from a store that is open from ten to ten. */
function decide(changes: object = {}, request: Partial<ServiceRequest> = {}) {
  const hours = { startTime: '10:00', endTime: '22:00', type: 'open' };
  // `changes` replaces whole fields. A case that passes its own `menu` therefore loses the default
  // categories, which is what turns `periodUnavailable` into `menu`.
  const store = makeStore({
    id: 5,
    modes: ['takeaway', 'dinein'],
    openings: { weekdays: [0, 1, 2, 3, 4, 5, 6].map((weekday) => ({ weekday, ...hours })) },
    menu: { categories: [{ id: 'mains' }], periods: [period(10, 22)] },
    ...changes,
  });
  return decideService(store, {
    mode: 'takeaway',
    time: at('13:00'),
    asap: true,
    leadMinutes: 0,
    signedIn: false,
    viewMode: false,
    cutOffTime: 30,
    timeCutoffMode: ['takeaway', 'delivery'],
    canAdvanceOrder: true,
    nothingAvailable: false,
    ...request,
  });
}

describe('decideService', () => {
  beforeEach(() => vi.setSystemTime(at('13:00')));

  // Rows with two reasons fix the order: `needLogin` and `modeSuspended` both come before
  // `closed`. The cut-off of 30 minutes before 22:00 separates 21:29 from 21:31, but not for
  // `dinein`, which is absent from `timeCutoffMode`. At 21:20 a lead of 45 minutes ends at 22:05,
  // after closing time.
  it.each<[string, object, Partial<ServiceRequest>]>([
    ['ok', {}, {}],
    ['needLogin', { extra: { needlogin: true }, closed: true }, {}],
    ['ok', { extra: { needlogin: true } }, { signedIn: true }],
    ['modeNotSupported', {}, { mode: 'delivery' }],
    ['ok', {}, { mode: 'view', viewMode: true }],
    ['modeSuspended', { suspended: ['takeaway'], closed: true }, {}],
    ['closed', { suspended: ['byod'] }, {}],
    ['closed', { closed: true }, {}],
    ['ok', {}, { time: at('21:29') }],
    ['closed', {}, { time: at('21:31') }],
    ['ok', {}, { time: at('21:31'), mode: 'dinein' }],
    ['openinghours', {}, { time: at('09:00') }],
    ['openinghours', {}, { time: at('21:20'), leadMinutes: 45 }],
    ['openinghoursWithAdvanceOrder', {}, { time: at('09:00'), asap: false }],
    ['periodUnavailable', {}, { nothingAvailable: true }],
    ['menu', { menu: { periods: [period(10, 22)] } }, { nothingAvailable: true }],
  ])('says %s for a store with %j and a request with %j', (code, store, request) => {
    expect(decide(store, request).code).toBe(code);
  });

  it('names the period in which ordering has stopped', () => {
    const menu = { periods: [period(10, 22, { prestop: 60 })] };
    // 21:15 is within the opening hours and before the cut-off at 21:30, so neither of those
    // checks answers first and `prestop` decides.
    expect(decide({ menu }, { time: at('21:15') })).toMatchObject({
      code: 'openinghours',
      stoppedPeriod: { endTime: '22:00' },
    });
  });

  it.each([
    [['dinein-advance-order'], true, true],
    [['dinein-advance-order'], false, false],
    [[], true, false],
  ])(
    'names the periods of a mode, and with %j and advance orders %s prompts: %s',
    (features, canAdvanceOrder, promptsForTime) => {
      // At one o'clock only the `dinein` period is running, so takeaway has to wait for the one at
      // 17:00. A prompt needs both permission and a feature for advance orders; the feature may
      // belong to another mode, as it does here.
      const periods = [
        period(10, 15, { modes: ['dinein'] }),
        period(17, 22, { modes: ['takeaway'] }),
      ];
      expect(decide({ features, menu: { periods } }, { canAdvanceOrder })).toMatchObject({
        code: 'modeUnavailable',
        servicePeriod: [{ startTime: '17:00' }],
        promptsForTime,
      });
    },
  );
});

describe('tableRefusal', () => {
  // A closed table is reported as such even when it has expired too. The limit is strict: at 100,
  // an `expire` of 99 is over and one of 100 is not.
  it.each([
    [{ status: 'closed', expire: 1 }, 'spotClosed'],
    [{ status: 'open', expire: 99 }, 'sessionExpired'],
    [{ status: 'open', expire: 100 }, undefined],
    [undefined, undefined],
  ])('of %j is %s', (table, code) => {
    expect(tableRefusal(table, 100)).toBe(code);
  });
});
