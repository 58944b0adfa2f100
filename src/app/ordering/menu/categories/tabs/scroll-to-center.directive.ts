import { Directive, ElementRef, inject, type OnDestroy } from '@angular/core';

/** Scrolls a bar of tabs sideways so that a tab stands in the middle of the window. */
@Directive({ selector: '[scrollToCenter]', host: { '(click)': 'centerTarget($event)' } })
export class ScrollToCenterDirective implements OnDestroy {
  private readonly bar = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private timer?: ReturnType<typeof setTimeout>;

  ngOnDestroy(): void {
    clearTimeout(this.timer);
  }

  /** Centres the tab at the index. A delay leaves time for tabs that are still to be drawn. */
  scrollToCenter(index: number, delay = 0): void {
    clearTimeout(this.timer);
    if (delay) {
      this.timer = setTimeout(() => this.scrollToCenter(index), delay);
      return;
    }
    const tab = this.bar.querySelectorAll('.tab-button').item(index);
    if (tab) this.scrollToButton(tab);
  }

  scrollToButton(element: Element): void {
    const left = this.calcScrollToCenterValue(element, this.bar.scrollLeft);
    this.bar.scrollTo({ left, behavior: 'smooth' });
  }

  /** The scroll position at which the element is centred. */
  calcScrollToCenterValue(element: Element, scrollPosition: number): number {
    const { left, width } = element.getBoundingClientRect();
    return scrollPosition + left - (window.innerWidth - width) / 2;
  }

  protected centerTarget({ target }: Event): void {
    if (target instanceof Element) this.scrollToButton(target);
  }
}

/** The same under a second name, so that a view with two bars can query each. */
@Directive({ selector: '[scrollToCenterCopy]' })
export class ScrollToCenterCopyDirective extends ScrollToCenterDirective {}
