import { inject, Injectable } from '@angular/core';
import { MainContext } from '../../../core/context/main-context';
import { RoutingService } from '../../../platform/navigation/routing.service';

/** After a reload, the membership is known from the stored member until a page asks for it anew. */
export function hasMembership({ member, membership }: MainContext): boolean {
  return !!member && !!(membership ?? member.membership);
}

/** Sends a member home. A guest, who has no membership, may sign in or register. */
@Injectable()
export class SignedOutGuard {
  private readonly context = inject(MainContext);
  private readonly routingService = inject(RoutingService);

  canActivate(): boolean {
    if (!hasMembership(this.context)) return true;
    this.routingService.goHome(this.routingService.getCurrentRoute());
    return false;
  }
}
