import { containerClass } from '../containers';
import { Data } from '../data';
import type { Discount } from '../discount/discount';
import type { Id } from '../id';
import type { OrderMode } from '../order/order-mode';
import type { Category } from './category';
import { Coupon } from './coupon';
import type { ItemGroup, PublishedMap } from './item-group';

const LEVEL_PRICES = [
  'price1',
  'price2',
  'price3',
  'price4',
  'price5',
  'price6',
  'price7',
  'price8',
  'price9',
] as const;

let lastAddTime = 0;

/** The present time, never twice the same: its fraction has but 4,096 values, too few to rely on chance. */
function newAddTime(): number {
  return (lastAddTime = Math.max(Date.now() + Math.random(), lastAddTime + 1 / 1024));
}

/** A dish, a choice of a set or a modifier. Its copies in an order also carry the line's values. */
export class Item extends Data {
  override class = 'Item';
  id!: Id;
  backendId?: Id;
  /** On a patch: the id of the item that supplies whatever the patch leaves out. */
  '@id'?: Id;
  name!: string;
  title?: string;
  backendName?: string;
  printName?: string;
  extra?: Record<string, unknown>;
  desc?: string;
  nutrients?: { name: string; value: string | number; unit?: string }[];
  allergy?: string[];
  prefix = '';
  type?: string;
  barcode?: string;
  tags?: string[];
  badges?: Id[];
  featured = false;
  featuredRating = 0;
  /** "member", "guest": for whom `featuredRating` counts. */
  featuredUsers?: string[];
  rating?: number;
  popularity?: number;
  /** The tastes that the item appeals to. */
  segments?: string[];
  /** Shared by the variants of one dish. */
  preferenceId?: Id;
  setLayout: string | null = null;
  printers: Id[] = [];
  isPrint = true;

  /** The price in force. */
  price!: number;
  price0?: number;
  price1?: number;
  price2?: number;
  price3?: number;
  price4?: number;
  price5?: number;
  price6?: number;
  price7?: number;
  price8?: number;
  price9?: number;
  /** The ordinary price, while a member's tier price is in force. */
  originalPrice?: number;
  minPrice?: number;
  verificationGroupIds?: Id[];
  maxPrice?: number;
  points = 0;
  handling = 0;
  /** How many packages one unit needs. */
  packing?: number;
  serviceChargeable?: boolean;
  taxGroup?: string;

  published = true;
  suspended = false;
  /** The stock that came with the menu; -1 is unlimited. */
  inventory = -1;
  soldQty = 0;
  dinein = false;
  start?: number;
  end?: number;
  /** Names an entry of the menu's `itemOpenings`. */
  ohId?: Id;
  modes?: OrderMode[];
  periods?: string[];
  users?: string[];
  memberTier?: string[];
  channels?: string[];
  containers?: string[];

  /** The steps of a set. */
  groupIds: Id[] = [];
  groups: ItemGroup[] = [];
  /** The modifier groups. */
  mgroupIds: Id[] = [];
  /** In an order: the chosen ones, or null. */
  mgroups: ItemGroup[] | null = [];
  pgroupId?: Id;
  pgroup?: ItemGroup;
  parentId?: Id;
  /** The sub-group under whose title a set lists this choice. */
  group?: string;
  variations?: Item[];
  /** The tags that tell it from its item's other variations. */
  filters?: string[];
  coupons: Coupon[] = [];
  combo = false;
  comboId?: Id;
  comboName?: string;
  /** The position in the category's main group. */
  igPos = 0;
  modifier = false;
  modifiable = false;
  /** Modifiers of one group with the same text here exclude each other. */
  mgroup?: string;
  /** The modifier that stands for the absence of this one, or the reverse. */
  absentId?: Id;
  min?: number;
  max?: number;
  maxQty?: number;
  messageLimit?: number;
  messageMaxLength?: number;
  messageOptional?: boolean;

  quantity = 0;
  /** Units that are included in the price. */
  baseQty = 0;
  weighting?: number;
  totalWeighting?: number;
  step?: number;
  custom?: { message?: string | string[]; recipient?: string; isEgiftFlow?: boolean };
  /** With `id`, tells the entries of one item apart. */
  addTime = newAddTime();

  /** "alone" marks an item that is discounted on its own. */
  marker?: string;
  discountable = true;
  discounted = false;
  discountedId?: Id;
  discount = 0;
  discountCode: Id | undefined = '';
  discounts: Discount[] = [];

  /** Whether the item is put together from choice lists, its own or its category's. */
  static isSet(category: Category | null | undefined, item: Item): boolean {
    if (category?.igMode === 'single') return false;
    return item.groups?.length > 0 || (category?.groups?.length ?? 0) > 1;
  }

  /** Whether the item is shown as the parent of variations. */
  static isVariations(item: Item, singleChildShowVariation?: boolean): boolean {
    return !!item.variations?.length || (!!singleChildShowVariation && item.parentId === item.id);
  }

  /** Whether there are modifiers to choose. */
  static isModifiable(item: Item): boolean {
    return item.mgroups?.some((group) => group.items?.length) ?? false;
  }

  static isSetMessageLimit(item: Item): boolean {
    return (item.messageLimit ?? 0) > 0;
  }

  static isItemHasCustomMessage(item: Item): boolean {
    return !!item.custom?.message?.length;
  }

  /** Whether the time lies between `start` and `end`, both included. */
  static isPublished({ start, end }: Pick<Item, 'start' | 'end'>, time: number): boolean {
    return (!start || time >= start) && (!end || time <= end);
  }

  static filterPublished(items: readonly Item[] | null | undefined, time: number): Item[] {
    return items?.filter((item) => item.published && Item.isPublished(item, time)) ?? [];
  }

  /**
   * The items that are published at one position of an owner (the category or item that lists their
   * group). Where the map says nothing of that place, `accept` decides. On the way, a combo without
   * choice lists becomes a single item.
   */
  static filterPublishedItems(
    items: readonly Item[] | null | undefined,
    map: PublishedMap | null | undefined,
    ownerId: Id,
    position: number,
    accept: (item: Item) => boolean = (item) => item.published,
  ): Item[] {
    if (!items) return [];
    for (const item of items) if (!item.groups?.length) item.combo = false;
    const listed = map?.[`${ownerId}.${position}`] ?? map?.[ownerId];
    return items.filter((item) => (listed ? listed[item.id] : accept(item)));
  }

  /** The price at a level from 1 to 9; the price in force when the item has none there. */
  static getPrice(item: Item, level?: number): number {
    return item[LEVEL_PRICES[(level ?? 1) - 1] ?? 'price1'] ?? item.price;
  }

  override toProperty(name: string, value: unknown): unknown {
    switch (name) {
      case 'groups':
      case 'mgroups':
        return Data.toDataArray(containerClass('ItemGroup'), value);
      case 'coupons':
        return Data.toDataArray(Coupon, value);
      case 'variations':
        return Data.toDataArray(Item, value);
      default:
        return value;
    }
  }
}
