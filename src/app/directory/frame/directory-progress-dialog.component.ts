import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SpinnerDialogComponent } from '../../ui/dialogs/spinner-dialog.component';

/** The busy mark of the directory's pages. */
@Component({
  selector: 'app-directory-progress-dialog',
  imports: [SpinnerDialogComponent],
  template: '<app-progress-dialog />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DirectoryProgressDialogComponent {}
