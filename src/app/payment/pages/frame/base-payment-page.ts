/*
 * Posts the fee order with the charge a subclass has prepared, and leads on from the answer. A
 * subclass supplies `config`, gathers its payment data and calls `placeOrder`, which ends in
 * `onPaid`, `onUnpaid` or `onFailure`; each of these can be overridden. `stage` guards the way:
 * one post runs at a time, and none follows a payment.
 */
import { Directive, inject, type OnInit } from '@angular/core';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import type { Charge, PostedCharge } from '../../framework/methods/payment-records';
import { OrderService } from '../order.service';

export type PostedFee = Pick<PlacedOrder, 'paid'> & { charge?: PostedCharge };

/** A page that pays the order of `OrderService` in one way, and posts it itself. */
@Directive()
export abstract class BasePaymentPage extends CrmBasePage implements OnInit {
  /**
   * Read once when the page is created, so the opener must fill `OrderService` before it navigates
   * here.
   */
  protected readonly order = inject(OrderService).order;
  protected abstract readonly config: PaymentConfig | undefined;

  /** Only an open order is posted: another post might take the money twice. */
  private stage: 'open' | 'posting' | 'paid' = 'open';

  static isAvailable(): boolean {
    return true;
  }

  /** A key. */
  get title(): string {
    const isPending = this.context.membership?.status === 'pending';
    return isPending ? 'crm.payment.activate-membership' : 'crm.payment.renew-membership';
  }

  get canPay(): boolean {
    return !!this.order && !!this.config;
  }

  override ngOnInit(): void {
    super.ngOnInit();
    if (!this.canPay) this.showNotPaid();
  }

  /** The brand's first configuration that has these members. */
  protected findConfig(wanted: PaymentConfig): PaymentConfig | undefined {
    // Strict comparison, member by member: `{ gateway: 'mpgs', sub: 'session' }` passes over a
    // configuration whose `sub` is 'direct'.
    return this.context.payments?.find((config) =>
      Object.entries(wanted).every(([name, value]) => config[name] === value),
    );
  }

  protected placeOrder(charge: Charge): void {
    // The running post owns the overlay, so this return leaves it on. The return below turns it
    // off, because the caller may already have turned it on.
    if (this.stage === 'posting') return;
    if (!this.order || this.stage === 'paid' || this.destroyRef.destroyed) {
      this.superloading(false);
      return;
    }
    this.stage = 'posting';
    this.superloading(true);
    // Written into the service's own object; a new attempt replaces the charge of the last one.
    this.order.charge = charge;
    this.dataService
      .postWithBody<PostedFee | null>('/api/v1/menu/order.json', this.order)
      .subscribe({
        next: (posted) => {
          this.superloading(false);
          // Must precede the handlers: `onPaid` sets 'paid', which a later 'open' would undo, and
          // `onUnpaid` must leave the page ready for another try.
          this.stage = 'open';
          if (posted?.paid) this.onPaid();
          else this.onUnpaid(posted?.charge);
        },
        error: (error: unknown) => {
          this.superloading(false);
          this.stage = 'open';
          this.onFailure(error);
        },
      });
  }

  /**
   * Also the end of a payment confirmed outside the post, as after 3-D Secure.
   */
  protected onPaid(): void {
    this.stage = 'paid';
    const successUrl = this.navParams.get('successUrl');
    if (successUrl) void this.router.navigateByUrl(successUrl);
    else this.routingService.goMembership();
  }

  protected onUnpaid(_charge: PostedCharge | undefined): void {
    this.showNotPaid();
  }

  protected onFailure(error: unknown): void {
    this.showError(error);
  }

  private showNotPaid(): void {
    this.showAlert(this.t.instant('crm.payment.payment-failed'), '');
  }
}
