import dayjs from 'dayjs';
import { toBrandClock } from '../../../util/time/time-zone';

/** "1990-03-17" of a date as text, or of a moment where the brand is; empty when it is none. */
export function dayText(value: unknown): string {
  const time = Number(value);
  const date = dayjs(time ? toBrandClock(time) : String(value));
  return value && date.isValid() ? date.format('YYYY-MM-DD') : '';
}
