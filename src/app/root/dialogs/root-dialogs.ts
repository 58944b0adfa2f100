import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { filter, firstValueFrom, timer } from 'rxjs';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { DELAYS } from '../../util/delays';
import { injectLater } from '../../core/inject-later';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { LazySnackBar } from '../../ui/dialogs/lazy-snack-bar';
import { RoutingService } from '../../platform/navigation/routing.service';
import { bringsRest } from '../start/navigation-outcome';
import { DialogKit } from './dialog-kit';
import { ProgressDialogComponent } from './progress-dialog.component';

/** Gives the dialog service its components, and what it does when a session has ended. */
@Injectable({ providedIn: 'root' })
export class RootDialogs {
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);
  private readonly kit = inject(DialogKit);
  private readonly snackBar = inject(LazySnackBar);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly members = injectLater(MemberContextManager);

  setDialog(): void {
    this.dialogService.setSnackBar(this.snackBar);
    this.dialogService.setSuperLoaderComponent(ProgressDialogComponent);
    this.dialogService.registerLater(() => this.register());
    // Without a connection the first dialog that opens asks again.
    this.register().catch(() => undefined);
    DialogService.logoutHandler = () => this.signOutAndGoHome();
  }

  private async register(): Promise<void> {
    const { AlertDialogComponent, ConfirmDialogComponent, MatDialog } = await this.kit.load();
    this.dialogService.setAlertComponent(AlertDialogComponent);
    this.dialogService.setConfirmComponent(ConfirmDialogComponent);
    this.dialogService.setDialogController(this.injector.get(MatDialog));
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
