import dayjs from 'dayjs';
import { atClock } from './clock';
import { hasOpenHours, type TimeEntry } from './time-entry';

/** The short name of a day in the current language; both 0 and 7 are Sunday. */
export function weekdayName(day: number): string {
  return dayjs()
    .day(day % 7)
    .format('ddd');
}

/** [1, 2, 3, 5] gives "Mon-Wed,Fri". */
export function weekdayRuns(days: readonly number[]): string {
  const runs: { first: number; last: number }[] = [];
  for (const day of days) {
    const run = runs.at(-1);
    if (run?.last === day - 1) run.last = day;
    else runs.push({ first: day, last: day });
  }
  return runs
    .map(({ first, last }) => (first === last ? [first] : [first, last]).map(weekdayName).join('-'))
    .join(',');
}

const twelveHour = (text: string) => dayjs(atClock(text, Date.now())).format('h:mm A');

/** One line for each set of open days with the same hours, Monday first. */
export function describeWeek(weekdays: readonly TimeEntry[]): string[] {
  const daysByHours = new Map<string, number[]>();
  for (let day = 1; day <= 7; day++) {
    const entry = weekdays[day % 7];
    if (!hasOpenHours(entry)) continue;
    const hours = `${twelveHour(entry.startTime)} - ${twelveHour(entry.endTime)}`;
    daysByHours.set(hours, [...(daysByHours.get(hours) ?? []), day]);
  }
  return [...daysByHours].map(([hours, days]) => `${weekdayRuns(days)} : ${hours}`);
}
