/*
 * Puts a choice to the guest when an item is not sold at this store, and closes with that choice.
 * The dialog changes nothing itself: whoever opened it receives the answer and has to act on it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { DialogNameDirective } from '../../../../shared/directives/dialog-name.directive';
import { ThrottleClickDirective } from '../../../../shared/directives/throttle-click.directive';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';

/**
 * What the opener receives from a button. A dialog that is dismissed in another way, such as with
 * Escape, closes without an answer, so the opener must allow for undefined.
 */
export interface ItemNotAvailableAnswer {
  action: 'stay' | 'changeStore';
}

/** Tells the guest that this store does not sell an item that was asked for elsewhere. */
@Component({
  selector: 'app-item-not-available-dialog',
  imports: [LocaleStringPipe, DialogNameDirective, ThrottleClickDirective, TranslatePipe],
  templateUrl: './item-not-available-dialog.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ItemNotAvailableDialogComponent {
  /**
   * Supplied by the opener. Both the item and its name may be absent.
   */
  readonly input = inject<{ item?: { name?: string } }>(MAT_DIALOG_DATA);
  readonly context = inject(MainContext);
  readonly dialogRef = inject<MatDialogRef<unknown, ItemNotAvailableAnswer>>(MatDialogRef);

  stayClicked(): void {
    this.dialogRef.close({ action: 'stay' });
  }

  changeStoreClicked(): void {
    this.dialogRef.close({ action: 'changeStore' });
  }
}
