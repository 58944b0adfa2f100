import dayjs from 'dayjs';
import { toZoneClock } from '../../../util/time/time-zone';

/**
 * "1990-03-17" of a date as text or in milliseconds; empty when it is none.
 * @param zone The brand's, which decides on what day a moment lies.
 */
export function dayText(value: unknown, zone?: string | null): string {
  const time = Number(value);
  const date = dayjs(time ? toZoneClock(zone, time) : String(value));
  return value && date.isValid() ? date.format('YYYY-MM-DD') : '';
}
