import { Injectable } from '@angular/core';
import { ChangingRecord } from '../../../core/answers';
import type { Id } from '../../../model/id';
import { CrmBaseService } from '../../../ui/crm-base.service';
import { isObject } from '../../../util/is-object';

/** The stores that the guest has marked, kept on the device for each brand. */
@Injectable({ providedIn: 'root' })
export class FavoriteStoreService extends CrmBaseService {
  /** By the store's id. A mark that was taken back stays as false. */
  storeFavoriteMap: Record<string, boolean> = {};
  /** The member's own, on the back end. */
  readonly bookmarks = new ChangingRecord();

  constructor() {
    super();
    this.load();
  }

  load(): void {
    const stored = this.configs.getLocal<Record<string, boolean>>(this.key);
    this.storeFavoriteMap = isObject(stored) ? stored : {};
  }

  save(): void {
    this.configs.setLocal(this.key, this.storeFavoriteMap);
  }

  isFavorite(storeId: Id): boolean {
    return !!this.storeFavoriteMap[storeId];
  }

  setStoreFavorite(storeId: Id, isFavorite: boolean): void {
    this.storeFavoriteMap[storeId] = isFavorite;
    this.save();
  }

  private get key(): string {
    return `saved-store.${this.context.brandId}`;
  }
}
