import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ConfirmDialogComponent } from '../../shared/dialogs/confirm-dialog.component';
import { QuestionComponent } from '../../shared/dialogs/question.component';

/** The question of the directory's pages. */
@Component({
  selector: 'app-confirm-dialog',
  imports: [QuestionComponent],
  templateUrl: '../../shared/dialogs/confirm-dialog.component.html',
  host: { class: 'directory-confirm' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DirectoryConfirmDialogComponent extends ConfirmDialogComponent {}
