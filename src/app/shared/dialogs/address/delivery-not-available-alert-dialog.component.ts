/*
 * An alert with a single button, which closes it with 'confirm'. The input decides just one thing,
 * whether a bold line about the saved address stands above the other two texts. The class has no
 * methods: the template reads the input and closes the dialog by itself.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogNameDirective } from '../../directives/dialog-name.directive';

export interface NotAvailableInput {
  /** Also tells that the address has been saved. */
  showAddedAddress: boolean;
}

/** Says that nobody delivers to the chosen address. Its openers go on however it is closed. */
@Component({
  selector: 'app-delivery-not-available-alert-dialog',
  imports: [DialogNameDirective, TranslatePipe],
  template: `
    <div class="small-dialog">
      @if (input.showAddedAddress) {
        <p>
          <b>{{
            'directory.dialogs.delivery-not-available-alert-dialog.your-address-is-added'
              | translate
          }}</b>
        </p>
      }
      <p appDialogName>
        {{
          'directory.dialogs.delivery-not-available-alert-dialog.your-address-is-not-available'
            | translate
        }}
      </p>
      <p>
        {{
          'directory.dialogs.delivery-not-available-alert-dialog.please-select-other-address'
            | translate
        }}
      </p>
      <div class="actions">
        <button type="button" class="button primary" (click)="dialogRef.close('confirm')">
          {{ 'buttons.ok' | translate }}
        </button>
      </div>
    </div>
  `,
  styles: '.small-dialog { width: 320px; max-width: 100%; }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DeliveryNotAvailableAlertDialogComponent {
  /**
   * Protected rather than private, since an Angular template cannot reach private members.
   */
  protected readonly dialogRef = inject<MatDialogRef<unknown, 'confirm'>>(MatDialogRef);
  /**
   * The template reads a property of this without a check, so the opener has to pass an object
   * even when no address was saved.
   */
  protected readonly input = inject<NotAvailableInput>(MAT_DIALOG_DATA);
}
