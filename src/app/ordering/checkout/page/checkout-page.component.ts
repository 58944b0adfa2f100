/*
 * Starts a checkout visit in one of two ways, for a repayment or for an order, and shows the view
 * that the shared state names. For an order it first connects the pay button and presets the
 * choices, then waits for the estimated time, and only then sets up pickup, payments, price and
 * extras. Later steps rely on what earlier ones have put on the state and the order manager, so
 * their sequence matters. Prices, payments and placing are left to the injected services.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { EstimatedTimeService } from '../../../engine/directory/estimated-time.service';
import { OrderLimits } from '../../../engine/order/order-limits';
import { ItemSelectionPage } from '../../../engine/selection/item-selection-page';
import { DigitalCouponService } from '../../../engine/selection/digital-coupon.service';
import { UnlockCategoryHandlerService } from '../../../engine/selection/unlock/unlock-category-handler.service';
import { BrowserService } from '../../../platform/device/browser.service';
import { FingerprintService } from '../../../platform/device/fingerprint.service';
import { PageQuery } from '../../../platform/navigation/page-query';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import { Fulfilment } from '../details/fulfilment';
import { CheckoutExtras } from '../extras/checkout-extras';
import { AfterOrder } from '../placing/after-order';
import { LeaveGuard } from '../placing/leave-guard';
import { PayGate } from '../placing/pay-gate';
import { PlaceOrder } from '../placing/place-order';
import { Repayment } from '../placing/repayment';
import { PartnerCard } from '../points/partner-card';
import { CheckoutPayments } from '../pricing/checkout-payments';
import { CheckoutPricing } from '../pricing/checkout-pricing';
import { OfferedPayments } from '../pricing/payments/offered-payments';
import { PricingAlerts } from '../pricing/pricing-alerts';
import { BillViewComponent } from '../views/bill-view.component';
import { RepaymentViewComponent } from '../views/repayment-view.component';
import { StandardViewComponent } from '../views/standard-view.component';
import { CheckoutMember } from './checkout-member';
import { CHECKOUT_PROVIDERS } from './checkout-providers';
import { CheckoutState } from './checkout-state';

/** Starts a visit to the checkout and picks its view. The work is done by its providers. */
@Component({
  selector: 'app-checkout-page',
  imports: [BillViewComponent, RepaymentViewComponent, StandardViewComponent],
  providers: CHECKOUT_PROVIDERS,
  hostDirectives: [UsesPatterns],
  template: `
    @switch (state.view) {
      @case ('standard') {
        <app-standard-view />
      }
      @case ('bill') {
        <app-bill-view />
      }
      @case ('repayment') {
        <app-repayment-view />
      }
    }
  `,
  styles: ':host { display: block; height: 100% }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CheckoutPageComponent extends ItemSelectionPage implements OnInit {
  private readonly directoryContext = inject(DirectoryContext);
  private readonly pageQuery = inject(PageQuery);
  private readonly orderLimits = inject(OrderLimits);
  private readonly estimatedTimeService = inject(EstimatedTimeService);
  private readonly digitalCouponService = inject(DigitalCouponService);
  private readonly unlockCategoryHandlerService = inject(UnlockCategoryHandlerService);
  private readonly fingerprintService = inject(FingerprintService);
  private readonly priceDisplayPipe = inject(PriceDisplayPipe);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * Protected rather than private because the template picks the view from it.
   */
  protected readonly state = inject(CheckoutState);
  private readonly alerts = inject(PricingAlerts);
  private readonly offered = inject(OfferedPayments);
  private readonly payments = inject(CheckoutPayments);
  private readonly extras = inject(CheckoutExtras);
  private readonly fulfilment = inject(Fulfilment);
  private readonly partnerCard = inject(PartnerCard);
  private readonly checkoutMember = inject(CheckoutMember);
  private readonly pricing = inject(CheckoutPricing);
  private readonly afterOrder = inject(AfterOrder);
  private readonly payGate = inject(PayGate);
  private readonly placeOrder = inject(PlaceOrder);
  private readonly repayment = inject(Repayment);
  private readonly leaveGuard = inject(LeaveGuard);

  /**
   * Repayment is checked first and excludes the start of an order. A visit with neither starts no
   * payments and no pricing here.
   */
  override ngOnInit(): void {
    super.ngOnInit();
    this.cartService.setByodDialog(this.dialogService);
    // Clears what an earlier payment may have left on the order context, which outlives this page.
    this.orderContext.submitingRedirectForm = false;
    if (this.state.repaymentMode) this.startRepayment();
    else if (this.state.haveOrder) void this.startOrder();
  }

  /** Asked by the route's guard. */
  canDeactivate(): Promise<boolean> {
    // The add-ons question is raised through this call, while moves on to payment pass without it.
    return this.leaveGuard.canDeactivate();
  }

  /**
   * Needs no estimated time, pickup or extras: the order already exists, so only its payment is
   * set up.
   */
  private startRepayment(): void {
    const { payments, repayment } = this;
    const orderId = this.state.repaymentOrderId;
    // Connected before the payments are loaded, so that a press or a result finds its handler. The
    // order id is read once and stays the same for the whole visit.
    this.afterOrder.host({
      preStartPaymentCallback: () => repayment.repaymentClicked(),
      payClickCallback: (result) => repayment.placeRepaymentOrder(orderId, payments, result),
    });
    void payments.initPayments();
  }

  /**
   * Runs up to the wait for the estimated time within ngOnInit; the rest follows in a later turn,
   * when the page may be gone already.
   */
  private async startOrder(): Promise<void> {
    this.keepFirstQueryValues();
    this.fingerprintService.load();
    this.connectPlacing();
    this.presetChoices();

    await this.loadEstimatedTime();
    // The guest may have left during the wait. That is checked first, so that a page already
    // destroyed shows no message about the maximum and starts no requests.
    if (this.destroyRef.destroyed || this.turnsBackAtMaximum()) return;

    this.fulfilment.start();
    this.offerPickup();
    this.loadPaymentsAndPrice();
    // The empty object stands in when there is no order to report.
    this.analyticsService.trackBeginCheckout(this.orderManager.order ?? {});
    this.startExtras();
    this.initGPayMini();
    // Comes after the presets, because a change of member is compared with the member whom they
    // chose to ask for news.
    this.checkoutMember.follow();
    this.partnerCard.start(this.navParams);
  }

  /** Merged queries can name a parameter twice, which then reads as a list. */
  private keepFirstQueryValues(): void {
    // With "spot=12&spot=14&key=K1" only spot is repeated, and get() returns its first value, so
    // the replacement is spot 12. The key is not passed on, and an address without repeats is not
    // touched at all.
    const query = this.route.snapshot.queryParamMap;
    const repeated = query.keys.filter((name) => query.getAll(name).length > 1);
    const firstValues = Object.fromEntries(repeated.map((name) => [name, query.get(name)]));
    if (repeated.length) void this.pageQuery.replace(firstValues);
  }

  /**
   * Links the payment components to the placing of the order: a press goes to the pay gate, and a
   * payment result goes on to placeOrder. The gate is asked anew each time whether it is open.
   */
  private connectPlacing(): void {
    this.afterOrder.host({
      preStartPaymentCallback: () => this.payGate.press(),
      isReadyToPay: () => this.payGate.isOpen(),
      payClickCallback: (result) => this.placeOrder.placeOrder(result),
    });
    this.afterOrder.awaitAppLink();
  }

  private presetChoices(): void {
    const { orderManager, directoryContext } = this;
    // Applies to delivery alone, and only when an address has been kept; otherwise the delivery
    // context stays as it is.
    if (this.state.mode === 'delivery' && directoryContext.state?.deliveryAddress) {
      directoryContext.syncDeliveryContextFromState();
    }
    // Where the green programme's block shows, that decides on the cutlery.
    if (!this.settingManager.get('enableEcolune')) {
      orderManager.cutlery = this.settingManager.get('defaultCutlery');
    }
    orderManager.contactless = this.settingManager.get('defaultContactless');
    this.unlockCategoryHandlerService.needCheckUnlock = true;
    // Runs before the first price request, so marketing and programmes are already set on the
    // order by then.
    this.checkoutMember.presetChoices();
  }

  /** Every record names the time of the order, so nothing is priced before it is known. */
  private async loadEstimatedTime(): Promise<void> {
    // Or the empty list of methods would say, meanwhile, that there are none.
    this.dialogService.superloadingPayment(true);
    await this.estimatedTimeService.getEstimatedTime();
    this.dialogService.superloadingPayment(false);
  }

  /**
   * Returns true when the visit has to end, which makes startOrder stop before anything is priced
   * or loaded.
   */
  private turnsBackAtMaximum(): boolean {
    // Despite the method's name, valid means that the order is within the maximum.
    const { valid, maxAmountAllowed } = this.orderLimits.isMaxOrderAmountAllowedBreached();
    if (valid) return false;
    // Formatted before it goes into the translation, so a maximum of 90 reads as "$ 90" in the
    // message.
    const amount = this.priceDisplayPipe.transform(maxAmountAllowed, true, this.context);
    this.alerts.turnBack(
      this.t.instant('byod.components.cart.max-order-amount-reached', { amount }),
    );
    return true;
  }

  /** Comes before the payment entries, since some serve only certain pickup methods. */
  private offerPickup(): void {
    const { state } = this;
    const { mode, spot, store } = this.orderContext;
    // A store without a location, or a location without these lists, counts as offering neither.
    const { pickupMethod: methods = [], pickupPoints = [] } = store?.location ?? {};
    const isCollected = mode === 'takeaway' || (mode === 'dinein' && !spot);
    // Pickup points also serve guests who dine in without a table, but pickup methods are for
    // takeaway alone. With dinein and spot 12, neither field shows.
    state.showPickupPointField = isCollected && pickupPoints.length > 0;
    state.showPickupMethodField = mode === 'takeaway' && methods.length > 0;
    if (!state.showPickupMethodField) return;

    const [code, other] = methods;
    // A single method leaves nothing to choose and is set at once: the code "counter" gets the
    // label "byod.pickup-method.counter". With two or more, nothing is preset here.
    if (!other) state.pickupMethod = { method: { label: `byod.pickup-method.${code}`, code } };
    // Opens the choice straight away where the setting asks for it, even if the only method has
    // just been preset.
    if (this.settingManager.get('showPickupMethodFirst')) this.fulfilment.editPickupMethod();
  }

  /**
   * Requests the price at most once, by the first branch that fits. Payments start loading in
   * every case, and only the e-wallet branch waits for them.
   */
  private loadPaymentsAndPrice(): void {
    const { pricing } = this;
    pricing.start();
    const offer = this.payments.initPayments();
    // Nothing is priced from here if the promise yields false.
    if (this.offered.offersEwallet() && this.isLoggedIn()) {
      // The request names the balance when the e-wallet is the chosen entry.
      void offer.then((isOffered) => isOffered && pricing.caculateOrder());
    } else if (this.state.isPricedHere) {
      // Does not wait for the payment entries, so both requests can be under way together.
      pricing.caculateOrder();
    } else if (this.state.isTableOrder) {
      // A table order that is not priced here gets no price request, so its coupons are handled
      // directly.
      this.offerMissingTreats();
    }
  }

  /** A saved cart comes back without what its coupons brought. Elsewhere the price offers that again. */
  private offerMissingTreats(): void {
    // The offers are selected first, so that the dialog opens on the current selection.
    this.digitalCouponService.setSelectedOffer();
    this.digitalCouponService.openUnlockDialog();
  }

  /** A bill has been eaten: nothing is added to it, and nothing taken off. */
  private startExtras(): void {
    // Leaves before start() as well, so a bill gets neither the default accessories nor the rest
    // of the extras.
    if (this.state.overrideMode) return;
    this.extras.start();
    this.extras.addDefaultAccessories();
  }

  private initGPayMini(): void {
    // Loaded only when the build names a script and the page runs inside that browser; elsewhere
    // nothing is fetched.
    const script = BUILD_SETTINGS.gpayMiniScript;
    if (script && BrowserService.isGPaymini()) this.configService.loadScript(script);
  }
}
