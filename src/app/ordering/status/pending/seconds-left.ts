import { defer, interval, map, type Observable, takeWhile } from 'rxjs';

const SECOND = 1_000;

/**
 * Tells every second what is left of that many, down to 0. It catches up with the clock, because
 * timers stand still while the guest is in a banking app.
 */
export function secondsLeft(seconds: number): Observable<number> {
  return defer(() => {
    const start = Date.now();
    return interval(SECOND).pipe(
      map((tick) => Math.max(tick + 1, Math.floor((Date.now() - start) / SECOND))),
      map((passed) => Math.max(0, seconds - passed)),
      takeWhile((left) => left > 0, true),
    );
  });
}
