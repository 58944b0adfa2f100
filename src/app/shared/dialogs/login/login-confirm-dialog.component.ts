import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ConfirmDialogComponent } from '../confirm-dialog.component';
import { QuestionComponent } from '../question.component';

/** The question of sign-in and of the ordering screens. It can do without its cancel button. */
@Component({
  selector: 'app-confirm-dialog',
  imports: [QuestionComponent],
  templateUrl: '../confirm-dialog.component.html',
  host: { class: 'login-confirm' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LoginConfirmDialogComponent extends ConfirmDialogComponent {
  override readonly cancel = this.input.hideCancel ? '' : this.input.cancel || 'Cancel';
}
