/* A store's hours, in the forms in which guests read them. */
import { getWeekdayStartAndEnd } from '../../../../model/rules/time/period-hours';
import type { Period } from '../../../../model/time/period';
import type { TimeEntry } from '../../../../model/time/slot';

/** By the index of a day in `weekdays`. */
const WEEKDAYS = ['SUN', 'MON', 'TUE', 'WED', 'THU', 'FRI', 'SAT'] as const;
const MONDAY_TO_SUNDAY = [1, 2, 3, 4, 5, 6, 0];

export type Weekday = (typeof WEEKDAYS)[number];

/** Days in a row that have the same hours. */
export interface DayRun {
  periodStart: Weekday;
  periodEnd: Weekday;
  start?: string;
  end?: string;
  type?: string;
}

export function hasSameHours(day?: TimeEntry, other?: TimeEntry): boolean {
  return (['startTime', 'endTime', 'type'] as const).every((name) => day?.[name] === other?.[name]);
}

/** The week from Monday to Sunday, folded into runs. No run goes on from Sunday into Monday. */
export function foldWeek(weekdays: readonly (TimeEntry | undefined)[]): DayRun[] {
  const runs: DayRun[] = [];
  let dayBefore: TimeEntry | undefined;
  for (const index of MONDAY_TO_SUNDAY) {
    const [name, day, run] = [WEEKDAYS[index], weekdays[index], runs.at(-1)];
    if (run && hasSameHours(day, dayBefore)) {
      run.periodEnd = name;
    } else {
      const hours = { start: day?.startTime, end: day?.endTime, type: day?.type };
      runs.push({ periodStart: name, periodEnd: name, ...hours });
    }
    dayBefore = day;
  }
  return runs;
}

/** When a meal period serves today by the device's clock, as "07:00-11:00"; none if it does not. */
export function hoursToday(period: Period): string | undefined {
  if (period.openings && !period.openings.weekdays) return undefined;
  const [, start, , end, open] = getWeekdayStartAndEnd(period);
  return open && start && end && start !== end ? `${start}-${end}` : undefined;
}
