import { dayRuns, daysByHours } from '../../../model/rules/time/hours-description';
import type { OpeningHoursRecord } from '../../../model/rules/time/opening-rules';
import type { TimedEntry, TimeEntry } from '../../../model/rules/time/time-entry';

/** One line of opening hours. The words of `dayArr` are text keys, but for the signs between them. */
export interface HoursLine {
  raw: string;
  dayArr: string[];
  time: string;
}

const DAY_KEYS = ['SUN', 'MON', 'TUE', 'WED', 'THU', 'FRI', 'SAT'].map((day) => `day.${day}`);
const ALWAYS = '24 hrs';

/** One line for each set of days with the same hours, Monday first. */
export function getOpeningHoursDescription(hours?: OpeningHoursRecord | null): HoursLine[] {
  if (!hours) return [];
  if (hours.always) return [{ raw: ALWAYS, dayArr: [ALWAYS], time: '' }];
  return [...daysByHours(hours.weekdays ?? [], isOpenDay)].map(([range, days]) => {
    const text = weekdays2Str(days);
    return { raw: `${text} : ${range}`, dayArr: text.split(' '), time: ` : ${range}` };
  });
}

/** [1, 6, 7] gives "day.MON , day.SAT - day.SUN". */
export function weekdays2Str(days: readonly number[]): string {
  return dayRuns(days)
    .map((ends) => ends.map((day) => DAY_KEYS[day % 7]).join(' - '))
    .join(' , ');
}

/** Unlike for ordering, a day without a type is none on which the place opens. */
function isOpenDay(entry: TimeEntry | undefined): entry is TimedEntry {
  return entry?.type === 'open' && !!entry.startTime && !!entry.endTime;
}
