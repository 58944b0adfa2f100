import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import type { TimeSelectionResult } from '../../../engine/selection/time-selection';
import type { OrderItem } from '../../../model/order/order-item';
import { loadCartDialog } from '../../../shared/dialogs/cart/load-cart-dialog';
import type { AlertOptions, ConfirmOptions } from '../../../ui/dialogs/dialog-data';
import { DialogService, type FetchDialog } from '../../../ui/dialogs/dialog.service';

/** The small dialogs of the menu page, as answers that can be awaited. */
export class Questions {
  private readonly t = inject(TranslateService);
  private readonly dialogService = inject(DialogService);
  private readonly orderFlowManager = inject(OrderFlowManager);

  /** Resolves when the alert has been closed, in whatever way. */
  tell(title: string, message: string, options?: AlertOptions): Promise<unknown> {
    return new Promise((closed) =>
      this.dialogService.showAlert(title, message, closed, false, false, options),
    );
  }

  async confirm(title: string, message: string, options?: ConfirmOptions): Promise<boolean> {
    const answer = this.dialogService.showConfirm(title, message, options);
    return (await firstValueFrom(answer)) === 'confirm';
  }

  /** Asks whether the item of that name goes into the cart. */
  confirmAdding(name: string, question: string): Promise<boolean> {
    return this.confirm(name, question, {
      okText: this.t.instant('byod.pages.order-page.reorder-item-ok'),
      cancelText: this.t.instant('byod.pages.order-page.reorder-item-cancel'),
    });
  }

  /** Says that something cannot be had. Its name may have come with a link. */
  async tellUnavailable(name: string): Promise<void> {
    const key = 'byod.dialogs.clear-invalid-cart-item-confirm-dialog.reorder-not-available';
    await this.tell(name, this.t.instant(key), { plainText: true });
  }

  /** The `action` with which the dialog was closed. */
  async choose(dialog: FetchDialog, data?: object): Promise<string | undefined> {
    const opened = this.dialogService.openFetched<{ action?: string }>(dialog, data);
    return (await firstValueFrom(opened.afterClosed()))?.action;
  }

  /** Shows the lines that cannot be had. True when the guest goes on without them. */
  async mayDrop(orderItems: OrderItem[], trigger: 'checkout' | 'reorder'): Promise<boolean> {
    const data = { orderItems, trigger };
    return (await this.choose(loadCartDialog, data)) === 'yes';
  }

  /** Has the guest pick a time: not "as soon as possible", and with no way around it. */
  askForTime(onAnswer?: (answer: TimeSelectionResult) => void, resetSelection = false): void {
    const [forceSetDefault, disallowAsap, showCloseButton] = [true, true, false];
    this.orderFlowManager.showTimeSelection(
      loadCartDialog,
      onAnswer,
      null,
      forceSetDefault,
      disallowAsap,
      showCloseButton,
      resetSelection,
    );
  }
}
