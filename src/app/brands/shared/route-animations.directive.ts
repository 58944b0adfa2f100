import {
  afterNextRender,
  Directive,
  ElementRef,
  inject,
  Injector,
  Input,
  NgZone,
  type OnChanges,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { merge } from 'rxjs';

const TIMING = { duration: 300, easing: 'ease' };
const RIGHT = { transform: 'translateX(100%)' };
const A_LITTLE_LEFT = { transform: 'translateX(-10%)' };

/**
 * Slides the pages of an outlet: a deeper one comes in from the right, and leaves to the right on
 * the way back. A kept page comes back scrolled to where it was left.
 *
 * The router takes the old page away before the new one stands, so that the usual animations of a
 * leaving element never run. It is put back for as long as it moves.
 */
@Directive({ selector: 'router-outlet[appRouteAnimations]' })
export class RouteAnimationsDirective implements OnChanges {
  private readonly outlet = inject(RouterOutlet);
  private readonly injector = inject(Injector);
  private readonly marker = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** How deep the page lies. Nothing moves between two pages of one level. */
  @Input({ required: true }) appRouteAnimations = 1;

  private level = 1;
  private page?: HTMLElement;
  private leaving?: HTMLElement;
  /** A page that leaves the document forgets how far it was scrolled. */
  private readonly scrolled = new WeakMap<HTMLElement, Map<Element, number>>();

  constructor() {
    const { activateEvents, attachEvents, deactivateEvents, detachEvents } = this.outlet;
    const own = takeUntilDestroyed<unknown>();
    merge(deactivateEvents, detachEvents)
      .pipe(own)
      .subscribe(() => (this.leaving = this.page));
    merge(activateEvents, attachEvents)
      .pipe(own)
      .subscribe(() => this.enter());
    inject(NgZone).runOutsideAngular(() =>
      this.marker.parentElement?.addEventListener('scroll', (event) => this.noteScroll(event), {
        capture: true,
        passive: true,
      }),
    );
  }

  ngOnChanges(): void {
    const direction = Math.sign(this.appRouteAnimations - this.level);
    this.level = this.appRouteAnimations;
    const { page, leaving } = this;
    this.leaving = undefined;
    if (!direction || !page || !leaving || page === leaving) return;
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) return;

    const isDeeper = direction > 0;
    slide(page, isDeeper ? [RIGHT, {}] : [A_LITTLE_LEFT, {}], isDeeper);
    this.bringBack(leaving);
    void slide(leaving, isDeeper ? [{}, A_LITTLE_LEFT] : [{}, RIGHT], !isDeeper).then(() => {
      // The guest may have come back to it meanwhile.
      if (leaving.inert) leaving.remove();
      setGone(leaving, false);
    });
  }

  private enter(): void {
    const page = this.marker.nextElementSibling as HTMLElement;
    this.page = page;
    setGone(page, false);
    // Only once the tab bar is back does the page have the height it was scrolled in.
    afterNextRender({ write: () => this.restoreScroll(page) }, { injector: this.injector });
  }

  private bringBack(leaving: HTMLElement): void {
    setGone(leaving, true);
    this.marker.parentElement?.append(leaving);
    this.restoreScroll(leaving);
  }

  private noteScroll({ target }: Event): void {
    if (!(target instanceof Element) || !this.page?.contains(target)) return;
    const positions = this.scrolled.get(this.page) ?? new Map<Element, number>();
    this.scrolled.set(this.page, positions.set(target, target.scrollTop));
  }

  private restoreScroll(page: HTMLElement): void {
    this.scrolled.get(page)?.forEach((top, element) => (element.scrollTop = top));
  }
}

/** A page that is only still seen. */
function setGone(page: HTMLElement, isGone: boolean): void {
  page.inert = isGone;
  page.ariaHidden = isGone ? 'true' : null;
}

/** Moves a page that for so long fills its frame, above or below the other one. */
function slide(page: HTMLElement, keyframes: Keyframe[], isAbove: boolean): Promise<unknown> {
  const style = { position: 'absolute', inset: '0', background: 'var(--ground)' };
  const before = page.style.cssText;
  Object.assign(page.style, style, { zIndex: isAbove ? '2' : '1' });
  return page.animate(keyframes, TIMING).finished.finally(() => (page.style.cssText = before));
}
