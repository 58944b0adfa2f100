/*
 * Holds the list of searched keywords in memory and writes it to device storage on every change.
 * It starts empty and is filled once the stored list has been read.
 */
import { inject, Injectable } from '@angular/core';
import { StorageService } from '../../../../core/backend/storage/storage.service';
import { OrderContext } from '../../../../core/context/order/order-context';

/** What the guest has searched for in this store, kept on the device. */
@Injectable()
export class RecentKeywords {
  private readonly storageService = inject(StorageService);
  private readonly storageKey = `${inject(OrderContext).storeId}.recentSearch`;

  /** Oldest first. */
  keywords: string[] = [];

  constructor() {
    void this.load();
  }

  add(keyword: string): void {
    // Compares exactly, so 'abc' and 'ABC' both stay, and a repeated keyword keeps its old place.
    if (!this.keywords.includes(keyword)) this.keep([...this.keywords, keyword]);
  }

  clear(): void {
    this.keep([]);
  }

  private async load(): Promise<void> {
    const stored = this.storageService.getStorage<string[]>(this.storageKey);
    // A failed read counts as nothing stored.
    this.keywords = (await stored.catch(() => null)) ?? [];
  }

  /**
   * A failed write is only logged; the list in memory still applies.
   */
  private keep(keywords: string[]): void {
    this.keywords = keywords;
    this.storageService
      .setStorage(this.storageKey, keywords)
      .catch((error) => console.warn('The recent searches were not stored', error));
  }
}
