import { elementAt, interval } from 'rxjs';

/** Resolves after that many milliseconds; without any, once the timers that are due have run. */
export function wait(milliseconds = 0): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}

/** Resolves when the page has come to rest, at the latest after that many milliseconds. */
export function whenIdle(latest: number): Promise<unknown> {
  return new Promise((resolve) => {
    // Not every phone's browser tells when it is idle.
    if ('requestIdleCallback' in window) requestIdleCallback(resolve, { timeout: latest });
    else setTimeout(resolve, latest);
  });
}

/**
 * Ends the wait for an answer that may never come. The time is counted in ticks, of which only one
 * comes due while a slow phone is busy: an answer that waits for its turn is heard first.
 */
export function giveUpAfter(milliseconds: number, action: () => void): void {
  interval(milliseconds / 10)
    .pipe(elementAt(9))
    .subscribe(action);
}
