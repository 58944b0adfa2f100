import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { AlertDialogComponent } from '../alert-dialog.component';

/** The alert of sign-in and of the ordering screens. It can have a button that closes every dialog. */
@Component({
  selector: 'app-alert-dialog',
  imports: [MatDialogTitle, TranslatePipe],
  templateUrl: '../alert-dialog.component.html',
  styleUrl: './login-alert-dialog.component.scss',
  host: { class: 'login-alert' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LoginAlertDialogComponent extends AlertDialogComponent {
  private readonly dialogService = inject(DialogService);

  protected override readonly onNoClick?: () => void = () => this.dialogService.closeAll();
}
