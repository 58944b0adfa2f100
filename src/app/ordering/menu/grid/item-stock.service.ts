import { inject, Injectable } from '@angular/core';
import { OrderContext } from '../../../core/context/order/order-context';
import { MenuManager } from '../../../engine/menu/menu-manager';
import { OrderManager } from '../../../engine/order/order-manager';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';

type ItemTest = (item: Item) => boolean;

/** Whether a tile has nothing left to offer at the order's time: not its item, and no variation. */
@Injectable({ providedIn: 'root' })
export class ItemStockService {
  private readonly menuManager = inject(MenuManager);
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);

  isAllSoldout(item: Item, category: Category, isSoldout: ItemTest): boolean {
    return this.isAllOut(item, category, isSoldout, 'isAvailableCombo');
  }

  isAllPreparing(item: Item, category: Category, isPreparing: ItemTest): boolean {
    return this.isAllOut(item, category, isPreparing, 'isAvailableComboCheckPrep');
  }

  private isAllOut(
    item: Item,
    category: Category,
    isOut: ItemTest,
    canComplete: 'isAvailableCombo' | 'isAvailableComboCheckPrep',
  ): boolean {
    const { store } = this.orderContext;
    if (!store) return false;
    const time = this.menuManager.getTime(store);
    const when = [this.orderManager.isTakeout(), time, this.orderManager.mode] as const;
    return [item, ...(item.variations ?? [])].every(
      (each) => isOut(each) || !this.menuManager[canComplete](store, category, each, ...when),
    );
  }
}

/** The answer that a cache holds under a key; worked out and kept when there is none. */
export function remembered<Key>(cache: Map<Key, boolean>, key: Key, ask: () => boolean): boolean {
  let answer = cache.get(key);
  if (answer === undefined) cache.set(key, (answer = ask()));
  return answer;
}
