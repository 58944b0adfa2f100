import { Location } from '@angular/common';
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';

/**
 * How many entries the router has laid between the application's first and the present one. The
 * history's own length does not say: it also counts those ahead, which a step back leaves there.
 */
@Injectable({ providedIn: 'root' })
export class HistoryDepth {
  private readonly router = inject(Router);
  private readonly location = inject(Location);

  /** By the id of the navigation that has written the entry. */
  private readonly depths = new Map<unknown, number>();
  private address = this.location.path();

  current = 0;

  constructor() {
    // An entry from before the page was loaded counts as the first.
    const steps = this.location.subscribe(({ state }) => {
      this.current = this.depths.get(navigationIdOf(state)) ?? 0;
      this.address = this.location.path();
    });
    inject(DestroyRef).onDestroy(() => steps.unsubscribe());
    this.router.events
      .pipe(takeUntilDestroyed())
      .subscribe((event) => event instanceof NavigationEnd && this.noteEntry());
  }

  private noteEntry(): void {
    const address = this.location.path();
    const replaced = this.router.currentNavigation()?.extras.replaceUrl || address === this.address;
    if (!replaced) this.current++;
    this.address = address;
    this.depths.set(navigationIdOf(this.location.getState()), this.current);
  }
}

function navigationIdOf(state: unknown): unknown {
  return (state as { navigationId?: number } | null)?.navigationId;
}
