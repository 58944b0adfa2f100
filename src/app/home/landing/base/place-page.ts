import { Directive } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd } from '@angular/router';
import { filter, startWith } from 'rxjs';
import { LandingBasePage } from './landing-base-page';

/** The landing page of one store or food court, which it loads. */
@Directive()
export abstract class PlacePage extends LandingBasePage {
  /** The place has been asked for; `failed` says how that ended. */
  ready = false;
  failed = false;
  private isLoading = false;

  /** Whether a guest who comes back to the kept page finds the place as he left it. */
  protected holdsPlace(): boolean {
    return true;
  }

  /**
   * Loads now, by a request that answers whether the place is there. What comes for a guest who has
   * gone on is not taken: he may be ordering elsewhere. So it is loaded again when he comes back.
   */
  protected loadWhenShown(load: () => Promise<boolean>): void {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        startWith(null),
        filter(() => this.isShown && this.isDue()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => void this.load(load));
  }

  private isDue(): boolean {
    if (!this.ready) return !this.isLoading;
    return !this.failed && !this.holdsPlace();
  }

  private async load(load: () => Promise<boolean>): Promise<void> {
    this.ready = false;
    this.isLoading = true;
    this.failed = !(await load());
    this.isLoading = false;
    this.ready = this.isShown;
  }
}
