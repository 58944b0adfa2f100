import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The loading overlay of `DialogService`. The dialog itself tells screen readers what it is. */
@Component({
  selector: 'app-progress-dialog',
  template: '<img src="assets/images/rdvohk/rdvohk_loading.gif" alt="" />',
  styleUrl: './progress-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ProgressDialogComponent {}
