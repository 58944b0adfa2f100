import type { Menu } from '../../../model/menu/menu';
import type { MenuSettings } from '../../../model/menu/menu-settings';

export type Settings = Partial<MenuSettings>;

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
