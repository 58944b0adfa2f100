import { Directive, type DoCheck, ElementRef, inject, type OnInit } from '@angular/core';
import type {
  PaymentRequest,
  PaymentRequestTokenEvent,
  StripePaymentRequestButtonElementClickEvent,
} from '@stripe/stripe-js';
import { BaseTokenComponent, type PhoneWallet } from '../../framework/base/base-token.component';
import { buttonPlace } from '../../framework/base/button-place';
import { StripeService } from '../../framework/methods/stripe.service';
import { inSmallestUnit } from './smallest-unit';

/** The browser's wallet behind Stripe's button, which takes the place of the page's own. */
@Directive()
export abstract class BaseStripeWalletComponent
  extends BaseTokenComponent
  implements OnInit, DoCheck
{
  private readonly stripeService = inject(StripeService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected abstract readonly wallet: PhoneWallet;
  private request?: PaymentRequest;
  /** What the sheet would ask for if it opened now. */
  private askedAmount?: number;

  override ngOnInit(): void {
    super.ngOnInit();
    this.offerButton().catch(() => this.destroyRef.destroyed || this.tellScriptMissing());
  }

  /** The sheet can open in the task of the press, so its total follows the order's. Only runs if Eager. */
  ngDoCheck(): void {
    const { request } = this;
    if (!request || this.askedAmount === this.amount || request.isShowing()) return;
    request.update({ total: this.takeTotal() });
  }

  /** The page comes to this after a press that could not open the sheet at once. */
  startPayment(): void {
    this.askForPress(this.wallet, () => this.request?.show());
  }

  private async offerButton(): Promise<void> {
    const stripe = await this.stripeService.stripe(this.paymentConfig);
    const paymentRequest = this.stripeService.paymentRequest(stripe, {
      country: this.country,
      currency: this.currency.toLowerCase(),
      total: this.takeTotal(),
    });
    paymentRequest.on('token', (event) => this.zone.run(() => this.placeOrder(event)));
    const button = stripe.elements().create('paymentRequestButton', { paymentRequest });
    button.on('click', (event) => this.zone.run(() => this.buttonPressed(event)));

    const canPay = await paymentRequest.canMakePayment();
    const place = buttonPlace(this.element, this.REQUESTBTNID);
    if (!canPay || !place || this.destroyRef.destroyed) return;
    button.mount(place);
    this.destroyRef.onDestroy(() => button.destroy());
    this.request = paymentRequest;
    this.paymentInfoIsValid = this.isJsCreateCheckoutBtn = true;
  }

  /** The sheet opens at the press itself, unless the page has something to ask or to price first. */
  private buttonPressed(event: StripePaymentRequestButtonElementClickEvent): void {
    if (this.isReadyToPay?.()) return;
    event.preventDefault();
    this.preStartPaymentCallback?.();
  }

  private takeTotal(): { label: string; amount: number } {
    this.askedAmount = this.amount;
    const amount = inSmallestUnit(this.amount, this.currency);
    return { label: this.store?.brand?.name ?? this.context.brand?.name ?? '', amount };
  }

  /** The sheet stays open until it hears how the post has ended. */
  private placeOrder(event: PaymentRequestTokenEvent): void {
    const token = event.token?.id;
    this.touchFields();
    if (!token || !this.isValid()) return event.complete('fail');
    const end = (isPaid: boolean) => event.complete(isPaid ? 'success' : 'fail');
    this.payClickCallback?.(this.chargedOnSheet({ token }, end));
  }
}
