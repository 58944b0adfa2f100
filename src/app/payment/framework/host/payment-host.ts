import {
  afterNextRender,
  type ComponentRef,
  DestroyRef,
  inject,
  Injectable,
  Injector,
  type ViewContainerRef,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { OrderContext } from '../../../core/context/order/order-context';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { goToFirstFault } from '../../../shared/forms/first-fault';
import { BusyOverlay } from '../../../ui/dialogs/busy-overlay';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import type { BasePaymentComponent } from '../base/base-payment.component';
import { PAYMENT_FAILED } from '../base/finish';
import { PaymentAreaComponent } from '../base/payment-area.component';
import { PaymentExit } from '../base/payment-exit';
import { type OwnOrder, PaymentScope } from '../base/payment-scope';
import type {
  CheckoutPageHandleParams,
  PaymentEntry,
  PaymentFailed,
  PaymentStartResult,
  PostedCharge,
  PostedOrderResponse,
} from '../methods/payment-records';
import { OrderPages } from './order-pages';

/** What a page does for its payment component. What it leaves out is done as at the checkout. */
export interface PayingPage {
  /** The component has made a charge: post the order with it. Only the e-wallet needs none. */
  payClickCallback(result: PaymentStartResult): void;
  /** A check has posted the order already: go on as after the page's own post. */
  placedCallback(answer: PostedOrderResponse): void;
  /** A provider's own button was pressed: do as for the page's. */
  preStartPaymentCallback(): void;
  /** Whether nothing would come of that but the start of the payment. Left out, it is always so. */
  isReadyToPay?(): boolean;
  /** Shows the card issuer's page. */
  secureVerifyCallback?(html: string): void;
  paidedCallback?(order: PlacedOrder): void;
  goDetailHandle?(order: PlacedOrder): void;
  goPendingOrderPageHandle?(order: PlacedOrder, state: object, replaceUrl: boolean): void;
  /** Given when the page pays something else than the cart. */
  own?: OwnOrder;
}

/**
 * Runs the chosen method's component for a page. The page lists it in its `providers`, calls
 * `start`, then `load` at every choice, and `startPayment` at a press. Checking and posting the
 * order stay with the page.
 */
@Injectable()
export class PaymentHost {
  // A table's bill has an order context of its own, but components read the application's.
  private readonly orderContext = inject(OrderContext);
  private readonly orderPages = inject(OrderPages);
  private readonly t = inject(TranslateService);
  private readonly dialogService = inject(DialogService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly overlay = inject(BusyOverlay);
  private readonly exit = inject(PaymentExit);
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly scope = new PaymentScope();

  private page?: PayingPage;
  private entry?: PaymentEntry;
  private area?: ComponentRef<PaymentAreaComponent>;
  private component?: ComponentRef<BasePaymentComponent>;

  get paymentInstance(): BasePaymentComponent | undefined {
    return this.component?.hostView.destroyed ? undefined : this.component?.instance;
  }

  /** The browser is on its way to a provider; nothing should ask the guest to stay. */
  get isLeavingForProvider(): boolean {
    return this.exit.isLeaving;
  }

  start(page: PayingPage): void {
    this.page = page;
    this.scope.own = page.own;
    this.scope
      .handOvers()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((record) => this.route(record));
    // The checkout may lie beneath a page that pays for something else.
    const { currentPayment } = this.orderContext;
    this.destroyRef.onDestroy(() => {
      this.orderContext.clearCheckoutPageHandleParams();
      if (page.own) this.orderContext.currentPayment = currentPayment;
    });
  }

  /** Makes the entry's component anew, in the place of the one before. */
  load(entry: PaymentEntry, place: ViewContainerRef): BasePaymentComponent {
    this.unload();
    this.entry = entry;
    this.orderContext.currentPayment = entry.config;
    const injector = Injector.create({
      parent: place.injector,
      providers: [{ provide: PaymentScope, useValue: this.scope }],
    });
    this.area = place.createComponent(PaymentAreaComponent);
    this.component = this.area.instance.fields.createComponent(entry.component, { injector });
    const { instance } = this.component;
    this.connect(instance);
    // Started at once, so that the page never reads a component that is about to change its mind.
    this.component.changeDetectorRef.detectChanges();
    this.area.setInput('payment', instance);
    return instance;
  }

  /** Takes the component away: until the next choice there is nothing to pay with. */
  unload(): void {
    this.area?.destroy();
  }

  /** The component, if it has all that it needs. Else the guest is led to what is wrong. */
  validComponent(): BasePaymentComponent | undefined {
    const { paymentInstance } = this;
    if (paymentInstance?.isValid()) return paymentInstance;
    this.showFault();
    return undefined;
  }

  /** Has the fields say what is wrong, and leads the guest to the first. */
  showFault(): void {
    const area: Element | undefined = this.area?.location.nativeElement;
    this.paymentInstance?.touchFields();
    afterNextRender({ read: () => area && goToFirstFault(area) }, { injector: this.injector });
  }

  showOverlay(): void {
    const bringsOwnSheet = this.entry?.gateway === 'mpgs' && this.entry.method === 'apple';
    if (!bringsOwnSheet) this.overlay.show();
  }

  /**
   * Has the component make its charge, which the page then posts. This is no promise on purpose: a
   * component may never call back, or have the order posted by its own button first.
   */
  startPayment(onFailure?: () => void): void {
    const { page, entry } = this;
    const started = (result: PaymentStartResult) => {
      const [verified] = result.ordersAfterServerVerify ?? [];
      if (!result.async && !verified) page?.payClickCallback(result);
      // Only now, so that the overlay does not blink when a post takes it over.
      this.overlay.hide();
      if (result.async || !verified) return;
      page?.placedCallback({ data: verified });
      result.successCallback?.({ data: verified });
    };
    const failed: PaymentFailed = (error) => {
      this.overlay.hide();
      this.dialogService.showAlert(this.t.instant(PAYMENT_FAILED.fail.title), error?.message);
      onFailure?.();
    };
    this.showOverlay();
    if (this.scope.isCart) this.analyticsService.trackAddPaymentInfo(entry ?? {});
    this.paymentInstance?.startPayment(started, failed);
  }

  /** Lets the component finish a posted order that is not paid yet. */
  publishAnswer(answer: PostedOrderResponse): void {
    this.scope.publishAnswer(answer);
  }

  /** The same, for an address that answers only the order, with its charge inside. */
  publishOrder(order: PlacedOrder & { charge?: PostedCharge }): void {
    this.publishAnswer({ data: order, charge: order.charge });
  }

  /** Ends the cart, if that is what was paid, and opens the order's detail page. */
  goDetailHandle(order: PlacedOrder): void {
    if (this.scope.isCart) this.orderPages.endCart(order);
    this.orderPages.goDetail(order);
  }

  private connect(instance: BasePaymentComponent): void {
    const { page } = this;
    instance.preStartPaymentCallback = () => page?.preStartPaymentCallback();
    instance.isReadyToPay = () => instance.isValid() && (page?.isReadyToPay?.() ?? true);
    instance.payClickCallback = (result) => {
      if (result.charge && !result.async) page?.payClickCallback(result);
    };
    instance.secureVerifyCallback = (html) =>
      page?.secureVerifyCallback
        ? page.secureVerifyCallback(html)
        : this.orderPages.goSecureVerify(html, this.scope.own?.order);
    instance.paidedCallback = (order) =>
      page?.paidedCallback ? page.paidedCallback(order) : this.route({ order });
  }

  private route(record: CheckoutPageHandleParams): void {
    const { order, params = {}, isReplaceUrl = true } = record;
    if (!order) return;
    if (record.isShowQrcodePage) this.goPending(order, params, isReplaceUrl);
    else if (record.isXenditDetail) this.goPending(order, { isXenditDetail: true }, true);
    else if (record.isInDoubt && this.scope.isCart) this.orderPages.goDetailWithCart(order);
    else if (this.page?.goDetailHandle) this.page.goDetailHandle(order);
    else this.goDetailHandle(order);
  }

  private goPending(order: PlacedOrder, state: object, replaceUrl: boolean): void {
    if (this.page?.goPendingOrderPageHandle) {
      this.page.goPendingOrderPageHandle(order, state, replaceUrl);
    } else {
      this.orderPages.goPendingOrderPage(order, state, replaceUrl);
    }
  }
}
