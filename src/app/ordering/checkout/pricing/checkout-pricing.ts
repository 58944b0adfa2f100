/*
 * Sends the current order to be priced and spreads the answer over the page state, the order and
 * the helpers for payments, benefits and extras. Wishes for a price meet in `caculateOrder`;
 * delayed ones wait in `due` first. `running` marks an open request, and `calculateOrderHandle`
 * clears it, applies the answer and reports over `settled`, unless applying it began another
 * request. `stillCosts` waits for that report before it compares the amount agreed with the one
 * displayed.
 */
import { DestroyRef, inject, Injectable, type OnDestroy } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { catchError, firstValueFrom, of, Subject, switchMap } from 'rxjs';
import { latestOnly } from '../../../core/answers';
import type { ApiError } from '../../../core/backend/api-answer';
import { DataService } from '../../../core/backend/data.service';
import { OrderContext } from '../../../core/context/order/order-context';
import { Accessory2Service } from '../../../engine/cart/accessory2.service';
import { CartService } from '../../../engine/cart/cart.service';
import { AddressTakeover } from '../../../engine/directory/delivery/address-takeover';
import { OrderManager } from '../../../engine/order/order-manager';
import { Data } from '../../../model/data';
import { Order } from '../../../model/order/order';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { BusyOverlay } from '../../../ui/dialogs/busy-overlay';
import { TimeService } from '../../../util/time/time.service';
import { OfferService } from '../../benefits/offer.service';
import { AddressCompletion } from '../details/address-completion';
import { CheckoutExtras } from '../extras/checkout-extras';
import { CheckoutState } from '../page/checkout-state';
import { OrderPayload } from '../payload/order-payload';
import { PartnerCard } from '../points/partner-card';
import { BillRenewal } from './bill-renewal';
import { CheckoutBenefits } from './checkout-benefits';
import { CheckoutPayments } from './checkout-payments';
import { OfferedPayments } from './payments/offered-payments';
import type { PriceAnswer, PricedOrder, PriceRequest } from './price-answer';
import { pricedFigures } from './priced-figures';
import { PricingAlerts } from './pricing-alerts';
import { ADDRESS_LOST, pricingFailure, refusalOf } from './pricing-failure';

