import { Category } from '../menu/category';
import { Item } from '../menu/item';
import { ItemGroup } from '../menu/item-group';
import { OrderItem } from '../order/order-item';

// An order holds lean copies of the menu's records: what pricing, the cart and the kitchen need.

// prettier-ignore
const GROUP_MEMBERS = [
  'id', 'backendId', 'max', 'min', 'modifier', 'repeat', 'skippable', 'tags', 'printers',
  'defaultId', 'pagerMode',
] as const;

// prettier-ignore
const ITEM_MEMBERS = [
  'id', 'backendId', 'backendName', 'printName', 'type', 'marker', 'tags', 'images', 'extra',
  'price', 'price0', 'price1', 'price2', 'points', 'discountable', 'discountedId',
  'handling', 'packing', 'serviceChargeable', 'taxGroup',
  'quantity', 'baseQty', 'min', 'max', 'step', 'weighting', 'inventory', 'periods',
  'combo', 'comboId', 'comboName', 'setLayout', 'pgroupId', 'igPos', 'printers',
  'modifiable', 'mgroupIds', 'mgroup', 'absentId',
  'custom', 'messageLimit', 'messageMaxLength', 'messageOptional',
] as const;

// prettier-ignore
const LINE_MEMBERS = [
  'category', 'categoryId', 'storeId', 'quantity', 'combo', 'modifiable', 'takeout', 'barcode',
  'message', 'total', 'grandTotal', 'points', 'handling', 'packing', 'serviceCharge',
  'discount', 'discountId', 'discounts',
] as const;

// prettier-ignore
const CATEGORY_MEMBERS = [
  'id', 'name', 'name_zh', 'type', 'openings', 'cgroupId', 'departmentId', 'periods', 'igMode',
] as const;

/** Copies the named members; where the source lacks one, the target keeps what it has. */
export function copyMembers<T, K extends keyof T>(
  target: T,
  source: NoInfer<Partial<Pick<T, K>>>,
  members: readonly K[],
): T {
  for (const member of members) {
    const value = source[member];
    if (value !== undefined) target[member] = value;
  }
  return target;
}

/** Copies `name` and its translations. */
function copyNames<T extends object>(target: T, source: T): T {
  for (const member in source) {
    if (member.startsWith('name')) target[member] = source[member];
  }
  return target;
}

/** A copy of the group without its items. */
export function cloneIG(group?: ItemGroup | null): ItemGroup {
  const copy = new ItemGroup();
  return group ? copyMembers(copyNames(copy, group), group, GROUP_MEMBERS) : copy;
}

/** A copy of the item with an `addTime` of its own: a new entry. */
export function cloneItem(item: Item, copyModifiers = false): Item {
  const copy = copyMembers(copyNames(new Item(), item), item, ITEM_MEMBERS);
  copy.mgroups =
    copyModifiers && item.mgroups ? item.mgroups.map((group) => cloneWithItems(group)) : null;
  return copy;
}

/** A copy of the line; its `items` are flattened when it joins an order. */
export function cloneOrderItem(line: OrderItem, copyModifiers = false): OrderItem {
  const copy = copyMembers(new OrderItem(), line, LINE_MEMBERS);
  copy.groups = line.groups.map((group) => cloneWithItems(group, copyModifiers));
  return copy;
}

/** A copy of the category without its groups. */
export function createEmptyCategory(category: Category): Category {
  return copyMembers(new Category(), category, CATEGORY_MEMBERS);
}

function cloneWithItems(group: ItemGroup, copyModifiers = false): ItemGroup {
  const copy = cloneIG(group);
  copy.items = group.items.map((item) => cloneItem(item, copyModifiers));
  return copy;
}
