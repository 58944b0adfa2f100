import { DELAYS } from '../delays';

/** The last computed call of one memoised method on one object. */
export interface MemoSlot {
  prevArgs: unknown[] | null;
  result: unknown;
  timestamp: number;
  ttl: number;
}

/**
 * The application's short-lived answers: the memos of `MethodPipe` and the named maps of hot
 * operations. They are dropped together whenever the answers may have changed.
 */
export class CacheMapService {
  /** Item id → the category group that holds the item's category. */
  static readonly ItemGridFindCGroupMap = new Map<string, unknown>();
  static readonly SlotIsWithinDayRangeMap = new Map<string, boolean>();
  static readonly MenuManagerAvailableMap = new Map<string, boolean>();
  static readonly MenuManagerAvailablePreparingMap = new Map<string, boolean>();
  static readonly MenuManagerIsAvailableGroupMap = new Map<string, boolean>();
  static readonly MenuManagerIsAvailableGroupCheckPrepMap = new Map<string, boolean>();
  static readonly SoldoutCacheMap = new Map<string, boolean>();
  static readonly DataImageUrlMap = new Map<string, string>();

  /** Slots lie beside their objects, not on them, so copies and stored records never carry one. */
  static methodPipeInstances = new WeakMap<object, Map<symbol, MemoSlot>>();
  /** The objects that have used a memo since the last clearing. */
  static instanceRefs = new Set<object>();
  static initialized = false;

  /** Starts, once, the listeners and timers that drop the caches. Without a page there are none. */
  static initListener(): void {
    if (CacheMapService.initialized || typeof document === 'undefined') return;
    CacheMapService.initialized = true;
    // Captured, so that the handler of the clicked element already gets fresh answers.
    document.addEventListener('click', CacheMapService.clearMethodsCache, true);
    window.addEventListener('popstate', CacheMapService.clearMethodsCache);
    setInterval(CacheMapService.clearAllMap, DELAYS.cacheFlush);
    setInterval(CacheMapService.cleanupExpiredMethodCaches, DELAYS.memoSweep);
  }

  /** The slot of one method on one object, created empty at first use. */
  static slotOf(owner: object, method: symbol, ttl: number): MemoSlot {
    let slots = CacheMapService.methodPipeInstances.get(owner);
    if (!slots) {
      CacheMapService.methodPipeInstances.set(owner, (slots = new Map()));
      CacheMapService.instanceRefs.add(owner);
    }
    let slot = slots.get(method);
    if (!slot) slots.set(method, (slot = { prevArgs: null, result: null, timestamp: 0, ttl }));
    return slot;
  }

  /** Drops every memo and the maps whose answers a click can change. */
  static clearMethodsCache(): void {
    CacheMapService.methodPipeInstances = new WeakMap();
    CacheMapService.instanceRefs = new Set();
    CacheMapService.SlotIsWithinDayRangeMap.clear();
    CacheMapService.MenuManagerAvailableMap.clear();
    CacheMapService.MenuManagerAvailablePreparingMap.clear();
  }

  /** The name under which the item builders ask for `clearMethodsCache`. */
  static clearItemAndModifierMap(): void {
    CacheMapService.clearMethodsCache();
  }

  /** Drops every memo and every named map. */
  static clearAllMap(): void {
    CacheMapService.ItemGridFindCGroupMap.clear();
    CacheMapService.DataImageUrlMap.clear();
    CacheMapService.SoldoutCacheMap.clear();
    CacheMapService.MenuManagerIsAvailableGroupCheckPrepMap.clear();
    CacheMapService.MenuManagerIsAvailableGroupMap.clear();
    CacheMapService.clearMethodsCache();
  }

  /** Lets go of the arguments and results of memos that can no longer be served. */
  static cleanupExpiredMethodCaches(): void {
    const now = Date.now();
    for (const owner of CacheMapService.instanceRefs) {
      CacheMapService.methodPipeInstances.get(owner)?.forEach((slot) => {
        if (slot.result !== null && now - slot.timestamp >= slot.ttl + DELAYS.memoSweepGrace) {
          Object.assign(slot, { prevArgs: null, result: null, timestamp: 0 });
        }
      });
    }
  }
}
