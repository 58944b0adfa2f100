import { copyMembers, createEmptyCategory } from '../../../model/builders/copies';
import { OrderItemBuilder } from '../../../model/builders/order-item-builder';
import { Data } from '../../../model/data';
import type { Id } from '../../../model/id';
import { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import type { Menu } from '../../../model/menu/menu';
import { OrderItem } from '../../../model/order/order-item';
import type { OrderItemData } from '../../../model/order/order-record';
import type { Store } from '../../../model/store/store';
import type { SentOrder } from '../sent-order';

/** A line as it was saved, or as it stands in a copy of a live order. */
export type SavedLine = OrderItem | Partial<OrderItemData>;

interface SavedGroup {
  items?: readonly { mgroups?: readonly SavedGroup[] | null }[];
}

/** What is read of an order record, or of a copy of a live order. */
export interface SavedOrder {
  orderitems?: readonly SavedLine[];
  subs?: readonly SavedOrder[];
  storeId?: Id;
  uuid?: string;
  sent?: SentOrder;
  note?: string;
}

export interface RebuildOptions {
  /** Unlocked lines come back as they were saved. */
  keepUnlockItems?: boolean;
}

/** Not part of the saved record, yet the totals depend on them. */
const CHARGE_MEMBERS = [
  'serviceChargeable',
  'packing',
  'handling',
  'discountable',
  'messageLimit',
] as const;

/** Today's menu decides these, whatever was saved. */
const OFFER_MEMBERS = [
  'price',
  'min',
  'max',
  'baseQty',
  'absentId',
  'backendId',
  'setLayout',
] as const;

/** The line that a saved one becomes in the store's order; none when it is left out. */
export function restoreLine(
  saved: SavedLine,
  store: Store,
  dropUnlock: boolean,
  options?: RebuildOptions | null,
): OrderItem | null {
  const line = Data.toData(OrderItem, saved);
  const { menu } = store;
  if (!line.groups.length) return null;
  keepMissingModifiers(line.groups, saved.groups);

  const category = menu?.cmap?.[line.categoryId ?? ''];
  const unlocked = category?.type === 'unlock' || OrderItem.isUnlockOrderItem(line);
  if (unlocked && (dropUnlock || !menu)) {
    return options?.keepUnlockItems ? asSaved(line, store) : null;
  }
  if (!menu) return asSaved(line, store);
  return category ? rebuild(line, category, store, menu) : null;
}

/** A model reads `mgroups` of null as an empty list, which would make another record of the line. */
function keepMissingModifiers(groups: ItemGroup[], savedGroups?: readonly SavedGroup[]): void {
  groups.forEach((group, position) => {
    group.items.forEach((item, index) => {
      const saved = savedGroups?.[position]?.items?.[index]?.mgroups;
      if (saved === null) item.mgroups = null;
      else keepMissingModifiers(item.mgroups ?? [], saved);
    });
  });
}

/** The line itself, with what its record leaves out or keeps in another place. */
function asSaved(line: OrderItem, store: Store): OrderItem {
  const { cgroupId, departmentId } = line;
  line.storeId = store.id;
  line.modifiable = OrderItem.getFlattenItems(line).some((item) => item.modifiable);
  // The next record reads these two from the category again.
  line.category &&= Data.toData(Category, { cgroupId, departmentId, ...line.category });
  if (store.menu) completeLine(line, store.menu);
  return line;
}

/** The same choices from today's menu; none when one of them has left it. */
function rebuild(line: OrderItem, category: Category, store: Store, menu: Menu): OrderItem | null {
  const builder = new OrderItemBuilder(store);
  builder.setCategory(category);
  for (const [index, group] of line.groups.entries()) {
    for (const item of group.items) {
      const offered = offeredItem(menu, group, item);
      if (!offered) return null;
      completeItem(copyMembers(item, offered, OFFER_MEMBERS), offered, menu);
      builder.setItem(menu.gmap?.[group.id], item, index, item.quantity, true, true);
    }
  }
  const rebuilt = builder.build(line.quantity);
  if (!rebuilt?.items.length) return null;
  rebuilt.combo = !!line.combo;
  return rebuilt;
}

/** Gives a line that was restored as saved what only the menu knows. Rewards keep their price. */
export function completeLine(line: OrderItem, menu: Menu): void {
  const paid = !OrderItem.isUnlockOrderItem(line);
  const category = menu.cmap?.[line.categoryId ?? ''];
  if (paid && category) line.category = createEmptyCategory(category);
  for (const group of line.groups) {
    for (const item of group.items) {
      const offered = offeredItem(menu, group, item);
      if (!offered) continue;
      if (paid) copyMembers(item, offered, OFFER_MEMBERS);
      completeItem(item, offered, menu);
    }
  }
}

function completeItem(item: Item, offered: Item, menu: Menu): void {
  copyMembers(item, offered, CHARGE_MEMBERS);
  for (const modifier of item.mgroups?.flatMap((group) => group.items) ?? []) {
    copyMembers(modifier, menu.imap?.[modifier.id] ?? {}, CHARGE_MEMBERS);
  }
}

function offeredItem(menu: Menu, group: ItemGroup, item: Item): Item | undefined {
  return menu.gmap?.[group.id]?.items.find(({ id }) => id === item.id);
}
