import { Directive, ElementRef, inject } from '@angular/core';
import { DELAYS } from '../../../util/delays';
import { BaseTokenComponent } from '../../framework/base/base-token.component';
import { buttonPlace } from '../../framework/base/button-place';
import type { GooglePayClient } from './google-pay-client';

/** The page's element for the button. */
const BUTTON_PLACE = 'google-pay-button';

/** A method that puts Google's button in the place of the page's own. */
@Directive()
export abstract class BaseGooglePayComponent extends BaseTokenComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected abstract readonly client: GooglePayClient;

  /** With the amount as it is now. */
  protected abstract paymentRequest(): google.payments.api.PaymentDataRequest;

  /** Opens Google's sheet, and hands the page what comes of it. */
  protected abstract payInBrowser(): Promise<void>;

  protected async offerButton(): Promise<void> {
    const { allowedPaymentMethods } = this.paymentRequest();
    const isReady = await this.client.isReadyToPay(allowedPaymentMethods).catch(() => false);
    if (this.destroyRef.destroyed) return;
    const place = buttonPlace(this.element, BUTTON_PLACE);
    if (!isReady || !place) {
      this.dialogService.showAlert('', this.t.instant('payments.noGooglePay'));
      return;
    }

    this.paymentInfoIsValid = this.isJsCreateCheckoutBtn = true;
    let pressedAt = -Infinity;
    this.client.drawButton(place, ({ timeStamp }) => {
      // As on the page's own button, a quick second press counts for nothing.
      if (timeStamp - pressedAt < DELAYS.clickThrottle) return;
      pressedAt = timeStamp;
      // The page runs its checks, says what is missing, and then starts the payment.
      this.preStartPaymentCallback?.();
    });
    this.destroyRef.onDestroy(() => place.replaceChildren());
    this.client.prefetch(this.paymentRequest());
  }

  /** Opens the sheet. Nothing comes of one that is closed, or that has outlived this method. */
  protected async askForToken(): Promise<string | undefined> {
    const token = await this.client.askForToken(this.paymentRequest());
    return this.destroyRef.destroyed ? undefined : token;
  }
}
