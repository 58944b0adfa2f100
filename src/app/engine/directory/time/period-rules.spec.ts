/*
 * Checks which menu periods can still be ordered as their notice runs out. The rows share one set
 * of periods, and each passes a single moment as both the day and the current time, then compares
 * start times and ids in order.
 */
import { Data } from '../../../model/data';
import { Store } from '../../../model/store/store';
import { orderablePeriods } from './period-rules';

const HOUR = 3_600_000;
const period = (id: string, from: number, to: number, more = {}) => ({
  id,
  startTime: `${from}:00`,
  endTime: `0${to}:00`.slice(-5),
  start: from * HOUR,
  end: to * HOUR,
  ...more,
});

/** On Mondays lunch wants two hours' notice, not one. */
const weekdays = [{}, { type: 'open', prestopFromStart: 120 }];
const PERIODS = [
  period('early', 0, 6),
  period('lunch', 12, 14, { prestopFromStart: 60, openings: { weekdays } }),
  period('night', 22, 2, { prestopFromStart: 30 }),
];

describe('orderablePeriods', () => {
  // 5 January 2026 is a Monday, so lunch needs 120 minutes: 12:00 less that is 10:00, which must
  // still lie ahead, so 10:00 sharp is too late. At 21:30 night goes, and its "00:00" part with
  // it.
  it.each([
    ['05T09:59', ['00:00 night', '00:00 early', '12:00 lunch', '22:00 night']],
    ['05T10:00', ['00:00 night', '00:00 early', '22:00 night']],
    ['05T21:30', ['00:00 early']],
    ['06T10:00', ['00:00 night', '00:00 early', '12:00 lunch', '22:00 night']],
  ])('at %s finds %j', (time, expected) => {
    const store = Data.toData(Store, { openings: { weekdays: [] }, menu: { periods: PERIODS } });
    const now = new Date(`2026-01-${time}`).getTime();
    const found = orderablePeriods(store, now, now);
    expect(found.map(({ startTime, id }) => `${startTime} ${id}`)).toEqual(expected);
  });
});
