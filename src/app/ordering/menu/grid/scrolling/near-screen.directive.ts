import {
  afterNextRender,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  NgZone,
  type Signal,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, filter, map, switchMap, takeWhile } from 'rxjs';
import { DrawingQueue } from './drawing-queue.service';
import { intersections } from './intersections';

/** Two rows ahead: enough for a fling, which passes one row in a frame. */
const CELL_MARGIN = 600;

const isInSight = ({ top, bottom }: DOMRectReadOnly) => bottom > 0 && top < window.screen.height;

/**
 * Whether the injecting element is within so many pixels of the window, above or below. With `once`
 * the answer stays true from then on. Each change waits for its turn in the drawing queue.
 */
export function nearScreen(margin: number, { once = false } = {}): Signal<boolean> {
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const zone = inject(NgZone);
  const queue = inject(DrawingQueue);
  const destroyRef = inject(DestroyRef);
  const near = signal(false);

  afterNextRender(() => {
    // The margin widens only the root, so that must be the element that scrolls.
    const root = element.closest('cdk-virtual-scroll-viewport');
    intersections(zone, element, { root, rootMargin: `${margin}px 0px` })
      .pipe(
        // A page that is set aside keeps its tiles for its return.
        filter(() => element.isConnected),
        switchMap(({ isIntersecting, boundingClientRect }) =>
          isIntersecting === near()
            ? EMPTY
            : queue.turn(isInSight(boundingClientRect)).pipe(map(() => isIntersecting)),
        ),
        takeWhile(() => !once, true),
        takeUntilDestroyed(destroyRef),
      )
      .subscribe((isNear) => near.set(isNear));
  });
  return near;
}

/** Tells the place of a tile when its card is worth making. Far away again, the card empties itself. */
@Directive({ selector: '[appNearScreen]', exportAs: 'nearScreen' })
export class NearScreenDirective {
  readonly near = nearScreen(CELL_MARGIN, { once: true });
}
