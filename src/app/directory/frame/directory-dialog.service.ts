import { inject, Injectable } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { DialogService } from '../../core/ui/dialog.service';
import { LazySnackBar } from '../../core/ui/lazy-snack-bar';
import { DirectoryAlertDialogComponent } from './directory-alert-dialog.component';
import { DirectoryConfirmDialogComponent } from './directory-confirm-dialog.component';
import { DirectoryProgressDialogComponent } from './directory-progress-dialog.component';

/** The dialog service of the directory's pages, with dialogs of their own. */
@Injectable()
export class DirectoryDialogService extends DialogService {
  constructor() {
    super();
    registerDirectoryDialogs(this);
  }
}

/** Also called whenever a page opens: another part of the application may have put its own there. */
export function registerDirectoryDialogs(dialogService: DialogService): void {
  dialogService.setDialogController(inject(MatDialog));
  dialogService.setSnackBar(inject(LazySnackBar));
  dialogService.setSuperLoaderComponent(DirectoryProgressDialogComponent);
  dialogService.setAlertComponent(DirectoryAlertDialogComponent);
  dialogService.setConfirmComponent(DirectoryConfirmDialogComponent);
}
