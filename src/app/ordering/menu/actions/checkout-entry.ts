import { inject } from '@angular/core';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { showCartNotice } from '../../../engine/cart/cart-notices';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import type { ItemSelectionPage } from '../../../engine/selection/item-selection-page';
import { AgreementService } from '../../../shared/agreements/agreement.service';
import { OutdatedSelectedTimeAlertDialogComponent } from '../grid/alerts/outdated-selected-time-alert-dialog.component';
import { Questions } from './questions';

/** What is checked before the guest goes on to the cart or to the checkout. */
export class CheckoutEntry {
  private readonly directoryContext = inject(DirectoryContext);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly agreementService = inject(AgreementService);
  private readonly questions = new Questions();

  constructor(private readonly page: ItemSelectionPage) {}

  fromCartPanel(): void {
    if (this.page.orderFlowManager.isOrderContextSeatsNotConfirmed()) return;
    if (this.isSelectedTimeOutdatedOrCartContainsInvalidItems() || this.hasTooManyItems()) return;
    if (this.page.orderContext.mode !== 'preorder') return this.askForAgreements();
    void this.orderContextManager.savePreOrder().then((saved) => saved && this.go('order-saved'));
  }

  /** Time and lines were checked on the way to the cart page. */
  fromCartPage(): void {
    if (this.hasTooManyItems()) return;
    void this.page.orderContext.save();
    this.askForAgreements();
  }

  /** Table, item limit and agreements are left to the cart page and the checkout. */
  fromCartButton(): void {
    const flow = this.page.orderFlowManager;
    if (flow.isMenuFirstFlowAndNotConfirmed()) return flow.smartShowModeSelector();
    if (this.isSelectedTimeOutdatedOrCartContainsInvalidItems()) return;
    this.go(flow.isSkipMobileCartPageFlow() ? 'checkout' : 'cart');
  }

  /** When so, a dialog has opened in which the guest can put it right. */
  private isSelectedTimeOutdatedOrCartContainsInvalidItems(): boolean {
    const { cartService, orderManager } = this.page;
    if (this.directoryContext.isSelectedTimeOutdated()) {
      void this.questions.choose(OutdatedSelectedTimeAlertDialogComponent).then((action) => {
        if (action === 'yes') this.questions.askForTime();
      });
      return true;
    }

    const time = this.directoryContext.getUnixTime();
    const { validOrder, invalidOrderItems } = cartService.checkAvailabilityOrderItemOnCart(time);
    if (!invalidOrderItems.length) return false;
    void this.questions.mayDrop(invalidOrderItems, 'checkout').then((agreed) => {
      if (!agreed) return;
      orderManager.clearOrderItems();
      orderManager.reconstructOrder(validOrder);
    });
    return true;
  }

  /** When so, the guest has been told. */
  private hasTooManyItems(): boolean {
    const { orderManager, dialogService, t } = this.page;
    if (!orderManager.checkOrderMaxItem()) return false;
    showCartNotice(dialogService, t, 'orderFull', { amount: orderManager.store?.menu?.maxItems });
    return true;
  }

  private askForAgreements(): void {
    const mode = this.page.orderContext.mode ?? '';
    const terms = this.agreementService.agreementSorting('summary', 'active', mode);
    this.agreementService.showListofAgreements('summary', terms, () => this.goToPayment());
  }

  private goToPayment(): void {
    if (!this.page.isCartPaymentMethodPromptEnabled()) return this.go('checkout');
    this.page.routingService.navigateModal('order/dialog/payment-selector');
  }

  private go(step: 'cart' | 'checkout' | 'order-saved'): void {
    const { routingService, orderContext } = this.page;
    routingService.navigate(`/order/store/${orderContext.storeId}/${step}`, {
      queryParams: { back: true },
    });
  }
}
