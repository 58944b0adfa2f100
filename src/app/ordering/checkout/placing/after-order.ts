import { DestroyRef, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { HotelService } from '../../../engine/hotel/hotel.service';
import { Data } from '../../../model/data';
import { isTaken } from '../../../model/order/is-taken';
import { Order } from '../../../model/order/order';
import type { PlacedOrder } from '../../../model/order/placed-order';
import {
  OrderPages,
  type PayingPage,
  PaymentHost,
  type PostedOrderResponse,
} from '../../../payment';
import { NativeAppListenerService } from '../../../platform/container/native/native-app-listener.service';
import { returnAddress } from '../../../platform/navigation/targets/return-link';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { BusyOverlay } from '../../../ui/dialogs/busy-overlay';
import { DialogService } from '../../../ui/dialogs/dialog.service';

/** Where the guest goes once the back end has the order. */
@Injectable()
export class AfterOrder {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  private readonly dialogService = inject(DialogService);
  private readonly platformService = inject(PlatformService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly hotelService = inject(HotelService);
  private readonly nativeAppListenerService = inject(NativeAppListenerService);
  private readonly overlay = inject(BusyOverlay);
  private readonly orderPages = inject(OrderPages);
  private readonly paymentHost = inject(PaymentHost);
  private readonly destroyRef = inject(DestroyRef);

  private tempSentOrder?: PlacedOrder;
  /** The order whose page is opening. Nothing more is posted from this one. */
  private placedOrder?: PlacedOrder;

  /** Starts the page's payment host, so that what its component hands back comes through here. */
  host(page: Omit<PayingPage, 'placedCallback' | 'goDetailHandle'>): void {
    this.paymentHost.start({
      ...page,
      placedCallback: (answer) => this.handleAfterPostOrderJson(answer),
      goDetailHandle: (order) => this.goDetailHandle(order),
    });
  }

  /**
   * In the phone app, a wallet app may send the guest back by a bare link while this page still shows.
   * One that names its page is followed wherever he paid.
   */
  awaitAppLink(): void {
    const origin = this.context.appSchemesOrigin;
    if (!origin || !this.platformService.isNative()) return;
    const onAppUrlOpen = (url: string) => {
      const isBare = url.startsWith(origin) && !returnAddress(url, origin);
      if (!this.tempSentOrder || !isBare || url.includes('cancel=true')) return;
      this.overlay.hide();
      this.goToPlacedOrder(this.tempSentOrder);
    };
    const id = this.nativeAppListenerService.setAppLinkListener({ onAppUrlOpen });
    this.destroyRef.onDestroy(() => this.nativeAppListenerService.unsubscribe(id));
  }

  /** A paid order opens; one that waits for its payment goes to the payment component. */
  handleAfterPostOrderJson(answer: PostedOrderResponse): void {
    const order = (this.tempSentOrder = answer.data);
    if (order.paid || this.needsNoComponent(answer)) {
      this.hotelService.removeHotelRoomData();
      this.goToPlacedOrder(order);
    } else if (answer.charge) {
      this.paymentHost.publishAnswer(answer);
    } else {
      this.dialogService.showAlert(
        this.t.instant('byod.pages.checkout-page.payment-failed'),
        this.t.instant('byod.pages.checkout-page.network-error'),
      );
    }
  }

  /** Reports an order that needs nothing more, and opens it. */
  goToPlacedOrder(order: PlacedOrder): void {
    void this.analyticsService.trackPaymentSuccess(Data.toData(Order, order));
    this.goDetailHandle(order);
  }

  /** True when the order stands. Its page is then asked for again: its script may have failed. */
  reopensPlacedOrder(): boolean {
    if (this.placedOrder) this.orderPages.goDetail(this.placedOrder);
    return !!this.placedOrder;
  }

  /**
   * After a lost answer the guest may choose another method, and gets the first order back, which
   * is to be paid in person. The new method's component would report that as a failure.
   */
  private needsNoComponent({ data: order, charge }: PostedOrderResponse): boolean {
    if (!isTaken(order)) return false;
    const chosen = this.paymentHost.paymentInstance?.paymentConfig.gateway;
    return !charge || (charge.gateway ?? order.gateway ?? chosen) !== chosen;
  }

  /** Once only: after a bill, ending the order a second time would end the cart that came back. */
  private goDetailHandle(order: PlacedOrder): void {
    if (this.reopensPlacedOrder()) return;
    this.placedOrder = order;
    this.paymentHost.goDetailHandle(order);
  }
}
