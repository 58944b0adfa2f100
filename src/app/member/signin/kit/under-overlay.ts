import { defer, type MonoTypeOperatorFunction, tap } from 'rxjs';
import type { DialogService } from '../../../core/ui/dialog.service';

/** Covers the screen while a request runs. It is free again before its answer is dealt with. */
export function underOverlay<T>(dialogService: DialogService): MonoTypeOperatorFunction<T> {
  const free = () => dialogService.superloading(false);
  return (request) =>
    defer(() => {
      dialogService.superloading(true);
      return request.pipe(tap({ next: free, error: free, unsubscribe: free }));
    });
}
