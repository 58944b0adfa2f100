/*
 * Leads a press through steps that can each end it, and starts the payment only after the last.
 * `press` notes the amount on display first; that amount travels past the terms, the registration
 * question and the sign-up until `pay` compares it with the current price. A preorder branches off
 * after the terms and is saved instead of paid. `isOpen` looks at the same obstacles without
 * acting on them. Every early end after the overlay has come up must also take it down.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { OrderManager } from '../../../engine/order/order-manager';
import { type BasePaymentComponent, type GuestContactInfo, PaymentHost } from '../../../payment';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { BusyOverlay } from '../../../ui/dialogs/busy-overlay';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { DELAYS } from '../../../util/delays';
import { wait } from '../../../util/time/wait';
import { PreOrderStep } from '../../base/pre-order-step';
import { CheckoutState } from '../page/checkout-state';
import { CheckoutPayments } from '../pricing/checkout-payments';
import { CheckoutPricing } from '../pricing/checkout-pricing';
import { AlipayCnNotify } from './alipay-cn-notify';
import { CheckoutAgreements } from './checkout-agreements';
import { PlacingChecks } from './checks/placing-checks';
import { GuestSignUp } from './guest-sign-up';
import { OrderPoster } from './order-poster';

/**
 * What stands between a press and the money, for the page's own button and for a wallet's: the
 * checks, the terms, a sign-up, and a price that is still the one on the button.
 */
@Injectable()
export class PayGate {
  private readonly t = inject(TranslateService);
  private readonly priceDisplay = inject(PriceDisplayPipe);
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly platformService = inject(PlatformService);
  private readonly alipayCnNotify = inject(AlipayCnNotify);
  private readonly overlay = inject(BusyOverlay);
  private readonly state = inject(CheckoutState);
  private readonly payments = inject(CheckoutPayments);
  private readonly pricing = inject(CheckoutPricing);
  private readonly poster = inject(OrderPoster);
  private readonly guestSignUp = inject(GuestSignUp);
  private readonly paymentHost = inject(PaymentHost);
  private readonly agreements = inject(CheckoutAgreements);
  private readonly checks = inject(PlacingChecks);
  private readonly preOrderStep = inject(PreOrderStep);
  private readonly destroyRef = inject(DestroyRef);

  /** Ends with the start of the payment, or with what keeps the guest from it. */
  press(): void {
    // The order matters: while a post is running or an order is placed, the guest is told so or
    // led there, and the checks do not run.
    if (this.poster.refusesAnother() || !this.checks.passesPress()) return;
    // Read before the terms are shown, since the price can change while that dialog is open.
    const agreedAmount = this.state.displayOrder?.chargeAmount;
    this.agreements.haveAccepted(async () => {
      // Lets the agreement's dialog close first.
      await wait();
      if (this.orderContext.mode === 'preorder') await this.preorderClicked();
      else this.payClicked(agreedAmount);
    });
  }

  /** True while a press would do nothing but start the payment. */
  isOpen(): boolean {
    // Only asks, so it uses `isBusy`: `refusesAnother` would show an alert or navigate.
    const { paymentInstance } = this.paymentHost;
    return (
      !!paymentInstance &&
      !this.poster.isBusy &&
      this.checks.findNothing() &&
      this.agreements.areAccepted() &&
      !this.guestSignUp.isDue(paymentInstance) &&
      !this.pricing.awaitsPrice()
    );
  }

  private async preorderClicked(): Promise<void> {
    void this.orderContext.save();
    this.overlay.show();
    await this.preOrderStep.save({ replaceUrl: true });
    this.overlay.hide();
  }

  private payClicked(agreedAmount: number | undefined, skipQuestion = false): void {
    // Asked again when the registration question has been answered, as the form may no longer be
    // valid by then.
    const component = this.paymentHost.validComponent();
    if (!component) return;
    const { quickRegistration } = component;
    const couldRegister =
      quickRegistration.isNeedToShowQuickRegCheckAlert() && !quickRegistration.isRegistered();
    if (couldRegister && !skipQuestion) {
      // The second run keeps the amount of the first press, and its flag stops the question from
      // coming up again.
      this.offerRegistration(component, () => this.payClicked(agreedAmount, true));
    } else {
      void this.pay(component, agreedAmount);
    }
  }

  private async pay(component: BasePaymentComponent, agreedAmount?: number): Promise<void> {
    this.paymentHost.showOverlay();
    const signUp = await this.guestSignUp.signUp(component);
    // `signUp` has already hidden the overlay and shown the alert.
    if (signUp === 'failed') return;
    // The new member is announced one turn later, which makes a price due.
    if (signUp === 'signedIn') await wait();
    // A sign-up can change the price. If 20 was on the button and the member would pay 18, the
    // payment stops here and the guest has to press again.
    if (!(await this.pricing.stillCosts(agreedAmount))) return this.stop(agreedAmount);

    this.paymentHost.showOverlay();
    await this.alipayCnNotify.askIfDue(this.payments.selectedConfig);
    // Meanwhile the guest may have gone back, or a new list of entries may have emptied the form.
    if (this.destroyRef.destroyed || !this.paymentHost.validComponent()) {
      return this.overlay.hide();
    }
    // The overlay is left on, as the payment goes on from here.
    this.paymentHost.startPayment();
  }

  /** Where no price came, the guest has been told already. */
  private stop(agreedAmount?: number): void {
    this.overlay.hide();
    const { chargeAmount } = this.state.displayOrder ?? {};
    // An unchanged amount means that no new price came, so there is nothing to announce. With 20
    // agreed and 18 now due, the toast names the 18.
    if (this.destroyRef.destroyed || chargeAmount === agreedAmount) return;
    const total = this.priceDisplay.transform(chargeAmount, true, this.context);
    const text = this.t.instant('byod.pages.checkout-page.total-changed', { total });
    this.dialogService.showToast(text, DELAYS.snack, 'top');
  }

  private offerRegistration(component: BasePaymentComponent, payAsGuest: () => void): void {
    // Any other answer, such as a dialog closed without an action, ends the press with nothing
    // paid. The overlay is not up yet at this point.
    const onAnswer = ({ action }: { action?: string }) => {
      if (action === 'continue') payAsGuest();
      if (action === 'stay') this.goRegister(component.getGuestInfo());
    };
    // Picks the method by name: both take the same arguments and differ in how the dialog is
    // opened.
    const open = this.platformService.isDesktop() ? 'openAux' : 'openAuxBottom';
    const input = { isRegistered: false };
    this.dialogService[open]('order/dialog/quick-registration', input, {}, onAnswer);
  }

  private goRegister({ countryCode, phone }: GuestContactInfo): void {
    // Takes along the number from the contact form, so that the registration has it at hand.
    const input = { stage: 0, comeFromCheckout: true, countryCode, phone };
    this.routingService.navigateModal(`auth/login/brand/${this.context.brandId}/register`, input);
  }
}
