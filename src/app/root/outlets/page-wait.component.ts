import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { GuardsCheckStart, RouteConfigLoadStart, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, filter, map, of, switchMap, timer } from 'rxjs';
import { DELAYS } from '../../util/delays';
import { bringsRest } from '../start/navigation-outcome';

/**
 * Shows that a tap was taken, while the code of the page to which it leads is on its way. It takes
 * no taps itself, and lies below all questions: a guard may ask one before that page opens.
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
        filter(
          (event) =>
            event instanceof RouteConfigLoadStart ||
            event instanceof GuardsCheckStart ||
            bringsRest(event),
        ),
        // The splash page stands for the first one.
        map(
          (event) => event instanceof RouteConfigLoadStart && !!router.lastSuccessfulNavigation(),
        ),
        distinctUntilChanged(),
        switchMap((waits) => (waits ? timer(DELAYS.pageWait).pipe(map(() => true)) : of(false))),
        takeUntilDestroyed(),
      )
      .subscribe((isLong) => this.isLong.set(isLong));
  }
}
