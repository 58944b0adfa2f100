import type { ListRange } from '@angular/cdk/collections';
import type { CdkVirtualScrollViewport, VirtualScrollStrategy } from '@angular/cdk/scrolling';
import { distinctUntilChanged, Subject } from 'rxjs';
import { DELAYS } from '../../../../util/delays';
import { globalContext } from '../../../../util/tessaly';

/** What the strategy asks of its viewport. */
export type SectionViewport = Pick<
  CdkVirtualScrollViewport,
  | 'getViewportSize'
  | 'measureScrollOffset'
  | 'scrollToOffset'
  | 'setRenderedContentOffset'
  | 'setRenderedRange'
  | 'setTotalContentSize'
>;

/** The buffers grow in these steps, once the first sections are on the screen. */
const WIDER_BUFFERS = [8, 20];
/** Where tiles are never drawn lazily, a wide range would cost too much. */
const FIXED_BUFFER = 5;

const sum = (heights: readonly number[]) => heights.reduce((total, height) => total + height, 0);

/** Virtual scrolling for sections of known, unequal heights below a header. It measures none. */
export class CustomVirtualScrollStrategy implements VirtualScrollStrategy {
  /** The height of the block above the first section. */
  headerHeight = 0;
  BUFFER_BEFORE = 3;
  BUFFER_AFTER = 3;
  /** Whether the growth of the buffers has been started. */
  hasUpdated = false;

  private readonly topSection = new Subject<number>();
  /** The index of the section at the top, whenever it changes. */
  readonly scrolledIndexChange = this.topSection.pipe(distinctUntilChanged());

  private sectionOffsets?: number[];
  private viewport?: SectionViewport;
  private growthTimer?: ReturnType<typeof setTimeout>;

  constructor(public itemHeights: readonly number[] = []) {}

  attach(viewport: SectionViewport): void {
    this.viewport = viewport;
    this.onDataLengthChanged();
  }

  detach(): void {
    clearTimeout(this.growthTimer);
    this.topSection.complete();
    this.viewport = undefined;
  }

  updateItemHeights(heights: readonly number[]): void {
    this.itemHeights = heights;
    this.onDataLengthChanged();
  }

  onContentScrolled(): void {
    this.updateRenderedRange();
  }

  onDataLengthChanged(): void {
    this.updateTotalContentSize();
    this.updateRenderedRange();
  }

  onContentRendered(): void {
    // Every position follows from the given heights.
  }

  onRenderedOffsetChanged(): void {
    // Only this strategy changes the offset.
  }

  scrollToIndex(index: number, behavior: ScrollBehavior): void {
    this.viewport?.scrollToOffset(this.headerHeight + this.getItemOffset(index), behavior);
  }

  /** Where a section starts, counted from the first. */
  getItemOffset(index: number): number {
    return sum(this.itemHeights.slice(0, index));
  }

  getTotalContentSize(): number {
    return this.headerHeight + sum(this.itemHeights);
  }

  getSectionOffsets(): number[] {
    return (this.sectionOffsets ??= this.itemHeights.map((_, index) => this.getItemOffset(index)));
  }

  /** The last section that starts at or before the position. */
  getTopSectionIndex(position: number): number {
    return Math.max(0, this.getSectionOffsets().filter((offset) => offset <= position).length - 1);
  }

  /** The sections that touch the window, with the buffers around them. */
  getListRangeAt(scrollOffset: number, viewportSize: number): ListRange {
    const inWindow = this.getSectionOffsets().flatMap((top, index) =>
      top <= scrollOffset + viewportSize && top + this.itemHeights[index] >= scrollOffset
        ? index
        : [],
    );
    const fixed = globalContext().config?.data?.disableItemCradLazyLoadFeature;
    if (!fixed && !this.hasUpdated) this.growBuffers(WIDER_BUFFERS);

    const start = (inWindow.at(0) ?? 0) - (fixed ? FIXED_BUFFER : this.BUFFER_BEFORE);
    const end = (inWindow.at(-1) ?? 0) + (fixed ? FIXED_BUFFER : this.BUFFER_AFTER);
    return { start: Math.max(start, 0), end: Math.min(end, this.itemHeights.length) };
  }

  private growBuffers([size, ...later]: number[]): void {
    this.hasUpdated = true;
    this.growthTimer = setTimeout(() => {
      this.BUFFER_BEFORE = this.BUFFER_AFTER = size;
      this.updateRenderedRange();
      if (later.length) this.growBuffers(later);
    }, DELAYS.gridBufferGrowth);
  }

  private updateTotalContentSize(): void {
    this.viewport?.setTotalContentSize(this.getTotalContentSize());
    this.sectionOffsets = undefined;
  }

  private updateRenderedRange(): void {
    const { viewport } = this;
    if (!viewport) return;
    const scrollOffset = viewport.measureScrollOffset();
    // A window that is lower than the header scrolls further than the sections are long.
    const withinSections = Math.min(scrollOffset, sum(this.itemHeights));
    const range = this.getListRangeAt(withinSections, viewport.getViewportSize());
    this.checkScrolledIndex(scrollOffset);
    viewport.setRenderedRange(range);
    // The header is part of the rendered content, and stands just above its first section.
    viewport.setRenderedContentOffset(this.getItemOffset(range.start));
  }

  private checkScrolledIndex(scrollOffset: number): void {
    // Dense screens stop a fraction of a pixel short of where they were sent.
    this.topSection.next(this.getTopSectionIndex(Math.ceil(scrollOffset) - this.headerHeight));
  }
}
