import { Data } from '../data';
import type { Discount } from '../discount/discount';
import { type HasFeatures, listsFeature } from '../features';
import type { Id } from '../id';
import type { OpeningHoursRecord } from '../time/opening-hours';
import { Store } from './store';

/** A food court: several stores that share one order. */
export class Court extends Data {
  override class = 'Court';
  id!: Id;
  name?: string;
  brandId?: Id;
  groupId?: Id;
  currency?: string;
  currencySign?: string;
  timezone?: string;
  features: string[] = [];
  /** Takes no orders, whatever the hour. */
  closed?: boolean;
  openings?: OpeningHoursRecord;
  stores?: Store[];
  languages?: string[];
  /** The modes, or "all", in which an order that costs nothing may be placed. */
  allowZeroTotalType?: string[];
  discounts?: Discount[];

  static hasFeature(court: HasFeatures | null | undefined, feature: string): boolean {
    return listsFeature(court, feature);
  }

  hasFeature(feature: string): boolean {
    return listsFeature(this, feature);
  }

  override toProperty(name: string, value: unknown): unknown {
    return name === 'stores' ? Data.toDataArray(Store, value) : value;
  }
}
