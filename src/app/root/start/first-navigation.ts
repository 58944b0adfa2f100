import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationError, Router } from '@angular/router';
import { delay, filter, take } from 'rxjs';
import { RoutingService } from '../../platform/navigation/routing.service';
import { leafOf } from '../outlets/route-tree';
import { bringsRest, isUnserved } from './navigation-outcome';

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

  /** Opens the address of the page; the home page if that is unserved or refused. Acts only once. */
  begin(): void {
    if (!this.announce) return;
    const address = this.location.path();
    this.router.events
      .pipe(
        filter(bringsRest),
        take(1),
        filter((end) => !(end instanceof NavigationError) || isUnserved(end)),
        // After a failure the router first puts the address back.
        delay(0),
        filter(() => !this.showsPage() && !this.router.currentNavigation()),
      )
      .subscribe(() => this.routingService.goHome(address, { replaceUrl: true }));
    this.router.initialNavigation();
    this.announce();
    this.announce = undefined;
  }

  /** The bare path of a module matches even without a page for it, and then shows an empty host. */
  private showsPage(): boolean {
    const { component, routeConfig } = leafOf(this.router.routerState.snapshot.root);
    return !!routeConfig && !!component && !routeConfig.children?.length;
  }
}
