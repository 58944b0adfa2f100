import { Location } from '@angular/common';
import { DestroyRef, inject, Injectable, type ComponentRef } from '@angular/core';
import {
  destroyDetachedRouteHandle,
  Router,
  type ActivatedRouteSnapshot,
  type DetachedRouteHandle,
  type RouteReuseStrategy,
} from '@angular/router';
import { Subscription } from 'rxjs';
import { injectLater } from '../../../core/inject-later';
import { historyNavigationEnded } from '../history/history-navigation';

/** Offered by a page that wants to know when it comes back after having been kept. */
export interface OnAttach {
  ngOnAttach(): void;
}

type KeptPage = DetachedRouteHandle & { componentRef?: ComponentRef<Partial<OnAttach>> };

declare global {
  interface Window {
    reuseCache?: Map<string, KeptPage>;
  }
}

/**
 * Keeps a page whose route data say `reuse` when the guest leaves it forward, and shows it again,
 * unchanged, when he comes back. Going forward always builds a fresh page.
 */
@Injectable({ providedIn: 'root' })
export class CustomRouteReuseStrategy implements RouteReuseStrategy {
  // The router is built from this strategy.
  private readonly router = injectLater(Router);

  /** The kept pages by their address. */
  readonly handlers = (window.reuseCache ??= new Map<string, KeptPage>());
  /** True from the browser's history event until its navigation has ended. */
  backward = false;

  private readonly greeted = new WeakSet<KeptPage>();
  /** The addresses of released pages. */
  private readonly released = new Set<string>();
  private backwardWindow = Subscription.EMPTY;

  constructor() {
    const historyEvents = inject(Location).subscribe(() => this.beginBackward());
    inject(DestroyRef).onDestroy(() => {
      historyEvents.unsubscribe();
      this.backwardWindow.unsubscribe();
    });
  }

  shouldDetach(route: ActivatedRouteSnapshot): boolean {
    if (!isPage(route)) return false;
    if (this.backward) this.clear(pageAddress(route));
    if (this.released.delete(pageAddress(route))) return false;
    // Its own data: it also inherits those of the routes that hold it.
    return !this.backward && !!route.routeConfig?.data?.['reuse'];
  }

  /** The router stores null when it has taken a kept page back: that page lives on. */
  store(route: ActivatedRouteSnapshot, handle: DetachedRouteHandle | null): void {
    const address = pageAddress(route);
    if (handle) {
      this.clear(address);
      this.handlers.set(address, handle);
    } else {
      this.handlers.delete(address);
    }
  }

  shouldAttach(route: ActivatedRouteSnapshot): boolean {
    return this.backward && !!this.keptPage(route);
  }

  retrieve(route: ActivatedRouteSnapshot): DetachedRouteHandle | null {
    const page = this.keptPage(route);
    // The router asks twice for one return.
    if (page && !this.greeted.has(page)) {
      this.greeted.add(page);
      page.componentRef?.instance.ngOnAttach?.();
    }
    return page ?? null;
  }

  shouldReuseRoute(future: ActivatedRouteSnapshot, current: ActivatedRouteSnapshot): boolean {
    // The parameter that tells one page of this route from another, where a page does not follow it.
    const subject = future.routeConfig?.data?.['subject'];
    const isSameSubject = !subject || future.params[subject] === current.params[subject];
    return future.routeConfig === current.routeConfig && isSameSubject;
  }

  /** Has the open page of this route destroyed when it is left next: its work is done. */
  release(route: ActivatedRouteSnapshot): void {
    this.released.add(pageAddress(route));
  }

  /** Forgets and destroys the kept page of an address such as `order/store/5/mode/takeaway`. */
  clear(address: string): void {
    const page = this.handlers.get(address);
    this.handlers.delete(address);
    if (page) destroyDetachedRouteHandle(page);
  }

  /** Forgets all pages but for those addresses: the kept ones now, the open ones once left. */
  clearAll(except?: RegExp): void {
    const isSpared = (address: string) => !!except?.test(address);
    for (const address of this.handlers.keys()) if (!isSpared(address)) this.clear(address);
    for (const page of openPages(this.router().routerState.snapshot.root)) {
      if (!isSpared(pageAddress(page))) this.release(page);
    }
  }

  private keptPage(route: ActivatedRouteSnapshot): KeptPage | undefined {
    return isPage(route) ? this.handlers.get(pageAddress(route)) : undefined;
  }

  private beginBackward(): void {
    this.backwardWindow.unsubscribe();
    this.backward = true;
    this.backwardWindow = historyNavigationEnded(this.router()).subscribe(
      () => (this.backward = false),
    );
  }
}

/** Only the leaves of the route tree are kept; their hosts may have the very same address. */
function isPage({ routeConfig }: ActivatedRouteSnapshot): boolean {
  return !!routeConfig && !routeConfig.loadChildren && !routeConfig.children?.length;
}

function openPages(route: ActivatedRouteSnapshot): ActivatedRouteSnapshot[] {
  return [...(isPage(route) ? [route] : []), ...route.children.flatMap(openPages)];
}

function pageAddress(route: ActivatedRouteSnapshot): string {
  return route.pathFromRoot.flatMap((level) => level.url).join('/');
}
