import type { Settings, StoreMenuSettings } from '../src/app/core/context/settings.ts';

/**
 * The records of the API, as far as the stand-in or its seeds read them. They are the wire format and
 * share nothing with the application's models, but for the table of settings; any further member passes
 * through.
 */
export type Json = Record<string, unknown>;

export interface Item extends Json {
  id: string;
  name: string;
  price: number;
}

export interface Group extends Json {
  id: string;
  items: Item[];
}

export interface Category extends Json {
  id: string;
  groupIds: string[];
}

export interface Menu extends Json {
  settings: StoreMenuSettings;
  config?: Settings;
  categories: Category[];
  groups: Group[];
}

export interface Store extends Json {
  id: number;
  name: string;
  menu: Menu;
  queues?: Queue[];
}

export interface Queue extends Json {
  id: number;
  storeId: number;
  /** The sizes of the parties that it serves. */
  min: number;
  max: number;
  active: boolean;
  /** The number called last; 0 before the first call. */
  current: number;
  /** How many are waiting. */
  next: number;
  /** The number given last, once this back end has given one. */
  last?: number;
}

export interface Ticket extends Json {
  id: number;
  storeId: number;
  queueId: number;
  status: string;
}

/** An entry of the inbox; without a member it is for everybody. */
export interface Message extends Json {
  id: number;
  noticeId: number;
  memberId?: number;
}

export interface Court extends Json {
  id: number;
  stores: Json[];
}

export interface Member extends Json {
  id: number;
  guest: boolean;
  membership?: Json;
}

export interface Point {
  latitude?: number;
  longitude?: number;
}

export interface Address extends Json, Point {
  id: number;
}

export interface Table extends Json {
  name: string;
  status: string;
  seats?: number;
}

export type { Order } from './ordering/records.ts';

export interface InitDocument extends Json {
  app: Json;
  profile: Json;
  context: Json & {
    brand: Json & { features: string[]; colors: { primary: string } };
    crm: Json;
    config: { data: Settings };
  };
}
