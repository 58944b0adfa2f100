/*
 * Checks how a single time reads on a 12-hour clock, and which line of hours a store shows.
 */
import { getTodayOpeningHour, transferToHour12 } from './today-hours';

const MONDAY = 1;

const openOn = (weekday: number, startTime: string, endTime: string) => ({
  openings: { weekdays: [{ weekday, startTime, endTime }] } as never,
});

// Noon is not below 1200, so it is pm and keeps its 12, while 13 becomes 1. "21" has no colon and
// gives nothing.
it.each([
  ['09:30', '09:30am'],
  ['9:30', '9:30am'],
  ['12:00', '12:00pm'],
  ['13:05', '1:05pm'],
  ['21', ''],
  [undefined, ''],
])('%s reads "%s"', (time, expected) => expect(transferToHour12(time)).toBe(expected));

// The last case has both sources, to show that the store's own words win.
it.each<[string, Parameters<typeof getTodayOpeningHour>[0], string]>([
  ['the hours of the day', openOn(MONDAY, '09:00', '21:30'), '09:00am - 9:30pm'],
  ['nothing on another day', openOn(2, '09:00', '21:30'), ''],
  ['nothing when nothing is known', {}, ''],
  [
    'the store’s own words, line by line',
    { ...openOn(MONDAY, '09:00', '21:30'), location: { hours: 'Daily\r\n18 - 2' } as never },
    'Daily<br>18 - 2',
  ],
])('a store shows %s', (_, store, expected) => {
  expect(getTodayOpeningHour(store, MONDAY)).toBe(expected);
});
