/*
 * Asks about cart lines by listing their names within one message. The names are worked out once,
 * when the dialog is created, and fill the `names` parameter of the translation. Agreeing closes
 * with the action 'yes'; declining closes without an answer, just like a dismissal from outside.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../core/context/main-context';
import { localized } from '../../core/util/localized';
import { OrderItem } from '../../engine/models/order/order-item';
import { QuestionComponent } from './question.component';

/** Names the lines that cannot be had, and asks whether to go on without them. */
@Component({
  selector: 'app-clear-invalid-cart-item-confirm-dialog',
  imports: [QuestionComponent, TranslatePipe],
  template: `
    <app-question
      [heading]="'byod.dialogs.clear-invalid-cart-item-confirm-dialog.title' | translate"
      [message]="
        'byod.dialogs.clear-invalid-cart-item-confirm-dialog.message' | translate: { names }
      "
      [cancel]="'buttons.cancel' | translate"
      [ok]="'byod.dialogs.clear-invalid-cart-item-confirm-dialog.go-on' | translate"
      (declined)="dialogRef.close()"
      (confirmed)="dialogRef.close({ action: 'yes' })"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ClearInvalidCartItemConfirmDialogComponent {
  protected readonly dialogRef = inject(MatDialogRef);
  private readonly context = inject(MainContext);

  /**
   * Stays below `context`, whose language it reads while the fields are being set. Lines whose
   * main items are called Tea, Rice and Tea give "Tea, Rice, Tea": duplicates are kept.
   */
  protected readonly names = inject<{ orderItems: OrderItem[] }>(MAT_DIALOG_DATA)
    .orderItems.map((line) => localized(OrderItem.getMainItem(line), this.context.userLang))
    .join(', ');
}
