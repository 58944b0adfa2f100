import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, Router, type RouterStateSnapshot } from '@angular/router';
import { MainContext } from '../../../core/context/main-context';
import { isInDialog } from '../../../platform/navigation/dialogs/in-dialog';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { partnerPath } from './flow-path';

/** Opens the flow that belongs to the brand's loyalty programme, with all that the caller gave. */
@Injectable({ providedIn: 'root' })
export class CrmTypeRedirectGuard {
  private readonly router = inject(Router);
  private readonly context = inject(MainContext);
  private readonly routingService = inject(RoutingService);

  canActivate({ pathFromRoot }: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): boolean {
    const segments = pathFromRoot.flatMap((part) => part.url.map((segment) => segment.path));
    const path = partnerPath(segments, this.context.crm?.type);
    if (!path) return true;
    const navigation = this.router.currentNavigation();
    // The dialog that opens now gets an id and a depth of its own.
    const { auxId, auxDepth, ...state } = navigation?.extras.state ?? {};
    const { queryParams } = this.router.parseUrl(url);
    // A link, the browser's Back or the start of the visit has made the entry. Left behind the flow, it
    // would lead here once more.
    const replaceUrl = navigation?.trigger === 'popstate' || !!navigation?.extras.replaceUrl;
    if (isInDialog(pathFromRoot)) {
      const { input, extras } = this.routingService.getAuxById(auxId);
      this.routingService.navigateModal(
        path,
        { ...input },
        { ...extras, state, queryParams, replaceUrl },
      );
    } else {
      this.routingService.navigate(path, { state, queryParams, replaceUrl });
    }
    return false;
  }
}
