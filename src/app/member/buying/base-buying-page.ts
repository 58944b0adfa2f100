import { Directive, inject, ViewChild } from '@angular/core';
import type { PostOutcome } from '../../core/backend/post-outcome';
import type { PlacedOrder } from '../../model/order/placed-order';
import {
  type Charge,
  isSameEntry,
  type OwnOrder,
  type PaymentEntry,
  PaymentHost,
  PaymentManager,
  PaymentMethodHostDirective,
  type PaymentStartResult,
  PostAlerts,
  type PostedCharge,
  PostGuard,
} from '../../payment';
import { CrmBasePage } from '../../shared/member/base/crm-base-page';
import { CancelledPayment } from '../../shared/page/cancelled-payment';
import { BusyOverlay } from '../../ui/dialogs/busy-overlay';

/** These orders come back with their charge inside. */
export interface BoughtAnswer {
  data: PlacedOrder & { charge?: PostedCharge };
}

/** What is being bought: an order of its own, of which the cart knows nothing. */
export interface Purchase extends OwnOrder {
  post(charge: Charge): Promise<PostOutcome<BoughtAnswer>>;
}

/**
 * Takes a member's payment for something that is not food. A page adds its summary, and calls
 * `startPaying` once its order is known. It lists `PaymentHost` in its `providers`.
 */
@Directive()
export abstract class BaseBuyingPage extends CrmBasePage {
  protected readonly host = inject(PaymentHost);
  protected readonly cancelledPayment = inject(CancelledPayment);
  private readonly paymentManager = inject(PaymentManager);
  private readonly postAlerts = inject(PostAlerts);
  private readonly overlay = inject(BusyOverlay);
  private readonly guard = new PostGuard();

  @ViewChild(PaymentMethodHostDirective, { static: true })
  private paymentMethodHost!: PaymentMethodHostDirective;

  protected abstract readonly purchase: Purchase;
  protected supportedConfigs: PaymentEntry[] = [];
  protected selectedConfig: PaymentEntry | null = null;
  protected paymentMethodsExpanded = true;

  /** What becomes of a posted order is told here. */
  canDeactivate(): boolean {
    return !this.guard.isPosting;
  }

  /** Where the opener of the page wants a paid order to lead. */
  protected get successUrl(): string | null {
    const address = String(this.navParams.get('successUrl') ?? '');
    return address.startsWith('/') ? address : null;
  }

  /** Where an order leads that needs nothing more from this page. */
  protected goPlaced(order: PlacedOrder): void {
    this.host.goDetailHandle(order);
  }

  protected goPaid(order: PlacedOrder): void {
    if (this.successUrl) void this.router.navigateByUrl(this.successUrl);
    else this.goPlaced(order);
  }

  /** Offers the brand's ways to pay, and chooses the first. False when they cannot be had. */
  protected async startPaying(): Promise<boolean> {
    this.host.start({
      preStartPaymentCallback: () => this.payClicked(),
      payClickCallback: (result) => void this.placeOrder(result),
      placedCallback: ({ data }) => this.handleAfterPostOrderJson({ data }),
      goDetailHandle: (order) => this.goPlaced(order),
      own: this.purchase,
    });
    const { payments } = this.coreContext;
    try {
      this.supportedConfigs = await this.paymentManager.getSupportedPayments(
        payments,
        null,
        null,
        undefined,
        this.purchase,
      );
    } catch (error) {
      if (!this.destroyRef.destroyed) this.showError(error);
      return false;
    }
    const [first] = this.supportedConfigs;
    if (first && !this.destroyRef.destroyed) this.paymentMethodSelected(first);
    return !this.destroyRef.destroyed;
  }

  protected paymentMethodSelected(entry: PaymentEntry): void {
    if (isSameEntry(entry, this.selectedConfig)) return;
    this.selectedConfig = entry;
    this.host.load(entry, this.paymentMethodHost.viewContainerRef);
  }

  protected payClicked(): void {
    if (this.host.validComponent() && !this.guard.refusesAnother()) this.host.startPayment();
  }

  private async placeOrder(result: PaymentStartResult): Promise<void> {
    const { charge, successCallback, failCallback } = result;
    if (!charge || this.destroyRef.destroyed || this.guard.refusesAnother()) {
      return failCallback?.();
    }
    this.setPosting(true);
    const outcome = await this.purchase.post(charge);
    this.setPosting(false);
    if (outcome.kind === 'taken') {
      this.guard.holdBack();
      this.handleAfterPostOrderJson(outcome.answer);
      successCallback?.(outcome.answer);
    } else {
      failCallback?.(outcome.error);
      this.postAlerts.tell(outcome);
    }
  }

  /** A paid order opens; one that waits for its payment goes to the payment component. */
  private handleAfterPostOrderJson({ data: order }: BoughtAnswer): void {
    if (order.paid) this.goPaid(order);
    else if (order.charge) this.host.publishOrder(order);
    else this.showAlert(this.t.instant('byod.pages.checkout-page.payment-failed'), '');
  }

  private setPosting(isPosting: boolean): void {
    this.guard.isPosting = isPosting;
    if (isPosting) this.overlay.hold('posting');
    else this.overlay.release('posting');
  }
}
