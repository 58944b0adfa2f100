/*
 * Drives the strategy through a hand-made viewport, which records what it is told: the scroll
 * offset, total size, rendered range, content offset and each section reported at the top. Fake
 * timers step through the growth of the buffers.
 */
import { setUpApp } from '@test/pages/app';
import { CustomVirtualScrollStrategy } from './custom-virtual-scroll-strategy';

const hundreds = (count: number) => Array<number>(count).fill(100);

/** A strategy on a viewport of 400 px. */
function attach(heights: number[], header = 0, settings = {}) {
  // Has to come before attach, which already works out a first range from the settings.
  setUpApp({ settings });
  const state = { scroll: 0, total: 0, range: {}, contentOffset: 0, tops: [] as number[] };
  const strategy = new CustomVirtualScrollStrategy(heights);
  const scrollTo = (offset: number) => {
    // Stored first, because the strategy measures the offset while it handles the scroll.
    state.scroll = offset;
    strategy.onContentScrolled();
  };
  strategy.headerHeight = header;
  // Subscribed before attach, as a Subject does not replay; so the lists of tops begin with 0.
  strategy.scrolledIndexChange.subscribe((index) => state.tops.push(index));
  strategy.attach({
    getViewportSize: () => 400,
    measureScrollOffset: () => state.scroll,
    scrollToOffset: scrollTo,
    setTotalContentSize: (total) => (state.total = total),
    setRenderedRange: (range) => (state.range = range),
    setRenderedContentOffset: (offset) => (state.contentOffset = offset),
  });
  return { strategy, state, scrollTo };
}

describe('CustomVirtualScrollStrategy', () => {
  beforeEach(() => vi.useFakeTimers());

  it('places the sections below the header', () => {
    const { strategy, state } = attach([100, 200, 300], 50);
    strategy.scrollToIndex(2, 'auto');
    // The total is 50 + 600, and the third section starts at 50 + 100 + 200.
    expect(state).toMatchObject({ total: 650, scroll: 350 });
  });

  // Offset 349.6 is rounded up to 350; less the header of 50 that is 300, just where the third
  // section starts.
  it.each([
    [149, [0]],
    [150, [0, 1]],
    [349.6, [0, 2]],
    [400, [0, 2]],
  ])('at offset %d has reported the sections %j', (offset, tops) => {
    const { state, scrollTo } = attach([100, 200, 300], 50);
    scrollTo(offset);
    expect(state.tops).toEqual(tops);
  });

  // Sections 0 to 4 touch the window, so the ends are 4 + 3, 4 + 8 and 4 + 20, or 4 + 5 when
  // fixed, cut to the number of sections.
  it.each([
    { sections: 10, ends: [7, 10, 10, 10] },
    { sections: 30, ends: [7, 12, 24, 24] },
    { sections: 30, ends: [9, 9, 9, 9], settings: { disableItemCradLazyLoadFeature: true } },
    { sections: 0, ends: [0, 0, 0, 0] },
  ])(
    'renders up to $ends of $sections sections, second by second',
    ({ sections, ends, settings }) => {
      const { state } = attach(hundreds(sections), 0, settings);
      for (const end of ends) {
        expect(state.range).toEqual({ start: 0, end });
        vi.advanceTimersByTime(1000);
      }
    },
  );

  it('keeps the last sections at the end of a window that is lower than the header', () => {
    const { state, scrollTo } = attach(hundreds(30), 500);
    scrollTo(state.total - 400);
    // Offset 3100 is cut to 3000, the length of the sections, which only section 29 still touches.
    expect(state.range).toEqual({ start: 26, end: 30 });
  });

  it('moves the rendered content with the range, and follows new heights', () => {
    const { strategy, state, scrollTo } = attach(hundreds(30));
    scrollTo(1050);
    // Sections 10 to 14 touch the window from 1050 to 1450; three more on either side give 7 to
    // 17.
    expect(state).toMatchObject({ range: { start: 7, end: 17 }, contentOffset: 700 });

    strategy.updateItemHeights([1000, ...hundreds(29)]);
    expect(state).toMatchObject({ range: { start: 0, end: 8 }, total: 3900, tops: [0, 10, 1] });
  });
});
