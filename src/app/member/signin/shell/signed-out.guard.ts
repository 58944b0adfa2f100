import { inject, Injectable } from '@angular/core';
import { MainContext } from '../../../core/context/main-context';
import { RoutingService } from '../../../platform/navigation/routing.service';

/** Sends a member home. A guest, who has no membership, may sign in or register. */
@Injectable()
export class SignedOutGuard {
  private readonly context = inject(MainContext);
  private readonly routingService = inject(RoutingService);

  canActivate(): boolean {
    if (!this.context.member || !this.context.membership) return true;
    this.routingService.goHome(this.routingService.getCurrentRoute());
    return false;
  }
}
