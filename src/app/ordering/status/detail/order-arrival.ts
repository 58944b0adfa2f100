import { inject, Injectable } from '@angular/core';
import { catchError, distinctUntilChanged, EMPTY, type Observable } from 'rxjs';
import { AdService } from '../../../core/ads/ad.service';
import { MainContext } from '../../../core/context/main-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import { Data } from '../../../model/data';
import { isTaken } from '../../../model/order/is-taken';
import { Order } from '../../../model/order/order';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { EwalletService } from '../../../shared/member/ewallet.service';
import { MemberRefresh } from '../../../shared/member/refresh/member-refresh.service';
import { MINUTE } from '../../../util/time/clock-text';
import { TimeService } from '../../../util/time/time.service';
import { bannerState } from '../banner-state';

/** An older order is being looked up, not placed. */
const FRESH_FOR = 30 * MINUTE;

/** The orders whose balance the member has taken over. */
const settled = new WeakSet<PlacedOrder>();

/** The back end books at these steps of an order. */
const standingOf = (order: PlacedOrder) =>
  [isTaken(order), !!order.paid, !!order.ended || order.status === 'completed'].join();

/** What the rest of the application learns when an order comes onto its page. */
@Injectable()
export class OrderArrival {
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly orderContext = inject(OrderContext);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly ewalletService = inject(EwalletService);
  private readonly timeService = inject(TimeService);
  private readonly adService = inject(AdService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly platformService = inject(PlatformService);
  private readonly routingService = inject(RoutingService);

  /** For the first version of the order. */
  welcome(order: PlacedOrder): void {
    // No payment component, and no checkout, may act on the posted order again.
    this.orderContext.clearResponsePostedOrderJson();
    this.orderContext.clearCheckoutPageHandleParams();
    this.loadMenuSettings(order);
    this.takeOverBalance(order);
  }

  /**
   * What an order brings and takes shows wherever the member goes next: points, stamps and coupons, a
   * card, the money in the e-wallet. All of it can come back when the order is cancelled.
   */
  followOrder(changes: Observable<PlacedOrder>): void {
    changes
      .pipe(distinctUntilChanged((before, now) => standingOf(before) === standingOf(now)))
      .subscribe(({ type, brandId }) => {
        // Kept beneath the next order's checkout, it would have that priced again as the member pays.
        const isPaying = location.pathname.includes('checkout');
        if (isPaying || !this.memberContext.holdsMember()) return;
        this.memberRefresh.refreshInBackground(type === 'membership' ? { brandId } : {});
      });
  }

  showPaidPopup(): void {
    const options = { isSignIn: this.memberContext.isSignedIn(), checkFreq: true };
    const adsData = this.adService.filterAds(this.context.ads, 'paid-popup', options);
    if (!adsData.length) return;
    const queryParams = { paidPopup: true };
    this.routingService.navigateModal('directory/popup', { adsData }, { queryParams });
  }

  /** For every version: each event goes out once for an order, however often it is reported. */
  trackOrder(record: PlacedOrder): void {
    const isFresh = this.timeService.getTime() - (record.create ?? 0) <= FRESH_FOR;
    if (!record.id || !record.business || !isFresh || this.platformService.isSDK()) return;
    const order = Data.toData(Order, record);
    void this.analyticsService.trackPaymentSuccess(order);
    void this.analyticsService.trackOrderSuccess(order);
    const isBought = ['paid', 'success'].includes(bannerState(record.status ?? ''));
    if (isBought) void this.analyticsService.trackPurchase(order);
  }

  /** The receipt heeds them. It can do without, so nothing waits and nobody hears of a failure. */
  private loadMenuSettings(order: PlacedOrder): void {
    if (this.context.store?.menu?.settings) return;
    const source = order.courtId ? order.subs?.[0] : order;
    if (!source?.storeId || !source.type) return;
    this.orderContextManager
      .getMenuWithSession(source.storeId, source.type === 'preorder' ? 'byod' : source.type)
      .pipe(catchError(() => EMPTY))
      .subscribe();
  }

  /** Only the order that was just placed knows the present balance, and only until the next one. */
  private takeOverBalance(order: PlacedOrder): void {
    const placed = this.orderContext.getCompletedOrder(order.id);
    if (!placed || settled.has(placed)) return;
    settled.add(placed);
    if (order.payment === 'empty' && order.subpay === 'ecredit') {
      this.ewalletService.handleEwallet(order);
    }
  }
}
