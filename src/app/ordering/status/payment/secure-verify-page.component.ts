import { ChangeDetectionStrategy, Component, inject, type OnDestroy } from '@angular/core';
import { parseUrl } from '../../../core/backend/profile/own-hosts';
import { OrderContext } from '../../../core/context/order/order-context';
import { OrderPages, type Verdict, VerdictFrameComponent } from '../../../payment';
import { BasePage } from '../../../ui/base-page';
import type { DialogHandle } from '../../../ui/dialogs/late-dialog';

/** The card issuer's 3-D Secure step, on the whole screen. */
@Component({
  selector: 'app-secure-verify-page',
  imports: [VerdictFrameComponent],
  template: `<app-verdict-frame [body]="body" [url]="url" (verdict)="takeVerdict($event)" />`,
  styles: `
    :host {
      display: block;
      height: var(--window-height);
      background: var(--card);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SecureVerifyPageComponent extends BasePage implements OnDestroy {
  private readonly orderContext = inject(OrderContext);
  private readonly orderPages = inject(OrderPages);

  protected readonly body = this.orderContext.threeSecureVerifyBody;
  protected readonly url = this.issuerAddress();
  /** Read now: the checkout has cleared it already, which takes effect in the next turn. */
  private readonly answer = this.orderContext.responsePostedOrderJson;
  /** The length of the history before the issuer's pages add to it. */
  private readonly marker = this.routingService.mark();

  private canBrowerBack = false;
  /** Open while the guest is asked whether to leave. */
  private question?: DialogHandle;

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    this.orderContext.threeSecureVerifyBody = null;
    this.orderContext.clearResponsePostedOrderJson();
  }

  canDeactivate(): boolean | Promise<boolean> {
    if (this.canBrowerBack) return true;
    const tips = this.t.instant('pay.components.mpgs.mpgs-secure-verify.back-tips');
    return new Promise((mayLeave) => {
      const onAnswer = (answer: string) => {
        this.question = undefined;
        mayLeave(answer === 'confirm');
      };
      this.question = this.dialogService.showAlert('', tips, onAnswer, true);
    });
  }

  protected takeVerdict(verdict: Verdict): void {
    this.canBrowerBack = true;
    if (verdict === 'success') this.goDetailHandle();
    else void this.goBackCheckoutPage();
  }

  private goDetailHandle(): void {
    if (!this.answer?.data) return;
    this.orderPages.finish(this.answer);
    this.question?.close();
  }

  private async goBackCheckoutPage(): Promise<void> {
    // Behind the question the browser has stepped back already.
    if (this.question) this.question.close('confirm');
    else this.routingService.backTo(this.marker - 1);
    // A step in the history closes what is open.
    await this.routingService.historySettled();
    const title = this.t.instant('byod.pages.checkout-page.payment-failed');
    this.dialogService.showAlert(title, this.t.instant('payments.not-paid'));
  }

  /** Never from the address: a link could put any page where the guest expects the bank. */
  private issuerAddress(): string | undefined {
    const url = parseUrl(String(this.navParams.handedOver('url')));
    return url?.protocol === 'https:' ? url.href : undefined;
  }
}
