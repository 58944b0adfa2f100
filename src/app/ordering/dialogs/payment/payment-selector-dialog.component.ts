/*
 * Loads the payment methods the order supports, lets the guest pick one and leads on to the
 * checkout. A pick is kept as the selected entry and tracked; an entry without a label then goes
 * straight on, while a labelled one leaves the dialog open. The choice travels in the shared
 * `PaymentManager`, not in the URL, so it is stored before the route changes. A failed load closes
 * the dialog and shows the error.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  type OnInit,
  ViewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderContext } from '../../../core/context/order/order-context';
import { OrderManager } from '../../../engine/order/order-manager';
import {
  BasePaymentSelector,
  type PaymentEntry,
  PaymentLogosComponent,
  PaymentManager,
} from '../../../payment';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { DialogFrameComponent } from '../parts/frame/dialog-frame.component';

/** Asks how the guest will pay, and leads on to a checkout that starts with that choice. */
@Component({
  selector: 'app-payment-selector-dialog',
  imports: [DialogFrameComponent, PaymentLogosComponent, TranslatePipe],
  hostDirectives: [UsesPatterns],
  templateUrl: './payment-selector-dialog.component.html',
  styleUrl: './payment-selector-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymentSelectorDialogComponent extends BasePaymentSelector implements OnInit {
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly paymentManager = inject(PaymentManager);
  private readonly destroyRef = inject(DestroyRef);

  /** Under a long list of methods they would come unseen. */
  @ViewChild('subPayments')
  protected set subPayments(group: ElementRef<HTMLElement> | undefined) {
    // The query hands over undefined while the group is not rendered, hence the `?.`. With
    // `nearest` the view moves no further than needed, and not at all when the group is already in
    // sight.
    group?.nativeElement.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
  }

  override ngOnInit(): void {
    super.ngOnInit();
    // Angular does not wait for a promise here, so `initPayments` has to catch a failed load
    // itself.
    void this.initPayments();
  }

  protected paymentSelected(entry: PaymentEntry): void {
    const { name, gateway, method } = entry;
    // Gateway and method both `card` with the name `Visa` report `Visa`; without a name, or with a
    // gateway that differs, the method is reported.
    const reported = (gateway === method && name) || method;
    const { order } = this.orderManager;
    this.selectedConfig = entry;
    if (order) this.analyticsService.trackSelectedPaymentMethod(reported, gateway, order);
    if (!entry.label) this.goToCheckoutPage(entry, null);
  }

  protected goToCheckoutPage(config: PaymentEntry, subPayment: string | null): void {
    const { overrideMode } = this.navParams.input;
    this.paymentManager.preSelectPayment = { config, subPayment };
    this.routingService.navigate(`/order/store/${this.orderContext.storeId}/checkout`, {
      queryParams: { back: true, ...(!!overrideMode && { overrideMode }) },
    });
  }

  private async initPayments(): Promise<void> {
    const { payments, mode } = this.orderContext;
    try {
      this.supportedConfigs = await this.paymentManager.getSupportedPayments(payments, mode);
    } catch (error) {
      // The dialog may have gone while the list was loading. Then there is nothing left to close,
      // and the error is dropped.
      if (!this.destroyRef.destroyed) await this.giveUp(error);
    }
  }

  /** Without a list the dialog is of no use. The guest can press the cart's button again. */
  private async giveUp(error: unknown): Promise<void> {
    this.routingService.navigateCloseModal();
    // The step back in the history would close the alert too.
    await this.routingService.historySettled();
    this.dialogService.showError(error);
  }
}
