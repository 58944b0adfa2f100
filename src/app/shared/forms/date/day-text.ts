import dayjs from 'dayjs';

/** "1990-03-17" of a date as text or in milliseconds; empty when it is none. */
export function dayText(value: unknown): string {
  const date = dayjs(Number(value) || String(value));
  return value && date.isValid() ? date.format('YYYY-MM-DD') : '';
}
