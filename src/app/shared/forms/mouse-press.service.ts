import { inject, Injectable, NgZone } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, filter, first, fromEvent, merge } from 'rxjs';

/** Whoever presses a button leaves a field. What that moved would slip away from under the pointer. */
@Injectable({ providedIn: 'root' })
export class MousePressService {
  private readonly isDown = new BehaviorSubject(false);
  /** Comes at once or, while the mouse is pressed, when it is let go. */
  readonly over = this.isDown.pipe(first((isDown) => !isDown));

  constructor() {
    const [down, up] = ['mousedown', 'mouseup'].map((event) =>
      fromEvent<MouseEvent>(document, event, { capture: true }),
    );
    // Beside the first button, a menu of the browser may swallow the end of the press.
    const presses = merge(down, up).pipe(
      filter(({ button }) => button === 0),
      takeUntilDestroyed(),
    );
    inject(NgZone).runOutsideAngular(() =>
      presses.subscribe(({ type }) => this.isDown.next(type === 'mousedown')),
    );
  }
}
