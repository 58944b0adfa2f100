import { DOCUMENT, inject, NgZone } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { HistorySteps } from '../../platform/navigation/history/history-steps';

/** What lies over the page: a dialog's content, its box, or the veil around it. */
const LAYERS = [
  'app-dialog-frame',
  '[role=dialog]',
  '[role=alertdialog]',
  'app-modal-frame',
  'app-bottom-frame',
  '.cdk-overlay-backdrop',
].join();

/**
 * When the first half of a double tap opens or closes a dialog, the second lands on something that
 * the guest has not seen: it would order the dish beneath, or close the dialog again. It is dropped.
 * So is a tap on a dialog that a slow phone has yet to take away: it would order the dish twice.
 */
export function dropStrayTaps(): void {
  const steps = inject(HistorySteps);
  const taps = fromEvent<MouseEvent>(inject(DOCUMENT), 'click', { capture: true });
  let firstLayer: Element | null = null;
  inject(NgZone).runOutsideAngular(() =>
    taps.pipe(takeUntilDestroyed()).subscribe((tap) => {
      const layer = tap.target instanceof Element ? tap.target.closest(LAYERS) : null;
      const second = tap.detail > 1;
      if (!second) firstLayer = layer;
      const leaving = steps.isUnderWay && layer?.matches('app-dialog-frame');
      if (leaving || (second && layer !== firstLayer)) {
        tap.preventDefault();
        tap.stopPropagation();
      }
    }),
  );
}
