import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { filter, map, race, startWith, Subject, switchMap, take, timer } from 'rxjs';
import { StorageService } from '../../../core/backend/storage/storage.service';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { NativeStorageService } from '../../../core/shell/native-storage.service';
import { PlatformService } from '../../../core/shell/platform.service';
import { OrderManager } from '../../../engine/order/order-manager';
import { savedCartKeys } from '../../../engine/order/saved-carts';
import { HostTakeover } from '../../../platform/container/host-takeover';
import { LazyService } from '../../../platform/container/lazy.service';
import type { ClosedData } from '../../../platform/container/native/sdk-records';
import { pathOf, primaryPathOf } from '../../../platform/navigation/address';
import { DELAYS } from '../../../util/delays';

const pageOf = (address: string) => pathOf(primaryPathOf(address));

/** Empties the cart for a guest who is back from paying for it at a provider's page. */
@Injectable()
export class CartClearing {
  private readonly router = inject(Router);
  private readonly bus = inject(SubscribeService);
  private readonly storage = inject(StorageService);
  private readonly orderManager = inject(OrderManager);
  private readonly platformService = inject(PlatformService);
  private readonly hostTakeover = inject(HostTakeover);
  private readonly lazyService = inject(LazyService);
  private readonly destroyRef = inject(DestroyRef);

  private readonly shown = new Subject<Pick<ClosedData, 'orderId' | 'storeId'>>();

  /**
   * Clears at once, and again shortly after the order shows: the saved cart is restored in the
   * background. A guest who leaves sooner has it cleared then, so that the next cart is safe.
   */
  start(): void {
    this.orderManager.clear();

    const here = pageOf(this.router.url);
    const leaving = this.router.events.pipe(
      filter((event) => event instanceof NavigationStart && pageOf(event.url) !== here),
    );
    race(leaving, this.shown.pipe(switchMap(() => timer(DELAYS.clearCartAgain))))
      .pipe(take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.orderManager.clear());

    if (this.platformService.isSDK()) this.handleSdkCloseData();
  }

  orderShown(ids: Pick<ClosedData, 'orderId' | 'storeId'>): void {
    this.shown.next(ids);
  }

  /** A host app may want to show the order itself. It says so with its member, who can come late. */
  private handleSdkCloseData(): void {
    const wish = this.bus.getObservable('sdkMemberContext').pipe(
      startWith(null),
      map(() => this.hostTakeover.deeplinkMember?.closedData),
      filter((data): data is ClosedData => typeof data === 'object' && !!data?.toAppDetailPage),
    );
    this.shown
      .pipe(
        switchMap((ids) => wish.pipe(map((closedData) => ({ ...closedData, ...ids })))),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(async (closedData) => {
        await this.clearOrderFromStorage();
        await this.lazyService.getService('RoutingService')?.finish(closedData);
      });
  }

  private async clearOrderFromStorage(): Promise<void> {
    StorageService.prohibitWritingToStorage = NativeStorageService.prohibitWritingToStorage = true;
    const carts = await savedCartKeys(this.storage).catch(() => []);
    await Promise.allSettled(carts.map((key) => this.storage.removeItem(key)));
  }
}
