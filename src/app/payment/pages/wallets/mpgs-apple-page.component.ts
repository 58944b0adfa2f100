/*
 * Pays an order with Apple Pay by asking the hosting container to open its sheet. A click sends
 * the request, the host's answer is reduced to a session, and the session is placed with the
 * order. The end of that order, paid or not, is reported back to the host before the base class
 * reacts.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { type ApplePayResult, applePaySessionOf } from '../../providers/mpgs/apple-pay-result';
import { PaymentFrameComponent } from '../frame/payment-frame.component';
import { BaseWalletPage } from './base-wallet-page';

/** Apple Pay in the host's sheet, through the Mastercard gateway. */
@Component({
  selector: 'app-mpgs-apple',
  imports: [PaymentFrameComponent],
  template: `
    <app-payment-frame [heading]="title" [member]="member" (backed)="back()">
      <button
        type="button"
        class="next plain once-seen"
        [class.apple-pay-button]="canPay"
        [class.off]="!canPay"
        [disabled]="!canPay"
        (click)="payClicked()"
      >
        <span>Apple Pay</span>
      </button>
    </app-payment-frame>
  `,
  styleUrl: '../frame/payment-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MpgsApplePageComponent extends BaseWalletPage {
  protected readonly config = this.findConfig({ gateway: 'mpgs', method: 'apple', sub: 'direct' });

  static getPage(): string {
    return 'mpgs-apple';
  }

  payClicked(): void {
    const { config, context } = this;
    // An empty `merchantIdentifier` falls back to the app's own setting because of `||`. The two
    // lists use `??`, so an empty list in the configuration is sent as it is.
    const request = {
      items: [{ label: context.brand?.name, amount: this.order?.grandTotal }],
      merchantIdentifier:
        config?.['merchantIdentifier'] || this.configService.get('applePayMerchantId'),
      countryCode: context.country,
      currencyCode: context.currency,
      billingAddressRequirement: 'none',
      shippingAddressRequirement: 'none',
      shippingType: 'store',
      merchantCapabilities: config?.['merchantCapabilities'] ?? ['3ds', 'debit', 'credit'],
      supportedNetworks: config?.['supportedNetworks'] ?? ['visa', 'masterCard'],
    };
    // The host calls back from outside Angular, hence `zone.run`. A host without this method
    // leaves the click without effect.
    this.host?.requestApplePay?.(request, (result) => this.zone.run(() => this.take(result)));
  }

  protected override onPaid(): void {
    this.host?.completeApplePay?.('success');
    super.onPaid();
  }

  /**
   * The base class comes here both for an unpaid answer and for an error, so this one override
   * reports either to the host.
   */
  protected override showFailure(status?: number): void {
    this.host?.completeApplePay?.('failure');
    super.showFailure(status);
  }

  private take(result?: ApplePayResult): void {
    const session = applePaySessionOf(result);
    // Without a session no order is placed, and only the loading state ends.
    if (session) this.placeOrder({ ...this.config, session });
    else this.loading(false);
  }
}
