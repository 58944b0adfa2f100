import { hasOpenHours } from '../../../model/rules/time/time-entry';
import type { Store } from '../../../model/store/store';

const DAYS = [
  'directory.cards.store-card.sun',
  'directory.cards.store-card.mon',
  'directory.cards.store-card.tue',
  'directory.cards.store-card.wed',
  'directory.cards.store-card.thu',
  'directory.cards.store-card.fri',
  'directory.cards.store-card.sat',
];

/** One day of a store's opening hours. */
export interface DayHours {
  /** 0 for Sunday to 6 for Saturday. */
  day: number;
  /** The key of the day's name. */
  name: string;
  /** As the back end writes it, such as "11:00". */
  open: string;
  close: string;
}

/** The week's opening hours, beginning with `today`. A day on which the store is shut has no row. */
export function weekHours({ openings }: Pick<Store, 'openings'>, today: number): DayHours[] {
  return DAYS.map((_, ahead) => (today + ahead) % DAYS.length).flatMap((day) => {
    const entry = openings?.weekdays?.find(({ weekday }, place) => (weekday ?? place) === day);
    if (!hasOpenHours(entry)) return [];
    return [{ day, name: DAYS[day], open: entry.startTime, close: entry.endTime }];
  });
}
