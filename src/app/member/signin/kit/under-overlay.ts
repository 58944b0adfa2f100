import { defer, type MonoTypeOperatorFunction, tap } from 'rxjs';

/** The application's overlay, or a page's own. */
interface Overlay {
  superloading(on: boolean): void;
}

/**
 * Covers the screen while a request runs. It is free again before its answer is dealt with, and when
 * the answer was dropped.
 */
export function underOverlay<T>(overlay: Overlay): MonoTypeOperatorFunction<T> {
  return (request) =>
    defer(() => {
      let isCovered = true;
      // Once only: what deals with the answer may have covered the screen again.
      const free = () => {
        if (isCovered) overlay.superloading(false);
        isCovered = false;
      };
      overlay.superloading(true);
      return request.pipe(tap({ next: free, error: free, complete: free, unsubscribe: free }));
    });
}
