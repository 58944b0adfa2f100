import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  type OnInit,
  ViewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Stripe, StripeCardElement } from '@stripe/stripe-js';
import type { PaymentConfig } from '../../../core/context/init-document';
import { StripeService } from '../../framework/methods/stripe.service';
import { BasePaymentPage } from '../frame/base-payment-page';
import { PaymentFrameComponent } from '../frame/payment-frame.component';

/** Our style variables do not reach into Stripe's frame. */
const CARD_STYLE = { base: { fontSize: '16px', color: '#32325d', margin: '10px' } };

/** A card in Stripe's element, paid with its token. */
@Component({
  selector: 'app-stripe-creditcard',
  imports: [PaymentFrameComponent, TranslatePipe],
  template: `
    <app-payment-frame [heading]="title" (backed)="back()">
      <div class="page-card">
        <form id="payment-form" class="field" [class.wrong]="error">
          <span>{{ 'crm.credit-card-payment.credit-card-info' | translate }}</span>
          <div class="box"><div #cardPlace id="card-element" class="grow"></div></div>
          <small id="card-errors" role="alert">{{ error }}</small>
        </form>
      </div>
      <button
        type="button"
        class="next plain"
        [class.off]="!canPay"
        [disabled]="!canPay"
        (click)="payClicked()"
      >
        <span>Pay</span>
      </button>
    </app-payment-frame>
  `,
  styleUrls: ['../frame/payment-page.scss', '../../providers/stripe/stripe-fields.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StripeCreditcardPageComponent extends BasePaymentPage implements OnInit {
  private readonly stripeService = inject(StripeService);

  @ViewChild('cardPlace', { static: true }) private cardPlace!: ElementRef<HTMLElement>;

  protected readonly config = this.findConfig({ gateway: 'stripe', method: 'creditcard' });
  protected error?: string;
  private form?: { stripe: Stripe; card: StripeCardElement };

  static getPage(): string {
    return 'stripe-creditcard';
  }

  override ngOnInit(): void {
    super.ngOnInit();
    if (!this.config) return;
    this.mountCard(this.config).catch(() => (this.error = this.t.instant('payments.form-missing')));
  }

  async payClicked(): Promise<void> {
    if (!this.config || !this.form) {
      this.showAlert('', this.t.instant('payments.form-missing'));
      return;
    }
    this.superloading(true);
    const { token, error } = await this.form.stripe
      .createToken(this.form.card)
      .catch((thrown: Error) => ({ token: undefined, error: thrown }));
    this.error = error?.message;
    const { method, id, gateway } = this.config;
    if (token) this.placeOrder({ method, id, gateway, token: token.id });
    else this.superloading(false);
  }

  private async mountCard(config: PaymentConfig): Promise<void> {
    const stripe = await this.stripeService.stripe(config);
    if (this.destroyRef.destroyed) return;
    const card = stripe.elements().create('card', { style: CARD_STYLE });
    card.mount(this.cardPlace.nativeElement);
    this.destroyRef.onDestroy(() => card.destroy());
    this.form = { stripe, card };
  }
}
