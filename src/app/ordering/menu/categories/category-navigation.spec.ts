/*
 * Checks the ways through a menu's categories: the side menu, the overview and the banner strip.
 * The two menus order a group differently: the side menu keeps the order of the menu, while the
 * overview follows the group's own list. Several tests change the context, the layout or the
 * inputs after rendering, to see that the page follows.
 */
import { TestBed } from '@angular/core/testing';
import { settle } from '@test/pages/app';
import { FALLBACK_PICTURE, openCategories } from '@test/records/categories';
import { render } from '@test/render';
import { LayoutService } from '../../../engine/loading/layout.service';
import { Data } from '../../../model/data';
import { Category } from '../../../model/menu/category';
import { Ad } from '../../../model/store/ad';
import { ByodBannerComponent } from './byod-banner.component';
import { CategoryGridSelectComponent } from './overview/category-grid-select.component';
import { CategorySideSelectComponent } from './side-menu/category-side-select.component';

/**
 * The attribute gives the address as written, where the `src` property would give it resolved
 * against the page.
 */
const sources = (images: HTMLElement[]) => images.map((img) => img.getAttribute('src'));

describe('the side menu', () => {
  it.each([
    ['3', ['Tea']],
    ['99', []],
  ])('starts at the category %s of the address', (catId, names) => {
    openCategories();
    const side = render(CategorySideSelectComponent, { catId });
    expect(side.texts('[aria-current]')).toEqual(names);
  });

  it("keeps the menu's order and positions under group headings", () => {
    openCategories({ grouped: true });
    // Positions count categories only, not headings: Soup is 0, Rice 1, Tea 2 and Beer 3.
    const side = render(CategorySideSelectComponent, { scrollIndex: 2 });
    expect(side.texts('h2, button')).toEqual(['Food', 'Soup', 'Rice', 'Drinks', 'Tea', 'Beer']);
    expect(side.texts('[aria-current]')).toEqual(['Tea']);
    side.tap('Beer');
    expect(side.component.scrollIndex).toBe(3);
  });

  it('names a category of two groups once in each', () => {
    const context = openCategories({ grouped: true });
    const [soup, rice, tea, beer] = context.availableCategories!;
    context.cgroups[1].categoryIds!.push(soup.id);
    // Soup belongs to both groups and so stands in the list twice. Under "Drinks" it is expected
    // before Tea, in keeping with its first place in the list, although it was added last to that
    // group's ids.
    context.availableCategories = [rice, soup, tea, beer, soup];
    const side = render(CategorySideSelectComponent);
    expect(side.texts('h2, button').join(' ')).toBe('Food Rice Soup Drinks Soup Tea Beer');
  });
});

describe('the overview', () => {
  it('takes its layout and pictures from a menu that arrives after it', () => {
    const context = openCategories();
    const overview = render(CategoryGridSelectComponent);
    expect(overview.all('.grid button')).toHaveLength(4);

    TestBed.inject(LayoutService).catLayout = 'grid3';
    // One category for each step of the picture choice: the "bar" picture first, then the default,
    // then the brand's fallback.
    context.availableCategories = Data.toDataArray(Category, [
      { id: 5, images: { bar: { url: 'bar.png' }, default: { url: 'default.png' } } },
      { id: 6, images: { default: { url: 'default.png' } } },
      { id: 7 },
    ]);
    expect(sources(overview.all('.grid3 img'))).toEqual([
      'bar.png',
      'default.png',
      FALLBACK_PICTURE,
    ]);
  });

  it("follows each group's order, and publishes the group of the chosen category", async () => {
    const context = openCategories({ grouped: true });
    const overview = render(CategoryGridSelectComponent);
    // Rice comes before Soup here, as in the group's list; the side menu shows the same two the
    // other way round.
    expect(overview.texts('h2, .name')).toEqual(['Food', 'Rice', 'Soup', 'Drinks', 'Tea', 'Beer']);
    overview.tap('Beer');
    await settle();
    expect(context.currentCategory?.name).toBe('Beer');
    expect(context.listen('currenCatGroup').value?.name).toBe('Drinks');
  });
});

it('turns the banners round and round, also after a swipe', () => {
  openCategories();
  vi.useFakeTimers();
  const banners = ['a', 'b', 'c'].map((url) => Data.toData(Ad, { images: { banner: { url } } }));
  const strip = render(ByodBannerComponent, { banners });
  const shown = () => sources(strip.all('.slide:not([aria-hidden]) img')).join();

  const [slide] = strip.all('.slide');
  // The finger moves 100 pixels to the right, beyond the 40 that a swipe needs, so the position
  // goes from 0 to -1. With three banners that is index ((-1 % 3) + 3) % 3 = 2, the picture "c".
  for (const [type, clientX] of [
    ['pointerdown', 100],
    ['pointermove', 200],
    ['pointerup', 200],
  ] as const) {
    // The handlers sit on the host element, so the events must bubble up from the slide. They read
    // only `clientX`, which a `MouseEvent` carries too.
    slide.dispatchEvent(new MouseEvent(type, { clientX, bubbles: true }));
  }
  expect(shown()).toBe('c');
  // Letting go starts the timer afresh; one turn falls within this time and takes the position
  // from -1 back to 0.
  vi.advanceTimersByTime(2_500);
  expect(shown()).toBe('a');

  // New banners reset the position and clear the timer. A single one starts no new timer, so "b"
  // stays however long the clock runs.
  strip.set({ banners: banners.slice(1, 2) });
  vi.advanceTimersByTime(2_500);
  expect(shown()).toBe('b');
  expect(strip.all('.dots')).toEqual([]);
});
