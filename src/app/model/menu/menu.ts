import type { Settings } from '../../core/context/settings';
import { containerClass } from '../containers';
import { Data } from '../data';
import { Discount } from '../discount/discount';
import type { Id } from '../id';
import type { Images } from '../image-url';
import { Pos } from '../store/pos';
import type { Store } from '../store/store';
import type { OpeningHoursRecord } from '../time/opening-hours';
import { Period } from '../time/period';
import { Badge } from './badge';
import { Category } from './category';
import { Item } from './item';
import { ItemGroup } from './item-group';
import { itemPlaces, type ItemPlace } from './item-places';
import { MenuSettings } from './menu-settings';
import { PriceRule } from './price-rule';
import { TaxRule } from './tax-rule';

/** Records by id. */
export type Index<T> = Record<Id, T | undefined>;

/** A heading over several categories; they name it in `cgroupId`. */
export interface CategoryGroup {
  id: Id;
  name?: string;
  images?: Images;
  categoryIds?: Id[];
  published?: boolean;
  start?: number;
  end?: number;
  periods?: string[];
  openings?: OpeningHoursRecord;
}

/** The tips that a store offers. */
export interface TippingPolicy {
  allowCustomTips?: boolean;
  fixedAmounts?: number[];
  /** Of the subtotal. */
  percentages?: number[];
  /** Decimal places of a tip: 2 for cents, -1 for whole tens. */
  precision?: number;
}

/** What a store sells. It arrives as flat lists; preparing it adds the links and indexes. */
export class Menu extends Data {
  override class = 'Menu';
  id?: Id;
  name?: string;
  legacy = false;
  settings?: MenuSettings;
  /** Settings that replace the brand's while this menu is loaded. */
  config?: Settings;
  tippingPolicy?: TippingPolicy;
  pos?: Pos;
  stores?: Store[];
  subs: Menu[] = [];
  /** The moment at which the model was built, whatever was sent. */
  create?: Date;
  update?: Date;

  categories?: Category[];
  groups?: ItemGroup[];
  items?: Item[];
  cgroups?: CategoryGroup[];
  catGroup = false;
  badges?: Badge[];
  recommendation?: Category;
  unlocks?: Category[];
  gifts?: Category[];
  // These three stay plain records: they have neither a category's defaults nor its methods.
  accessories?: Category[];
  accessories2?: Category[];
  pass?: Category;

  periods?: Period[];
  /** Opening hours that items name by `ohId`. */
  itemOpenings: Index<OpeningHoursRecord> = {};
  memberExclusives: { memberExclusivesForItem?: Id[]; memberExclusivesForCat?: Id[] } = {};

  priceRules?: PriceRule[];
  /** The level whose prices the items carry now. */
  priceLevel = 1;
  discounts?: Discount[];
  taxRules?: TaxRule[];
  /** A percentage, for menus without tax rules. */
  tax?: number;
  taxIncluded?: boolean;
  /** A percentage. */
  serviceCharge?: number;
  pickupCharge?: number;
  pickupItemCharge?: number;
  deliveryCharge?: number;
  /** The groups that sell top-ups of the e-wallet. */
  ecredit?: { groupIds?: Id[] };
  /** The most units that one table order may hold; 0 is no limit. */
  maxItems?: number;
  /** The modes, or "all", in which an order that costs nothing may be placed. */
  allowZeroTotalType?: string[];
  /** How well items go together, by their ids or back-end ids. */
  itemRelation?: Index<Index<number>>;

  // The indexes of a prepared menu.
  gmap?: Index<ItemGroup>;
  cmap?: Index<Category>;
  imap?: Index<Item>;
  _places?: Index<ItemPlace>;

  /** By an item's `id` and by its `backendId`. Made on first use: drawing the menu does not need it. */
  get rimap(): Index<ItemPlace> | undefined {
    return this.cmap && (this._places ??= itemPlaces(this));
  }

  override toProperty(name: string, value: unknown): unknown {
    switch (name) {
      case 'badges':
        return Data.toDataArray(Badge, value);
      case 'categories':
      case 'unlocks':
      case 'gifts':
        return Data.toDataArray(Category, value);
      case 'recommendation':
        return Data.toData(Category, value);
      case 'subs':
        return Data.toDataArray(Menu, value);
      case 'groups':
        return Data.toDataArray(ItemGroup, value);
      case 'items':
        return Data.toDataArray(Item, value);
      case 'stores':
        return Data.toDataArray(containerClass('Store'), value);
      case 'periods':
        return Data.toDataArray(Period, value);
      case 'pos':
        return Data.toData(Pos, value);
      case 'settings':
        return Data.toData(MenuSettings, value);
      case 'priceRules':
        return Data.toDataArray(PriceRule, value);
      case 'taxRules':
        return Data.toDataArray(TaxRule, value);
      case 'discounts':
        return Data.toDataArray(Discount, value);
      case 'create':
      case 'update':
        return new Date();
      default:
        return value;
    }
  }
}
