/*
 * Pays with Google's button in a plain browser. Google's token for the chosen card is exchanged at
 * Omise for a token of its own, and the order is started with that one. The request to Google
 * names Omise as the gateway, with the same key that the exchange uses later. Both Omise's script
 * and the button are prepared when the component opens.
 */
import { Component, type OnInit } from '@angular/core';
import { BrowserService } from '../../../../platform/device/browser.service';
import type { OwnRow } from '../../../framework/methods/payment-row';
import { injectSituation, inPlainBrowser } from '../../../framework/methods/situation';
import { BaseGooglePayComponent } from '../../google-pay/base-google-pay.component';
import { GooglePayClient } from '../../google-pay/google-pay-client';
import { cardMethod, paymentRequest, transaction } from '../../google-pay/google-pay-requests';
import { createOmiseToken, INVALID_CARD, loadOmise, OMISE_MISSING } from './omise';

/** Google's button gives a token, which Omise exchanges for one of its own. */
@Component({ selector: 'app-omise-google', template: '' })
export class OmiseGoogleComponent extends BaseGooglePayComponent implements OnInit {
  static override readonly row: OwnRow = {
    gateway: 'omise',
    method: 'google',
    name: 'google',
    icons: ['google'],
    preload: true,
  };

  static readonly preloadScript_static = loadOmise;

  /**
   * Without `isSandbox` in the configuration, real payments are made.
   */
  protected readonly client = new GooglePayClient(
    this.paymentConfig.isSandbox ? 'TEST' : 'PRODUCTION',
  );

  /** Not in a phone app with a Google Pay handler: Omise cannot pay through that. */
  static override isAvailable(): boolean {
    if (BrowserService.isSupportNativeGooglePay()) return false;
    return inPlainBrowser(injectSituation()()) && BrowserService.canAndroidPay();
  }

  override ngOnInit(): void {
    super.ngOnInit();
    loadOmise(this.configService);
    // Not awaited, so the component is set up while the button is still being prepared.
    void this.offerButton();
  }

  /**
   * Returns at once, with the overlay off, while Google's sheet is still to be answered. It takes
   * no callback: `payInBrowser` looks up `payClickCallback` when the token is there.
   */
  startPayment(): void {
    this.dialogService.superloading(false);
    void this.payInBrowser();
  }

  protected paymentRequest(): google.payments.api.PaymentDataRequest {
    const { key, allowedCardNetworks, merchantId, merchantName } = this.paymentConfig;
    // Two merchants are meant here. The `merchantId` of the gateway is Omise's public key, while
    // the configuration's own `merchantId` tells Google who is selling. "PAN_ONLY" asks for cards
    // kept in the Google account, not for device tokens.
    const method = cardMethod({
      gateway: 'omise',
      merchantId: key,
      allowedAuthMethods: ['PAN_ONLY'],
      allowedCardNetworks,
    });
    // An empty id or name is left out altogether, not sent as an empty member.
    const merchant = { ...(merchantId && { merchantId }), ...(merchantName && { merchantName }) };
    return paymentRequest([method], transaction(this.amount, this.currency), merchant);
  }

  protected async payInBrowser(): Promise<void> {
    const data = await this.askForToken();
    // Without a token from Google there is nothing to exchange, and no order is started.
    if (!data) return;
    const wallet = { method: 'googlepay', data };
    const answer = await createOmiseToken(
      this.configService,
      this.paymentConfig.key,
      'tokenization',
      wallet,
    );
    if (!answer) return this.tell(OMISE_MISSING);
    // The `id` alone decides here. The security code check of the card form does not apply, since
    // no code was typed.
    if (!answer.id) return this.tell(answer.message, this.t.instant(INVALID_CARD));
    this.start((result) => this.payClickCallback?.(result), { token: answer.id });
  }
}
