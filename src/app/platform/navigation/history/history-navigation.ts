import {
  NavigationCancel,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  NavigationStart,
  type Event,
  type Router,
} from '@angular/router';
import { filter, forkJoin, of, switchMap, take, timer, type Observable } from 'rxjs';
import { DELAYS } from '../../../util/delays';

/**
 * Subscribed at the browser's history event, emits once when the navigation that the event began
 * is over, however it ended, and not before the shortest backward window has passed.
 */
export function historyNavigationEnded(router: Router): Observable<unknown> {
  const next = (test: (event: Event) => boolean) => router.events.pipe(filter(test), take(1));
  const ended = next(answersHistoryEvent).pipe(
    switchMap((first) =>
      first instanceof NavigationStart ? next((event) => ends(event, first.id)) : of(first),
    ),
  );
  return forkJoin([ended, timer(DELAYS.backwardWindow)]);
}

/** Between two entries of the same address the router starts nothing and reports a skip. */
function answersHistoryEvent(event: Event): boolean {
  return (
    event instanceof NavigationSkipped ||
    (event instanceof NavigationStart && event.navigationTrigger === 'popstate')
  );
}

function ends(event: Event, navigationId: number): boolean {
  const isFinal =
    event instanceof NavigationEnd ||
    event instanceof NavigationCancel ||
    event instanceof NavigationError;
  return isFinal && event.id === navigationId;
}
