import type { MenuManager } from '../../../engine/menu/menu-manager';
import type { OrderManager } from '../../../engine/order/order-manager';
import type { UpsellDialogInput } from '../../dialogs/items/upsell-item-dialog.component';

/** The menu's suggested items, with their place in it. */
export type Suggestions = Required<UpsellDialogInput>;

/** Those that can be had at the order's time; undefined when there are none. */
export function suggestionsFor(
  { store, mode }: Pick<OrderManager, 'store' | 'mode'>,
  menuManager: MenuManager,
): Suggestions | undefined {
  const category = store?.menu?.recommendation;
  const itemGroup = category?.groups?.at(0);
  if (!store || !category || !itemGroup) return undefined;

  const time = menuManager.getTime(store);
  const items = itemGroup.items.filter((item) =>
    menuManager.isAvailableItem(store, category, itemGroup, item, false, time, mode),
  );
  return items.length ? { category, itemGroup, items } : undefined;
}
