import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { animationFrames, type Observable, skip, take } from 'rxjs';

/** The frames after the one in which a dialog appears: the time for what is not in sight at once. */
export function laterFrames(destroyRef: DestroyRef): Observable<unknown> {
  // The first callback may come before the dialog has been painted.
  return animationFrames().pipe(skip(1), takeUntilDestroyed(destroyRef));
}

/** Does the work once the dialog is on screen. Call it in the dialog's constructor. */
export function afterFirstFrame(work: () => void): void {
  laterFrames(inject(DestroyRef)).pipe(take(1)).subscribe(work);
}
