import { makeStore } from '@test/records/store';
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

describe('orderablePeriods', () => {
  it.each([
    ['09:59', ['00:00 night', '12:00 lunch', '22:00 night']],
    ['10:00', ['00:00 night', '22:00 night']],
    ['21:30', []],
  ])('at %s finds %j', (clock, expected) => {
    const periods = [
      period('lunch', 12, 14, { prestopFromStart: 120 }),
      period('night', 22, 2, { prestopFromStart: 30 }),
    ];
    const openings = { weekdays: [] };
    const store = makeStore({ openings, menu: { periods } });
    const now = new Date(`2026-01-05T${clock}`).getTime();
    const found = orderablePeriods(store, now, now);
    expect(found.map(({ startTime, id }) => `${startTime} ${id}`)).toEqual(expected);
  });
});
