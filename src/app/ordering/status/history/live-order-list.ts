import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { defer, EMPTY, finalize, map, merge, type Observable, tap } from 'rxjs';
import { askForPresentSession, latestOnly } from '../../../core/answers';
import { DataService } from '../../../core/backend/data.service';
import { FirestoreService } from '../../../core/backend/live/firestore.service';
import { ConfigService } from '../../../core/backend/profile/config.service';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { currentTimeString } from '../../../util/time/clock-text';
import type { ListRequest } from './history-request';

/** A page's list of placed orders, each of which follows its live document. */
@Injectable()
export class LiveOrderList {
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(DataService);
  private readonly firestoreService = inject(FirestoreService);
  private readonly destroyRef = inject(DestroyRef);

  /** Absent until an answer has come. The records are changed in place. */
  orders?: PlacedOrder[];
  isLoading = false;
  /** The last load has failed. An earlier list stays. */
  hasError = false;
  lastUpdateTime = '';

  private readonly latestLoad = latestOnly();
  private readonly latestListeners = latestOnly();

  ask(request: () => ListRequest): Observable<PlacedOrder[]> {
    return askForPresentSession(this.configService, () => {
      const { path, query } = request();
      return this.dataService.get<PlacedOrder[]>(path, query);
    }).pipe(
      map((answer) => {
        if (!Array.isArray(answer)) throw new Error('The answer holds no list of orders.');
        return answer;
      }),
    );
  }

  /** Takes the orders that the source brings. It ends the load before. */
  load(source: Observable<PlacedOrder[]>): Observable<PlacedOrder[]> {
    return defer(() => {
      this.isLoading = true;
      this.hasError = false;
      return source;
    }).pipe(
      tap({ next: (orders) => this.setOrders(orders), error: () => (this.hasError = true) }),
      finalize(() => (this.isLoading = false)),
      this.latestLoad,
      takeUntilDestroyed(this.destroyRef),
    );
  }

  /** Forgets the orders, with their listeners and a load that is under way. */
  clear(): void {
    this.load(EMPTY).subscribe();
    this.setOrders(undefined);
    this.lastUpdateTime = '';
  }

  noteUpdate(): void {
    this.lastUpdateTime = currentTimeString();
  }

  private setOrders(orders: PlacedOrder[] | undefined): void {
    this.orders = orders;
    const open = orders?.filter(({ statusUrl, ended }) => statusUrl && !ended) ?? [];
    merge(...open.map((order) => this.updatesOf(order)))
      .pipe(this.latestListeners, takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.noteUpdate());
  }

  private updatesOf(order: PlacedOrder): Observable<unknown> {
    return defer(() => {
      const { $onContentUpdate, unsub } = this.firestoreService.listenContent(order);
      return $onContentUpdate.pipe(finalize(unsub));
    });
  }
}
