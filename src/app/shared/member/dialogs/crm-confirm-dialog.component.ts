import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ConfirmDialogComponent } from '../../dialogs/confirm-dialog.component';
import { QuestionComponent } from '../../dialogs/question.component';

/** The question of the member area. */
@Component({
  selector: 'app-confirm-dialog',
  imports: [QuestionComponent],
  templateUrl: '../../dialogs/confirm-dialog.component.html',
  host: { class: 'member-confirm' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CrmConfirmDialogComponent extends ConfirmDialogComponent {}
