/*
 * Connects `DialogService` to the components it shows and to the steps that follow the end of a
 * session. `setDialog` hands over at once what is small and leaves the alert and confirm dialogs
 * to `register`, which fetches their code. The logout handler ends the session, closes what is
 * open and goes home, in that order, and its answer tells the caller whether that happened.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { injectLater } from '../../core/inject-later';
import { DialogKit } from '../../platform/navigation/dialogs/dialog-kit';
import { RoutingService } from '../../platform/navigation/routing.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { LazySnackBar } from '../../ui/dialogs/lazy-snack-bar';
import { DELAYS } from '../../util/delays';
import { wait } from '../../util/time/wait';
import { bringsRest } from '../start/navigation-outcome';
import { ProgressDialogComponent } from './progress-dialog.component';

/** Gives the dialog service its components, and what it does when a session has ended. */
@Injectable({ providedIn: 'root' })
export class RootDialogs {
  private readonly router = inject(Router);
  private readonly kit = inject(DialogKit);
  private readonly snackBar = inject(LazySnackBar);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly members = injectLater(MemberContextManager);

  setDialog(): void {
    this.dialogService.setSnackBar(this.snackBar);
    this.dialogService.setSuperLoaderComponent(ProgressDialogComponent);
    // Passes a function, not a promise, so the service chooses when the code is fetched.
    this.dialogService.registerLater(() => this.register());
    // A static field: it serves the class as a whole, and a later call replaces the handler.
    DialogService.logoutHandler = (refusal) => this.signOutAndGoHome(refusal);
  }

  private async register(): Promise<void> {
    // The two are fetched side by side, and nothing is registered until both have come;
    // `kit.dialogs` below relies on that.
    const [messages] = await Promise.all([import('./messages'), this.kit.load()]);
    this.dialogService.setAlertComponent(messages.AlertDialogComponent);
    this.dialogService.setConfirmComponent(messages.ConfirmDialogComponent);
    this.dialogService.setDialogController(this.kit.dialogs!);
  }

  /**
   * Resolves when the home page is shown: a dialog opened any sooner would be closed again. False when
   * a member has signed in meanwhile, who stays where he is.
   */
  private async signOutAndGoHome(refusal: unknown): Promise<boolean> {
    // Comes before anything is closed, so that a member who has signed in meanwhile keeps his
    // dialogs too.
    if (!(await this.members().endSession(refusal, { keepQueueTicket: true }))) return false;
    this.dialogService.closeAll();
    if (this.routingService.isAux()) {
      this.routingService.navigateCloseAllModal();
      // The navigation that closes the modal gets a moment to run before the next one starts.
      await wait(DELAYS.homeAfterLogout);
    }
    await this.routingService.historySettled();
    // Listens before `goHome` is called, since the router's events are not repeated for late
    // subscribers. Should the events end first, the default of null resolves the promise, which
    // would otherwise reject.
    const arrived = firstValueFrom(this.router.events.pipe(filter(bringsRest)), {
      defaultValue: null,
    });
    this.routingService.goHome();
    await arrived;
    return true;
  }
}
