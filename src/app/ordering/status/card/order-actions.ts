import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { finalize, type Observable } from 'rxjs';
import { apiPath } from '../../../core/backend/api-path';
import { DataService } from '../../../core/backend/data.service';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { StandInOrderService } from '../paying/stand-in-order.service';

const UNPAID = ['pending', 'failed', 'cancelled'];

/** What the guest can do with the order of one card, and what has come of it. */
@Injectable()
export class OrderActions {
  private readonly t = inject(TranslateService);
  private readonly dataService = inject(DataService);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly standInOrder = inject(StandInOrderService);
  private readonly destroyRef = inject(DestroyRef);

  isSurveyDone = false;
  private showPayStatusBtn = true;
  /** The back end has said that the payment failed. */
  private canRepay = false;

  canCheckPayment({ status = '', canCheckFail }: PlacedOrder): boolean {
    return this.showPayStatusBtn && !!canCheckFail && UNPAID.includes(status);
  }

  /**
   * A card that is kept while the guest pays again must not offer it once more. An order to be paid
   * in cash is taken without being `paid`.
   */
  offersRetry({ paid, status = '' }: PlacedOrder): boolean {
    return this.canRepay && !paid && [...UNPAID, 'paying'].includes(status);
  }

  checkPaymentStatus({ id }: PlacedOrder): void {
    const query = { orderId: id, status: 'failed' };
    const check = this.dataService.getRaw<{ failed?: boolean } | null>(
      '/api/v1/pay/status.json',
      query,
      true,
    );
    this.waitFor(check, (answer) => {
      this.showPayStatusBtn = false;
      this.canRepay = !!answer?.failed;
      if (this.canRepay) return;
      this.dialogService.showAlert(
        this.t.instant('byod.pages.order-detail-page.in-progress'),
        this.t.instant('byod.pages.order-detail-page.check-again'),
      );
    });
  }

  retryPayment(order: PlacedOrder): void {
    const storeId = order.store?.id ?? order.storeId ?? order.subs?.[0]?.storeId ?? '';
    const mode = order.type ?? '';
    this.waitFor(this.orderContextManager.getMenuWithSession(storeId, mode), ([store]) => {
      // A menu page that is kept below shows this load from now on.
      this.orderContextManager.recalculateAavailableCategories();
      this.standInOrder.repay(order, store, mode);
      this.routingService.navigate(`/order/store/${storeId}/checkout`, {
        queryParams: { back: true, repayment: order.id },
      });
    });
  }

  /** The curbside check-in. The new `pickupStatus` comes with the order's next update. */
  imHereClicked({ id, session = '' }: PlacedOrder): void {
    const question = this.t.instant('byod.components.order-card.arrived-confirmation');
    const okText = this.t.instant('buttons.yes').toUpperCase();
    const cancelText = this.t.instant('buttons.not-yet').toUpperCase();
    this.dialogService.showConfirm('', question, { okText, cancelText }).subscribe((answer) => {
      if (answer !== 'confirm') return;
      const query = new URLSearchParams({ pickupStatus: 'checkedin', token: session });
      const address = `${apiPath`/api/v1/menu/order/${id}.json`}?${query}`;
      this.waitFor(this.dataService.put(address, null, false));
    });
  }

  trackDriverClicked(order: PlacedOrder): void {
    this.routingService.navigateModal('order/dialog/track-driver', { order });
  }

  /** Keeps the overlay on until the request has ended, also when it ends without an answer. */
  private waitFor<T>(request: Observable<T>, next?: (answer: T) => void): void {
    this.dialogService.superloading(true);
    request
      .pipe(
        takeUntilDestroyed(this.destroyRef),
        finalize(() => this.dialogService.superloading(false)),
      )
      .subscribe({ next, error: (error: unknown) => this.dialogService.showError(error) });
  }
}
