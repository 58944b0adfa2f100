/*
 * Checks `OpeningHours` against named sets of hours on fixed days of December 2024. The rows of
 * each table pick a set from `HOURS`, a day and mostly a clock time, which `at` turns into a
 * moment in the device's zone. The first table asks whether a moment is open, the second whether
 * closing is still far enough away, and the third whether a date opens at all. The last tests
 * cover the description and the arithmetic on clock texts.
 */
import { dailyHours } from '@test/records/store';
import { OpeningHours, type OpeningHoursRecord } from '../../time/opening-hours';

/** In December 2024 the 22nd is a Sunday. */
const at = (day: number, clock: string) => new Date(`2024-12-${day}T${clock}`).getTime();
/**
 * Both ends are inclusive. Days need two digits, or the text is no ISO date.
 */
const dates = (first: number, last = first) => ({
  startDate: `2024-12-${first}`,
  endDate: `2024-12-${last}`,
});
const nights = { startTime: '18:00', endTime: '02:00' };
/**
 * `HOURS.holidays` has a single holiday entry, which applies on the 25th; the 26th falls back to
 * the weekday hours, so 16:00 is shut on the one and open on the other.
 */
const calendar = { ph1: [dates(25)], ph2: [dates(26)] };

const HOURS = {
  days: dailyHours('10:00', '22:00'),
  nights: dailyHours('18:00', '02:00'),
  mondayNight: { weekdays: [{ weekday: 1, ...nights }] },
  saturdayNight: { weekdays: [{ weekday: 6, ...nights }] },
  sundayNight: { weekdays: [{ weekday: 0, ...nights }] },
  party: { ...dailyHours('10:00', '22:00'), overwrites: [{ ...dates(24, 25), ...nights }] },
  shut: {
    ...dailyHours('10:00', '22:00'),
    holidays: [{ ...dates(24), type: 'close', startTime: '00:00', endTime: '23:59' }],
  },
  holidays: {
    ...dailyHours('10:00', '22:00'),
    holidays: [{ weekday: 101, startTime: '12:00', endTime: '15:00' }],
  },
  always: { ...dailyHours('10:00', '11:00'), always: true },
  unknown: {},
} satisfies Record<string, OpeningHoursRecord>;

describe('OpeningHours', () => {
  // The closing minute still counts as open. 01:00 belongs to the night begun the day before:
  // Monday's hours cover it on the 24th, not on the 23rd, and Saturday's night must wrap round to
  // Sunday the 22nd. The party's first night starts on the evening of the 24th and its last runs
  // into the 26th.
  it.each([
    ['days', 23, '22:00', true],
    ['days', 23, '22:01', false],
    ['mondayNight', 23, '20:00', true],
    ['mondayNight', 23, '01:00', false],
    ['mondayNight', 24, '01:00', true],
    ['mondayNight', 24, '20:00', false],
    ['saturdayNight', 22, '01:00', true],
    ['sundayNight', 22, '20:00', true],
    ['party', 24, '01:00', false],
    ['party', 24, '12:00', false],
    ['party', 25, '20:00', true],
    ['party', 26, '01:00', true],
    ['party', 26, '12:00', true],
    ['shut', 24, '12:00', false],
    ['holidays', 25, '13:00', true],
    ['holidays', 25, '16:00', false],
    ['holidays', 26, '16:00', true],
    ['always', 23, '04:00', true],
    ['unknown', 23, '04:00', true],
  ] as const)('"%s" on day %d at %s is open: %s', (name, day, clock, expected) => {
    expect(OpeningHours.isTimeOpen(calendar, HOURS[name], at(day, clock))).toBe(expected);
  });

  // None of these days is the device's: ordering ahead is judged on the day that is asked about.
  it.each([
    ['days', 23, '21:29', true],
    ['days', 23, '21:31', false],
    ['days', 24, '06:00', true],
    ['nights', 23, '20:00', true],
    ['nights', 24, '01:29', true],
    ['nights', 24, '01:31', false],
    ['mondayNight', 24, '01:00', true],
    ['mondayNight', 24, '20:00', false],
    ['party', 25, '23:00', true],
    ['party', 26, '01:31', false],
    ['shut', 24, '12:00', false],
    ['holidays', 25, '14:31', false],
    ['unknown', 23, '23:59', true],
  ] as const)('"%s" on day %d at %s is 30 minutes from closing: %s', (name, day, clock, ahead) => {
    const time = at(day, clock);
    // Closing at 22:00 puts the limit at 21:30; a night that ends at 02:00 puts it at 01:30 on the
    // next day.
    expect(OpeningHours.isTimeAvailableAfterCutoff(calendar, HOURS[name], time, 30)).toBe(ahead);
  });

  it.each([
    ['mondayNight', 23, true],
    ['mondayNight', 24, false],
    ['shut', 24, false],
    ['party', 24, true],
  ] as const)('"%s" opens on day %d: %s', (name, day, expected) => {
    // At 03:00 none of these sets is open, so a true answer can come from the date alone.
    expect(OpeningHours.isDateOpen(HOURS[name], at(day, '03:00'))).toBe(expected);
  });

  it('describes the open days, Monday first', () => {
    const hours = dailyHours('09:00', '18:30');
    // Closing Thursday breaks the run of equal days into Mon-Wed and Fri.
    hours.weekdays[4].type = 'close';
    // Sunday is entry 0 but is described after Saturday, so the two join as one run.
    hours.weekdays[0].endTime = hours.weekdays[6].endTime = '00:00';

    expect(OpeningHours.getDescription(hours)).toEqual([
      'Mon-Wed,Fri : 9:00 AM - 6:30 PM',
      'Sat-Sun : 9:00 AM - 12:00 AM',
    ]);
    expect(OpeningHours.getDescription(HOURS.always)).toEqual(['24 hrs']);
  });

  it('reduces an end time past midnight', () => {
    // 10 minutes less 30 is -20, which wraps to 23:40.
    expect(OpeningHours.reduceEndTimeByMinutes('00:10', 30)).toBe('23:40');
  });
});
