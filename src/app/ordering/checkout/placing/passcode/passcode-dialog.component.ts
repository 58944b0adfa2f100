/*
 * Closes itself with the guest's answer and checks nothing, so that whoever opened it decides what
 * to do with the passcode.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogNameDirective } from '../../../../shared/directives/dialog-name.directive';
import { ThrottleClickDirective } from '../../../../shared/directives/throttle-click.directive';

/**
 * Only a confirmation can carry a passcode, so look at `action` before reading `data`.
 */
export type PasscodeAnswer = { action: 'confirm'; data?: string } | { action: 'close' };

/** Asks for a locked table's passcode. It travels with the order, and the back end checks it. */
@Component({
  selector: 'app-passcode-dialog',
  imports: [DialogNameDirective, ThrottleClickDirective, TranslatePipe],
  templateUrl: './passcode-dialog.component.html',
  styleUrl: './passcode-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PasscodeDialogComponent {
  protected readonly dialogRef = inject<MatDialogRef<unknown, PasscodeAnswer>>(MatDialogRef);

  protected confirm(passcode: string): void {
    // An empty field still confirms, but with no `data`, so the opener sees a missing passcode and
    // not an empty text.
    this.dialogRef.close({ action: 'confirm', data: passcode || undefined });
  }
}
