import { Injectable } from '@angular/core';
import type { Id } from '../../model/id';

/** Stock values that are no count of portions. */
const STOCK = { unlimited: -1, preparing: -999, hidden: -1000 } as const;

/** Stock values by an item's `backendId` or `id`. */
export type StockMap = Record<Id, number | undefined>;

type Stocked = { id?: Id; backendId?: Id; inventory?: number; published?: boolean };

/** The stock of the store that is being ordered from. `InventoryService` keeps it up to date. */
@Injectable({ providedIn: 'root' })
export class InventoryManager {
  inventory: StockMap = {};
  version = 0;

  isEmpty(): boolean {
    // Asked for every item on every redraw, so it must not list all keys.
    for (const key in this.inventory) if (Object.hasOwn(this.inventory, key)) return false;
    return true;
  }

  /** The item's stock value. What came with the menu counts only until live stock is known. */
  getInv(item?: Stocked | null): number {
    if (!item) return 0;
    const live = this.inventory[item.backendId ?? ''] ?? this.inventory[item.id ?? ''];
    if (live != null) return live;
    const own = item.inventory ?? STOCK.unlimited;
    return own === STOCK.unlimited || this.isEmpty() ? own : STOCK.unlimited;
  }

  isHidden(item?: Stocked | null): boolean {
    return this.getInv(item) === STOCK.hidden;
  }

  /** Whether fewer portions are left than wanted. An item in preparation is not sold out. */
  isSoldout(item?: Stocked | null, quantity = 1): boolean {
    const stock = this.getInv(item);
    if (stock === STOCK.unlimited || stock === STOCK.preparing) return false;
    return stock <= 0 || quantity > stock;
  }

  isPreparing(item?: Stocked | null): boolean {
    return this.getInv(item) === STOCK.preparing;
  }

  set(inventory: StockMap | null | undefined, version: number): void {
    this.inventory = inventory ?? {};
    this.version = version;
  }
}
