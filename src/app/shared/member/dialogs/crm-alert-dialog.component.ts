import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { AlertDialogComponent } from '../../dialogs/alert-dialog.component';

/** The alert of the member area. Its message is plain text, with its line breaks kept. */
@Component({
  selector: 'app-alert-dialog',
  imports: [MatDialogTitle, TranslatePipe],
  templateUrl: '../../dialogs/alert-dialog.component.html',
  styles: '.message { white-space: pre-line; }',
  host: { class: 'member-alert' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CrmAlertDialogComponent extends AlertDialogComponent {
  protected override readonly plainText = true;
}
