/*
 * Checks when a menu period serves orders and when it stops taking them, around weekday hours,
 * holidays, nights and pre-stops. The clock is frozen at noon on Thursday 7 March 2024, while many
 * rows ask about other days, so a rule that read today's hours instead would give itself away. The
 * last table places closing texts on that frozen day.
 */
import { getTodayMillisecondsFromTimeString } from '../../../util/time/clock-text';
import { Period } from '../../time/period';
import {
  getClosedTime,
  getWeekdayStartAndEnd,
  isAvailablePeriod,
  isPeriodClosed,
} from './period-hours';

/** March 2024: the 7th is a Thursday. */
const at = (day: number, clock: string) => new Date(`2024-03-${`0${day}`.slice(-2)}T${clock}`);
const period = (members: Partial<Period>) => Object.assign(new Period(), members);

/** 11:00 to 21:00; Friday until 02:00, Saturday until 23:00. */
const weekdays = ['21:00', '21:00', '21:00', '21:00', '21:00', '02:00', '23:00'].map(
  (endTime, weekday) => ({
    weekday,
    startTime: '11:00',
    endTime,
    type: 'open',
    prestopFromStart: 30,
  }),
);

describe('store periods', () => {
  // Defaults such as `date = new Date()` depend on this moment too.
  beforeEach(() => vi.useFakeTimers({ now: at(7, '12:00') }));

  it.each([
    [7, '20:30', false],
    [7, '20:31', true],
    [9, '22:00', false], // by Saturday's hours, although it is Thursday
    [8, '23:50', false],
    [9, '01:00', false],
    [9, '01:45', true], // by Friday's night
    [9, '02:00', true],
    [9, '11:30', false],
    [12, '14:45', true], // a public holiday
    [13, '22:00', false], // an evening with its own hours
  ])('with a pre-stop of 30 minutes, day %d at %s is closed: %s', (day, clock, closed) => {
    // A date in `ph1` makes `hasHoliday` take the first entry of `holidays`, by its position.
    const store = {
      brand: { openings: { ph1: [{ startDate: '2024-03-12', endDate: '2024-03-12' }] } },
    };
    const openings = {
      weekdays,
      holidays: [{ weekday: 101, startTime: '11:00', endTime: '15:00' }],
      overwrites: [
        { startDate: '2024-03-13', endDate: '2024-03-13', startTime: '18:00', endTime: '23:00' },
      ],
    };
    // The limit itself is still open: 21:00 less 30 minutes is 20:30, and 20:31 is closed.
    // Friday's night ends at 02:00 on the 9th, so 01:45 is past its limit of 01:30, while 11:30 is
    // judged by Saturday's own hours.
    expect(isPeriodClosed(store, { prestop: 30, openings }, +at(day, clock))).toBe(closed);
  });

  it("takes a period's own hours when it has no weekdays", () => {
    const night = { startTime: '18:00', endTime: '02:00' };
    expect(isPeriodClosed({}, night, +at(7, '19:00'))).toBe(false);
    expect(isPeriodClosed({}, { ...night, prestop: 1440 }, +at(7, '19:00'))).toBe(true);
    // 02:00 lies before 18:00, so the end moves to the 8th. The last member is true because no
    // weekday entry says otherwise.
    expect(getWeekdayStartAndEnd(night)).toEqual([
      at(7, '18:00'),
      '18:00',
      at(8, '02:00'),
      '02:00',
      true,
    ]);
  });

  it.each([
    ['10:20', true],
    ['10:45', false],
    ['11:05', true],
  ])('pauses an always open period before its start: %s is available: %s', (clock, available) => {
    // The pause is checked before `always`: 30 minutes ahead of 11:00 it runs from 10:30 up to,
    // but not including, 11:00.
    const always = period({ openings: { always: true, weekdays } });
    expect(isAvailablePeriod({}, always, at(7, clock))).toBe(available);
  });

  it('needs bounds of a period without opening hours', () => {
    const lunch = { startTime: '11:00', endTime: '15:00' };
    // The clock texts surround noon, but without `openings` either `start` or `end` must be set as
    // well.
    expect(isAvailablePeriod({}, period(lunch), at(7, '12:00'))).toBe(false);
    expect(isAvailablePeriod({}, period({ ...lunch, start: 1 }), at(7, '12:00'))).toBe(true);
  });

  it.each([
    ['10:30', +at(7, '10:30')],
    ['00:30', +at(8, '00:30')],
    [getClosedTime({}), +at(8, '00:00')],
    ['9', +at(7, '12:00')],
    ['soon', 0],
  ])('places the closing time %s', (text, time) => {
    // `getClosedTime({})` falls back to "24:00", which must land on the midnight that ends the
    // day.
    expect(getTodayMillisecondsFromTimeString(text)).toBe(time);
  });
});
