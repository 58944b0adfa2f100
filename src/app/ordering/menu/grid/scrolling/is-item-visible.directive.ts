import {
  type AfterViewInit,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  NgZone,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { OrderContext } from '../../../../core/context/order/order-context';
import { AnalyticsService } from '../../../../platform/tracking/analytics.service';
import { intersections } from './intersections';

const STEPS = 20;
const THRESHOLDS = Array.from({ length: STEPS + 1 }, (_, step) => step / STEPS);
/** An item has been seen when more than this share of its card was in view. */
const SEEN = 0.5;

/**
 * Tracks a card's item as viewed, once. The card's `id` is the item's position in its category, and
 * `data-cat-id` the position of that among the available categories.
 */
@Directive({ selector: '[isItemVisible]' })
export class IsItemVisibleDirective implements AfterViewInit {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly analyticsService = inject(AnalyticsService);
  private readonly orderContext = inject(OrderContext);
  private readonly zone = inject(NgZone);
  private readonly destroyRef = inject(DestroyRef);

  readonly trackedItem: string[] = [];

  ngAfterViewInit(): void {
    intersections(this.zone, this.element, { rootMargin: '0px', threshold: THRESHOLDS })
      .pipe(
        filter(({ intersectionRatio }) => intersectionRatio > SEEN),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.track());
  }

  private track(): void {
    const { id, dataset } = this.element;
    const category = this.orderContext.availableCategories?.[Number(dataset['catId'])];
    if (!category || this.trackedItem.includes(id)) return;
    const group = category.groups.at(0);
    this.analyticsService.trackViewItem(group?.parentItems?.[Number(id)], category, group);
    this.trackedItem.push(id);
  }
}
