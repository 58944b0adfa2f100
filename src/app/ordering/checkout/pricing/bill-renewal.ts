import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import { OrderManager } from '../../../engine/order/order-manager';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { StandInOrderService } from '../../status/paying/stand-in-order.service';

/** A table's bill grows while it is open at the checkout, with each order that a friend sends. */
@Injectable()
export class BillRenewal {
  private readonly dialogService = inject(DialogService);
  private readonly orderManager = inject(OrderManager);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly standIn = inject(StandInOrderService);

  /** Asks for the bill as it is now. After a failure the guest has been told, and nothing is paid. */
  async renew(): Promise<'same' | 'changed' | 'failed'> {
    const { store } = this.orderManager;
    try {
      const opened = this.orderContextManager.getOrderSessionByod(store?.id ?? '', 'byod');
      // One that is paid meanwhile is gone. The back end then refuses the payment, and says why.
      const bill = (await firstValueFrom(opened)).order as PlacedOrder | undefined;
      return bill && this.standIn.renewBill(bill) ? 'changed' : 'same';
    } catch (error) {
      this.dialogService.showError(error);
      return 'failed';
    }
  }
}
