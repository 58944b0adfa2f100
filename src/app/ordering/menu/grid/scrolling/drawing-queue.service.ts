import { inject, Injectable, NgZone } from '@angular/core';
import { Observable, type Subscriber } from 'rxjs';

/** A row of most layouts, and little enough for a slow phone to stay responsive. */
const TURNS_AT_ONCE = 2;

/**
 * Spreads costly drawing over short tasks, between which the browser paints and takes taps. However
 * far a scroll jumps, no frame has to make all the tiles that it has passed.
 */
@Injectable({ providedIn: 'root' })
export class DrawingQueue {
  private readonly zone = inject(NgZone);
  private readonly inSight = new Set<Subscriber<void>>();
  private readonly ahead = new Set<Subscriber<void>>();
  private isScheduled = false;

  /** Emits once, and a redraw follows. What is in sight goes first; unsubscribing gives the turn up. */
  turn(isInSight: boolean): Observable<void> {
    const line = isInSight ? this.inSight : this.ahead;
    return new Observable((waiting) => {
      line.add(waiting);
      this.schedule();
      return () => line.delete(waiting);
    });
  }

  private schedule(): void {
    if (this.isScheduled) return;
    this.isScheduled = true;
    this.zone.runOutsideAngular(() => setTimeout(() => this.serve()));
  }

  private serve(): void {
    this.isScheduled = false;
    const line = [...this.inSight, ...this.ahead];
    if (line.length > TURNS_AT_ONCE) this.schedule();
    if (!line.length) return;
    this.zone.run(() => {
      for (const waiting of line.slice(0, TURNS_AT_ONCE)) {
        waiting.next();
        waiting.complete();
      }
    });
  }
}
