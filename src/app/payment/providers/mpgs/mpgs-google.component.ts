/*
 * Obtains a Google Pay token and turns it into a charge. In the Android app the shell's sheet
 * gives the token and `success` gets the charge; in a browser `payInBrowser` asks for the token
 * and charges through `payClickCallback`. Both paths draw their card methods from the shared
 * `GooglePayRequestService`, which holds one configuration at a time, so `initGooglePayRequest`
 * must come before a question or a request.
 */
import { Component, inject, type OnInit } from '@angular/core';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { ShellBridge } from '../../../core/shell/shell-bridge';
import { parseJson } from '../../../util/parse-json';
import type { PaymentFailed, PaymentStarted } from '../../framework/methods/payment-records';
import type { OwnRow } from '../../framework/methods/payment-row';
import { inPlainBrowser } from '../../framework/methods/situation';
import { GooglePayService } from '../../framework/native/native-bridge.service';
import { BaseGooglePayComponent } from '../google-pay/base-google-pay.component';
import { GooglePayRequestService } from '../google-pay/google-pay-request.service';
import { transaction } from '../google-pay/google-pay-requests';

/** Google Pay through the Mastercard gateway: the phone app's sheet, or Google's own button. */
@Component({ selector: 'app-mpgs-google', template: '' })
export class MpgsGoogleComponent extends BaseGooglePayComponent implements OnInit {
  static override readonly row: OwnRow = {
    gateway: 'mpgs',
    method: 'google',
    // `canPay` stands last so that Google Pay is asked, and its script fetched, only where the
    // other two conditions hold.
    when: (situation, config) =>
      situation.android && inPlainBrowser(situation) && MpgsGoogleComponent.canPay(config),
    name: 'googlepay',
    icons: ['googlepay'],
  };

  private readonly bridge = inject(ShellBridge);
  private readonly shellHandler = inject(GooglePayService);
  private readonly googlePayService = inject(GooglePayRequestService);

  protected readonly client = this.googlePayService.getGooglePaymentsClient();
  private readonly isInShell = this.bridge.getPlatform() === 'android';

  /** Asks Google Pay itself, which in a browser fetches its script. */
  static canPay(config: PaymentConfig): Promise<boolean> {
    const service = inject(GooglePayRequestService);
    service.initGooglePayRequest(config);
    const isInShell = inject(ShellBridge).getPlatform() === 'android';
    return isInShell ? service.isAvailableGoogleSdk() : service.canUseGooglePay();
  }

  override ngOnInit(): void {
    super.ngOnInit();
    // `canPay` may have left the shared service with another row's configuration, so it is set
    // again for this one.
    this.googlePayService.initGooglePayRequest(this.paymentConfig);
    if (this.isInShell) this.paymentInfoIsValid = true;
    else void this.offerButton();
  }

  startPayment(success: PaymentStarted, fail: PaymentFailed): void {
    this.dialogService.superloading(false);
    void (this.isInShell ? this.payInShell(success, fail) : this.payInBrowser());
  }

  /**
   * `transaction` fixes two decimals, so an amount of 88.5 goes out as "88.50".
   */
  protected paymentRequest(): google.payments.api.PaymentDataRequest {
    return this.googlePayService.getConfiguration(transaction(this.amount, this.currency));
  }

  protected async payInBrowser(): Promise<void> {
    const session = parseJson((await this.askForToken()) ?? '');
    // No readable token means no charge, and nothing is reported from here.
    if (!session) return;
    this.payClickCallback?.(this.chargedOnSheet({ session }, (isPaid) => this.complete(isPaid)));
  }

  /** A phone app with a handler of its own keeps its sheet open until it hears this. */
  private complete(isPaid: boolean): void {
    this.dialogService.superloading(false);
    // An unpaid order is `fail` here, where the app's Apple Pay sheet is told `failure`.
    const paymentAuthorizationStatus = isPaid ? 'success' : 'fail';
    this.shellHandler.completeLastTransaction({ paymentAuthorizationStatus });
  }

  private async payInShell(success: PaymentStarted, fail: PaymentFailed): Promise<void> {
    try {
      const answer: { tokenizationData?: { token?: string } } =
        await this.bridge.googlePay.makePaymentRequest({
          total: this.amount,
          gateway: 'mpgs',
          merchantId: this.paymentConfig.merchantId,
          currency: this.store?.currency || 'HKD',
          allowedPaymentMethods: this.googlePayService.getAllowedPaymentMethods(),
        });
      this.dialogService.superloading(true);
      success(this.charged({ session: parseJson(answer.tokenizationData?.token ?? '') }));
    } catch (error) {
      // An error with the message `cancelled` is dropped, so neither `success` nor `fail` hears of
      // it.
      if ((error as Error).message !== 'cancelled') fail(error as Error);
    }
  }
}
