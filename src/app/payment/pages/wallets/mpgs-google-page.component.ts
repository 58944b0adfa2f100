/*
 * Pays an order with Google Pay through the hosting container. On opening, the page asks the host
 * whether the card method can be used and, alongside that, loads the script that draws the button.
 * A click sends the request to the host, and the token in its answer is parsed into the session
 * that goes out with the order.
 */
import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  type OnInit,
  ViewChild,
} from '@angular/core';
import { parseJson } from '../../../util/parse-json';
import { GooglePayClient } from '../../providers/google-pay/google-pay-client';
import { cardMethod } from '../../providers/google-pay/google-pay-requests';
import { PaymentFrameComponent } from '../frame/payment-frame.component';
import { BaseWalletPage } from './base-wallet-page';

/** Google Pay in the host's sheet, through the Mastercard gateway. Google's script draws the button. */
@Component({
  selector: 'app-mpgs-google',
  imports: [PaymentFrameComponent],
  template: `
    <app-payment-frame [heading]="title" [member]="member" (backed)="back()">
      <div #buttonPlace id="pay-button"></div>
    </app-payment-frame>
  `,
  styleUrl: '../frame/payment-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MpgsGooglePageComponent extends BaseWalletPage implements OnInit {
  /**
   * `static: true` makes the element available in `ngOnInit`, where the button's drawing is
   * started.
   */
  @ViewChild('buttonPlace', { static: true }) private buttonPlace!: ElementRef<HTMLElement>;

  protected readonly config = this.findConfig({ gateway: 'mpgs', method: 'google' });
  /**
   * Built from `config`, so it must stay below it. The same object serves the availability check,
   * the payment request and the order's parameters.
   */
  private readonly method = cardMethod(this.config ?? {});
  private readonly client = new GooglePayClient();

  static getPage(): string {
    return 'mpgs-google';
  }

  override ngOnInit(): void {
    super.ngOnInit();
    // Outside a host `canPay` is false, so neither the question nor the script is started.
    if (!this.canPay) return;
    // A negative answer only shows the alert. It doesn't stop the button from being drawn.
    this.host?.isGooglePayable?.([this.method], (answer) => {
      if (!answer?.result) this.zone.run(() => this.showUnavailable());
    });
    this.client.load().then(
      () => this.client.drawButton(this.buttonPlace.nativeElement, () => this.payClicked()),
      () => this.showUnavailable(),
    );
  }

  payClicked(): void {
    const { country, currency } = this.context;
    if (!country || !currency) {
      this.showAlert('Error', 'Incorrect currency');
      return;
    }
    const request = {
      total: this.order?.grandTotal,
      gateway: 'mpgs',
      merchantId: this.config?.merchantId,
      countryCode: country,
      currency,
      allowedPaymentMethods: [this.method],
    };
    this.host?.requestGooglePay?.(request, (answer) =>
      this.zone.run(() => this.take(answer?.tokenizationData?.token)),
    );
  }

  /**
   * A missing token becomes an empty string, and no order is placed unless parsing yields
   * something. `session` is spread last, so neither the configuration nor the method's parameters
   * can replace it.
   */
  private take(token = ''): void {
    const session = parseJson(token);
    if (session) this.placeOrder({ ...this.config, ...this.method.parameters, session });
  }

  private showUnavailable(): void {
    // The script or the host may answer after the guest has left, when an alert would appear over
    // another page.
    if (this.destroyRef.destroyed) return;
    this.showAlert('Payment Error', 'GPay is not available or cards not supported.');
  }
}
