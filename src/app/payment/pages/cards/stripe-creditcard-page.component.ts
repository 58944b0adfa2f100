/*
 * Has Stripe's element turn the card into a token and posts that token with the order. The element
 * is mounted in `ngOnInit`, and `payClicked` refuses to go on until it is there. The overlay spans
 * both the making of the token and the post, so that the page stays covered between them.
 */
import { ChangeDetectionStrategy, Component, type OnInit, ViewChild } from '@angular/core';
import { StripeCardFieldComponent } from '../../providers/stripe/cards/stripe-card-field.component';
import { BasePaymentPage } from '../frame/base-payment-page';
import { PaymentFrameComponent } from '../frame/payment-frame.component';

/** A card in Stripe's element, paid with its token. */
@Component({
  selector: 'app-stripe-creditcard',
  imports: [PaymentFrameComponent, StripeCardFieldComponent],
  template: `
    <app-payment-frame [heading]="title" (backed)="back()">
      <app-stripe-card-field class="page-card" label="crm.credit-card-payment.credit-card-info" />
      <button
        type="button"
        class="next plain once-seen"
        [class.off]="!canPay"
        [disabled]="!canPay"
        (click)="payClicked()"
      >
        <span>Pay</span>
      </button>
    </app-payment-frame>
  `,
  styleUrl: '../frame/payment-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StripeCreditcardPageComponent extends BasePaymentPage implements OnInit {
  @ViewChild(StripeCardFieldComponent, { static: true }) private field!: StripeCardFieldComponent;

  protected readonly config = this.findConfig({ gateway: 'stripe', method: 'creditcard' });

  static getPage(): string {
    return 'stripe-creditcard';
  }

  override ngOnInit(): void {
    super.ngOnInit();
    if (this.config) void this.field.mount(this.config);
  }

  async payClicked(): Promise<void> {
    if (!this.config || !this.field.mounted) {
      this.showAlert('', this.t.instant('payments.form-missing'));
      return;
    }
    this.superloading(true);
    const token = await this.field.createToken();
    // Just three members are copied, so the configuration's `key` is not posted.
    const { method, id, gateway } = this.config;
    // `placeOrder` takes the overlay over and ends it; without a token nobody else would.
    if (token) this.placeOrder({ method, id, gateway, token: token.id });
    else this.superloading(false);
  }
}
