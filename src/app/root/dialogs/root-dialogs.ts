import { inject, Injectable } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MatSnackBar } from '@angular/material/snack-bar';
import {
  type Event,
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  Router,
} from '@angular/router';
import { filter, firstValueFrom, timer } from 'rxjs';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { DELAYS } from '../../core/delays';
import { injectLater } from '../../core/inject-later';
import { DialogService } from '../../core/ui/dialog.service';
import { RoutingService } from '../../platform/navigation/routing.service';
import { ConfirmDialogComponent } from '../../shared/dialogs/confirm-dialog.component';
import { AlertDialogComponent } from './alert-dialog.component';
import { ProgressDialogComponent } from './progress-dialog.component';

/** Gives the dialog service its components, and what it does when a session has ended. */
@Injectable({ providedIn: 'root' })
export class RootDialogs {
  private readonly router = inject(Router);
  private readonly matDialog = inject(MatDialog);
  private readonly snackBar = inject(MatSnackBar);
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

/** Whether the router has nothing more to do after this event. */
function bringsRest(event: Event): boolean {
  if (event instanceof NavigationCancel) {
    const { Redirect, SupersededByNewNavigation } = NavigationCancellationCode;
    return event.code !== Redirect && event.code !== SupersededByNewNavigation;
  }
  return [NavigationEnd, NavigationError, NavigationSkipped].some((kind) => event instanceof kind);
}
