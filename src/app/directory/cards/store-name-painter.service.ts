import { inject, Injectable } from '@angular/core';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { DELAYS } from '../../util/delays';

const PAINT = Object.entries({
  color: 'var(--brand-ink)',
  '-webkit-text-fill-color': 'var(--brand-ink)',
  'font-weight': '600',
});

const names = () => document.querySelectorAll<HTMLElement>('.store-name-color');

/**
 * The phone app on iOS leaves some store names blank when a list has arrived or moved. Taking their
 * colour away for a moment makes it draw them. Elsewhere nothing happens.
 */
@Injectable({ providedIn: 'root' })
export class StoreNamePainter {
  private readonly isNeeded = inject(ShellBridge).getPlatform() === 'ios';

  /** @param delay For names that are still arriving. */
  repaint(delay = 0): void {
    if (!this.isNeeded) return;
    setTimeout(() => {
      for (const { style } of names()) PAINT.forEach(([name]) => style.removeProperty(name));
    }, delay);
    setTimeout(() => {
      for (const { style } of names()) {
        PAINT.forEach(([name, value]) => style.setProperty(name, value, 'important'));
      }
    }, delay + DELAYS.storeNameRepaint);
  }
}
