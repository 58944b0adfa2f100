/** Short ways to write the records of a menu, for the seeds and for journeys. */
import type { Category, Group, Item, Json, Menu, Store } from '../../records.ts';
import { simplified } from './simplified.ts';

const OTHER_LANGUAGES = ['zh', 'th', 'id', 'ms'];

/** "Noodles|麵" gives the member in English and in Chinese. Thai, Indonesian and Malay may follow. */
export function bilingual<Name extends string>(member: Name, texts: string) {
  const [english, ...others] = texts.split('|');
  const translated = others
    .map((text, index) => [`${member}_${OTHER_LANGUAGES[index]}`, text])
    .filter(([, text]) => text);
  const record = { [member]: english, ...Object.fromEntries(translated) };
  if (others[0]) record[`${member}_zh-cn`] = simplified(others[0]);
  return record as Record<Name, string>;
}

export const about = (texts: string) => bilingual('desc', texts);

/** The picture of an emoji, as the `images` of a record. */
export function picture(emoji: string): { images: Json } {
  const file = [...emoji].map((sign) => sign.codePointAt(0)!.toString(16)).join('-');
  return { images: { default: { url: `/pictures/${file}.webp` } } };
}

export function item(id: string, name: string, price: number, ...more: Json[]): Item {
  return Object.assign({ id, ...bilingual('name', name), price, price1: price }, ...more);
}

/** An option of a modifier group. */
export function option(id: string, name: string, price = 0, more: Json = {}): Item {
  return item(id, name, price, { modifier: true, min: 0, max: 1 }, more);
}

export function group(id: string, name: string, items: Item[], more: Json = {}): Group {
  return { id, ...bilingual('name', name), items, ...more };
}

export interface Section {
  category: Category;
  group: Group;
}

/** A published category with the group that holds its items. */
export function section(id: string, name: string, items: Item[], ...more: Json[]): Section {
  const category = { id, ...bilingual('name', name), published: true, groupIds: [`${id}-items`] };
  return { category: Object.assign(category, ...more), group: group(`${id}-items`, name, items) };
}

/** A menu that is served all day. `groups` are those of sets and modifiers. */
export function menu(sections: Section[], groups: Group[] = [], more: Partial<Menu> = {}): Menu {
  const allDay = { startTime: '00:00', endTime: '23:59', start: 0, end: 86_340_000 };
  return {
    periods: [
      { id: 1, code: 'ALL', ...bilingual('name', 'All day|全日'), ...allDay, modes: ['all'] },
    ],
    categories: sections.map(({ category }) => category),
    groups: [...sections.map(({ group }) => group), ...groups],
    ...more,
    settings: { inventory: 'server', ...more.settings },
  };
}

export function usualPayments(): Json[] {
  return [
    { id: 1, gateway: 'cash', method: 'cash' },
    { id: 2, gateway: 'gcash', method: 'gcash' },
    { id: 3, gateway: 'dbsmax', method: 'paynow', qrlogo: '/files/logo.svg' },
  ];
}

/** A store in Hong Kong that never closes. */
export function store(id: number, name: string, menu: Menu, ...more: Json[]): Store {
  const plain = {
    id,
    ...bilingual('name', name),
    brandId: 1,
    brand: { id: 1, groupId: 1, payments: usualPayments() },
    timezone: 'GMT+8',
    currency: 'HKD',
    currencySign: '$',
    modes: ['byod', 'takeaway', 'dinein'],
    openings: { always: true },
    pos: {},
    statusUrl: `/store/status/${id}.json`,
    menu,
  };
  const record = Object.assign(plain, ...more) as Store;
  const phone = record['phone'] ?? `2555 ${1000 + id}`;
  const { location } = record;
  return location ? { ...record, location: { phone, ...location } } : record;
}

/** A store's address, and where that is. */
export function at(
  name: string,
  latitude: number,
  longitude: number,
  more?: Json,
): { location: Json } {
  return {
    location: {
      ...bilingual('name', name),
      ...bilingual('full', name),
      latitude,
      longitude,
      ...more,
    },
  };
}

/** The modes of a store that also delivers. */
export const delivers = { modes: ['byod', 'takeaway', 'dinein', 'delivery'] };

/** The same opening hours on every day of the week. */
export function daily(startTime: string, endTime: string): { openings: Json } {
  const weekdays = [0, 1, 2, 3, 4, 5, 6].map((weekday) => ({
    weekday,
    startTime,
    endTime,
    type: 'open',
  }));
  return { openings: { weekdays } };
}
