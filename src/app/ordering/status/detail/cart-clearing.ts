import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import {
  filter,
  map,
  merge,
  race,
  share,
  startWith,
  switchMap,
  take,
  takeUntil,
  timer,
} from 'rxjs';
import { StorageService } from '../../../core/backend/storage/storage.service';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { OrderContext } from '../../../core/context/order/order-context';
import { NativeStorageService } from '../../../core/shell/native-storage.service';
import { PlatformService } from '../../../core/shell/platform.service';
import { OrderManager } from '../../../engine/order/order-manager';
import { deleteSavedCart, deleteSavedCarts } from '../../../engine/order/saved-carts';
import { isTaken } from '../../../model/order/is-taken';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { HostTakeover } from '../../../platform/container/host-takeover';
import { LazyService } from '../../../platform/container/lazy.service';
import type { ClosedData } from '../../../platform/container/native/sdk-records';
import { pageOf } from '../../../platform/navigation/address';
import { DELAYS } from '../../../util/delays';
import { FollowedOrder } from './followed-order';

const NOT_TAKEN = ['failed', 'cancelled', 'rejected'];

type EndingCart = { uuid: string } | 'whichever';

/**
 * Which cart ends when the page shows this order: the one that has become it, by its `uuid`, or
 * whichever the device holds. `isBack` says that the guest comes from paying for a cart: that counts
 * even before the payment is confirmed, and alone where order or `uuid` are not known.
 */
export function endingCart(
  order: Partial<PlacedOrder> | undefined,
  isBack: boolean,
): EndingCart | null {
  const stands = !!order && isTaken(order);
  const hasFailed = !stands && (order?.failed || NOT_TAKEN.includes(order?.status ?? ''));
  if (hasFailed || !(stands || isBack)) return null;
  if (order?.uuid) return { uuid: order.uuid };
  return isBack ? 'whichever' : null;
}

/** A cart ends with the order that it became, and with no other. */
@Injectable()
export class CartClearing {
  private readonly router = inject(Router);
  private readonly bus = inject(SubscribeService);
  private readonly storage = inject(StorageService);
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly platformService = inject(PlatformService);
  private readonly hostTakeover = inject(HostTakeover);
  private readonly lazyService = inject(LazyService);
  private readonly followed = inject(FollowedOrder);
  private readonly destroyRef = inject(DestroyRef);

  /** Looks at every version of the order, which may be paid while the page shows it. */
  start(): void {
    this.followed.changes.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((order) => {
      if (isTaken(order)) this.orderContext.seenOrder = order.uuid;
      this.endCart(false);
    });
  }

  /** The guest is back from paying: for a cart, or else for a bill or an older order. */
  startReturn(ids: Pick<ClosedData, 'orderId' | 'storeId'>, wasCart: boolean): void {
    if (wasCart) this.endCartOfReturn();
    if (this.platformService.isSDK()) this.handleSdkCloseData(ids, wasCart);
  }

  /**
   * The cart ends as the order shows, or fails to come, and again shortly after: the saved cart is
   * restored in the background. A guest who leaves sooner has it ended then, so that the next cart is
   * safe.
   */
  private endCartOfReturn(): void {
    const here = pageOf(this.router.url);
    const leaving = this.router.events.pipe(
      filter((event) => event instanceof NavigationStart && pageOf(event.url) !== here),
    );
    const { changes, failure } = this.followed;
    const settled = merge(changes, failure).pipe(take(1), share());
    const later = settled.pipe(switchMap(() => timer(DELAYS.clearCartAgain)));
    merge(settled.pipe(takeUntil(leaving)), race(leaving, later).pipe(take(1)))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.endCart(true));
  }

  private endCart(isBack: boolean): void {
    const cart = endingCart(this.followed.order, isBack);
    if (cart === 'whichever') this.orderManager.clear();
    else if (cart) void this.orderManager.endCart(cart.uuid);
  }

  /** A host app may want to show the order itself. It says so with its member, who can come late. */
  private handleSdkCloseData(ids: Pick<ClosedData, 'orderId' | 'storeId'>, wasCart: boolean): void {
    const wish = this.bus.getObservable('sdkMemberContext').pipe(
      startWith(null),
      map(() => this.hostTakeover.deeplinkMember?.closedData),
      filter((data): data is ClosedData => typeof data === 'object' && !!data?.toAppDetailPage),
    );
    this.followed.changes
      .pipe(
        take(1),
        switchMap(() => wish),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(async (closedData) => {
        const cart = endingCart(this.followed.order, wasCart);
        if (cart) await this.clearOrderFromStorage(cart);
        const routing = this.lazyService.getService('RoutingService');
        await routing?.finish({ ...closedData, ...ids });
      });
  }

  /** For good: nothing may write it back before the container closes. */
  private async clearOrderFromStorage(cart: EndingCart): Promise<void> {
    StorageService.prohibitWritingToStorage = NativeStorageService.prohibitWritingToStorage = true;
    const deleted =
      cart === 'whichever'
        ? deleteSavedCarts(this.storage, () => null)
        : deleteSavedCart(this.storage, cart.uuid);
    await deleted.catch(() => undefined);
  }
}
