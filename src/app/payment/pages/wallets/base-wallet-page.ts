import { Directive } from '@angular/core';
import { readFailure } from '../../../ui/failure';
import { BasePaymentPage } from '../frame/base-payment-page';

/** A page that pays through the phone's wallet, whose sheet only a hosting container can open. */
@Directive()
export abstract class BaseWalletPage extends BasePaymentPage {
  protected readonly host = this.context.app?.externalService;

  override get canPay(): boolean {
    return super.canPay && !!this.host;
  }

  protected override onUnpaid(): void {
    this.showFailure();
  }

  protected override onFailure(error: unknown): void {
    this.showFailure(readFailure(error).status);
  }

  protected showFailure(status?: number): void {
    const title = this.t.instant('crm.payment.payment-failed') + (status ? ` (${status})` : '');
    this.showAlert(title, this.t.instant('crm.payment.payment-failed-msg'));
  }
}
