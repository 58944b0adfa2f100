/*
 * Guards the ways from the menu and the cart to the next step. Each of the three public methods is
 * the entry for one place and runs its checks in order, stopping at the first that objects; the
 * private checks return true when they have stopped the guest. What passes goes to the cart, to a
 * saved preorder, or through the agreements to the payment selector or the checkout. The checks
 * for time and lines start their dialogs without waiting, so the caller ends at once and the guest
 * has to press again.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { CartAvailability } from '../../../engine/cart/cart-availability';
import { showCartNotice } from '../../../engine/cart/cart-notices';
import { HotelService } from '../../../engine/hotel/hotel.service';
import { OrderManager } from '../../../engine/order/order-manager';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import { isPaidLater } from '../../../model/order/order-mode';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { AgreementService } from '../../../shared/agreements/agreement.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { MandatorySignIn } from '../../base/mandatory-sign-in';
import { PreOrderStep } from '../../base/pre-order-step';
import { Questions } from './questions';

/**
 * Imported on demand, so the dialog is loaded when a time has in fact run out.
 */
const timeIsOver = async () =>
  (await import('../grid/alerts/outdated-selected-time-alert-dialog.component'))
    .OutdatedSelectedTimeAlertDialogComponent;

/** What is checked before the guest goes on to the cart or to the checkout. */
@Injectable()
export class CheckoutEntry {
  private readonly t = inject(TranslateService);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly settingManager = inject(SettingManager);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly orderFlowManager = inject(OrderFlowManager);
  private readonly hotelService = inject(HotelService);
  private readonly availability = inject(CartAvailability);
  private readonly agreementService = inject(AgreementService);
  private readonly mandatorySignIn = inject(MandatorySignIn);
  private readonly preOrderStep = inject(PreOrderStep);
  private readonly questions = new Questions();

  /**
   * Runs the full set of checks, since no cart page comes between this and the checkout. A
   * preorder is saved instead of paid and therefore skips the agreements.
   */
  fromCartPanel(): void {
    if (this.mandatorySignIn.ask()) return;
    if (this.orderFlowManager.isOrderContextSeatsNotConfirmed()) return;
    // The || stops at the first objection, so an outdated time and a full order do not open two
    // dialogs over each other.
    if (this.isSelectedTimeOutdatedOrCartContainsInvalidItems() || this.hasTooManyItems()) return;
    if (this.orderContext.mode !== 'preorder') return this.askForAgreements();
    void this.preOrderStep.save();
  }

  /** Time and lines were checked on the way to the cart page. */
  fromCartPage(): void {
    if (this.mandatorySignIn.ask() || this.hasTooManyItems()) return;
    // Until a room is proved, the checkout would show what the hotel's last guest has written there.
    if (!this.orderContext.spot && this.hotelService.asksForRoom()) return;
    // Not awaited: the agreements are asked for while the order context is still being saved.
    void this.orderContext.save();
    this.askForAgreements();
  }

  /** Item limit and agreements are left to the cart page and the checkout. */
  fromCartButton(): void {
    if (this.mandatorySignIn.ask()) return;
    const flow = this.orderFlowManager;
    // Comes before the look at time and lines, because in this flow the guest has yet to confirm
    // the mode.
    if (flow.isMenuFirstFlowAndNotConfirmed()) return flow.smartShowModeSelector();
    if (this.isSelectedTimeOutdatedOrCartContainsInvalidItems()) return;
    if (!flow.isSkipMobileCartPageFlow()) return this.go('cart');
    // A table's order is sent from there as it is.
    if (!flow.isOrderContextSeatsNotConfirmed()) this.go('checkout');
  }

  /** When so, a dialog has opened in which the guest can put it right. */
  private isSelectedTimeOutdatedOrCartContainsInvalidItems(): boolean {
    const { availability, orderManager } = this;
    // Time goes first and ends the check, as the availability of the lines below is worked out for
    // that very time.
    if (this.directoryContext.isSelectedTimeOutdated()) {
      void this.questions.choose(timeIsOver).then((action) => {
        if (action === 'yes') this.questions.askForTime();
      });
      return true;
    }

    const time = this.directoryContext.getUnixTime();
    // Splits the cart without changing it. With rice and toast in it and toast not served,
    // invalidOrderItems holds the toast and validOrder keeps the rice; the cart is replaced by
    // validOrder once the guest agrees, and stays as it is on a refusal.
    const { validOrder, invalidOrderItems } = availability.checkAvailabilityOrderItemOnCart(time);
    if (!invalidOrderItems.length) return false;
    void this.questions.mayDrop(invalidOrderItems, 'checkout').then((agreed) => {
      if (!agreed) return;
      // Clearing comes first, so that the lines of validOrder are not added to those already
      // there.
      orderManager.clearOrderItems();
      orderManager.reconstructOrder(validOrder);
    });
    // True even if the guest goes on to agree, because the answer arrives after this method has
    // returned.
    return true;
  }

  /** When so, the guest has been told. */
  private hasTooManyItems(): boolean {
    const { orderManager, dialogService, t } = this;
    if (!orderManager.checkOrderMaxItem()) return false;
    showCartNotice(dialogService, t, 'orderFull', { amount: orderManager.store?.menu?.maxItems });
    return true;
  }

  /**
   * goToPayment is passed as a callback, so moving on is left to the agreement service.
   */
  private askForAgreements(): void {
    const mode = this.orderContext.mode ?? '';
    const terms = this.agreementService.agreementSorting('summary', 'active', mode);
    this.agreementService.showListofAgreements('summary', terms, () => this.goToPayment());
  }

  private goToPayment(): void {
    if (!this.isCartPaymentMethodPromptEnabled()) return this.go('checkout');
    this.routingService.navigateModal('order/dialog/payment-selector');
  }

  /**
   * A mode that is paid later has no payment method to pick now, whatever the setting says.
   */
  private isCartPaymentMethodPromptEnabled(): boolean {
    const { mode } = this.orderContext;
    return !isPaidLater(mode) && this.settingManager.get('cartPaymentMethodPrompt');
  }

  private go(step: 'cart' | 'checkout'): void {
    this.routingService.navigate(`/order/store/${this.orderContext.storeId}/${step}`, {
      queryParams: { back: true },
    });
  }
}
