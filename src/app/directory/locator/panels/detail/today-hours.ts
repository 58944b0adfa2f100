import type { Store } from '../../../../model/store/store';

/**
 * When the store is open on a weekday, 0 for Sunday, as HTML: the store's own words, else the hours
 * in the form of a 12-hour clock. Empty when nothing is known.
 */
export function getTodayOpeningHour(
  { location, openings }: Pick<Store, 'location' | 'openings'>,
  today: number,
): string {
  if (location?.hours) return location.hours.replace(/\r\n|\r|\n/g, '<br>');
  const day = openings?.weekdays?.find(({ weekday }) => weekday === today);
  return day ? `${transferToHour12(day.startTime)} - ${transferToHour12(day.endTime)}` : '';
}

/** "13:05" as "1:05pm". The morning's hours stay as they were written. */
export function transferToHour12(time?: string): string {
  if (!time?.includes(':')) return '';
  const [hour, minute] = time.split(':').map((part) => part.trim());
  if (Number(hour + minute) < 1200) return `${time}am`;
  return `${Number(hour) > 12 ? Number(hour) - 12 : Number(hour)}:${minute}pm`;
}
