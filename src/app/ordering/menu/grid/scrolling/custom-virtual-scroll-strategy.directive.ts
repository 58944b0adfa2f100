import { VIRTUAL_SCROLL_STRATEGY } from '@angular/cdk/scrolling';
import { Directive, inject, Input, type OnChanges, type SimpleChanges } from '@angular/core';
import { CustomVirtualScrollStrategy } from './custom-virtual-scroll-strategy';

/** Gives a virtual-scroll viewport the strategy for sections of unequal heights. */
@Directive({
  selector: 'cdk-virtual-scroll-viewport[customVirtualScrollStrategy]',
  providers: [
    {
      provide: VIRTUAL_SCROLL_STRATEGY,
      useFactory: () => inject(CustomVirtualScrollStrategyDirective).strategy,
    },
  ],
})
export class CustomVirtualScrollStrategyDirective implements OnChanges {
  @Input() itemHeights: readonly number[] = [];
  /** Takes effect with the next list of heights. */
  @Input() headerHeight = 0;

  readonly strategy = new CustomVirtualScrollStrategy(this.itemHeights);

  ngOnChanges({ itemHeights }: SimpleChanges): void {
    if (!itemHeights) return;
    // First, because the total size includes it.
    this.strategy.headerHeight = this.headerHeight;
    this.strategy.updateItemHeights(this.itemHeights);
  }
}
