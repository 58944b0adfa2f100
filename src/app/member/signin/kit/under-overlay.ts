import { defer, type MonoTypeOperatorFunction, tap } from 'rxjs';
import type { DialogService } from '../../../core/ui/dialog.service';

/**
 * Covers the screen while a request runs. It is free again before its answer is dealt with, and when
 * the answer was dropped.
 */
export function underOverlay<T>(dialogService: DialogService): MonoTypeOperatorFunction<T> {
  return (request) =>
    defer(() => {
      let isCovered = true;
      // Once only: what deals with the answer may have covered the screen again.
      const free = () => {
        if (isCovered) dialogService.superloading(false);
        isCovered = false;
      };
      dialogService.superloading(true);
      return request.pipe(tap({ next: free, error: free, complete: free, unsubscribe: free }));
    });
}
