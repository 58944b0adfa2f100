/**
 * The one JSON form in which an order is saved and sent. Saved carts and the back end rely on its
 * members, their order and their spelling.
 *
 * The full form holds everything. The clean form, for pricing and placing, counts only the units
 * beyond those included by default and leaves out the items that have none.
 */
import type { Discount } from '../discount/discount';
import type { Category } from '../menu/category';
import type { Item } from '../menu/item';
import type { ItemGroup } from '../menu/item-group';
import { pick, pickSet } from '../pick';
import type { Offer } from './offer';
import type { Order } from './order';
import type { OrderItem } from './order-item';
import type { Reward } from './reward';

/**
 * The members are spelled out because groups hold items and items hold groups: with both types
 * inferred from their writers, the inference would be circular.
 */
export type ItemGroupData = Pick<ItemGroup, 'id' | 'name' | 'pagerMode'> & { items: ItemData[] };
export type ItemData = ReturnType<typeof writeItem>;
export type CategoryData = Partial<Pick<Category, 'id' | 'name' | 'type'>>;
export type OrderItemData = ReturnType<typeof writeOrderItem>;
export type DiscountData = Pick<Discount, 'id'>;
export type RewardData = ReturnType<typeof writeReward>;
export type OfferData = ReturnType<typeof writeOffer>;
/**
 * `subs` is joined on here because `writeOrder` calls itself, and TypeScript cannot infer a return
 * type from a function that refers to itself.
 */
export type OrderData = ReturnType<typeof writeOwnOrder> & { subs?: OrderData[] };

/**
 * `Number` turns undefined into NaN, but null and an empty string into 0, so those two pass as
 * numbers.
 */
const readsAsNumber = (value: unknown) => !Number.isNaN(Number(value));

/**
 * Matches "name_" anywhere in a member's name, so `name_zh` and further languages are written
 * without a list of them here.
 */
function localNames(item: Item): Record<`name_${string}`, string | undefined> {
  return Object.fromEntries(Object.entries(item).filter(([name]) => name.includes('name_')));
}

/**
 * JSON text follows the order in which members are added, so moving a spread changes the saved
 * record. In the clean form a quantity of 3 with a `baseQty` of 1 becomes 2; a `baseQty` of 0 or
 * none leaves the quantity alone. A quantity below `baseQty` turns negative, and `writeItems` then
 * drops it.
 */
export function writeItem(item: Item, clean: boolean) {
  const { quantity, baseQty, points } = item;
  // Null survives in JSON where undefined would vanish, so an item without modifier groups still
  // has the member.
  const mgroups: ItemGroupData[] | null = item.mgroups ? writeGroups(item.mgroups, clean) : null;
  return {
    id: item.id,
    quantity: clean && baseQty && quantity > 0 ? quantity - baseQty : quantity,
    ...pick(item, ['inventory', 'name', 'price', 'price0', 'price1', 'price2']),
    ...pick(item, ['modifiable', 'marker', 'modifier']),
    ...(typeof points === 'number' && points >= 0 && { points, usedPoints: points }),
    ...pick(item, ['title', 'discounted']),
    mgroups,
    ...pick(item, ['combo', 'comboId', 'comboName', 'taxGroup', 'discountedId', 'barcode']),
    custom: item.custom,
    addtime: item.addTime,
    ...pick(item, ['type', 'baseQty', 'absentId', 'weighting', 'step']),
    ...localNames(item),
  };
}

/**
 * The filter sees the quantity after the deduction in `writeItem`. A dish that falls to 0 is
 * dropped together with its modifiers, whatever their own quantities.
 */
export function writeItems(items: readonly Item[] | undefined, clean: boolean): ItemData[] {
  const records = (items ?? []).map((item) => writeItem(item, clean));
  return clean ? records.filter(({ quantity }) => quantity > 0) : records;
}

/**
 * A group whose items are all dropped in the clean form still stays in the record, with an empty
 * list.
 */
export function writeGroup(group: ItemGroup, clean: boolean): ItemGroupData {
  const { id, items, name, pagerMode } = group;
  return { id, items: writeItems(items, clean), name, pagerMode };
}

