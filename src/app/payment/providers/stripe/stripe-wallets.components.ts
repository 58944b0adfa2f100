import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BrowserService } from '../../../platform/device/browser.service';
import { injectSituation, inPlainBrowser } from '../../framework/methods/situation';
import { BaseStripeWalletComponent } from './base-stripe-wallet.component';

@Component({
  selector: 'app-stripe-applepay',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StripeApplepayComponent extends BaseStripeWalletComponent {
  override heading = 'pay.components.stripe-apple-pay.apple-pay';

  constructor() {
    super();
    this.initPaymentConfig({ gateway: 'stripe', method: 'apple' });
  }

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
  override heading = 'pay.components.stripe-google-pay.google-pay';

  constructor() {
    super();
    this.initPaymentConfig({ gateway: 'stripe', method: 'google' });
  }

  static override isAvailable(): boolean {
    if (BrowserService.isSupportNativeGooglePay()) return true;
    return inPlainBrowser(injectSituation()()) && BrowserService.canAndroidPay();
  }
}
