import { Directive, type DoCheck, ElementRef, inject, Input, NgZone } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent, map, throttleTime } from 'rxjs';
import type { Store } from '../../../model/store/store';
import { DELAYS } from '../../../util/delays';
import { wait } from '../../../util/time/wait';
import type { StorePager } from './store-pager';

/** How much of the whole is left when the next page is asked for. */
const NEAR_END = 0.2;

/**
 * Asks for the next page when the end of the list comes near, whatever it is around it that scrolls;
 * and at once when the last one has left nothing to scroll.
 */
@Directive({ selector: '[appNextPage]' })
export class NextPageDirective implements DoCheck {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);

  @Input({ required: true }) appNextPage!: Pick<StorePager, 'stores' | 'mayHaveMore' | 'more'>;

  private lastTop = 0;
  private checked?: readonly Store[] | null;

  constructor() {
    this.zone.runOutsideAngular(() =>
      // Scroll events do not bubble, but they can be caught on their way down.
      fromEvent(document, 'scroll', { capture: true, passive: true })
        .pipe(
          map(({ target }) => (target instanceof Element ? target : document.documentElement)),
          filter((scroller) => scroller.contains(this.element)),
          throttleTime(DELAYS.nextPage, undefined, { leading: true, trailing: true }),
          takeUntilDestroyed(),
        )
        .subscribe((scroller) => this.follow(scroller)),
    );
  }

  ngDoCheck(): void {
    const { stores, mayHaveMore } = this.appNextPage;
    if (stores === this.checked) return;
    this.checked = stores;
    // The stores have yet to be drawn.
    if (mayHaveMore) void wait().then(() => this.fillScreen());
  }

  private follow({ scrollTop, scrollHeight, clientHeight }: Element): void {
    const isOnWayDown = scrollTop > this.lastTop;
    this.lastTop = scrollTop;
    const left = scrollHeight - clientHeight - scrollTop;
    if (isOnWayDown && left <= NEAR_END * scrollHeight)
      this.zone.run(() => this.appNextPage.more());
  }

  private fillScreen(): void {
    // A page that is kept for the way back has left the document.
    if (this.element.isConnected && !canScroll(this.element)) this.appNextPage.more();
  }
}

/** Whether something around it is higher inside than outside, and scrolls. */
function canScroll({ parentElement }: Element): boolean {
  if (!parentElement) return false;
  const { scrollHeight, clientHeight } = parentElement;
  // The window scrolls the document, whatever its style says.
  const scrolls =
    parentElement === document.documentElement ||
    /auto|scroll/.test(getComputedStyle(parentElement).overflowY);
  return (scrolls && scrollHeight > clientHeight) || canScroll(parentElement);
}
