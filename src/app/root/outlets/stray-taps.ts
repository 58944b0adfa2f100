import { afterEveryRender, DOCUMENT, inject, NgZone } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { HistorySteps } from '../../platform/navigation/history/history-steps';
import { DELAYS } from '../../util/delays';

/** A page, and what lies over it: a dialog's content, its box, or the veil around it. */
const PLACES = [
  'router-outlet ~ *',
  'app-dialog-frame',
  '[role=dialog]',
  '[role=alertdialog]',
  'app-modal-frame',
  'app-bottom-frame',
  '.cdk-overlay-backdrop',
].join();

/** A finger's second tap lands so near to the first, in pixels. */
const ONE_SPOT = 40;

const isUnseen = (animation: Animation) =>
  animation instanceof CSSAnimation && animation.animationName === 'unseen';

/**
 * Taps in quick succession on one spot belong to the page or dialog on which they began. When the first
 * leads to another one, the next lands on something that the guest has not seen: it would order the dish
 * beneath a closed dialog, or leave a page that has only now come. It is dropped, and does not count. So
 * is a tap on a dialog that a slow phone has yet to take away: it would order the dish twice.
 *
 * A browser counts a mouse's clicks itself, but gives up on fingers too early. Keys and screen readers
 * press without either, and are always heard. Buttons that take money have a rule of their own: `.once-seen`.
 * Its animation keeps presses off; one from that time which a busy phone hands over later is dropped here.
 */
export function dropStrayTaps(): void {
  const document = inject(DOCUMENT);
  const steps = inject(HistorySteps);
  let byFinger = false;
  /** The last press that was heard, and where. */
  let last: MouseEvent | undefined;
  let lastPlace: Element | null = null;
  /** What lies on that spot now, and since when. */
  let shown: Element | null | undefined;
  let shownSince = 0;
  let isDrawn = true;
  /** Until when each `.once-seen` takes no presses. */
  const unseenUntil = new WeakMap<Element, number>();

  const look = () => {
    isDrawn = true;
    if (!last) return;
    const now = document.elementFromPoint(last.clientX, last.clientY);
    const next = now?.closest(`button, ${PLACES}`);
    if (next === shown) return;
    shown = next;
    shownSince = performance.now();
  };

  const isStray = (tap: MouseEvent, place: Element | null) => {
    if (!last || place === lastPlace) return false;
    const isQuick = tap.timeStamp - last.timeStamp < DELAYS.sameTaps;
    if (!byFinger) return isQuick && tap.detail > 1;
    if (Math.hypot(tap.clientX - last.clientX, tap.clientY - last.clientY) > ONE_SPOT) return false;
    // On a busy phone the tap comes before the first picture of the new page.
    if (!isDrawn) look();
    return isQuick || tap.timeStamp - shownSince < DELAYS.unseenButton;
  };

  const follow = (tap: MouseEvent) => {
    const target = tap.target instanceof Element ? tap.target : null;
    const place = target?.closest(PLACES) ?? null;
    const isPointed = tap.detail > 0;
    const isLeaving = steps.isUnderWay && place?.matches('app-dialog-frame');
    const button = target?.closest('.once-seen');
    const isTooEarly = !!button && tap.timeStamp < (unseenUntil.get(button) ?? 0);
    if (isLeaving || (isPointed && (isTooEarly || isStray(tap, place)))) {
      tap.preventDefault();
      tap.stopPropagation();
    } else if (isPointed) {
      last = tap;
      lastPlace = place;
      look();
    }
  };

  // These hooks run outside the zone, so a frame leads to no further one.
  afterEveryRender(() => {
    if (isDrawn) requestAnimationFrame(look);
    isDrawn = false;
  });
  const on = <T extends Event>(name: string) =>
    fromEvent<T>(document, name, { capture: true }).pipe(takeUntilDestroyed());
  inject(NgZone).runOutsideAngular(() => {
    on<PointerEvent>('pointerdown').subscribe(
      ({ pointerType }) => (byFinger = pointerType !== 'mouse'),
    );
    // The finger scrolls: who does that has seen the page.
    on('pointercancel').subscribe(() => (last = undefined));
    on<AnimationEvent>('animationstart').subscribe(({ animationName, target }) => {
      if (animationName !== 'unseen') return;
      // The event comes some frames after the start, which the animation itself knows.
      const button = target as Element;
      const [animation] = button.getAnimations().filter(isUnseen);
      const { endTime } = animation?.effect?.getComputedTiming() ?? {};
      unseenUntil.set(button, Number(animation?.startTime ?? 0) + Number(endTime ?? 0));
    });
    on<MouseEvent>('click').subscribe(follow);
  });
}
