/*
 * Drives the rendered tabs by taps, keys and direct calls, and checks what is announced, marked
 * and scrolled. The ungrouped tests rely on the menu order Soup, Rice, Tea, Beer, so indexes 0 to
 * 3 stand for these names. `showTabs` renders afresh on each call and puts a spy in place of the
 * bars' scrolling.
 */
import { FALLBACK_PICTURE, openCategories } from '@test/records/categories';
import { render } from '@test/render';
import { CategorySelectComponent } from './category-select.component';

function showTabs(options?: { grouped: boolean }) {
  const context = openCategories(options);
  const tabs = render(CategorySelectComponent);
  const picked: string[] = [];
  tabs.component.changed.subscribe(({ name }) => picked.push(name));
  const scrollTo = vi.fn();
  for (const bar of tabs.all('[role=tablist]')) bar.scrollTo = scrollTo;
  return { ...tabs, context, picked, scrollTo, selected: () => tabs.texts('[aria-selected=true]') };
}

it('announces what the guest picks by tap or key, and not what the host selects', () => {
  const tabs = showTabs();
  tabs.tap('Tea');
  expect(tabs.component.scrollIndex).toBe(2);
  // From index 2 the arrow clicks index 3, Beer. The event must bubble, since the bar listens and
  // not the button.
  tabs
    .all('button')[2]
    .dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowRight', bubbles: true }));
  tabs.component.centerToIndex(1);
  expect(tabs.picked).toEqual(['Tea', 'Beer']);
  expect(tabs.selected()).toEqual(['Rice']);
});

it.each([
  [false, ['Rice']],
  [true, []],
])(
  'with the Tab key goes on to the marked category; covered by the overview: %s',
  (covered, expected) => {
    const tabs = showTabs();
    const entered: string[] = [];
    tabs.component.entered.subscribe(({ name }) => entered.push(name));
    tabs.component.covered = covered;
    tabs.component.centerToIndex(1);
    // Without `cancelable`, `preventDefault` would have no effect and `defaultPrevented` would
    // stay false in both cases.
    const key = new KeyboardEvent('keydown', { key: 'Tab', bubbles: true, cancelable: true });
    tabs.all('button')[1].dispatchEvent(key);
    expect([entered, key.defaultPrevented]).toEqual([expected, !covered]);
  },
);

it('centres a tab in the window', () => {
  const tabs = showTabs();
  vi.stubGlobal('innerWidth', 400);
  tabs.all('[role=tablist]')[0].scrollLeft = 200;
  tabs.all('.tab-button')[3].getBoundingClientRect = () => new DOMRect(500, 0, 100, 20);
  tabs.component.centerToIndex(3);
  // Scroll position plus left edge, less half the free width: 200 + 500 - (400 - 100) / 2 = 550.
  expect(tabs.scrollTo).toHaveBeenCalledWith({ left: 550, behavior: 'smooth' });
});

describe('while tabs are still to be drawn', () => {
  // At 70 pixels a tab, a width of 100 draws ceil(100 / 70) = 2 tabs at first.
  beforeEach(() => vi.stubGlobal('innerWidth', 100));

  it('centres one of them', () => {
    const tabs = showTabs();
    expect(tabs.texts('button')).toEqual(['Soup', 'Rice']);
    tabs.component.centerToIndex(3);
    expect(tabs.scrollTo).toHaveBeenCalledOnce();
    expect(tabs.selected()).toEqual(['Beer']);
  });

  it('goes to the very last with the End key', () => {
    const tabs = showTabs();
    const [first] = tabs.all('button');
    // The bar draws the rest before it counts, so End leads to index 3; with only the first two it
    // would stop at Rice.
    first.dispatchEvent(new KeyboardEvent('keydown', { key: 'End', bubbles: true }));
    expect(tabs.picked).toEqual(['Beer']);
  });

  it('gets to all of them in a window that began without a width', async () => {
    // Set before rendering, because the bar reads the width once, when it is created. Zero still
    // counts as one tab a frame: 1, 2, 3, then all.
    vi.stubGlobal('innerWidth', 0);
    const tabs = showTabs();
    await vi.waitFor(() => expect(tabs.all('button')).toHaveLength(4));
  });
});

it("fills in the brand's picture, and shows no bar for a single category", () => {
  const tabs = showTabs();
  expect(tabs.all('img').map((img) => img.getAttribute('src'))).toEqual([
    'soup.png',
    ...Array(3).fill(FALLBACK_PICTURE),
  ]);
  tabs.context.availableCategories?.splice(1);
  expect(tabs.all('button')).toEqual([]);
});

it('starts each group at its first category, and follows a reload back to the first group', () => {
  const tabs = showTabs({ grouped: true });
  // The tap on Drinks announces Tea, the first category of that group, without a tap of its own.
  for (const name of ['Soup', 'Drinks', 'Beer']) tabs.tap(name);
  expect(tabs.selected()).toEqual(['Drinks', 'Beer']);

  // `ngDoCheck` moves the marks after the reload and announces nothing, so `picked` has no Rice.
  tabs.context.initMenuCatGroup();
  expect(tabs.selected()).toEqual(['Food', 'Rice']);
  tabs.tap('Soup');
  expect(tabs.picked).toEqual(['Soup', 'Tea', 'Beer', 'Soup']);
});
