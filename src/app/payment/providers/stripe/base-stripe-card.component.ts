/*
 * Takes card payments through Stripe's element, or with a saved card. On init the element is
 * created and mounted, and its change events keep the error text and the completeness of the card
 * up to date. Paying turns the entered card into a token, while a saved card skips Stripe
 * altogether. Subclasses only decide what the charge looks like in either case.
 */
import { Directive, type ElementRef, inject, type OnInit, ViewChild } from '@angular/core';
import type { Stripe, StripeCardElement, StripeElementStyle, Token } from '@stripe/stripe-js';
import type { CardToken } from '../../../engine/models/member/card-token';
import { BaseCardComponent } from '../../framework/cards/base-card.component';
import type {
  Charge,
  PaymentFailed,
  PaymentStarted,
} from '../../framework/methods/payment-records';
import { StripeService } from '../../framework/methods/stripe.service';

/** A card in Stripe's card element. */
@Directive()
export abstract class BaseStripeCardComponent extends BaseCardComponent implements OnInit {
  private readonly stripeService = inject(StripeService);

  /**
   * Static, so that it is already there when ngOnInit mounts the card.
   */
  @ViewChild('cardPlace', { static: true }) private cardPlace!: ElementRef<HTMLElement>;

  override heading = 'pay.components.stripe-creditcard.credit-card';
  /** Stands under the element. */
  protected error?: string;
  protected stripe?: Stripe;
  protected card?: StripeCardElement;

  protected abstract savedCardCharge(card: CardToken): Charge;

  protected abstract newCardCharge(token: Token): Charge;

  /**
   * The context's country goes before the store's. Only "HK" hides the postal code; with no
   * country known it is asked for.
   */
  get needPostal(): boolean {
    return (this.context.country || this.context.store?.country) !== 'HK';
  }

  override ngOnInit(): void {
    super.ngOnInit(true);
    this.mountCard().catch(() => {
      this.error = this.t.instant('payments.form-missing');
      this.goOnWithoutFields();
    });
  }

  override touchFields(): void {
    super.touchFields();
    if (this.paymentInfoIsValid) return;
    // Keeps a message that Stripe has already given, which says more than "incomplete".
    this.error ??= this.t.instant('pay.components.stripe-creditcard.incomplete');
  }

  async startPayment(success: PaymentStarted, fail: PaymentFailed): Promise<void> {
    const { savedCard, stripe, card } = this;
    // Comes before the check for Stripe, so a saved card can be charged even if the script did not
    // load.
    if (savedCard) return success(this.charged(this.savedCardCharge(savedCard)));
    if (!stripe || !card) return this.tellScriptMissing();

    // A rejected promise is brought into the same shape as Stripe's own error result, so both end
    // in fail.
    const { token, error } = await stripe
      .createToken(card)
      .catch((thrown: Error) => ({ token: undefined, error: thrown }));
    this.error = error?.message;
    if (token) this.start(success, this.newCardCharge(token));
    else fail(error);
  }

  private async mountCard(): Promise<void> {
    const stripe = await this.stripeService.stripe(this.paymentConfig);
    // The component may have gone while the script was loading; mounting then would leave an
    // element that nobody destroys.
    if (this.destroyRef.destroyed) return;
    const place = this.cardPlace.nativeElement;
    const options = { hidePostalCode: !this.needPostal, style: styleOf(place) };
    const card = stripe.elements().create('card', options);
    card.on('change', ({ complete, error }) =>
      this.zone.run(() => {
        this.error = error?.message;
        this.setNewCardComplete(complete);
      }),
    );
    card.mount(place);
    this.destroyRef.onDestroy(() => card.destroy());
    // Set only after mounting, so startPayment never meets a half-built card.
    this.stripe = stripe;
    this.card = card;
  }
}

/** Our style variables do not reach into Stripe's frame, so it is given their values. */
function styleOf(place: Element): StripeElementStyle {
  // Read from the mounted place, so the colours are those in force there.
  const style = getComputedStyle(place);
  const colour = (name: string) => ({ color: style.getPropertyValue(name) });
  const font = { fontFamily: style.fontFamily, fontSize: '16px' };
  return { base: { ...font, ...colour('--ink'), '::placeholder': colour('--ink-soft') } };
}
