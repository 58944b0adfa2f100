/*
 * Hosts the router outlet of the sign-in pages and gives the dialog service the progress, alert
 * and confirm dialogs made for them. This happens once, when the component is constructed.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { RouterOutlet } from '@angular/router';
import { LoginAlertDialogComponent } from '../../../shared/dialogs/login/login-alert-dialog.component';
import { LoginConfirmDialogComponent } from '../../../shared/dialogs/login/login-confirm-dialog.component';
import { LoginProgressDialogComponent } from '../../../shared/dialogs/login/login-progress-dialog.component';
import { DialogService } from '../../../ui/dialogs/dialog.service';

/** Holds the sign-in pages. Its dialogs serve the whole application from then on. */
@Component({
  selector: 'app-root',
  imports: [RouterOutlet],
  template: `<router-outlet />`,
  styleUrl: './login-root.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LoginRootComponent {
  private readonly dialogService = inject(DialogService);
  private readonly dialogCtr = inject(MatDialog);

  constructor() {
    // The constructor runs before the outlet creates a page, so a page that opens a dialog at once
    // already gets these.
    this.setDialog();
  }

  setDialog(): void {
    // Hands over the `MatDialog` that this component's injector resolves, for the service to open
    // dialogs with.
    this.dialogService.setDialogController(this.dialogCtr);
    this.dialogService.setSuperLoaderComponent(LoginProgressDialogComponent);
    this.dialogService.setAlertComponent(LoginAlertDialogComponent);
    this.dialogService.setConfirmComponent(LoginConfirmDialogComponent);
  }
}
