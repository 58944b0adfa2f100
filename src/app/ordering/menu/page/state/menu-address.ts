import { hasTables, isAtTable, type OrderMode } from '../../../../model/order/order-mode';
import type { NavParams } from '../../../../platform/navigation/nav-params';

export type MenuAddress = ReturnType<typeof readMenuAddress>;

/** What the address of the menu page asks for at this moment. */
export function readMenuAddress(params: NavParams) {
  const text = (name: string) => params.get(name);
  const isTrue = (name: string) => String(params.get(name)) === 'true';
  const isNotDenied = (name: string) => !text(name) || isTrue(name);
  const mode = params.get('mode') ?? 'byod';
  return {
    storeId: text('storeId') ?? '',
    courtId: text('courtId'),
    brandId: text('brandId'),
    groupId: text('groupId'),
    mode,
    key: text('key'),
    spot: hasTables(mode) ? text('spot') : undefined,
    selectTime: isTrue('selectTime'),
    resetTime: isTrue('resetTime'),
    confirmedMode: isNotDenied('confirmedMode'),
    confirmedStore: isNotDenied('confirmedStore'),
    /** Whether the category overview is open; nothing when the layout decides. */
    catMode: text('catMode') ? isTrue('catMode') : undefined,
    catId: text('catId'),
    /** The saved address to which an earlier order is delivered again. */
    addressId: text('addressId'),
    /** The guest is back from the partner programme's sign-in. */
    fromPartner: !!text('kavriloToken'),
    noService: !!text('noService'),
    noServiceCode: text('noServiceCode'),
  };
}

/** With `t` in the address, the moment whose menu is shown: mode, time, and when its table opened. */
export function readPreview(
  params: NavParams,
  mode: OrderMode,
): [OrderMode, number, number | null] | undefined {
  const time = Number(params.get('t'));
  if (!time) return undefined;
  if (mode !== 'view') return [mode, time, null];
  return [params.get<OrderMode>('m') ?? 'byod', time, Number(params.get('sott')) || null];
}

/** Whether the second address is that of another order: another store, food court, mode or table session. */
export function needsNewLoad(before: MenuAddress, now: MenuAddress): boolean {
  const newTable = isAtTable(now.mode) && !!now.key && now.key !== before.key;
  const newCourt = !!now.courtId && now.courtId !== before.courtId;
  return now.storeId !== before.storeId || now.mode !== before.mode || newTable || newCourt;
}
