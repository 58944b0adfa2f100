import { inject, Injectable } from '@angular/core';
import { Router, type ActivatedRouteSnapshot, type RouterStateSnapshot } from '@angular/router';
import { LocalStorageService } from '../../core/backend/storage/local-storage.service';
import { SECRET_NAMES } from '../../util/secret-names';
import { decodeAddress, hasOutletPart, primaryPathOf, withoutParam } from './address';
import { pageWithoutDialogs, withPaymentNews } from './query-scope';
import { RoutingService } from './routing.service';

const CHECKPOINT_KEY = 'lastCheckpoint';
const HOME_KEY = 'lastHome';

/** The route data that the guard reads; absent means false. */
export interface GuardedRouteData {
  /** The route needs a session. */
  auth?: boolean;
  /** The route may be the first page of a visit. */
  entry?: boolean;
  /** A later visit that cannot begin where it lands begins here. */
  checkpoint?: boolean;
  /** As the first page of a visit, the route is remembered as home. */
  home?: boolean;
}

/** Keeps guests out of member pages, and lets a visit begin only where it makes sense. */
@Injectable({ providedIn: 'root' })
export class RouteGuardService {
  private readonly router = inject(Router);
  private readonly routingService = inject(RoutingService);

  /** True until the first route of this page load has been allowed. */
  firstEntry = true;

  /** Pages refused as the first one, so that redirections cannot run in a circle. */
  private readonly refusedEntries = new Set<string>();

  canActivate(route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): boolean {
    const data: GuardedRouteData = route.data;
    if (data.auth && !LocalStorageService.getLocal('session')) return false;
    if (this.firstEntry && !data.entry && !this.refusedEntries.has(storedForm(url))) {
      this.refusedEntries.add(storedForm(url));
      this.goLastCheckpoint(url);
      return false;
    }
    if (this.firstEntry && this.isAux(url)) {
      this.beginAt(pageWithoutDialogs(url));
      return false;
    }
    if (data.checkpoint) this.saveCheckpoint(url);
    if (data.home && this.firstEntry) this.saveHome(url);
    this.firstEntry = false;
    return true;
  }

  isAux(address: string): boolean {
    return hasOutletPart(address);
  }

  getPrimaryPath(address: string): string {
    return primaryPathOf(address);
  }

  /** Puts the last checkpoint, else the home of that address, in the place of the current entry. */
  goLastCheckpoint(address: string): void {
    const checkpoint = this.getCheckPoint();
    if (checkpoint && !this.refusedEntries.has(checkpoint)) {
      this.beginAt(withPaymentNews(checkpoint, address));
    } else {
      this.routingService.goHome(address, { replaceUrl: true });
    }
  }

  saveCheckpoint(address: string): void {
    LocalStorageService.setText(CHECKPOINT_KEY, savedForm(address));
  }

  saveHome(address: string): void {
    LocalStorageService.setText(HOME_KEY, savedForm(address));
  }

  getCheckPoint(): string | null {
    return LocalStorageService.getText(CHECKPOINT_KEY);
  }

  getHome(): string | null {
    return LocalStorageService.getText(HOME_KEY);
  }

  /** Replaces the entry: Back would otherwise lead to the refused page, which is then allowed. */
  private beginAt(address: string): void {
    void this.router.navigateByUrl(address, { replaceUrl: true });
  }
}

function storedForm(address: string): string {
  return decodeAddress(primaryPathOf(address));
}

/** What signs in whoever opens the address must not stay on the device. */
function savedForm(address: string): string {
  return SECRET_NAMES.reduce(withoutParam, storedForm(address));
}
