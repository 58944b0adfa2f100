import type { PaymentConfig } from '../../core/context/init/init-document';
import { containerClass } from '../containers';
import { Data } from '../data';
import { type HasFeatures, listsFeature } from '../features';
import type { Id } from '../id';
import type { OrderMode } from '../order/order-mode';
import { businessDate } from '../rules/time/clock';
import type { OpeningHoursRecord } from '../time/opening-hours';
import { Ad } from './ad';
import { Crm } from './crm';
import type { Store } from './store';

/** A restaurant brand, with its stores and its loyalty programme. */
export class Brand extends Data {
  override class = 'Brand';
  id!: Id;
  groupId?: Id;
  /** The hotel's property management system, for a brand that is linked to one. */
  pmsId?: Id;
  name?: string;
  desc?: string;
  country?: string;
  currency?: string;
  currencySign?: string;
  timezone?: string;
  modes?: OrderMode[];
  language?: string;
  languages?: string[];
  /** The brand's name in style classes. */
  handle?: string;
  colors?: { primary?: string };
  features: string[] = [];
  /** When the guest chooses a mode: "beforeMenu", "onItemClick" or "onCheckOut". */
  orderModeSelection?: string;
  /** Holds for stores without one of their own. */
  orderCutoffTime?: number;
  /** What a guest has to confirm before seeing some categories, such as being of age. */
  verificationGroups?: { id: Id; type?: string; message?: string }[];
  /** The first entry holds the brand's own names for the statuses of an order. */
  config?: { general?: Record<string, { nameEn?: string; nameZh?: string } | undefined> }[];
  themes: Record<string, unknown> = {};
  extra: Record<string, unknown> = {};
  payments: PaymentConfig[] = [];
  links?: Record<string, { url?: string } | undefined>;
  stores?: Store[];
  ads?: Ad[];
  crm?: Crm;
  /** The brand's calendar of public holidays. */
  openings?: OpeningHoursRecord;

  static hasFeature(brand: HasFeatures | null | undefined, feature: string): boolean {
    return listsFeature(brand, feature);
  }

  /** The date in the brand's time zone, as "YYYY-MM-DD". */
  static getBusiness(brand: Pick<Brand, 'timezone'>, date: Date): string {
    return businessDate(brand.timezone, date);
  }

  override toProperty(name: string, value: unknown): unknown {
    switch (name) {
      case 'stores':
        return Data.toDataArray(containerClass('Store'), value);
      case 'ads':
        return Data.toDataArray(Ad, value);
      case 'crm':
        return Data.toData(Crm, value);
      default:
        return value;
    }
  }
}
