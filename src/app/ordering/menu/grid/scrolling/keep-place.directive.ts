import { CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { DestroyRef, Directive, inject, NgZone } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

/**
 * Keeps a viewport right when its box changes. By itself it follows only the window's size, and a
 * page that is set aside and shown again would start from the top.
 */
@Directive({ selector: 'cdk-virtual-scroll-viewport[appKeepPlace]' })
export class KeepPlaceDirective {
  private readonly viewport = inject(CdkVirtualScrollViewport);
  private readonly element = this.viewport.elementRef.nativeElement;
  private offset = 0;

  constructor() {
    this.viewport
      .elementScrolled()
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.offset = this.element.scrollTop));

    const observer = inject(NgZone).runOutsideAngular(() => new ResizeObserver(() => this.fit()));
    observer.observe(this.element);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }

  private fit(): void {
    if (!this.element.clientHeight) return;
    if (!this.element.scrollTop) this.element.scrollTop = this.offset;
    this.viewport.checkViewportSize();
  }
}
