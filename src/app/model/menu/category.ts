import { Data } from '../data';
import type { Id } from '../id';
import type { OrderMode } from '../order/order-mode';
import type { OpeningHoursRecord } from '../time/opening-hours';
import { ItemGroup } from './item-group';

/** A section of the menu. Its first group holds its items; further groups are steps of a set. */
export class Category extends Data {
  override class = 'Category';
  id!: Id;
  backendId?: Id;
  name!: string;
  desc?: string;
  prefix?: string;
  /** "normal" or none, "unlock", "unlockItem", "accessory", "accessory2" or "recommendation". */
  type?: string;
  /** "single" makes every item a single item, "combo" a set. */
  igMode?: string;
  groupIds: Id[] = [];
  groups: ItemGroup[] = [];
  cgroupId?: Id;
  departmentId?: Id;
  tags?: string[];
  layout?: string;
  /** The bounds of the units picked from an unlocked category. */
  unlockBenefitMin?: number;
  unlockBenefitMax?: number;
  warning?: string;
  isWarningViewed = false;
  verificationGroupIds?: Id[];

  published?: boolean;
  suspended?: boolean;
  start?: number;
  end?: number;
  periods?: string[];
  /** When present, these hours decide instead of `start`, `end` and `periods`. */
  openings?: OpeningHoursRecord;
  modes?: OrderMode[];
  users?: string[];
  memberTier?: string[];
  channels?: string[];
  containers?: string[];

  get displayName(): string {
    return this.prefix ? this.prefix + this.name : this.name;
  }

  override toProperty(name: string, value: unknown): unknown {
    return name === 'groups' ? Data.toDataArray(ItemGroup, value) : value;
  }
}
