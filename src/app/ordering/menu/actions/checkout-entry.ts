import { inject } from '@angular/core';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { DELAYS } from '../../../core/delays';
import { AgreementService } from '../../../shared/agreements/agreement.service';
import { OutdatedSelectedTimeAlertDialogComponent } from '../grid/alerts/outdated-selected-time-alert-dialog.component';
import type { MenuPageBase } from '../page/menu-page-base';
import { Questions } from './questions';

/** What is checked before the guest leaves the menu for the cart or the checkout. */
export class CheckoutEntry {
  private readonly directoryContext = inject(DirectoryContext);
  private readonly agreementService = inject(AgreementService);
  private readonly questions = new Questions();

  constructor(private readonly page: MenuPageBase) {}

  fromCartPanel(): void {
    const { page } = this;
    const { orderContext, orderManager } = page;
    if (page.orderFlowManager.isOrderContextSeatsNotConfirmed()) return;
    if (this.isSelectedTimeOutdatedOrCartContainsInvalidItems()) return;

    if (orderManager.checkOrderMaxItem()) {
      const amount = orderManager.store?.menu?.maxItems;
      const text = page.t.instant('byod.components.cart.max-order-amount-reached', { amount });
      page.dialogService.showToast(text, DELAYS.toast, 'top');
    } else if (orderContext.mode === 'preorder') {
      void page.orderContextManager.savePreOrder().then((saved) => saved && this.go('order-saved'));
    } else {
      const terms = this.agreementService.agreementSorting(
        'summary',
        'active',
        orderContext.mode ?? '',
      );
      this.agreementService.showListofAgreements('summary', terms, () => this.goToPayment());
    }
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
