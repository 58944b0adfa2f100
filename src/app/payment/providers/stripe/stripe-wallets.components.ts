import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { BrowserService } from '../../../platform/device/browser.service';
import type { OwnRow } from '../../framework/methods/payment-row';
import { injectSituation, inPlainBrowser } from '../../framework/methods/situation';
import { StripeService } from '../../framework/methods/stripe.service';
import { BaseStripeWalletComponent } from './base-stripe-wallet.component';
import { APPLE_PAY, GOOGLE_PAY } from './wallet-row';

@Component({
  selector: 'app-stripe-applepay',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StripeApplepayComponent extends BaseStripeWalletComponent {
  static override readonly row: OwnRow = {
    ...APPLE_PAY,
    when: ({ ios }, config) => ios && inject(StripeService).canMakePayment(config),
  };

  protected readonly wallet = 'Apple Pay';

  static override isAvailable(): boolean {
    return inPlainBrowser(injectSituation()()) && BrowserService.canApplePay();
  }
}

@Component({
  selector: 'app-stripe-googlepay',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StripeGooglepayComponent extends BaseStripeWalletComponent {
  static override readonly row: OwnRow = {
    ...GOOGLE_PAY,
    when: ({ android, inGooglePayMini }, config) =>
      android && !inGooglePayMini && inject(StripeService).canMakePayment(config),
  };

  protected readonly wallet = 'Google Pay';

  static override isAvailable(): boolean {
    if (BrowserService.isSupportNativeGooglePay()) return true;
    return inPlainBrowser(injectSituation()()) && BrowserService.canAndroidPay();
  }
}
