/*
 * Warns that the order time has run out and offers a single button, which closes the dialog with
 * an answer. Choosing the new time is left to whoever opened the dialog.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogNameDirective } from '../../../../shared/directives/dialog-name.directive';
import { ThrottleClickDirective } from '../../../../shared/directives/throttle-click.directive';

/**
 * One value is enough, since there is one button. If the guest dismisses the dialog without it,
 * the result is undefined, which the opener has to tell apart from "yes".
 */
export interface OutdatedTimeAnswer {
  action: 'yes';
}

/** Tells the guest that the chosen order time has passed, and leads to choosing another. */
@Component({
  selector: 'app-outdated-selected-time-alert-dialog',
  imports: [DialogNameDirective, ThrottleClickDirective, TranslatePipe],
  template: `
    <div class="small-dialog">
      <h2 appDialogName>
        {{ 'byod.dialogs.outdated-selected-time-alert-dialog.warning' | translate }}
      </h2>
      <p class="message">
        {{ 'byod.dialogs.outdated-selected-time-alert-dialog.expired-time' | translate }}
      </p>
      <div class="actions">
        <button
          type="button"
          class="button primary"
          appThrottleClick
          (throttleClick)="yesClicked()"
        >
          {{ 'byod.dialogs.outdated-selected-time-alert-dialog.change-time' | translate }}
        </button>
      </div>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OutdatedSelectedTimeAlertDialogComponent {
  readonly dialogRef = inject<MatDialogRef<unknown, OutdatedTimeAnswer>>(MatDialogRef);

  /**
   * Bound to throttleClick and not to the plain click, so that a double tap gives one answer.
   */
  yesClicked(): void {
    this.dialogRef.close({ action: 'yes' });
  }
}
