import dayjs from 'dayjs';
import { atClock } from './clock';
import { hasOpenHours, type TimedEntry, type TimeEntry } from './time-entry';

/** The short name of a day in the current language; both 0 and 7 are Sunday. */
export function weekdayName(day: number): string {
  return dayjs()
    .day(day % 7)
    .format('ddd');
}

/** [1, 2, 3, 5] gives [1, 3] and [5]: the ends of each run of days. */
export function dayRuns(days: readonly number[]): number[][] {
  const runs: { first: number; last: number }[] = [];
  for (const day of days) {
    const run = runs.at(-1);
    if (run?.last === day - 1) run.last = day;
    else runs.push({ first: day, last: day });
  }
  return runs.map(({ first, last }) => (first === last ? [first] : [first, last]));
}

/** [1, 2, 3, 5] gives "Mon-Wed,Fri". */
export function weekdayRuns(days: readonly number[]): string {
  return dayRuns(days)
    .map((ends) => ends.map(weekdayName).join('-'))
    .join(',');
}

const twelveHour = (text: string) => dayjs(atClock(text, Date.now())).format('h:mm A');

/** The days from Monday (1) to Sunday (7) by their hours, such as "9:00 AM - 6:00 PM". */
export function daysByHours(
  weekdays: readonly TimeEntry[],
  isOpen: (entry: TimeEntry | undefined) => entry is TimedEntry = hasOpenHours,
): Map<string, number[]> {
  const groups = new Map<string, number[]>();
  for (let day = 1; day <= 7; day++) {
    const entry = weekdays[day % 7];
    if (!isOpen(entry)) continue;
    const hours = `${twelveHour(entry.startTime)} - ${twelveHour(entry.endTime)}`;
    groups.set(hours, [...(groups.get(hours) ?? []), day]);
  }
  return groups;
}

/** One line for each set of open days with the same hours, Monday first. */
export function describeWeek(weekdays: readonly TimeEntry[]): string[] {
  return [...daysByHours(weekdays)].map(([hours, days]) => `${weekdayRuns(days)} : ${hours}`);
}
