import { inject, Injectable } from '@angular/core';
import { RoutingService } from '../../../platform/navigation/routing.service';
import type { LinkAction } from '../../../platform/navigation/targets/ordering-links.service';
import { DELAYS } from '../../../util/delays';

/** When the action of a link runs: after the app has come to the front and its dialogs have closed. */
@Injectable({ providedIn: 'root' })
export class LinkTiming {
  private readonly routingService = inject(RoutingService);

  /** The action of an app link is waiting. It goes before whatever the clipboard holds. */
  hasApplinkHandler = false;

  runOrdinary(action: LinkAction): void {
    this.hasApplinkHandler = true;
    this.afterDialogs(() => this.carryOut(action));
  }

  runDelayed(action: LinkAction): void {
    this.hasApplinkHandler = true;
    setTimeout(() => {
      // These are closed twice, in case closing one opens the next.
      const hasDialog = this.routingService.isAux();
      this.afterDialogs(() => this.carryOut(action));
      if (hasDialog) this.routingService.navigateCloseAllModal();
    }, DELAYS.specialLink);
  }

  /** Waits, closes the dialogs and runs the action, unless it is no longer wanted after the wait. */
  afterDialogs(action: LinkAction, isWanted = () => true): void {
    const hasDialog = this.routingService.isAux();
    setTimeout(
      () => {
        if (!isWanted()) return;
        this.routingService.navigateCloseAllModal();
        if (hasDialog) setTimeout(action, DELAYS.linkAfterDialogs);
        else action();
      },
      hasDialog ? DELAYS.linkClosesDialogs : DELAYS.linkAction,
    );
  }

  private carryOut(action: LinkAction): void {
    this.hasApplinkHandler = false;
    action();
  }
}
