import {
  ChangeDetectionStrategy,
  Component,
  type DoCheck,
  type ElementRef,
  inject,
  type OnInit,
  ViewChild,
} from '@angular/core';
import type { Stripe, StripeElements, StripePaymentElement } from '@stripe/stripe-js';
import { OUTCOME_UNKNOWN } from '../../../core/backend/post-outcome';
import type { Order } from '../../../model/order/order';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { DELAYS } from '../../../util/delays';
import { BaseTokenComponent, NOT_PAID } from '../../framework/base/base-token.component';
import { redirectAddresses } from '../../framework/methods/payment-addresses';
import type { PaymentStarted, PostedOrderResponse } from '../../framework/methods/payment-records';
import type { OwnRow } from '../../framework/methods/payment-row';
import { StripeService } from '../../framework/methods/stripe.service';
import { ChargeCheck, type Confirmation, isConfirmed, leavesDoubt } from './confirmation';
import { showConfirmingOverlay } from './confirming-overlay';

interface Intent {
  clientSecret: string;
  paymentIntentId: string;
}

interface Mounted {
  stripe: Stripe;
  elements: StripeElements;
  element: StripePaymentElement;
  paymentIntentId: string;
  amount: number;
}

/** Stripe's payment element, which offers every method of the account on an intent made beforehand. */
@Component({
  selector: 'app-stripe-v2-methods-payment',
  imports: [IconComponent],
  template: `
    <!-- Enter inside Stripe's frame submits this form, which would load the page anew. -->
    <form
      id="stripe-v2-payment-form"
      class="field"
      [class.wrong]="error"
      (submit)="$event.preventDefault()"
    >
      <div #elementPlace id="stripe-v2-payment-element">Card details</div>
      <small id="stripe-v2-error-message" role="alert">
        @if (error) {
          <app-icon source="mat" name="error_outline" size="16" />
          <span class="grow">{{ error }}</span>
        }
      </small>
    </form>
  `,
  styleUrl: './cards/stripe-fields.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StripeV2MethodsPaymentComponent extends BaseTokenComponent implements OnInit, DoCheck {
  static override readonly row: OwnRow = {
    gateway: 'stripeV2',
    method: 'auto',
    name: ({ sub }) => sub || 'stripe',
    icons: ({ sub }) => [sub || 'creditcard'],
  };

  private readonly stripeService = inject(StripeService);
  private readonly check = new ChargeCheck(() => this.paymentConfig.id);

  @ViewChild('elementPlace', { static: true }) private elementPlace!: ElementRef<HTMLElement>;

  override paymentInfoIsValid = true;
  protected error?: string;
  private mounted?: Mounted;
  /** Counts the mountings, of which only the newest ends. */
  private mountings = 0;
  /** Nothing is typed into the element, so that another can take its place. */
  private isEmpty = true;
  private seenAmount?: number;
  private following?: ReturnType<typeof setTimeout>;

  override ngOnInit(): void {
    super.ngOnInit();
    const returnUrl = this.returnAddress(this.order);
    const cancelUrl = this.returnAddress(this.order, false);
    Object.assign(this.paymentConfig, { returnUrl, cancelUrl, pendingUrl: returnUrl });
    this.destroyRef.onDestroy(() => {
      clearTimeout(this.following);
      this.mounted?.element.destroy();
    });
    this.whileBusy(() => this.mountElement()).catch(
      () => (this.error = this.t.instant('payments.form-missing')),
    );
  }

  /** An order that is being changed has many amounts, one after the other. Only runs if Eager. */
  ngDoCheck(): void {
    if (!this.mounted || this.amount === this.seenAmount) return;
    this.seenAmount = this.amount;
    clearTimeout(this.following);
    this.following = setTimeout(() => void this.matchAmount(), DELAYS.intentAmount);
  }

  /** Checks what was typed before anything is posted. */
  async startPayment(success: PaymentStarted): Promise<void> {
    if (!this.mounted || !(await this.matchAmount())) return this.tellScriptMissing();
    const { elements, paymentIntentId } = this.mounted;
    const { error } = await elements.submit().catch((thrown: Error) => ({ error: thrown }));
    if (error) return this.showError(error.message);
    const order = await this.check.paidOrder();
    if (order) this.leave(order);
    else this.start(success, { paymentIntentId });
  }

  override async paymentUniqueHandle({ data: order, charge }: PostedOrderResponse): Promise<void> {
    if (!this.mounted) return this.finish(NOT_PAID);
    const { stripe, elements } = this.mounted;
    const confirmParams = { return_url: charge?.returnUrl || this.returnAddress(order) };
    this.error = undefined;
    await showConfirmingOverlay(this.dialogService);
    // Some methods are paid for at a page of their bank. The script leads there, and nobody answers.
    this.exit.isLeaving = true;
    const confirmed: Confirmation = await stripe
      .confirmPayment({ elements, confirmParams, redirect: 'if_required' })
      .catch((error: Error) => ({ error }));
    this.exit.isLeaving = false;
    const { error } = confirmed;
    if (!error || isConfirmed(confirmed)) return this.leave(order);
    if (!leavesDoubt(error)) return this.showError(error.message);
    const paid = await this.check.paidOrder(charge?.id);
    if (paid) this.leave(paid);
    else this.showError(this.t.instant(OUTCOME_UNKNOWN));
  }

  /** Unlike the usual way back it names an order that has its id already. */
  private returnAddress(
    order: Order | PlacedOrder | null | undefined,
    endsCart = this.scope.endsCart,
  ): string {
    const { returnUrl } = redirectAddresses(order, location.href, endsCart);
    return order?.id ? returnUrl.replace('@orderId', String(order.id)) : returnUrl;
  }

  private leave(order: PlacedOrder): void {
    this.dialogService.superloading(false);
    this.goDetailHandle(order);
  }

  private showError(message?: string): void {
    this.dialogService.superloading(false);
    this.error = message;
    // The guest has pressed the button at the foot of a long page.
    this.elementPlace.nativeElement.scrollIntoView({ block: 'center' });
  }

  /** The element names its intent's amount, and a wallet's sheet asks for that. False after a failure. */
  private async matchAmount(): Promise<boolean> {
    // A cart that has become an order is empty, and asks for nothing.
    const isOutdated = this.amount > 0 && this.mounted?.amount !== this.amount;
    if (!isOutdated || !this.isEmpty) return true;
    return this.mountElement().then(
      () => true,
      () => false,
    );
  }

  private async mountElement(): Promise<void> {
    const { amount } = this;
    const mounting = ++this.mountings;
    const [intent, stripe] = await Promise.all([
      this.preparePayment<Intent>(),
      this.stripeService.stripe(this.paymentConfig),
    ]);
    const isNewest = mounting === this.mountings;
    if (!intent || !isNewest || !this.isEmpty || this.destroyRef.destroyed) return;
    const elements = stripe.elements({ clientSecret: intent.clientSecret, appearance: {} });
    // The post lies between the press and a sheet, and Safari opens none so late.
    const element = elements.create('payment', { wallets: { applePay: 'never' } });
    element.on('change', ({ empty }) => (this.isEmpty = empty));
    this.mounted?.element.destroy();
    element.mount(this.elementPlace.nativeElement);
    this.mounted = { stripe, elements, element, paymentIntentId: intent.paymentIntentId, amount };
  }
}
