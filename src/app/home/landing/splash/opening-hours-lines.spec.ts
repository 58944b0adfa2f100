/*
 * Compares the described lines in two forms, `raw` and the joined `dayArr` with `time`, so that
 * the two cannot drift apart. A JSON copy from before the call shows that the record is not
 * changed.
 */
import { getOpeningHoursDescription } from './opening-hours-lines';

type Hours = [startTime: string, endTime: string];

/** Hours by the day's number, from Sunday (0). The other days are closed. */
const week = (hours: Record<number, Hours>) => ({
  weekdays: [0, 1, 2, 3, 4, 5, 6].map((weekday) => {
    // Closed days carry hours too, so a description that went by the hours alone would fail.
    const [startTime, endTime] = hours[weekday] ?? ['09:00', '22:00'];
    return { weekday, type: weekday in hours ? 'open' : 'closed', startTime, endTime };
  }),
});
const everyDay = (hours: Hours) => Object.fromEntries([0, 1, 2, 3, 4, 5, 6].map((d) => [d, hours]));

const LUNCH: Hours = ['12:00', '15:00'];
const LONG: Hours = ['11:30', '21:00'];

// In the mixed week, days 0, 1 and 6 share their hours. Sunday counts as the last day, so Saturday
// and Sunday form one run and Monday stands alone.
it.each([
  [
    'a mixed week',
    week({ 0: LONG, 1: LONG, 3: LUNCH, 6: LONG }),
    ['day.MON , day.SAT - day.SUN : 11:30 AM - 9:00 PM', 'day.WED : 12:00 PM - 3:00 PM'],
  ],
  ['Sundays', week({ 0: LUNCH }), ['day.SUN : 12:00 PM - 3:00 PM']],
  ['every day', week(everyDay(LONG)), ['day.MON - day.SUN : 11:30 AM - 9:00 PM']],
  ['day and night', { always: true }, ['24 hrs']],
  ['never', week({}), []],
  ['no record', undefined, []],
])('describes %s, and leaves the record as it is', (_, hours, lines) => {
  const before = JSON.stringify(hours);
  const described = getOpeningHoursDescription(hours);
  expect(described.map(({ raw }) => raw)).toEqual(lines);
  expect(described.map(({ dayArr, time }) => dayArr.join(' ') + time)).toEqual(lines);
  expect(JSON.stringify(hours)).toBe(before);
});
