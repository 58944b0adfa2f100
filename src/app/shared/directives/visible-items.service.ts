import { inject, Injectable, NgZone } from '@angular/core';
import { DebounceDescriptor } from '../../util/debounce-descriptor';
import { DELAYS } from '../../util/delays';

/** This many tiles show before anything is measured, so that a list never starts blank. */
const SHOWN_AT_ONCE = 10;

export interface Tile {
  getElement(): Element | null;
  setVisible(visible: boolean): void;
}

/** Tells list tiles whether they are near the screen. One observer serves them all. */
@Injectable({ providedIn: 'root' })
export class VisibleItemsService {
  readonly items = new Map<unknown, Tile>();
  /** How far outside the screen, in pixels, a tile still counts as visible. */
  readonly margin = 1000;
  readonly observer =
    typeof IntersectionObserver === 'undefined'
      ? undefined
      : inject(NgZone).runOutsideAngular(() => {
          // `scrollMargin` is the same margin for lists that scroll inside the page.
          const area = { rootMargin: `${this.margin}px`, scrollMargin: `${this.margin}px` };
          return new IntersectionObserver((entries) => this.onReport(entries), area);
        });

  /** A second tile under the same id takes the place of the first. */
  register(id: unknown, tile: Tile): void {
    this.items.set(id, tile);
    const element = tile.getElement();
    if (element) this.observer?.observe(element);
    if (this.items.size <= SHOWN_AT_ONCE) tile.setVisible(true);
  }

  /** A tile names itself, because in a redrawn list its successor may hold the id already. */
  unregister(id: unknown, tile = this.items.get(id)): void {
    if (this.items.get(id) === tile) this.items.delete(id);
    const element = tile?.getElement();
    if (element) this.observer?.unobserve(element);
  }

  /** Measures all tiles in one frame, once the reports have paused. */
  @DebounceDescriptor(DELAYS.visibilityCheck)
  checkVisibleItems(): void {
    requestAnimationFrame(() => {
      // All are measured before any redraws, or each measure would have the page laid out again.
      const measured = [...this.items].map(
        ([id, tile]) => [id, tile, tile.getElement()?.getBoundingClientRect()] as const,
      );
      for (const [id, tile, box] of measured) {
        if (box) tile.setVisible(this.isNearScreen(box));
        else this.items.delete(id);
      }
    });
  }

  /** A tile that comes near is told at once: during a fling, the reports never pause. */
  private onReport(entries: IntersectionObserverEntry[]): void {
    const near = new Set<unknown>(
      entries.filter((entry) => entry.isIntersecting).map(({ target }) => target),
    );
    for (const tile of this.items.values()) if (near.has(tile.getElement())) tile.setVisible(true);
    this.checkVisibleItems();
  }

  private isNearScreen({ left, right, top, bottom }: DOMRect): boolean {
    const { margin } = this;
    return (
      right >= -margin &&
      left <= window.innerWidth + margin &&
      bottom >= -margin &&
      top <= window.innerHeight + margin
    );
  }
}
