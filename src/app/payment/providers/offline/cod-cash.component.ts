/*
 * Lets a guest who pays at the door say what amount will be handed over. One method judges the
 * typed amount against the order's total, and both the validity of the form and the number kept in
 * the order context rest on it. That number is written at every change and once more when payment
 * starts, before the base class passes on the charge.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderManager } from '../../../engine/order/order-manager';
import type { PaymentStarted } from '../../framework/methods/payment-records';
import { OfflinePaymentComponent, type OfflineRow } from './offline-payment.component';

/** Cash for the rider, who may want to know how much change to bring. */
@Component({
  selector: 'app-cod-cash',
  imports: [ReactiveFormsModule, TranslatePipe],
  templateUrl: './cod-cash.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CodCashComponent extends OfflinePaymentComponent {
  static override readonly row: OfflineRow = {
    gateway: 'cash',
    method: 'cod',
    name: 'cod',
    icons: ['cash'],
  };

  private readonly orderManager = inject(OrderManager);

  protected readonly cashNumber = new FormControl<number | null>(null);

  constructor() {
    super();
    // The context can still hold the number of an earlier checkout, which must not go out with
    // this order.
    this.orderContext.codCashNumber = 0;
    this.cashNumber.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.cashNumberChangeHandle());
  }

  override isValid(): boolean {
    return super.isValid() && !this.fault();
  }

  override touchFields(): void {
    super.touchFields();
    this.cashNumber.markAsTouched();
  }

  override startPayment(success: PaymentStarted): void {
    // The total may have moved since the last keystroke. If 100 was typed for 100 and a tip makes
    // it 105, the stored 100 turns into 0 here.
    this.cashNumberChangeHandle();
    super.startPayment(success);
  }

  protected showHowMuchUi(): boolean {
    const isDelivery = this.scope.isCart && this.orderManager.mode === 'delivery';
    // A total of 0, which also stands for a missing order, leaves nothing to give change for.
    return isDelivery && !!this.paymentConfig.showCodIntendedPayAmount && this.total > 0;
  }

  /** Judged at every look, since a tip or a code changes the total after the amount was typed. */
  protected fault(): 'required' | 'cashNumberInvalid' | null {
    // Where the field is not shown it can have no fault, or the guest would be stopped by
    // something out of sight.
    if (!this.showHowMuchUi()) return null;
    const amount = this.cashNumber.value;
    const isOptional = this.paymentConfig.intendedPayAmountOptional;
    // Only an empty field is null. A typed 0 goes on to the comparison and is too little for a
    // total of 100, while exactly 100 is enough.
    if (amount === null) return isOptional ? null : 'required';
    return amount < this.total && (!isOptional || amount > -1) ? 'cashNumberInvalid' : null;
  }

  private cashNumberChangeHandle(): void {
    // An amount with a fault and an empty field are both stored as 0: for a total of 100, typing
    // 50 gives 0 and typing 150 gives 150.
    this.orderContext.codCashNumber = this.fault() ? 0 : (this.cashNumber.value ?? 0);
  }

  private get total(): number {
    return this.order?.grandTotal ?? 0;
  }
}
