/*
 * Hands the login dialog to the shared queue dialogs while the service is being created, so it is
 * set before anyone can use the service.
 */
import { Injectable } from '@angular/core';
import { QueueDialogService } from '../../../queue';
import { LoginConfirmDialogComponent } from '../../../shared/dialogs/login/login-confirm-dialog.component';

/** Opens the dialogs of Rondivo’s queue pages. */
@Injectable({ providedIn: 'root' })
export class RondivoHkQueueDialogService extends QueueDialogService {
  constructor() {
    super();
    this.setConfirmComponent(LoginConfirmDialogComponent);
  }
}
