/* Between dates and their clock texts, in the device's time zone. */

export const MINUTE = 60_000;
const DAY = 86_400_000;

/** "9:05", or "13:07:09" with seconds. */
export function timeStringLabel(date?: Date | number | null, withSeconds = false): string {
  const time = new Date(date ?? Date.now());
  const label = `${time.getHours()}:${twoDigits(time.getMinutes())}`;
  return withSeconds ? `${label}:${twoDigits(time.getSeconds())}` : label;
}

/** The present time, with seconds. */
export function currentTimeString(): string {
  return timeStringLabel(new Date(), true);
}

/** "2024-12-05". */
export function getDateStringLabel(date: Date): string {
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
}

/**
 * The moment of a closing time on the date's day; 0 for a text that is no time. The hour after
 * midnight belongs to the end of the day, so "00:00" and "24:00" are the same moment.
 */
export function getTodayMillisecondsFromTimeString(
  text: string,
  date?: Date | number | null,
): number {
  const parts = text.split(':');
  const hour = parseInt(parts[0], 10);
  if (Number.isNaN(hour)) return 0;

  const base = new Date(date ?? Date.now());
  const time = parts.length >= 2 && parts.length <= 4 ? atClockTime(base, text) : base;
  return time.getTime() + (hour === 0 ? DAY : 0);
}

/** The day's date at a clock text such as "18:30"; "24:00" is the start of the next day. */
export function atClockTime(day: Date | number, text: string | undefined): Date {
  const [hour, minute = 0, second = 0, millisecond = 0] = (text ?? '')
    .split(':')
    .map((part) => parseInt(part, 10));
  const date = new Date(day);
  date.setHours(hour, minute, second, millisecond);
  return date;
}

function twoDigits(value: number): string {
  return String(value).padStart(2, '0');
}
