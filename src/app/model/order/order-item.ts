import { Data } from '../data';
import type { Discount } from '../discount/discount';
import type { Id } from '../id';
import type { Category } from '../menu/category';
import { Item } from '../menu/item';
import { ItemGroup } from '../menu/item-group';
import { flatItems, mainItemOf } from '../rules/order-line';
import { type OrderItemData, writeOrderItem } from './order-record';

type TypedLine =
  { category?: { type?: string }; categoryType?: string; isContainer?: boolean } | null | undefined;

/** A line of an order: the chosen items in their groups, so many times. */
export class OrderItem extends Data {
  override class = 'OrderItem';
  id?: Id;
  quantity = 1;
  /** The price of one unit of the line. */
  total = 0;
  groups: ItemGroup[] = [];
  groupIds: Id[] = [];
  /** The items of the groups and their modifiers in one list; see `flattenItems`. */
  items: Item[] = [];
  itemIds: Id[] = [];
  category?: Category;
  categoryId?: Id;
  categoryType?: string;
  cgroupId?: Id;
  departmentId?: Id;
  storeId?: Id;
  takeout?: boolean;
  barcode?: string;
  /** On a set that cannot be ordered again: its choices that have run out. */
  oosItems?: { item: Item; stock: number }[];
  message?: string;
  /** Sold with the dishes that are packed in it, it comes and goes with them. */
  isContainer?: boolean;
  combo = false;
  modifiable = false;
  recommended = false;
  weighting?: number;

  handling = 0;
  packing?: number;
  grandTotal?: number;
  serviceCharge?: number;
  points = 0;
  usedPoints = 0;

  /** On an unlocked line: the discount's id, followed by "#" and the offer's where there is one. */
  discountId?: Id;
  /** The member's offer that pays for an unlocked line. */
  offerId?: Id;
  unlockDiscountConditionType: string | null = null;
  discount = 0;
  discounts: Discount[] = [];
  discountCode?: Id;
  discountDesc?: string;
  /** How many units are discounted already. */
  discountClaimed?: number;
  tmpApplied?: boolean;

  static isSet(line: OrderItem): boolean {
    if (line.groups?.length > 1 || line.combo) return true;
    const item = mainItemOf(line);
    return !!item && Item.isSet(line.category, item);
  }

  static getMainItem(line: OrderItem): Item | undefined {
    return mainItemOf(line);
  }

  /** The items of all groups, each followed by its modifiers when those are asked for. */
  static getFlattenItems(line: OrderItem, withModifiers = false): Item[] {
    return flatItems(line, withModifiers);
  }

  /** Brings the line's `items` up to date with its groups. */
  static flattenItems(line: OrderItem): void {
    line.items = flatItems(line, true);
  }

  /** Whether a discount unlocked the line. Containers are kept among the unlocks, and sold. */
  static isUnlockOrderItem(line: TypedLine): boolean {
    if (line?.isContainer) return false;
    return line?.category?.type === 'unlock' || line?.categoryType === 'unlockItem';
  }

  static isAccessoryOrderItem(line: TypedLine): boolean {
    return OrderItem.isOrderItemHasCategoryType(line, 'accessory');
  }

  /** Whether the line is an add-on. */
  static isAccessory2OrderItem(line: TypedLine): boolean {
    return OrderItem.isOrderItemHasCategoryType(line, 'accessory2');
  }

  /** Whether the line only accompanies others: an accessory or an add-on. */
  static isDependentOrderItem(line: TypedLine): boolean {
    return OrderItem.isAccessoryOrderItem(line) || OrderItem.isAccessory2OrderItem(line);
  }

  static isOrderItemHasCategoryType(line: TypedLine, type: string): boolean {
    return line?.category?.type === type || line?.categoryType === type;
  }

  static toOrderItemData(line: OrderItem, clean = false): OrderItemData {
    return writeOrderItem(line, clean);
  }

  setDicountcode(discountId: Id | undefined): void {
    this.discountId = discountId;
  }

  setRecommended(recommended: boolean): void {
    this.recommended = recommended;
  }

  override toProperty(name: string, value: unknown): unknown {
    switch (name) {
      case 'items':
        return Data.toDataArray(Item, value);
      case 'groups':
        return Data.toDataArray(ItemGroup, value);
      default:
        return value;
    }
  }
}
