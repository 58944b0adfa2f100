import {
  type AfterViewInit,
  ChangeDetectorRef,
  DestroyRef,
  Directive,
  ElementRef,
  EventEmitter,
  inject,
  Input,
  NgZone,
  Output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { intersections } from './intersections';

export interface ViewportReport {
  /** The element's `id` attribute. */
  id: string;
  value: 'VISIBLE' | 'HIDDEN';
}

/** Reports when its element comes into view or leaves it. */
@Directive({ selector: '[enterTheViewportNotifier]' })
export class EnterTheViewportNotifierDirective implements AfterViewInit {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);
  private readonly cd = inject(ChangeDetectorRef);
  private readonly destroyRef = inject(DestroyRef);

  /** What counts as in view; read once. */
  @Input() watchedArea: IntersectionObserverInit = { rootMargin: '0px', threshold: 0.25 };
  /** Arrives outside the zone, so that the reports of a whole list share one redraw. */
  @Output() readonly visibilityChange = new EventEmitter<ViewportReport>();

  ngAfterViewInit(): void {
    intersections(this.zone, this.element, this.watchedArea)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ isIntersecting }) => {
        const value = isIntersecting ? 'VISIBLE' : 'HIDDEN';
        this.visibilityChange.emit({ id: this.element.id, value });
        this.cd.markForCheck();
      });
  }
}
