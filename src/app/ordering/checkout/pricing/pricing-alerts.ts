import { DestroyRef, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { copySelection } from '../../../core/context/directory/directory-state';
import { MainContext } from '../../../core/context/main-context';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { loadCartDialog } from '../../../shared/dialogs/cart/load-cart-dialog';
import type { AlertAnswer } from '../../../ui/dialogs/dialog-data';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { CheckoutState } from '../page/checkout-state';
import type { PricingFailure } from './pricing-failure';

/** What the guest is told when the order cannot be priced, and the ways out of it. */
@Injectable()
export class PricingAlerts {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly orderFlowManager = inject(OrderFlowManager);
  private readonly priceDisplayPipe = inject(PriceDisplayPipe);
  private readonly state = inject(CheckoutState);
  private readonly destroyRef = inject(DestroyRef);

  /** Shown in the bar until the next price comes. */
  errorMsg: string | null = null;
  /** Greys the button; it does not stop the press. */
  lockCheckoutBtn = false;
  canRetry = false;

  /** An alert is open. After a retry it stays set: further failures show only in the bar. */
  private iShowError = false;

  clear(): void {
    this.errorMsg = null;
    this.lockCheckoutBtn = this.canRetry = false;
  }

  calculateOrderErrorHandle(failure: PricingFailure, retry: () => void): void {
    const { key, text, reaction } = failure;
    const min = this.priceDisplayPipe.transform(failure.min, true, this.context);
    const message: string | undefined = key ? this.t.instant(key, { min }) : text;
    this.canRetry = failure.canRetry;

    if (reaction === 'changeTime') {
      this.handleInvalidPickupTime(message);
    } else if (reaction === 'changePlace') {
      this.lock(message, false, (answer) => {
        if (answer === 'confirm') this.orderFlowManager.askWhereTo();
      });
    } else if (reaction === 'goBack') {
      this.lock(message, false, (answer) => answer === 'confirm' && this.routingService.back());
    } else if (reaction === 'retry') {
      this.lock(message, true, (answer) => {
        if (answer === 'cancel') this.routingService.back();
        if (answer !== 'confirm') return;
        this.iShowError = true;
        retry();
      });
    }
  }

  /** The order cannot be had at the chosen time; the alert leads to the choice of another. */
  handleInvalidPickupTime(message?: string): void {
    const key =
      this.state.mode === 'delivery'
        ? 'byod.pages.checkout-page.invalid-delivery-time'
        : 'byod.pages.checkout-page.invalid-pickup-time';
    const onAnswer = (answer: AlertAnswer) => answer === 'confirm' && this.changeTime();
    this.lock(message || this.t.instant(key), false, onAnswer);
  }

  /** For an order that cannot stay here. A step back in the browser closes the alert, too. */
  turnBack(message: string): void {
    this.dialogService.showAlert('', message, async () => {
      await this.routingService.historySettled();
      if (!this.destroyRef.destroyed) this.routingService.back();
    });
  }

  changeTime(): void {
    const before = copySelection(this.directoryContext.state ?? {});
    const onChosen = () => {
      if (!this.directoryContext.isTimeStateChange(before)) return;
      this.state.askForPrice({ skipUnlock: true, refreshPayments: true });
    };
    const [forceSetDefault, disallowAsap, showCloseButton] = [true, false, false];
    this.orderFlowManager.showTimeSelection(
      loadCartDialog,
      onChosen,
      null,
      forceSetDefault,
      disallowAsap,
      showCloseButton,
    );
  }

  private lock(
    message: string | undefined,
    showCancel: boolean,
    onAnswer: (answer: AlertAnswer) => void,
  ): void {
    this.lockCheckoutBtn = true;
    this.errorMsg = message ?? null;
    if (!message || this.iShowError) return;
    this.iShowError = true;
    const onClosed = (answer: AlertAnswer) => {
      this.iShowError = false;
      onAnswer(answer);
    };
    this.dialogService.showAlert('', message, onClosed, showCancel);
  }
}
