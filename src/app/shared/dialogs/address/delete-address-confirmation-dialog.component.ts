/*
 * Asks whether a delivery address may go, and sends the request that removes it. The opener hands
 * the address in and learns the outcome from the answer the dialog closes with: 'keep' without any
 * request, 'removeSuccess' or 'removeFail' once the service has replied. While the request runs,
 * one flag disables both buttons and shows the spinner, and a second one on the dialog reference
 * stops a dismissal from outside.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import { DeliveryService } from '../../../engine/directory/delivery/delivery.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { DialogNameDirective } from '../../directives/dialog-name.directive';
import { ThrottleClickDirective } from '../../directives/throttle-click.directive';

export interface DeleteAddressInput {
  /** A saved one. */
  address: DeliveryAddress;
}

/** There is none when the dialog is closed from outside. */
export interface DeleteAddressAnswer {
  /**
   * With 'removeFail' the dialog has already passed the error to `showError`, so the opener need
   * not report it again.
   */
  action: 'removeSuccess' | 'removeFail' | 'keep';
}

/** Asks before a saved address is deleted, and deletes it. */
@Component({
  selector: 'app-delete-address-confirmation-dialog',
  imports: [DialogNameDirective, ThrottleClickDirective, TranslatePipe],
  template: `
    <div class="small-dialog">
      <h2 appDialogName>{{ 'directory.components.delivery.confirmation' | translate }}</h2>
      <p class="message">{{ 'directory.components.delivery.remove-address-msg' | translate }}</p>
      <div class="actions">
        <button
          type="button"
          class="button secondary"
          [disabled]="deleteInProgress"
          (click)="keepClicked()"
        >
          {{ 'buttons.keep' | translate }}
        </button>
        <button
          type="button"
          class="button primary"
          appThrottleClick
          [disabled]="deleteInProgress"
          (throttleClick)="removeClicked()"
        >
          @if (deleteInProgress) {
            <span class="spinner"></span>
          }
          {{ 'buttons.remove' | translate }}
        </button>
      </div>
    </div>
  `,
  styles: '.small-dialog { width: 320px; max-width: 100%; }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DeleteAddressConfirmationDialogComponent {
  private readonly dialogRef = inject<MatDialogRef<unknown, DeleteAddressAnswer>>(MatDialogRef);
  private readonly input = inject<DeleteAddressInput>(MAT_DIALOG_DATA);
  private readonly dialogService = inject(DialogService);
  private readonly deliveryService = inject(DeliveryService);

  /**
   * Set when the request goes out and not reset, because a value and an error both close the
   * dialog.
   */
  deleteInProgress = false;

  keepClicked(): void {
    this.dialogRef.close({ action: 'keep' });
  }

  removeClicked(): void {
    // A tap outside would leave the opener with a row that is gone.
    this.deleteInProgress = this.dialogRef.disableClose = true;
    // `disableClose` stops the backdrop and the Escape key, but not `close()`, so the handlers
    // below can still end the dialog.
    this.deliveryService.deleteAddress(this.input.address.id ?? '').subscribe({
      // Needs an emitted value, whatever it is: completion alone closes nothing.
      next: () => this.dialogRef.close({ action: 'removeSuccess' }),
      // The dialog starts to close before the error is shown, so the message does not come up over
      // a question that is already settled.
      error: (error) => {
        this.dialogRef.close({ action: 'removeFail' });
        this.dialogService.showError(error);
      },
    });
  }
}
