// Nothing of this is drawn before the init document has come. In the main script it would also grow
// with every page that uses more of the same modules.
export { FocusTrapFactory } from '@angular/cdk/a11y';
export { MatDialog } from '@angular/material/dialog';
export { AlertDialogComponent } from '../../shared/dialogs/alert-dialog.component';
export { ConfirmDialogComponent } from '../../shared/dialogs/confirm-dialog.component';
