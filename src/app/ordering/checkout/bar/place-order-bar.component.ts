/*
 * Turns a Bar, which is plain data, into the working end of the checkout. Label, amount and grey
 * state are getters, so they follow the bar, the order and the checkout's state without being
 * stored. An edit of the cart overrides all three: the label asks to confirm the cart, no amount
 * shows and the button is not grey. The work behind a press lies in the pay gate, the table order
 * and the repayment, which the actions table connects to the bar.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { CartService } from '../../../engine/cart/cart.service';
import { OrderManager } from '../../../engine/order/order-manager';
import { ThrottleClickDirective } from '../../../shared/directives/throttle-click.directive';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { CheckoutState } from '../page/checkout-state';
import { PayGate } from '../placing/pay-gate';
import { Repayment } from '../placing/repayment';
import { TableOrder } from '../placing/table-order';
import { CheckoutPayments } from '../pricing/checkout-payments';
import { OfferedPayments } from '../pricing/payments/offered-payments';
import { PayButton } from '../pricing/payments/pay-button';
import { PricingAlerts } from '../pricing/pricing-alerts';
import { amountOn, type Bar } from './bars';
import { SmallPrintComponent } from './small-print.component';

const PLACE_ORDER = 'byod.pages.checkout-page.place-order';
/** What has been ordered already is only paid. */
const PAY = 'byod.pages.checkout-page.pay';

/**
 * The Record type demands a label for each action, so a new action in Bar does not compile until
 * it has one here.
 */
const LABELS: Record<Bar['action'], string> = {
  place: PLACE_ORDER,
  save: 'byod.pages.checkout-page.save-order',
  sendToTable: PLACE_ORDER,
  payBill: PAY,
  repay: PAY,
};

/** The end of the checkout: what stands in the order's way, the small print, and the button. */
@Component({
  selector: 'app-place-order-bar',
  imports: [
    IconComponent,
    PriceDisplayPipe,
    SmallPrintComponent,
    ThrottleClickDirective,
    TranslatePipe,
  ],
  templateUrl: './place-order-bar.component.html',
  styleUrl: './place-order-bar.component.scss',
  host: { '[class]': "bar.fixed ? 'foot-bar' : 'page-card'" },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PlaceOrderBarComponent {
  private readonly orderManager = inject(OrderManager);
  private readonly cartService = inject(CartService);
  private readonly payGate = inject(PayGate);
  private readonly tableOrder = inject(TableOrder);
  private readonly repayment = inject(Repayment);
  private readonly offered = inject(OfferedPayments);
  protected readonly context = inject(MainContext);
  protected readonly state = inject(CheckoutState);
  protected readonly alerts = inject(PricingAlerts);
  protected readonly payments = inject(CheckoutPayments);
  protected readonly payButton = inject(PayButton);

  /**
   * Also picks the host's class: 'foot-bar' when fixed, else 'page-card'.
   */
  @Input({ required: true }) bar!: Bar;

  /**
   * Placing, saving and paying a bill share one call without arguments, so the gate is not told
   * here which of them was pressed.
   */
  protected readonly actions: Record<Bar['action'], () => unknown> = {
    place: () => this.payGate.press(),
    save: () => this.payGate.press(),
    sendToTable: () => this.tableOrder.placeBYODOrder(),
    payBill: () => this.payGate.press(),
    repay: () => this.repayment.repaymentClicked(),
  };

  protected get label(): string {
    // Comes before the lookup, so a bar whose action is 'place' regains its own label as soon as
    // the edit ends.
    if (this.state.isEditing) return 'byod.pages.checkout-page.confirm-cart';
    return LABELS[this.bar.action];
  }

  /**
   * Undefined stands for a button without a figure. With totals hidden, a charge of 89 disappears
   * from the standard bar in the column but stays on the fixed one, which does not set
   * `hidesTotal`.
   */
  protected get amount(): number | undefined {
    if (this.state.isEditing) return undefined;
    return amountOn(this.bar, this.orderManager.order, this.cartService.isHideTotal());
  }

  /** A grey button still takes the press, whose checks then lead to what is missing. */
  protected get isGreyed(): boolean {
    // The bars of pre-orders and table orders define no `greyed`, so neither check runs for them.
    if (this.state.isEditing || !this.bar.greyed) return false;
    // A bill takes over 'pay' from the standard bar; the second check serves the repay bar.
    return this.bar.greyed === 'pay'
      ? this.payButton.checkPayButtonDisable()
      : this.payButton.checkRepaymentButtonDisable();
  }

  /** The chosen method has put a button of its own into one of the providers' places. */
  protected get hasProviderButton(): boolean {
    // With no payment instance the optional chain gives undefined, which becomes false here.
    return !!this.payments.paymentInstance?.isJsCreateCheckoutBtn;
  }

  /** A provider's button cannot confirm an edited cart, so ours stays for that. */
  protected get pays(): boolean {
    // `greyed` doubles as the sign that payment happens at this bar, so this is false for
    // pre-orders and table orders even outside an edit.
    return !!this.bar.greyed && !this.state.isEditing;
  }

  protected retry(): void {
    // The flag decides whether the payment methods are refreshed together with the new price.
    this.state.askForPrice({ refreshPayments: this.offered.isInitPaymentWithCalOrder });
  }
}
