/*
 * Hosts the router outlet of the member pages and, on creation, hands the shared `DialogService`
 * what it works with: the dialog controller, the snack bar, and the components for the spinner,
 * alerts and confirmations. Whatever was set there before is replaced for every user of that
 * service.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { RouterOutlet } from '@angular/router';
import { CrmAlertDialogComponent } from '../shared/member/dialogs/crm-alert-dialog.component';
import { CrmConfirmDialogComponent } from '../shared/member/dialogs/crm-confirm-dialog.component';
import { DialogService } from '../ui/dialogs/dialog.service';
import { LazySnackBar } from '../ui/dialogs/lazy-snack-bar';
import { SpinnerDialogComponent } from '../ui/dialogs/spinner-dialog.component';

/** Holds the member pages. Its dialogs serve the whole application from then on. */
@Component({
  selector: 'app-root',
  imports: [RouterOutlet],
  template: `<router-outlet />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CrmRootComponent {
  private readonly dialogService = inject(DialogService);

  /**
   * `inject` may be called here because a constructor runs in an injection context. The preloader
   * goes last, once the dialogs are set.
   */
  constructor() {
    this.dialogService.setDialogController(inject(MatDialog));
    this.dialogService.setSnackBar(inject(LazySnackBar));
    this.dialogService.setSuperLoaderComponent(SpinnerDialogComponent);
    this.dialogService.setAlertComponent(CrmAlertDialogComponent);
    this.dialogService.setConfirmComponent(CrmConfirmDialogComponent);
    this.dialogService.dismissPreLoader();
  }
}
