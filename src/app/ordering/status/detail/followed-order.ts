import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize, type Observable, Subject } from 'rxjs';
import { apiPath } from '../../../core/backend/api-path';
import { DataService } from '../../../core/backend/data.service';
import { FirestoreService } from '../../../core/backend/live/firestore.service';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { sameId } from '../../../model/id';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { currentTimeString } from '../../../util/time/clock-text';
import { mergeOrder, mergeSubOrder } from './merge-order';

/** The order of the detail page: fetched once, then kept up to date for as long as the page lives. */
@Injectable()
export class FollowedOrder {
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly dataService = inject(DataService);
  private readonly dialogService = inject(DialogService);
  private readonly platformService = inject(PlatformService);
  private readonly firestoreService = inject(FirestoreService);
  private readonly destroyRef = inject(DestroyRef);

  /** Replaced with every change. */
  order?: PlacedOrder;
  hasFailed = false;
  /** When the last version came, by the device's clock. */
  lastUpdateTime = '';

  /** It did not come, and the page has nothing else to show. */
  readonly failure = new Subject<void>();
  private readonly taken = new Subject<PlacedOrder>();
  /** The addresses of the documents that are listened to. */
  private readonly followed = new Set<string>();

  get changes(): Observable<PlacedOrder> {
    return this.taken;
  }

  /** An order that was just placed at this store shows at once. */
  getOrder(orderId: string): void {
    const placed = this.orderContext.getCompletedOrder(orderId);
    const isHere = sameId(placed?.storeId, this.orderContext.store?.id);
    if (placed && isHere && !this.platformService.isAliApp()) this.setData(placed);

    this.hasFailed = false;
    const query = { locale: 'multi', ...(this.context.court && { court: true }) };
    this.dialogService.superloading(true);
    this.dataService
      .get<PlacedOrder>(apiPath`/api/v1/menu/order/${orderId}.json`, query)
      .pipe(
        takeUntilDestroyed(this.destroyRef),
        finalize(() => this.dialogService.superloading(false)),
      )
      .subscribe({
        next: (answer) => this.setData(mergeOrder(this.order, answer)),
        error: (error: unknown) => {
          this.hasFailed = !this.order;
          if (this.hasFailed) this.failure.next();
          this.dialogService.showError(error);
        },
      });
  }

  private setData(order: PlacedOrder): void {
    this.order = order;
    this.lastUpdateTime = currentTimeString();
    this.taken.next(order);
    if (order.ended || order.status === 'completed' || !order.statusUrl) return;
    this.follow(order, mergeOrder);
    for (const sub of order.subs ?? []) this.follow(sub, mergeSubOrder);
  }

  private follow({ id, statusUrl, update }: PlacedOrder, merge: typeof mergeSubOrder): void {
    if (!statusUrl || this.followed.has(statusUrl)) return;
    this.followed.add(statusUrl);
    // The listener writes into the record that it is given, so it gets one of its own.
    const listener = this.firestoreService.listenOrder<PlacedOrder>({ id, statusUrl, update });
    listener?.$onContentUpdate
      .pipe(takeUntilDestroyed(this.destroyRef), finalize(listener.unsub))
      .subscribe((version) => this.order && this.setData(merge(this.order, version)));
  }
}