/** Asks the back end for the order's price, and hands each answer to those who act on it. */
@Injectable()
export class CheckoutPricing implements OnDestroy {
  private readonly t = inject(TranslateService);
  private readonly dataService = inject(DataService);
  private readonly timeService = inject(TimeService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly addressTakeover = inject(AddressTakeover);
  private readonly cartService = inject(CartService);
  private readonly accessory2Service = inject(Accessory2Service);
  private readonly offerService = inject(OfferService);
  private readonly overlay = inject(BusyOverlay);
  private readonly state = inject(CheckoutState);
  private readonly alerts = inject(PricingAlerts);
  private readonly offered = inject(OfferedPayments);
  private readonly payments = inject(CheckoutPayments);
  private readonly benefits = inject(CheckoutBenefits);
  private readonly extras = inject(CheckoutExtras);
  private readonly address = inject(AddressCompletion);
  private readonly partnerCard = inject(PartnerCard);
  private readonly payload = inject(OrderPayload);
  private readonly billRenewal = inject(BillRenewal);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * Made once and shared by the requests, since an operator made anew for each could not know of
   * the others.
   */
  private readonly latestPricing = latestOnly();
  /** Says, each time that no request is left, whether the last one brought a price that stands. */
  private readonly settled = new Subject<boolean>();
  /**
   * Set from the sending until the answer is handled. It keeps the flag so that a request that
   * takes over can tell whether the earlier one was to skip the unlocks.
   */
  private running?: { skipUnlock: boolean };
  /** The last pricing failed outright, so the order may cost something else than the page shows. */
  private lacksPrice = false;
  /**
   * At most one delayed wish waits. The timer is kept beside it so that `runDue` can send the wish
   * early and stop the timer.
   */
  private due?: { request: PriceRequest; timer: ReturnType<typeof setTimeout> };

  /** From now on others can ask for a price. */
  start(): void {
    // A missing or zero delay goes out at once, and leaves a wish already waiting in `due` where
    // it is.
    this.state.priceRequests$.subscribe((request) =>
      request.delay ? this.schedule(request) : this.caculateOrder(request),
    );
    this.cartService.setCalculateCallback(() => this.caculateOrder());
    this.offerService.setCaculateOrderImplementation((refreshPayments, skipUnlock) =>
      this.caculateOrder({ refreshPayments, skipUnlock }),
    );
    if (!this.state.isPricedHere) this.showOwnFigures();
  }

  ngOnDestroy(): void {
    clearTimeout(this.due?.timer);
    this.cartService.setCalculateCallback();
    this.offerService.setCaculateOrderImplementation(undefined);
    // An answer that comes after this is cut off by `takeUntilDestroyed`, so the handler would not
    // release the overlay.
    this.overlay.release('pricing');
    // Completing lets a `stillCosts` that still waits end with its default, false.
    this.settled.complete();
  }

  /** Only the newest request counts. A repayment has its price, and only reloads the entries. */
  caculateOrder(request: PriceRequest = {}): void {
    // `unless` is asked at the moment of sending, so a delayed wish is judged by how things stand
    // after its wait.
    if (this.destroyRef.destroyed || request.unless?.()) return;
    if (request.refreshPayments) void this.payments.initPayments();
    const { order } = this.orderManager;
    if (!order || this.state.repaymentMode) return;

    // The request that this one replaces may have been the one to offer the unlocks.
    const skipUnlock = !!request.skipUnlock && (this.running?.skipUnlock ?? true);
    const withoutVouchers =
      request.afterPartnerBind || this.partnerCard.needOverwriteConfirmation || this.state.isEShop;
    const address = `/api/v1/menu/calculate.json?ts=${this.timeService.getTime()}`;
    const params = { errorFormat: 'json', includeKavriloVoucher: !withoutVouchers };
    // A function, so that the payload is built only when the address has settled, not when the
    // price is asked for.
    const price = () =>
      this.dataService.postWithBody<PriceAnswer | null>(
        address,
        this.payload.forPricing(order),
        params,
      );

    // Takes over the mark of a request still open. If that one had `skipUnlock` false, a new wish
    // for true becomes false; with nothing open, true stands.
    this.running = { skipUnlock };
    this.overlay.hold('pricing');
    // Without an address nothing is sent, and `ADDRESS_LOST` goes on in place of an answer.
    // `catchError` stands before `latestPricing`, so a failure passes through it as a plain value
    // and reaches the same handler.
    this.addressTakeover
      .settled()
      .pipe(
        switchMap((hasAddress) => (hasAddress ? price() : of(ADDRESS_LOST))),
        catchError((error: ApiError) => of(refusalOf(error))),
        this.latestPricing,
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((answer) => this.calculateOrderHandle(answer ?? {}, skipUnlock));
  }

  /**
   * The amount stands in the state before the request is made; a priced answer then replaces it
   * with its own tips, or with 0.
   */
  addingTips(amount: number): void {
    this.state.tips = amount;
    this.caculateOrder();
  }

  /**
   * Sends what is due at once. True while the price that the page shows may still change, as that of
   * a bill always may.
   */
  awaitsPrice(): boolean {
    this.cartService.runDueCalculateCallback();
    this.accessory2Service.runScheduledAccessory2Calculate();
    // After the two services, so that a wish they leave waiting goes out too. Only then does
    // `running` tell whether a failed price must still be asked for again.
    this.runDue();
    if (this.lacksPrice && !this.running) this.caculateOrder();
    return !!this.running || this.state.overrideMode;
  }

  /** Waits for the price that is due. False when the order is not to be paid as agreed. */
  async stillCosts(agreedAmount: number | undefined): Promise<boolean> {
    // The bill comes first, because a changed one may start a request that the lines below must
    // wait for.
    if (this.state.overrideMode && !(await this.renewBill())) return false;
    this.awaitsPrice();
    // `settled` replays nothing, so no `await` may come between the look at `running` and the
    // subscription. Requests that follow from one another are waited out together, as the report
    // comes only when none is left.
    const stands = !this.running || (await firstValueFrom(this.settled, { defaultValue: false }));
    // With 120 agreed and 125 now displayed, the answer is false.
    return stands && this.state.displayOrder?.chargeAmount === agreedAmount;
  }

  private async renewBill(): Promise<boolean> {
    const outcome = await this.billRenewal.renew();
    // Read after the renewal, so a payment chosen while it ran is counted.
    const isPriced = this.state.isPricedHere || this.payments.isEwalletChosen;
    if (outcome === 'changed' && isPriced) this.caculateOrder();
    return outcome !== 'failed';
  }

  /** A later wish takes the place of one that still waits. */
  private schedule(wish: PriceRequest): void {
    clearTimeout(this.due?.timer);
    // Fields that the later wish leaves out survive. With `{ refreshPayments: true, delay: 500 }`
    // waiting, `{ delay: 200 }` yields both the refresh and a delay of 200, counted from now.
    const request = { ...this.due?.request, ...wish };
    this.due = { request, timer: setTimeout(() => this.runDue(), wish.delay) };
  }

  private runDue(): void {
    if (!this.due) return;
    const { request, timer } = this.due;
    clearTimeout(timer);
    // Emptied before the request is made, so that the timer and `awaitsPrice` cannot both send the
    // same wish.
    this.due = undefined;
    this.caculateOrder(request);
  }

  private showOwnFigures(): void {
    const show = (order?: Order | null) => {
      if (!order) return;
      // The default steps in only for undefined: a `serviceCharge` of 12 beats a `service` of 10,
      // and so does one of 0.
      const { serviceCharge: service = order.service } = order;
      // The spread makes a new object, so the order itself keeps its own `service`.
      this.state.displayOrder = Data.toData(Order, { ...order, service });
    };
    this.orderContext
      .listen('order')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => show(this.orderManager.order));
  }

  private calculateOrderHandle(answer: PriceAnswer, skipUnlock: boolean): void {
    // Cleared before anything is applied, so that a request found in `running` at the end must be
    // a new one.
    this.running = undefined;
    this.overlay.release('pricing');
    const { order } = this.orderManager;
    // Reports even without an order, or a waiting `stillCosts` would hang.
    if (!order) return this.settled.next(false);

    this.lacksPrice = !answer.data;
    this.alerts.clear();
    // First, and the very object: the promo-code input writes its codes into it.
    this.state.$calculateFinished.next(answer.data);
    // Price and failure are looked at separately: an answer with both would be applied and still
    // be reported as not standing.
    if (answer.data) this.applyPrice(order, answer.data, skipUnlock);

    const failure = pricingFailure(answer);
    if (failure) {
      if (failure.reaction === 'dropCode') void this.benefits.dropRefusedCode();
      else if (!failure.isUnanswered) this.benefits.promoCodeInvalidHandle();
      // The retry reads the flag when it runs, so it follows the payments configured by then.
      this.alerts.calculateOrderErrorHandle(failure, () =>
        this.caculateOrder({ refreshPayments: this.offered.isInitPaymentWithCalOrder }),
      );
    }
    // Applying a price can ask for the next, as when add-ons had to go.
    if (!this.running) this.settled.next(!failure);
  }

  private applyPrice(order: Order, data: PricedOrder, skipUnlock: boolean): void {
    const { state, benefits } = this;
    const priced = Data.toData(Order, data);
    // The answer brings its payments anew, so the points entry needs its translated name each
    // time, before the page gets the order.
    for (const part of priced.payments ?? []) {
      if (part.type !== 'points') continue;
      part.name = this.t.instant('byod.pages.checkout-page.point-as-cash');
    }
    state.displayOrder = priced;
    state.tips = priced.tips ?? 0;
    // An answer without a courier leaves the earlier one in place.
    if (priced.courier) this.orderContext.courier = priced.courier;
    // Not through `calculate`, which would give the order a new `uuid`.
    Object.assign(order, pricedFigures(priced));
    benefits.takeApplied(data, priced);

    if (state.view === 'standard') this.extras.syncAccessory2WithGrandTotal();
    this.partnerCard.offerRewards(() => benefits.promptRewardDialog('kavrilo'));
    // Not awaited: the steps below and the report over `settled` go on meanwhile.
    void benefits.discountsHandle(data, skipUnlock);
    this.analyticsService.trackAddShippingInfo(priced, priced.courier);
    benefits.checkDiscountCards(priced);
    this.payments.switchFreePayment(priced);
    this.address.initMissingFieldsForm();
  }
}
