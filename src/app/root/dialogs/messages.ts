export { AlertDialogComponent } from '../../shared/dialogs/alert-dialog.component';
export { ConfirmDialogComponent } from '../../shared/dialogs/confirm-dialog.component';
