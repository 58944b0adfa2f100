/*
 * Equips the inherited dialog service at construction with the Material dialog opener, the snack
 * bar, and the components for spinner, alert and confirmation. `QueueModule` provides it under
 * `DialogService`, so what injects the base there gets these dialogs.
 */
import { inject, Injectable } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { ConfirmDialogComponent } from '../../shared/dialogs/confirm-dialog.component';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { LazySnackBar } from '../../ui/dialogs/lazy-snack-bar';
import { SpinnerDialogComponent } from '../../ui/dialogs/spinner-dialog.component';
import { QueueAlertDialogComponent } from './queue-alert-dialog.component';

/** Opens the dialogs of the queue's pages. An edition's subclass registers others. */
@Injectable({ providedIn: 'root' })
export class QueueDialogService extends DialogService {
  constructor() {
    super();
    this.setDialogController(inject(MatDialog));
    this.setSnackBar(inject(LazySnackBar));
    this.setSuperLoaderComponent(SpinnerDialogComponent);
    this.setAlertComponent(QueueAlertDialogComponent);
    this.setConfirmComponent(ConfirmDialogComponent);
  }
}
