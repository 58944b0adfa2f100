import { MethodPipe } from '../../util/caching/method-pipe';
import { registerContainer } from '../containers';
import { Data } from '../data';
import { type HasFeatures, listsFeature } from '../features';
import type { Id } from '../id';
import type { QueueRecord } from '../member/ticket';
import type { Badge } from '../menu/badge';
import { Category } from '../menu/category';
import { Menu } from '../menu/menu';
import type { OrderMode } from '../order/order-mode';
import { businessDate } from '../rules/time/clock';
import {
  availablePeriods,
  coversWholeDay,
  mergePeriods,
  periodsOfMode,
  preOrderStop,
  type PreOrderStop,
} from '../rules/time/store-periods';
import { OpeningHours } from '../time/opening-hours';
import { Period, type PeriodWindow } from '../time/period';
import { Brand } from './brand';
import { Crm } from './crm';
import { Location } from './location';
import { Pos } from './pos';
import { Printer } from './printer';
import { StoreSeo } from './store-seo';

const CURRENCY_SIGNS: Record<string, string> = { cny: '¥', inr: '₹', myr: 'RM', sgd: 'S$' };

/** Where, and within which time, an order is to be picked up. */
export interface PickUpInfo {
  time?: number | string;
  store?: string;
  branch?: string;
}

/** A restaurant. Its time rules take times on the store's clock, in milliseconds. */
export class Store extends Data {
  override class = 'Store';
  id!: Id;
  backendId?: Id;
  brandId?: Id;
  groupId?: Id;
  courtId?: Id;
  name!: string;
  desc?: string;
  type?: string;
  phone?: string;
  /** With the calling code. */
  fullPhone?: string;
  country?: string;
  currency?: string;
  currencySign?: string;
  /** The decimal places of money that a unit of the e-wallet is worth: 2 for a cent. */
  smallestCurrencyUnit?: number | string;
  /** "GMT" and a signed hour offset; "GMT+8" when absent. */
  timezone?: string;
  languages?: string[];
  modes?: OrderMode[];
  channels: string[] = [];
  features: string[] = [];
  cateringPickupModes: OrderMode[] = [];
  /** The address of the store's live document. */
  statusUrl?: string;
  /** The modes that are switched off for the moment. */
  suspended?: string[];
  /** What it says while it takes no orders ahead, in English and Chinese. */
  suspendAdvanceOrderSetting?: Partial<
    Record<`suspend${'Takeaway' | 'Delivery'}Message${'' | '_zh'}`, string>
  >;
  /** Minutes before closing from which no order is taken. */
  orderCutoffTime?: number;
  closed?: boolean;
  closedMessage?: string;
  /** A short name by which guests know the place. */
  hint?: string;
  extra?: Record<string, unknown>;
  /** Of a food court's stall: the minutes that an order takes there. */
  meta?: { displayWaitingTime?: number };
  links?: Record<string, { url?: string } | undefined>;
  /** In a search by position: the metres to it; -1 when they are not known. */
  distance?: number;
  /** The brand's marks on its stores. */
  badges?: Badge[];
  queues?: QueueRecord[];

  brand?: Brand;
  menu?: Menu;
  categories?: Category[];
  location?: Location;
  pos?: Pos;
  printers?: Printer[];
  periods?: Period[];
  openings?: OpeningHours;
  openings2?: OpeningHours;
  crm?: Crm;
  seo?: StoreSeo;

  static isOpeningHours(store: Store, time: number): boolean {
    return OpeningHours.isTimeOpen(store.brand?.openings, store.openings, time);
  }

  /** Whether the time is still more than `cutoff` minutes before closing. */
  static isStoreActiveForOrder(store: Store, time: number, cutoff: number): boolean {
    const { brand, openings } = store;
    return OpeningHours.isTimeAvailableAfterCutoff(brand?.openings, openings, time, cutoff);
  }

  /** The menu periods that can serve an order at the time. */
  static checkTimeWithinPeriods(store: Store, time?: number): Period[] {
    return availablePeriods(store, time || Date.now());
  }

  /** Today's service periods of a mode, those that touch joined into one. */
  static getAllPeriodOfMode(store: Store, mode: OrderMode): PeriodWindow[] {
    return periodsOfMode(store, mode);
  }

  static mergePeriod(periods: PeriodWindow[]): PeriodWindow[] {
    return mergePeriods(periods);
  }

  /** Whether ordering has stopped at the time, and the period that says so. */
  @MethodPipe()
  static stoppedPreOrder(store: Store, time?: number, periods?: Period[]): PreOrderStop {
    return preOrderStop(store, time || Date.now(), periods ?? store.menu?.periods ?? []);
  }

  /** Whether the menu periods follow each other without a gap. */
  static isWholeDayOpen(store: Store): boolean {
    return coversWholeDay(store.menu?.periods ?? []);
  }

  /** Empty unless the store has a location and limits the time for picking up. */
  static getPickUpInfo({ name, location, menu }: Store): PickUpInfo {
    const time = menu?.settings?.pickUpTimeLimit;
    return location && time ? { time, store: name, branch: location.name } : {};
  }

  /** The date in the store's time zone, as "YYYY-MM-DD". */
  static getBusiness(store: Pick<Store, 'timezone'>, date: Date): string {
    return businessDate(store.timezone, date);
  }

  static hasFeature(store: HasFeatures | null | undefined, feature: string): boolean {
    return listsFeature(store, feature);
  }

  /** The sign that stands before amounts of money. */
  get sign(): string {
    return this.currencySign ?? CURRENCY_SIGNS[this.currency?.toLowerCase() ?? ''] ?? '$';
  }

  hasFeature(feature: string): boolean {
    return listsFeature(this, feature);
  }

  override toProperty(name: string, value: unknown): unknown {
    switch (name) {
      case 'brand':
        return Data.toData(Brand, value);
      case 'menu':
        return Data.toData(Menu, value);
      case 'categories':
        return Data.toDataArray(Category, value);
      case 'location':
        return Data.toData(Location, value);
      case 'pos':
        return Data.toData(Pos, value);
      case 'printers':
        return Data.toDataArray(Printer, value);
      case 'periods':
        return Data.toDataArray(Period, value);
      case 'openings':
      case 'openings2':
        return Data.toData(OpeningHours, value);
      case 'crm':
        return Data.toData(Crm, value);
      case 'seo':
        return Data.toData(StoreSeo, value);
      default:
        return value;
    }
  }
}

registerContainer('Store', Store);