export function writeGroups(
  groups: readonly ItemGroup[] | undefined,
  clean: boolean,
): ItemGroupData[] {
  return (groups ?? []).map((group) => writeGroup(group, clean));
}

/**
 * Without a category the result is an empty object, so a line's record has a `category` in either
 * case.
 */
export function writeCategory(category?: Category | null): CategoryData {
  return category ? pick(category, ['id', 'name', 'type']) : {};
}

/**
 * `clean` reaches only the items within the groups; the line's own `quantity` and `total` are the
 * same in both forms. `cgroupId` and `departmentId` are read from the category, not from the
 * line's members of the same names, and are absent without one. An empty `categoryType` falls back
 * on the category's type, just as a missing one does.
 */
export function writeOrderItem(line: OrderItem, clean: boolean) {
  const { category } = line;
  return {
    total: line.total,
    groups: writeGroups(line.groups, clean),
    quantity: line.quantity,
    category: writeCategory(category),
    categoryId: line.categoryId,
    categoryType: line.categoryType || category?.type,
    ...pick(line, ['discountId', 'combo']),
    ...(category && pick(category, ['cgroupId', 'departmentId'])),
    ...pick(line, ['handling', 'recommended', 'serviceCharge', 'points', 'weighting']),
  };
}

export function writeOrderItems(
  lines: readonly OrderItem[] | undefined,
  clean: boolean,
): OrderItemData[] {
  return (lines ?? []).map((line) => writeOrderItem(line, clean));
}

export function writeDiscount({ id }: DiscountData): DiscountData {
  return { id };
}

export function writeReward(reward: Reward) {
  return {
    ...pick(reward, ['id', 'name', 'hint', 'published', 'backendId', 'price']),
    ...(reward.discount && { discount: writeDiscount(reward.discount) }),
  };
}

/**
 * The offer's lines are written in full even within a clean order.
 */
export function writeOffer(offer: Offer) {
  return {
    ...pick(offer, ['id', 'name', 'hint', 'publihed', 'backendId']),
    orderitems: writeOrderItems(offer.orderitems, false),
    ...(offer.reward && { reward: writeReward(offer.reward) }),
    ...pick(offer, ['campaignId', 'rewardId', 'source']),
  };
}

function writeOwnOrder(order: Order, clean: boolean) {
  // One share that reads as a number is enough to write both, and 0 counts.
  const hasPointShares = [order.usedPointsForItem, order.usedPointsToMoney].some(readsAsNumber);
  return {
    ...pick(order, ['total', 'grandTotal', 'itemsCount', 'discount', 'discountCode']),
    ...pick(order, ['promoCode', 'promoCodes', 'storeId', 'courtId', 'type', 'charge', 'uuid']),
    ...pick(order, ['payFee', 'serviceCharge', 'handling']),
    ...pickSet(order, ['sub', 'source', 'container']),
    ...pick(order, ['sourceUrl', 'email', 'note', 'loveCode', 'companyCode', 'ereceipt']),
    ...pick(order, ['batchId', 'memberId', 'deviceId', 'kavriloId']),
    ...pickSet(order, ['failed', 'spot', 'extra', 'session']),
    ...(order.usedPoints > 0 && { usedPoints: order.usedPoints }),
    ...(hasPointShares && pick(order, ['usedPointsForItem', 'usedPointsToMoney'])),
    ...pick(order, ['canUseEcredit', 'eqvEcreditAmt']),
    orderitems: writeOrderItems(order.orderitems, clean),
    ...(order.offers && { offers: order.offers.map(writeOffer) }),
    ...pickSet(order, ['expire', 'memberCode']),
    sequence: order.sequence,
    ...(!!order.multiOrderGrandTotal &&
      pick(order, ['multiOrderDiscount', 'multiOrderGrandTotal'])),
  };
}

/** The orders of a food court's stores are always written in full. */
export function writeOrder(order: Order, clean: boolean): OrderData {
  const record: OrderData = writeOwnOrder(order, clean);
  // Assigned after the rest, so `subs` comes last in the JSON. An empty list is left out like a
  // missing one.
  if (order.subs?.length) record.subs = order.subs.map((sub) => writeOrder(sub, false));
  return record;
}
