/* For whom, and where, a record of the menu is offered. An absent or empty list admits everybody. */
import { memberOf, type MemberRecord } from '../../../core/context/member/member-record';
import { sameId } from '../../../model/id';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import type { OrderMode } from '../../../model/order/order-mode';

export type Device = 'byod' | 'kiosk';

export interface Audience {
  users?: string[] | null;
  modes?: OrderMode[];
  channels?: string[];
  containers?: string[];
}

const OTHER_DEVICE: Record<Device, Device> = { byod: 'kiosk', kiosk: 'byod' };

export function admitsUser({ users }: Audience, userTypes: readonly string[]): boolean {
  return !users?.length || users.some((user) => userTypes.includes(user));
}

export function admitsTier(tiers: string[] | undefined, member?: MemberRecord | null): boolean {
  if (!tiers?.length) return true;
  const { membership, tier } = memberOf(member) ?? {};
  const held = membership?.tier || membership?.tierName || tier;
  return tiers.some((listed) => sameId(listed, held));
}

/** A record that names only the other kind of device is not for this one, in any mode. */
export function admitsMode({ modes }: Audience, mode: OrderMode, device?: Device): boolean {
  if (!modes?.length) return true;
  if (device && !modes.includes(device) && modes.includes(OTHER_DEVICE[device])) return false;
  return modes.includes(mode);
}

/** Where a record lists containers, its channels play no part. */
export function admitsChannel(
  { containers, channels }: Audience,
  channel?: string | null,
  container?: string | null,
): boolean {
  if (containers?.length) return containers.includes(container ?? '');
  return !channels?.length || channels.includes(channel ?? '');
}

/** A group can show or hide an item for each category that lists it. */
export function isPublishedIn(
  category: Category | null | undefined,
  group: ItemGroup | null | undefined,
  item: Item,
): boolean {
  if (!category || !group?.cmap) return item.published;
  const overrides =
    group.cmap[category.id] ?? group.cmap[`${category.id}.${category.groupIds?.indexOf(group.id)}`];
  return !!(overrides?.[item.id] ?? item.published);
}
