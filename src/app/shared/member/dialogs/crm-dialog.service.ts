import { inject, Injectable } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { LazySnackBar } from '../../../ui/dialogs/lazy-snack-bar';
import { CrmAlertDialogComponent } from './crm-alert-dialog.component';
import { CrmConfirmDialogComponent } from './crm-confirm-dialog.component';

/** Opens the member area's alert and question, whichever the application has registered last. */
@Injectable({ providedIn: 'root' })
export class CrmDialogService extends DialogService {
  constructor() {
    super();
    this.setDialogController(inject(MatDialog));
    this.setSnackBar(inject(LazySnackBar));
    this.setAlertComponent(CrmAlertDialogComponent);
    this.setConfirmComponent(CrmConfirmDialogComponent);
  }
}
