import { DestroyRef, inject, Injectable, type ViewContainerRef } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { injectLater } from '../../../core/inject-later';
import { OrderManager } from '../../../engine/order/order-manager';
import { listsFeature } from '../../../model/features';
import type { Order } from '../../../model/order/order';
import {
  type BasePaymentComponent,
  CardRequests,
  EwalletComponent,
  freePaymentEntry,
  isSameEntry,
  type PaymentEntry,
  PaymentHost,
  PaymentManager,
} from '../../../payment';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { BusyOverlay } from '../../../ui/dialogs/busy-overlay';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { readFailure } from '../../../ui/failure';
import { DELAYS } from '../../../util/delays';
import { wait } from '../../../util/time/wait';
import { CheckoutOrderContext } from '../page/checkout-order-context';
import { CheckoutState } from '../page/checkout-state';
import { hasContent } from '../page/have-order';
import {
  entryToChoose,
  firstSubPayment,
  isFreePaymentAllowed,
  looksDisabled,
} from './payment-rules';
import { PricingAlerts } from './pricing-alerts';

/** These statuses of the aggregator speak to the guest, whatever their text. */
const SPOKEN_REFUSALS = [490, 492];

/** The ways to pay that the checkout offers, and the one that is chosen. */
@Injectable()
export class CheckoutPayments {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly checkoutContext = injectLater(CheckoutOrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly settingManager = inject(SettingManager);
  private readonly cardRequests = inject(CardRequests);
  private readonly dialogService = inject(DialogService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly paymentManager = inject(PaymentManager);
  private readonly overlay = inject(BusyOverlay);
  private readonly host = inject(PaymentHost);
  private readonly state = inject(CheckoutState);
  private readonly alerts = inject(PricingAlerts);
  private readonly destroyRef = inject(DestroyRef);

  supportedConfigs: PaymentEntry[] = [];
  selectedConfig: PaymentEntry | null = null;
  selectedSubPayment: string | null = null;
  paymentMethodsExpanded = true;
  /** Nothing is to be paid: the free entry is the chosen one, and the list is hidden. */
  isPaymentFree = false;

  private loads = 0;
  private newestOffer = Promise.resolve(false);
  private place?: ViewContainerRef;
  private needsComponent = false;

  get paymentInstance(): BasePaymentComponent | undefined {
    return this.host.paymentInstance;
  }

  /** An aggregator works its entries out for each order, so a retry must ask for them again. */
  get isInitPaymentWithCalOrder(): boolean {
    return !!this.paymentManager.getSpecialPayment(this.paymentConfigs, 'bizforest');
  }

  get isEwalletChosen(): boolean {
    return this.selectedConfig?.component === EwalletComponent;
  }

  private get paymentConfigs(): PaymentConfig[] {
    return (this.state.overrideMode ? this.checkoutContext() : this.orderContext).payments;
  }

  /** The view hands in the place where the chosen method's component goes. */
  attachHost(place: ViewContainerRef | undefined): void {
    this.place = place;
    // Not now: the view is being drawn, and other parts of it read the component.
    if (place && this.needsComponent) void wait().then(() => this.loadPaymentComponent());
  }

  offersEwallet(): boolean {
    return listsFeature(this.context.crm, 'ecredit') && !!this.context.member;
  }

  /** Loads the entries and makes the chosen one's component anew. False when none is offered. */
  initPayments(voucherProductCodes?: string): Promise<boolean> {
    this.newestOffer = this.offerEntries(++this.loads, voucherProductCodes);
    return this.newestOffer;
  }

  paymentMethodSelected(entry: PaymentEntry): void {
    if (isSameEntry(entry, this.selectedConfig)) return;
    this.selectedConfig = entry;
    if (this.isEwalletChosen) this.state.askForPrice();
    this.loadPaymentComponent();
    const { name, method, gateway } = entry;
    const order = this.orderManager.order ?? {};
    const label = gateway === method ? name : method;
    this.analyticsService.trackSelectedPaymentMethod(label, gateway, order);
  }

  subPaymentMethodSelected(name: string | null): void {
    this.selectedSubPayment = name;
  }

  /** After a price: puts the free entry in, or the first method back. */
  switchFreePayment(priced: Order): void {
    const isFree = isFreePaymentAllowed(priced, this.orderManager);
    if (isFree === this.isPaymentFree) return;
    this.isPaymentFree = isFree;
    this.select(isFree ? freePaymentEntry() : this.supportedConfigs[0]);
    this.loadPaymentComponent();
  }

  /** Removes a card that the aggregator has saved, once the guest has confirmed. */
  deleteBizforestSavedCards({ cardTokenConfig: card }: { cardTokenConfig: PaymentEntry }): void {
    if (!card.token) return;
    const question = this.t.instant('pay.components.stripe-creditcard.delete-card');
    const onAnswer = (answer: string) =>
      answer === 'confirm' && void this.deleteBizforestCard(card);
    this.dialogService.showAlert('', question, onAnswer, true);
  }

  /** The greyed look. The button stays pressable, and the press then tells what is missing. */
  checkPayButtonDisable(): boolean {
    const { state } = this;
    return looksDisabled({
      awaitsPickupMethod: state.showPickupMethodField && !state.pickupMethod.method,
      isPaymentValid: !!this.paymentInstance?.isValid(),
      isLocked: this.alerts.lockCheckoutBtn,
      awaitsPoints: state.pointRedeemNotCompleted(),
      hasContent: hasContent(this.orderManager.order),
    });
  }

  checkRepaymentButtonDisable(): boolean {
    return !this.paymentInstance?.isValid();
  }

  /** Whether the component draws its button into the place "google-pay-button". */
  isShowGooglePayDiv(): boolean {
    const { gateway, method } = this.paymentInstance?.paymentConfig ?? {};
    return method === 'google' && (gateway === 'mpgs' || gateway === 'omise');
  }

  private async offerEntries(load: number, voucherProductCodes?: string): Promise<boolean> {
    const entries = await this.loadEntries(load, voucherProductCodes);
    // Meanwhile the list was asked for again, such as for another pickup time: that one counts.
    if (load < this.loads) return this.newestOffer;
    if (!entries || this.destroyRef.destroyed) return false;
    const ewallet = entries.length && this.offersEwallet();
    this.supportedConfigs = ewallet
      ? [this.paymentManager.initEwalletPayment(), ...entries]
      : entries;
    if (!entries.length) {
      this.alerts.handleInvalidPickupTime();
      return false;
    }
    this.chooseFromNewList();
    await wait(DELAYS.paymentComponent);
    if (!this.isPaymentFree) this.loadPaymentComponent();
    return !this.destroyRef.destroyed;
  }

  private async loadEntries(
    load: number,
    voucherProductCodes?: string,
  ): Promise<PaymentEntry[] | null> {
    this.dialogService.superloadingPayment(true);
    try {
      return await this.paymentManager.getSupportedPayments(
        this.paymentConfigs,
        this.state.mode,
        this.state.pickupMethod.method?.code,
        voucherProductCodes,
      );
    } catch (error) {
      if (load === this.loads && !this.destroyRef.destroyed) this.tellNoEntries(error);
      return null;
    } finally {
      this.dialogService.superloadingPayment(false);
    }
  }

  private tellNoEntries(error: unknown): void {
    const { status = 0, text } = readFailure(error);
    if (text === 'INVALID_PICKUPTIME' && !SPOKEN_REFUSALS.includes(status)) {
      this.alerts.handleInvalidPickupTime();
    } else {
      this.dialogService.showAlert('', (status && text) || this.t.instant('global.network-error'));
    }
  }

  private chooseFromNewList(): void {
    const preselected = this.paymentManager.preSelectPayment;
    this.paymentManager.preSelectPayment = null;
    if (this.isPaymentFree) return;
    if (preselected) {
      this.select(preselected.config, preselected.subPayment);
      this.paymentMethodsExpanded = false;
    } else {
      const guestMustChoose = this.settingManager.get('disabledefaultpayment', false);
      this.select(entryToChoose(this.supportedConfigs, this.selectedConfig, guestMustChoose));
    }
  }

  private select(entry: PaymentEntry | null | undefined, subPayment?: string | null): void {
    const wasEwallet = this.isEwalletChosen;
    this.selectedConfig = entry ?? null;
    this.selectedSubPayment = subPayment ?? firstSubPayment(entry);
    // A price that was asked for with another method does not say what the e-wallet pays.
    const isPriced = !!this.state.displayOrder && this.context.isSignedIn();
    if (isPriced && this.isEwalletChosen && !wasEwallet) this.state.askForPrice();
  }

  private loadPaymentComponent(): void {
    if (this.destroyRef.destroyed) return;
    if (!this.selectedConfig) return this.host.unload();
    this.needsComponent = true;
    if (this.place) this.host.load(this.selectedConfig, this.place);
  }

  private async deleteBizforestCard(card: PaymentEntry): Promise<void> {
    const paymentId = this.selectedConfig?.id;
    this.overlay.show();
    this.supportedConfigs = this.supportedConfigs.filter(({ sub }) => sub !== card.sub);
    try {
      await firstValueFrom(this.cardRequests.removeFromAggregator(card.token ?? '', paymentId));
    } catch (error) {
      this.dialogService.showError(error);
      return void this.initPayments();
    }
    this.overlay.hide();
    const [first] = this.supportedConfigs;
    if (first && this.selectedConfig?.sub === card.sub) this.paymentMethodSelected(first);
  }
}
