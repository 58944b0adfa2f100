import { inject, Injectable } from '@angular/core';
import { Data } from '../../../model/data';
import { sameId } from '../../../model/id';
import { Store } from '../../../model/store/store';
import { BaseContext } from '../base-context';
import { MainContext } from '../main-context';
import { scopedKey } from '../saving/storage-keys';
import { SettingManager } from '../setting-manager';

type Visits = { store: Store; timestamp: number }[];

interface SavedVisits {
  lastVisitedStores: Visits;
}

/** The members that a list needs to offer a store again. The menu is far too large to keep. */
const KEPT = /id|name|location|modes/i;

/** Remembers the store whose menu the guest opened last. */
@Injectable({ providedIn: 'root' })
export class LastVisitedStoreContext extends BaseContext<SavedVisits> {
  private readonly settingManager = inject(SettingManager);

  override contextId = scopedKey('lastVisitedStore', inject(MainContext));
  /** No list after `clear`. */
  lastVisitedStores?: Visits = [];

  constructor() {
    super();
    void this.restore(() => this.next('lastVisitedStore', this.lastVisitedStores ?? []));
  }

  isShowLastVisitedStoreDirectory(): boolean {
    return this.settingManager.get('showLastVisitedStoreDirectory', true);
  }

  recordLastVisitStore(visited: Store): void {
    const visits = this.lastVisitedStores;
    if (!visits || !this.isShowLastVisitedStoreDirectory()) return;
    const kept = Object.entries(visited).filter(([name]) => KEPT.test(name));
    const store = Data.toData(Store, Object.fromEntries(kept));
    const known = visits.findIndex((visit) => sameId(visit.store.id, store.id));
    visits[Math.max(known, 0)] = { store, timestamp: Date.now() };
    void this.save();
  }

  /** Nothing is recorded from now on, until the list is restored. */
  clear(): void {
    this.lastVisitedStores = undefined;
  }

  override makeSaveData(): SavedVisits {
    const newestFirst = [...(this.lastVisitedStores ?? [])].sort(
      (a, b) => b.timestamp - a.timestamp,
    );
    return { lastVisitedStores: newestFirst };
  }

  override restoreSavedData({ lastVisitedStores = [] }: Partial<SavedVisits>): void {
    // A visit made while the record was being read is the later one.
    if (this.lastVisitedStores?.length) return;
    this.lastVisitedStores = lastVisitedStores.map(({ store, timestamp }) => ({
      store: Data.toData(Store, store),
      timestamp,
    }));
  }
}
