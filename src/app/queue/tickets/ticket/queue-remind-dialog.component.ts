/*
 * Shows the brand's advertisements in a dialog and reports how the guest left it. Whoever opens it
 * passes a `QueueReminder` as the dialog's data, and the two buttons close it with 'cancel' or
 * 'confirm' as the result. Confirming also runs the callback, if one was given.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import type { Ad } from '../../../model/store/ad';
import { DialogNameDirective } from '../../../shared/directives/dialog-name.directive';
import { CarouselComponent } from '../../../shared/pictures/carousel/carousel.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { BaseComponent } from '../../../ui/base.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';

export interface QueueReminder {
  ads: Ad[];
  /** Spelled so by whoever opens the dialog. */
  showCancleButton?: boolean;
  showConfirmButton?: boolean;
  callback?: () => void;
}

/** What the brand tells those who wait. */
@Component({
  selector: 'app-queue-remind-dialog',
  imports: [
    CarouselComponent,
    DialogNameDirective,
    ImgComponent,
    LocaleStringPipe,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  templateUrl: './queue-remind-dialog.component.html',
  styleUrl: './queue-remind-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QueueRemindDialogComponent extends BaseComponent {
  private readonly dialogRef = inject(MatDialogRef);
  readonly data = inject<QueueReminder>(MAT_DIALOG_DATA);

  cancelClicked(): void {
    this.dialogRef.close('cancel');
  }

  confirmClicked(): void {
    // Runs before the dialog closes, so a callback that throws leaves it open.
    this.data.callback?.();
    this.dialogRef.close('confirm');
  }

  protected ratioOf({ images }: Ad): number {
    // An image of 600 by 300 gives 2. Without a default image, or with a side that is missing or
    // 0, the result is 1, a square, so the division cannot yield Infinity or NaN.
    const { width, height }: { width?: number; height?: number } = images?.['default'] ?? {};
    return width && height ? width / height : 1;
  }
}
