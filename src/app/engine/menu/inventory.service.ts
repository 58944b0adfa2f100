import { ApplicationRef, inject, Injectable, type OnDestroy } from '@angular/core';
import { catchError, EMPTY, ReplaySubject } from 'rxjs';
import { DataService } from '../../core/backend/data.service';
import { FirestoreService, type LiveRecord } from '../../core/backend/live/firestore.service';
import type { Menu } from '../../model/menu/menu';
import type { Store } from '../../model/store/store';
import { CacheMapService } from '../../util/caching/cache-map.service';
import { InventoryManager, type StockMap } from './inventory-manager';

interface StockRecord extends LiveRecord {
  inventory?: StockMap;
}

/** Follows the stock of one store at a time. */
@Injectable({ providedIn: 'root' })
export class InventoryService implements OnDestroy {
  readonly inventoryManager = inject(InventoryManager);
  private readonly dataService = inject(DataService);
  private readonly firestoreService = inject(FirestoreService);
  private readonly applicationRef = inject(ApplicationRef);

  /** Each stock map as it is installed; a new subscriber gets the latest. */
  readonly invChange$ = new ReplaySubject<StockMap>(1);
  private stopSource?: () => void;

  listen(store?: Store | null, menu?: Menu | null): void {
    if (!store || !menu) return;
    this.inventoryManager.inventory = {};
    CacheMapService.clearAllMap();
    // Live documents cannot be reached from mainland China.
    if (store.country === 'CN' || menu.settings?.inventory === 'server') this.listenServer(store);
    else this.listenFirestore(store);
  }

  /** Asks once. Without an answer the stock that came with the menu stays in force. */
  listenServer(store: Store): void {
    this.stop();
    const request = this.dataService
      .get<StockRecord | null>('/api/v1/menu/inventory.json', { storeId: store.id })
      .pipe(catchError(() => EMPTY))
      .subscribe((answer) => this.install(answer?.inventory ?? {}));
    this.stopSource = () => request.unsubscribe();
  }

  listenFirestore(store: Store): void {
    this.stop();
    if (!this.firestoreService.isAvailable()) return;
    if (!this.firestoreService.app) this.firestoreService.switchContext(store);
    this.stopSource = this.firestoreService.listenContentById<StockRecord>(
      'Inventory',
      `S-${store.id}`,
      { inventory: {} },
      ({ inventory }) => {
        if (!inventory) return;
        this.install(inventory);
        this.applicationRef.tick();
      },
    );
  }

  ngOnDestroy(): void {
    this.stop();
  }

  /** Or the stock of the store before would replace that of the new one. */
  private stop(): void {
    this.stopSource?.();
    this.stopSource = undefined;
  }

  /** From now on everybody goes by this stock. */
  install(inventory: StockMap): void {
    this.inventoryManager.inventory = inventory;
    // First, so that listeners get fresh answers.
    CacheMapService.clearAllMap();
    this.invChange$.next(inventory);
  }
}
