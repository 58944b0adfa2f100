/** Turns items and orders into the flat records that the ecommerce events carry. */
import type { Id } from '../../../model/id';
import type { TrackedRecord } from '../../../util/tracked-values';
import { categoryParams, listParams } from './event-params';
import {
  getEnName,
  getName,
  type Given,
  idOf,
  type TrackedGroup,
  type Named,
  type TrackedItem,
  type TrackedOrder,
  type TrackedOrderItem,
  withoutEmpty,
} from './tracked-things';

/** Where the guest shops. */
export interface Shop {
  currency?: string | null;
  store?: { backendId?: Id | null } | null;
}

/** An item with the category and the group in which it is listed. */
export type Listing = [category: Given<Named>, group: Given<Named>, item: TrackedItem];

type ItemRecord = TrackedRecord & { quantity: number };

const NO_ADDONS = { addon1: 'N/A', addon2: 'N/A', addon3: 'N/A', addon4: 'N/A' };

function identity(item: TrackedItem) {
  return { item_id: item.sku || idOf(item), item_name: getName(item) };
}

const positionOf = (item: TrackedItem) => Math.max(item.igPos ?? 0, 0);
const quantityOf = ({ quantity }: TrackedItem) => (quantity && quantity > 0 ? quantity : 1);

export function viewItemRecord(...[category, group, item]: Listing): TrackedRecord {
  return {
    ...identity(item),
    ...categoryParams(category),
    ...listParams(group),
    index: positionOf(item),
  };
}

/** A group with all its items. */
export function itemListParams(category: Given<Named>, group: Given<TrackedGroup>) {
  const items = (group?.items ?? []).map((item) => viewItemRecord(category, group, item));
  return { ...listParams(group), items };
}

/** A group with the one item that came into view; null unless all three are known. */
export function viewItemParams(
  item: Given<TrackedItem>,
  category: Given<Named>,
  group: Given<Named>,
) {
  if (!item || !category || !group) return null;
  return { items: [viewItemRecord(category, group, item)], ...listParams(group) };
}

export function itemRecord(shop: Shop, listing: Listing, withAddons = true): ItemRecord {
  const [, , item] = listing;
  return {
    ...viewItemRecord(...listing),
    price: item.price,
    currency: shop.currency,
    quantity: quantityOf(item),
    ...(withAddons && { ...NO_ADDONS, ...addonNames(item) }),
  };
}

/** `addon1`, `addon2`, …: the names in the item's first modifier group. */
export function addonNames(item: TrackedItem): Record<string, string> {
  const modifiers = item.mgroups?.[0]?.items ?? [];
  return Object.fromEntries(
    modifiers.map((modifier, index) => [`addon${index + 1}`, getName(modifier)]),
  );
}

/** An item as the records pushed straight onto the data layer name it. */
export function newStyleItemRecord(shop: Shop, [category, group, item]: Listing): ItemRecord {
  return {
    ...identity(item),
    currency: shop.currency,
    discount: 0,
    index: positionOf(item),
    ...withoutEmpty({ item_category: getName(category), item_category2: getEnName(category) }),
    item_list_id: idOf(group),
    ...withoutEmpty({
      item_list_name: getName(group),
      location_id: shop.store?.backendId?.toString(),
    }),
    price: item.price,
    quantity: quantityOf(item),
  };
}

export function orderItemRecord(shop: Shop, line: TrackedOrderItem, newStyle = false) {
  const category = categoryOf(line);
  const times = line.quantity || 1;
  const toRecord = newStyle ? newStyleItemRecord : itemRecord;
  const items = (line.groups ?? [])
    .flatMap((group) => (group.items ?? []).map((item) => toRecord(shop, [category, group, item])))
    .map((item): ItemRecord => ({ ...item, quantity: item.quantity * times }));
  return { currency: shop.currency, items, value: (line.total ?? 0) * times };
}

export function orderRecord(shop: Shop, order: TrackedOrder, newStyle = false) {
  const items = (order.orderitems ?? []).flatMap(
    (line) => orderItemRecord(shop, line, newStyle).items,
  );
  return { currency: shop.currency, value: order.total, items };
}

/** A placed order has only the category's name; a group of that name knows it in both languages. */
function categoryOf({ category, categoryId, categoryName, groups }: TrackedOrderItem): Named {
  if (category) return category;
  const first = groups?.[0];
  if (!first || !categoryName || ![first.name_zh, first.name].includes(categoryName)) {
    return { id: categoryId, name: categoryName };
  }
  return {
    id: categoryId,
    name: first.name || categoryName,
    name_zh: first.name_zh || categoryName,
  };
}

/** The form in which the web page pushes an ecommerce event onto the data layer. */
export function webForm(name: string, items: TrackedRecord[]): TrackedRecord {
  return { event: `td_${name}`, ga4_event_name: name, ecommerce: { items } };
}
