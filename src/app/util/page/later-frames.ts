import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { animationFrames, type Observable, skip, take } from 'rxjs';

/** The frames after the one in which a screen appears: the time for what is not in sight at once. */
export function laterFrames(destroyRef: DestroyRef): Observable<unknown> {
  // The first callback may come before the screen has been painted.
  return animationFrames().pipe(skip(1), takeUntilDestroyed(destroyRef));
}

/** Does the work once the component has been painted. Call it in its constructor. */
export function afterFirstFrame(work: () => void): void {
  laterFrames(inject(DestroyRef)).pipe(take(1)).subscribe(work);
}
