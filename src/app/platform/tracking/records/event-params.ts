/** The parameters of the events that carry no order. A builder that answers null sends nothing. */
import type { Id } from '../../../model/id';
import { type Given, getName, idOf, type Named, type TrackedItem } from './tracked-things';

export function categoryParams(category: Given<Named>) {
  return { category_name: getName(category), category_id: idOf(category) };
}

export function listParams(group: Given<Named>) {
  return { item_list_name: getName(group), item_list_id: idOf(group) };
}

export function paymentParams(payment: {
  method?: Given<string>;
  gateway?: Given<string>;
  sub?: unknown;
}) {
  return { payment_type: payment.method, gateway: payment.gateway, sub: payment.sub };
}

/** A step of signing in or registering: by which `method`, and `from` which screen. */
export function signInParams(method: Given<string>, from: Given<string> = null) {
  return { method, from };
}

export function adParams(ad: Named, trigger: Given<string>, index?: number) {
  return { ad_name: getName(ad), ad_id: idOf(ad), trigger, index };
}

export function adListParams(ads: readonly Named[], trigger: Given<string>) {
  return { ads: ads.map((ad, index) => adParams(ad, trigger, index)) };
}

export function advanceTimeParams(
  date: Given<string>,
  startTime: Given<string>,
  endTime: Given<string>,
) {
  return { startTime, endTime, date };
}

export function itemDialogParams(action: string, item: Given<TrackedItem>) {
  if (!item) return null;
  const type = item.groups?.length ? 'combo' : 'alacarte';
  return { action, item_id: item.id, item_name: getName(item), type };
}

export function queueTicketParams(
  groupId: Given<Id>,
  storeId: Given<Id>,
  channel: Given<string>,
  numberOfPeople: Given<number>,
) {
  return { groupId, storeId, channel, numberOfPeople };
}

/** A click in a section of the home page. Positions count from 1: "2-Latte". */
export function tileParams(position: Given<number>, item: Given<Named>) {
  return position && item ? { click_value: `${position}-${getName(item)}` } : null;
}
