import type { ComponentType } from '@angular/cdk/portal';
import { inject, Injectable } from '@angular/core';
import { MatDialog, type MatDialogConfig } from '@angular/material/dialog';
import { of } from 'rxjs';
import { DialogService } from '../../ui/dialogs/dialog.service';
import type { DialogHandle } from '../../ui/dialogs/late-dialog';
import { LazySnackBar } from '../../ui/dialogs/lazy-snack-bar';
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

  override openComponent<T, Result = unknown>(
    component: ComponentType<T>,
    data: object = {},
    options: MatDialogConfig = {},
    callback?: (result: Result) => void,
  ): DialogHandle<Result> {
    return super.openDialog(component, callback ? { ...data, callback } : data, options);
  }

  /** Opens nothing: what the directory opens are routes, and components by `openComponent`. */
  override openDialog<T, Result = unknown>(_component?: ComponentType<T>): DialogHandle<Result> {
    return { afterClosed: () => of(undefined), close: () => undefined };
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
