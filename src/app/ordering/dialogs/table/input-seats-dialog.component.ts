/*
 * Takes a head count from the form, checks its range and keeps it in the order context. In the
 * counted modes the number also goes to the store, and the dialog closes only once that has
 * succeeded; in other modes it closes at once. The wrong and busy flags from the base class link
 * these steps to the form.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { OrderContext } from '../../../core/context/order/order-context';
import { OrderManager } from '../../../engine/order/order-manager';
import { SPOT_URL, TableDialogBase } from './table-dialog-base';
import { TableFormComponent, type TableFormTexts } from './table-form.component';

/** In these modes the store keeps the head count with the table. */
const COUNTED_MODES = ['byod', 'prekiosk', 'preorder'];

/** Asks how many sit at the table, and notes that in the order context. It answers nothing. */
@Component({
  selector: 'app-input-seats-dialog',
  imports: [TableFormComponent],
  template: `<app-table-form
    [texts]="texts"
    [maxValue]="inputSeatsMaxValue"
    [busy]="busy"
    [(wrong)]="wrong"
    (confirmed)="updateSeat(+$event)"
  />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InputSeatsDialogComponent extends TableDialogBase {
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);

  protected readonly inputSeatsMaxValue = this.settingManager.get('inputSeatsMaxValue', 20);
  protected readonly texts: TableFormTexts = {
    title: 'byod.dialogs.input-seat-dialog.title',
    subtitle: 'byod.dialogs.input-seat-dialog.subtitle',
    placeholder: 'byod.dialogs.input-seat-dialog.input-seat-placeholder',
    error: 'byod.dialogs.input-seat-dialog.error-input-seat',
    confirm: 'byod.dialogs.input-seat-dialog.confirm',
  };

  protected updateSeat(seats: number): void {
    // The template converts the text with +, so an empty field arrives as 0 and letters as NaN,
    // and both fail here. With a maximum of 20, 2.5 and 21 fail too, while 20 passes.
    this.wrong = !Number.isInteger(seats) || seats < 1 || seats > this.inputSeatsMaxValue;
    if (this.wrong) return;
    this.orderContext.seats = seats;
    // The context already holds the number while the request runs; the error branch takes it back.
    // An absent mode becomes '', which is not in the list, so it needs no request.
    if (COUNTED_MODES.includes(this.orderManager.mode ?? '')) this.editHeadCount(seats);
    else this.finish();
  }

  private editHeadCount(seats: number): void {
    const spot = String(this.navParams.input['spot'] ?? '');
    // A spot made only of digits is sent as a number, any other as text: '12' becomes 12, '12B'
    // stays '12B'.
    const name = /^\d+$/.test(spot) ? Number(spot) : spot;
    const params = { action: 'edit', name, seats, storeId: this.storeId };
    this.whileBusy(this.dataService.putWithParams(SPOT_URL, params)).subscribe({
      next: () => this.finish(),
      error: (error) => {
        // Not 0, which would pass for an answer: the guest must be asked again.
        this.orderContext.seats = null;
        this.dialogService.showError(error);
      },
    });
  }

  private finish(): void {
    this.routingService.navigateCloseModal();
    this.dialogService.showToast(
      this.t.instant('byod.dialogs.input-seat-dialog.seats-number-updated'),
    );
  }
}
