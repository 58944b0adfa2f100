/*
 * Shows a single button that closes the open modals and goes on to the checkout of the current
 * store. No payment method is stored on the way, so the checkout gets none from here.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderContext } from '../../../core/context/order/order-context';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { DialogFrameComponent } from '../parts/dialog-frame.component';

/** The plain form of the payment selector: it offers no method, and leads on to the checkout. */
@Component({
  selector: 'app-payment-selector-dialog',
  imports: [DialogFrameComponent, TranslatePipe],
  template: `
    <app-dialog-frame [heading]="'byod.dialogs.placeholder.payment-title' | translate">
      <div class="answers">
        <button type="button" class="button primary" (click)="checkOut()">
          {{ 'byod.dialogs.placeholder.payment-continue' | translate }}
        </button>
      </div>
    </app-dialog-frame>
  `,
  styleUrl: './plain-dialog.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymentSelectorDialogComponent {
  private readonly orderContext = inject(OrderContext);
  private readonly routingService = inject(RoutingService);

  protected checkOut(): void {
    // Closing and moving on are handed over as one call, with the target as `forwardUrl`, rather
    // than as a close followed by a separate navigation. The store id is read at the click, not
    // when the dialog opens.
    this.routingService.navigateCloseAllModal({
      forwardUrl: `/order/store/${this.orderContext.storeId}/checkout`,
      extras: { queryParams: { back: true } },
    });
  }
}
