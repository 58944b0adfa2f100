import { DestroyRef, inject } from '@angular/core';
import { Subscription, takeWhile } from 'rxjs';
import { laterFrames } from './later-frames';

/**
 * Draws a long list a windowful at a time, one in each frame. Make one where `inject()` works, and
 * have the template ask it for the list.
 */
export class DrawnPart {
  private readonly destroyRef = inject(DestroyRef);
  private growth = Subscription.EMPTY;
  private drawn = 0;
  private first?: unknown;

  constructor(private readonly windowful = 12) {}

  /** What may be drawn by now. A list that goes on from the former one keeps what it has. */
  of<T>(list: readonly T[]): readonly T[] {
    if (list[0] !== this.first) this.drawn = 0;
    this.first = list[0];
    this.drawn ||= this.windowful;
    if (list.length <= this.drawn) return list;
    if (this.growth.closed) this.grow(list.length);
    return list.slice(0, this.drawn);
  }

  private grow(length: number): void {
    this.growth = laterFrames(this.destroyRef)
      .pipe(takeWhile(() => this.drawn < length))
      .subscribe(() => (this.drawn += this.windowful));
  }
}
