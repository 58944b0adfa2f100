/*
 * Posts an order at a table without any payment result, or hands over to the cart's editing when
 * the checkout is in that state. placeBYODOrder makes its checks, then gives the poster a record
 * to build and steps to run on the answer. The record starts from the order's payload, gains a
 * GPay order id inside that mini app, and gains a passcode where the till's table lock asks for
 * one. A passcode dialog that is not confirmed yields null instead of a record.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { OrderContext } from '../../../core/context/order/order-context';
import { PreOrderSaver } from '../../../engine/loading/pre-order-saver';
import { OrderManager } from '../../../engine/order/order-manager';
import type { Order } from '../../../model/order/order';
import { createGPayOrder } from '../../../platform/container/gpay-order';
import { BrowserService } from '../../../platform/device/browser.service';
import { BusyOverlay } from '../../../ui/dialogs/busy-overlay';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { MandatorySignIn } from '../../base/mandatory-sign-in';
import { CheckoutExtras } from '../extras/checkout-extras';
import { CheckoutState } from '../page/checkout-state';
import type { OrderRecord } from '../payload/order-details';
import { OrderPayload } from '../payload/order-payload';
import { CheckoutPayments } from '../pricing/checkout-payments';
import { AfterOrder } from './after-order';
import { OrderPoster } from './order-poster';
import { type PasscodeAnswer, PasscodeDialogComponent } from './passcode/passcode-dialog.component';

/** The road of an order at a table, which is paid later with the table's bill. */
@Injectable()
export class TableOrder {
  private readonly orderContext = inject(OrderContext);
  private readonly preOrders = inject(PreOrderSaver);
  private readonly orderManager = inject(OrderManager);
  private readonly dialogService = inject(DialogService);
  private readonly overlay = inject(BusyOverlay);
  private readonly mandatorySignIn = inject(MandatorySignIn);
  private readonly state = inject(CheckoutState);
  private readonly payments = inject(CheckoutPayments);
  private readonly extras = inject(CheckoutExtras);
  private readonly payload = inject(OrderPayload);
  private readonly afterOrder = inject(AfterOrder);
  private readonly poster = inject(OrderPoster);

  placeBYODOrder(): void {
    if (this.state.isEditing) return this.extras.editCartHandle();
    const { order } = this.orderManager;
    // ask comes last because it may turn to the guest: it runs only when the poster does not
    // refuse and there is an order. A true answer from it ends the attempt here.
    if (this.poster.refusesAnother() || !order || this.mandatorySignIn.ask()) return;
    this.payments.paymentInstance?.touchFields();
    void this.poster.post({
      road: { kind: 'table' },
      build: () => this.record(order),
      onShortened: () => this.state.askForPrice(),
      onTaken: ({ data }) => {
        // Not waited for, so the guest moves on to the placed order while the saved pre-order is
        // still being forgotten.
        void this.preOrders.forget();
        this.afterOrder.goToPlacedOrder(data);
      },
    });
  }

  private async record(order: Order): Promise<OrderRecord | null> {
    const record = await this.payload.forPlacing(order);
    if (BrowserService.isGPaymini()) {
      // The id is awaited before the record is touched; if making the GPay order fails, the whole
      // build rejects and yields no record.
      const extra = { gpayminiOrderId: await createGPayOrder(order) };
      Object.assign(record, { extra, source: 'gpaymini' });
    }
    // Any other lock, or no till at all, lets the record go without a question.
    if (this.orderContext.pos?.tableLock !== 'passcode') return record;
    const answer = await this.askForPasscode();
    // The copy keeps extra and source from the GPay step. An undefined answer, or an action other
    // than "confirm", gives null.
    return answer?.action === 'confirm' ? { ...record, passcode: answer.data } : null;
  }

  private async askForPasscode(): Promise<PasscodeAnswer | undefined> {
    // The loading overlay beneath it has dimmed the page already. Above, it would take every tap.
    await this.overlay.arrival();
    const options = { backdropClass: 'cdk-overlay-transparent-backdrop' };
    const dialog = this.dialogService.openDialog<unknown, PasscodeAnswer>(
      PasscodeDialogComponent,
      {},
      options,
    );
    return firstValueFrom(dialog.afterClosed());
  }
}
