import type { Menu } from '../../models/menu/menu';

export type Settings = Partial<NonNullable<Menu['settings']>>;

/** What an order is priced by, apart from its lines. */
export interface Terms {
  /** The live menu: charges, tax rules and the settings that steer the service charge. */
  menu?: Menu;
  currency?: string;
  /** The settings as they were when the order began: trimming, and what is taxable. */
  settings: Settings;
  taxIgnoreDiscount?: boolean;
  /** The money value of one point. */
  pointsFactor?: number;
}
