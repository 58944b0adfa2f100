import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationError, Router } from '@angular/router';
import { filter, take } from 'rxjs';
import { RoutingService } from '../../platform/navigation/routing.service';
import { leafOf } from '../outlets/route-tree';

/** The router's error code for an address that no route matches. */
const NO_MATCH = 4002;

export function isUnserved({ error }: NavigationError): boolean {
  return error?.code === NO_MATCH;
}

/**
 * Starts the router. That must wait for the init document and the stored member: the brand router
 * chooses its edition only once, and guards ask who is signed in.
 */
@Injectable({ providedIn: 'root' })
export class FirstNavigation {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly routingService = inject(RoutingService);

  private announce?: () => void;
  /** Resolves when the router has been started. */
  readonly begun = new Promise<void>((resolve) => (this.announce = resolve));

  /** Opens the address of the page, or the home page when nothing serves it. Acts only once. */
  begin(): void {
    if (!this.announce) return;
    const address = this.location.path();
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd || event instanceof NavigationError),
        take(1),
        filter((end) => (end instanceof NavigationError ? isUnserved(end) : !this.showsPage())),
      )
      // The router first puts the address back after a failure.
      .subscribe(() => setTimeout(() => this.routingService.goHome(address, { replaceUrl: true })));
    this.router.initialNavigation();
    this.announce();
    this.announce = undefined;
  }

  /** The bare path of a module matches even where the module has no page for it. */
  private showsPage(): boolean {
    return leafOf(this.router.routerState.snapshot.root)
      .pathFromRoot.slice(1)
      .some((route) => route.component);
  }
}
