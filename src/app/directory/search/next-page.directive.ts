import { Directive, type DoCheck, ElementRef, inject, Input, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { InfiniteScrollDirective } from 'ngx-infinite-scroll';
import { wait } from '../../core/util/time/wait';
import type { Store } from '../../engine/models/store/store';
import type { StorePager } from './store-pager';

/**
 * Asks for the next page when the end of the list comes near, wherever it is that the page scrolls;
 * and at once when the last one has left nothing to scroll.
 */
@Directive({ selector: '[appNextPage]', hostDirectives: [InfiniteScrollDirective] })
export class NextPageDirective implements OnInit, DoCheck {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly scroll = inject(InfiniteScrollDirective);

  @Input({ required: true }) appNextPage!: StorePager;

  private filled?: readonly Store[] | null;

  constructor() {
    // After a failed request the list is as long as it was.
    this.scroll.alwaysCallback = true;
    this.scroll.scrolled.pipe(takeUntilDestroyed()).subscribe(() => this.appNextPage.more());
  }

  ngOnInit(): void {
    const scroller = scrollerOf(this.element);
    this.scroll.scrollWindow = !scroller;
    this.scroll.infiniteScrollContainer = scroller;
  }

  ngDoCheck(): void {
    const { stores, mayHaveMore } = this.appNextPage;
    if (stores === this.filled) return;
    this.filled = stores;
    // The stores have yet to be drawn.
    if (mayHaveMore) void wait().then(() => this.fillScreen());
  }

  private fillScreen(): void {
    // A page that is kept for the way back has left the document.
    if (!this.element.isConnected) return;
    const { scrollHeight, clientHeight } = scrollerOf(this.element) ?? document.documentElement;
    if (scrollHeight <= clientHeight) this.appNextPage.more();
  }
}

/** The nearest element around it that scrolls; none when the window does. */
function scrollerOf(element: HTMLElement): HTMLElement | null {
  const { parentElement } = element;
  if (!parentElement || parentElement === document.body) return null;
  const scrolls = /auto|scroll/.test(getComputedStyle(parentElement).overflowY);
  return scrolls ? parentElement : scrollerOf(parentElement);
}
