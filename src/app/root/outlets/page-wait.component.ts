import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  ActivationStart,
  type Event,
  GuardsCheckEnd,
  GuardsCheckStart,
  RouteConfigLoadStart,
  Router,
} from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, filter, map, of, switchMap, timer } from 'rxjs';
import { DELAYS } from '../../util/delays';
import { bringsRest } from '../start/navigation-outcome';

/** The router waits for code, or for what a page's guard fetches, such as its food court. */
const isWait = (event: Event) =>
  event instanceof RouteConfigLoadStart || event instanceof ActivationStart;

/** Between the two, guards of the page that is left may ask the guest a question first. */
const endsWait = (event: Event) =>
  event instanceof GuardsCheckStart || event instanceof GuardsCheckEnd || bringsRest(event);

/**
 * Shows that a tap was taken, while what the page to which it leads needs is on its way. It takes no
 * taps itself, and lies below all questions.
 */
@Component({
  selector: 'app-page-wait',
  imports: [TranslatePipe],
  template: `
    @if (isLong()) {
      <div role="status" [attr.aria-label]="'a11y.loading' | translate">
        <div class="spinner"></div>
      </div>
    }
  `,
  styleUrl: './page-wait.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PageWaitComponent {
  // A navigation may have begun outside the zone.
  protected readonly isLong = signal(false);

  constructor() {
    const router = inject(Router);
    router.events
      .pipe(
        filter((event) => isWait(event) || endsWait(event)),
        // The splash page stands for the first one.
        map((event) => isWait(event) && !!router.lastSuccessfulNavigation()),
        distinctUntilChanged(),
        switchMap((waits) => (waits ? timer(DELAYS.pageWait).pipe(map(() => true)) : of(false))),
        takeUntilDestroyed(),
      )
      .subscribe((isLong) => this.isLong.set(isLong));
  }
}
