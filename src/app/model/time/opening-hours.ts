import { MethodPipe } from '../../util/caching/method-pipe';
import { DELAYS } from '../../util/delays';
import { Data } from '../data';
import { clockMinus } from '../rules/time/clock';
import { describeWeek, weekdayRuns } from '../rules/time/hours-description';
import {
  isBeforeCutoff,
  isOpenAt,
  isOpenOnDate,
  type OpeningHoursRecord,
} from '../rules/time/opening-rules';
import type { TimeEntry } from '../rules/time/time-entry';

export type { OpeningHoursRecord };

type Hours = OpeningHoursRecord | null | undefined;

/** When something is open. Without a record it always is. `calendar` is the brand's record. */
export class OpeningHours extends Data implements OpeningHoursRecord {
  override class = 'OpeningHours';
  always?: boolean;
  overwrites?: TimeEntry[];
  holidays?: TimeEntry[];
  weekdays?: TimeEntry[];
  ph1?: TimeEntry[];
  ph2?: TimeEntry[];
  _desc?: string[];

  @MethodPipe(DELAYS.hoursMemoLifetime)
  static isTimeOpen(calendar: Hours, hours: Hours, time: number): boolean {
    return !hours || isOpenAt(calendar, hours, time);
  }

  /** Whether the last moment for orders, `cutoff` minutes before closing, is still ahead. */
  static isTimeAvailableAfterCutoff(
    calendar: Hours,
    hours: Hours,
    time: number,
    cutoff: number,
  ): boolean {
    return !hours || isBeforeCutoff(calendar, hours, time, cutoff);
  }

  /** Whether it opens on the time's date, at whatever hour. */
  static isDateOpen(hours: Hours, time: number): boolean {
    return !hours || isOpenOnDate(hours, time);
  }

  /** One line for each set of days with the same hours: "Mon-Fri : 9:00 AM - 6:00 PM". */
  static getDescription(hours: Hours): string[] {
    if (hours?._desc) return hours._desc;
    if (!hours || hours.always) return ['24 hrs'];
    return (hours._desc = describeWeek(hours.weekdays ?? []));
  }

  /** Day numbers as runs of names: "Mon-Wed,Fri". */
  static weekdays2Str(days: readonly number[]): string {
    return weekdayRuns(days);
  }

  /** "HH:mm" less some minutes, wrapping past midnight. */
  static reduceEndTimeByMinutes(endTime: string, minutes: number): string {
    return clockMinus(endTime, minutes);
  }
}
