import { inject, Injectable } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { filter, firstValueFrom, timer } from 'rxjs';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { DELAYS } from '../../core/delays';
import { injectLater } from '../../core/inject-later';
import { DialogService } from '../../core/ui/dialog.service';
import { LazySnackBar } from '../../core/ui/lazy-snack-bar';
import { RoutingService } from '../../platform/navigation/routing.service';
import { AlertDialogComponent } from '../../shared/dialogs/alert-dialog.component';
import { ConfirmDialogComponent } from '../../shared/dialogs/confirm-dialog.component';
import { bringsRest } from '../start/navigation-outcome';
import { ProgressDialogComponent } from './progress-dialog.component';

/** Gives the dialog service its components, and what it does when a session has ended. */
@Injectable({ providedIn: 'root' })
export class RootDialogs {
  private readonly router = inject(Router);
  private readonly matDialog = inject(MatDialog);
  private readonly snackBar = inject(LazySnackBar);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly members = injectLater(MemberContextManager);

  setDialog(): void {
    this.dialogService.setDialogController(this.matDialog);
    this.dialogService.setSuperLoaderComponent(ProgressDialogComponent);
    this.dialogService.setSnackBar(this.snackBar);
    this.dialogService.setAlertComponent(AlertDialogComponent);
    this.dialogService.setConfirmComponent(ConfirmDialogComponent);
    DialogService.logoutHandler = () => this.signOutAndGoHome();
  }

  /** Resolves when the home page is shown: a dialog opened any sooner would be closed again. */
  private async signOutAndGoHome(): Promise<void> {
    await this.members().signOut({ keepQueueTicket: true });
    this.dialogService.closeAll();
    if (this.routingService.isAux()) {
      this.routingService.navigateCloseAllModal();
      await firstValueFrom(timer(DELAYS.homeAfterLogout));
    }
    await this.routingService.historySettled();
    const arrived = firstValueFrom(this.router.events.pipe(filter(bringsRest)), {
      defaultValue: null,
    });
    this.routingService.goHome();
    await arrived;
  }
}
