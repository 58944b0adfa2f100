import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { OrderContext } from '../../../core/context/order/order-context';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { DELAYS } from '../../../util/delays';

/** Keeps a page from posting twice. Made in an injection context: `readonly guard = new PostGuard()`. */
export class PostGuard {
  private readonly t = inject(TranslateService);
  private readonly orderContext = inject(OrderContext);
  private readonly dialogService = inject(DialogService);

  /** From before the record is built until the outcome is known. */
  isPosting = false;

  /** For a moment after an answer, the payment component is still acting on it. */
  private isHolding = false;

  get isBusy(): boolean {
    return this.isPosting || this.isHolding || this.orderContext.submitingRedirectForm;
  }

  /** True while nothing may be posted. The guest is then told to wait. */
  refusesAnother(): boolean {
    if (!this.isBusy) return false;
    const time = DELAYS.afterPost / 1000;
    this.dialogService.showAlert(
      this.t.instant('byod.pages.checkout-page.multiple-order-title'),
      this.t.instant('byod.pages.checkout-page.multiple-order-message', { time }),
    );
    return true;
  }

  holdBack(): void {
    this.isHolding = true;
    setTimeout(() => (this.isHolding = false), DELAYS.afterPost);
  }
}
