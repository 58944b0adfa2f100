/*
 * Draws the menu grid over the records of a test restaurant and checks what it shows, emits,
 * tracks and scrolls to. Each case goes through `show`, which hands back the grid with the means
 * to change stock, tap items, redraw and read texts. Visibility is played by hand: `move` reports
 * which share of an element is in view. Cases that look at the page after a change await `draw`
 * first.
 */
import { TestBed } from '@angular/core/testing';
import { fakeObservers } from '@test/fakes/observers';
import { settle } from '@test/pages/app';
import { type BistroOptions, openBistro } from '@test/records/bistro';
import { of } from 'rxjs';
import { MemberContext } from '../../../core/context/member/member-context';
import { ExclusiveItemService } from '../../../engine/menu/exclusive-item.service';
import { InventoryService } from '../../../engine/menu/inventory.service';
import type { ItemSelection } from '../../../engine/selection/item-dialog-input';
import { ItemGridComponent } from './item-grid.component';

const category = (id: string, more = {}) => ({ id, name: id, groupIds: [`${id}-items`], ...more });
/**
 * `extras`, of the checkout type, sits between the others: `cakes` has position 2 among the
 * categories, but is only the second section with a height.
 */
const THREE = [category('mains'), category('extras', { type: 'checkout' }), category('cakes')];

async function show(options: BistroOptions = {}, prepare?: (bistro: Bistro) => void) {
  const move = fakeObservers();
  const bistro = openBistro(options);
  bistro.context.initMenuCatGroup();
  // Before the grid exists: it reads the brand's features once, as `recommend` is initialised, and
  // would miss a later change.
  prepare?.(bistro);
  const fixture = TestBed.createComponent(ItemGridComponent);
  fixture.componentRef.setInput('displayType', 'MULTI_CAT_FLAT');
  const grid = fixture.componentInstance;
  const selections: ItemSelection[] = [];
  grid.selected.subscribe((selection) => selections.push(selection));

  const all = (selector: string): HTMLElement[] => [
    ...fixture.nativeElement.querySelectorAll(selector),
  ];
  // The first pass draws the change, `settle` lets pending promises finish, and the second pass
  // shows what they altered, such as the category order assigned in a microtask.
  const draw = async () => {
    fixture.detectChanges();
    await settle();
    fixture.detectChanges();
  };
  const setStock = (stock: Record<string, number>) => {
    TestBed.inject(InventoryService).install(stock);
    return draw();
  };
  const tap = (id: string, type: 'add' | 'remove') => {
    const { category, itemgroup, item } = bistro.place(id);
    grid.itemClicked(category, itemgroup, item, type);
  };
  const names = (selector: string) => all(selector).map(({ textContent }) => textContent.trim());
  await draw();
  return { ...bistro, grid, selections, all, names, draw, move, setStock, tap };
}
type Bistro = ReturnType<typeof openBistro>;

describe('ItemGridComponent', () => {
  it('follows the stock: a tile is out only when all its variations are', async () => {
    const { names, setStock } = await show();
    // `tea` is at 0 but its variation `small tea` is not, so its tile stays on offer; -999 means
    // being made.
    await setStock({ rice: 0, tea: 0, noodles: -999, soup: 0, salad: 0, egg: 0, none: 0 });
    expect(names('.soldout h3')).toEqual(['rice', 'lunch']);
    expect(names('.making h3')).toEqual(['noodles']);

    // The new stock replaces the old: `rice` and `noodles` have no entry now and are free again.
    await setStock({ tea: 0, 'small tea': 0 });
    expect(names('.soldout h3, .making h3')).toEqual(['tea']);
  });

  it('takes only "remove" of a sold-out item, and nothing of one that is being made', async () => {
    const { selections, setStock, tap } = await show();
    await setStock({ rice: 0, noodles: -999 });
    for (const id of ['rice', 'noodles', 'steak']) {
      tap(id, 'add');
      tap(id, 'remove');
    }
    expect(selections.map(({ type, item }) => `${type} ${item.id}`)).toEqual([
      'remove rice',
      'add steak',
      'remove steak',
    ]);
  });

  // The first row has a member and still ends at the download: being outside the app counts before
  // the sign-in.
  it.each([
    [false, { id: 1 }, 'download'],
    [true, null, 'sign-in'],
    [true, { id: 1 }, 'selection'],
  ])(
    'leads a members-only tap (in the app: %s, member: %j) to the %s',
    async (inApp, member, outcome) => {
      const { grid, selections, opened, tap } = await show();
      TestBed.inject(ExclusiveItemService).setExclusiveItems(['rice']);
      Object.assign(TestBed.inject(MemberContext), { member });
      vi.spyOn(grid.platformService, 'isSDK').mockReturnValue(inApp);
      const download = vi
        .spyOn(grid.dialogService, 'showDownloadAppDialog')
        .mockImplementation(vi.fn());
      tap('rice', 'add');
      // One list for all three outcomes, so a second one beside the expected fails the case too.
      expect([
        ...download.mock.calls.map(() => 'download'),
        ...opened.map(() => 'sign-in'),
        ...selections.map(() => 'selection'),
      ]).toEqual([outcome]);
    },
  );

  it('covers the tiles with a notice until it has been read', async () => {
    const categories = [category('cakes', { warning: 'Nuts' })];
    const { grid, all, names, draw, selections } = await show({ menu: { categories } });
    // The grid only emits the wish to read; marking the notice as read is the host's part, played
    // here.
    grid.viewWarning.subscribe(({ cat }) => (cat.isWarningViewed = true));
    expect(names('.warning .clamp2')).toEqual(['Nuts', 'Nuts']);

    all('.warning')[0].click();
    await draw();
    expect([...all('.warning, .catgory-has-warning'), ...selections]).toEqual([]);
  });

  it("asks a category's question before the first item, also where no notice covers it", async () => {
    const categories = [category('cakes', { verificationGroupIds: ['age'] })];
    const { grid, draw, selections, tap } = await show({ menu: { categories } });
    grid.context.brand!.verificationGroups = [{ id: 'age', message: 'Over 18?' }];
    const ask = vi.spyOn(grid.dialogService, 'showConfirm');
    // A refusal adds nothing. The confirmation adds the first item and settles the question for
    // the category, so the third tap adds the second one although the answer would be `cancel`:
    // two questions for three taps.
    for (const [answer, added] of [
      ['cancel', 0],
      ['confirm', 1],
      ['cancel', 2],
    ] as const) {
      ask.mockReturnValue(of(answer));
      tap('pie', 'add');
      await draw();
      expect(selections).toHaveLength(added);
    }
    expect(ask).toHaveBeenCalledTimes(2);
  });

  it('shows a single category only when it is on offer', async () => {
    const { context, grid, names, draw } = await show({ menu: { categories: THREE } });
    const [mains, , cakes] = context.availableCategories!;
    grid.displayType = 'SINGLE_CAT';
    context.currentCategory = cakes;
    await draw();
    expect(names('h2, h3')).toEqual(['tart', 'pie']);

    context.currentCategory = mains;
    // The grid lays out anew when the list is published. `mains` is still current but has no
    // section now, so the first one, `cakes`, takes its place.
    context.next('availableCategories', [cakes]);
    await draw();
    expect(names('h2, h3')).toEqual(['tart', 'pie']);
  });

  it('makes tiles only near the window, and tracks each as seen once, for its own category', async () => {
    const { grid, all, draw, move } = await show({ menu: { categories: THREE } });
    const track = vi.spyOn(grid.analyticsService, 'trackViewItem').mockReturnValue();
    expect(all('[data-cat-id="2"]')).toEqual([]);
    // A section that comes near makes no tiles yet; its cells have to be reported themselves.
    move(all('app-category-section')[2], 0.1);
    await draw();
    expect(all('[data-cat-id="2"]')).toEqual([]);
    for (const cell of all('app-category-section:last-of-type .cell')) move(cell, 0.1);
    await draw();

    const pie = all('[data-cat-id="2"]')[1];
    move(pie, 0.4);
    expect(track).not.toHaveBeenCalled();
    // In view, gone, in view again: three reports, a single call.
    for (const share of [0.55, 0, 1]) move(pie, share);
    expect(track.mock.calls).toMatchObject([
      [{ id: 'pie' }, { id: 'cakes' }, { id: 'cakes-items' }],
    ]);
  });

  it('reports positions as numbers, but not those that its own scroll passes', async () => {
    const categories = [category('mains'), category('cakes')];
    const { grid, all, move } = await show({ menu: { categories } });
    const scrollTo = vi.spyOn(window, 'scrollTo').mockReturnValue();
    const reports: number[] = [];
    grid.scroll.subscribe((index) => reports.push(index));
    const [mains, cakes] = all('app-category-section');
    // Must come before the scroll, whose silence timer is to run on the fake clock.
    vi.useFakeTimers();

    grid.scrollToIndex(1, undefined, 64);
    // 580 is the height of `mains`, the section above the target, and 64 the offset passed in.
    expect(scrollTo).toHaveBeenCalledWith({ top: 580 + 64, left: 0, behavior: 'smooth' });
    vi.advanceTimersByTime(999);
    // After 999 ms the grid is still silent and drops this report; at 1000 ms `cakes` gets through
    // as position 1.
    move(mains, 1);
    vi.advanceTimersByTime(1);
    move(cakes, 1);
    expect(reports).toEqual([1]);
  });

  it('puts the available categories into the order of their groups', async () => {
    const cgroups = [{ id: 1, name: 'Sweet first', categoryIds: ['cakes', 'mains'] }];
    const { context, grid, names } = await show({
      menu: { categories: THREE, cgroups, catGroup: true },
    });
    // The grid rewrites the list to match its sections. `extras` is in no group and goes last;
    // being checkout, it also has no entry in `rowHeights`.
    expect(context.availableCategories?.map(({ id }) => id)).toEqual(['cakes', 'mains', 'extras']);
    expect(names('h2')).toEqual(['Sweet first', 'cakes', 'mains', 'Other group', 'extras']);
    expect(grid.rowHeights).toEqual([300, 580]);
  });

  describe('recommendations', () => {
    const settings = { menu: { aiRecommendCount: 2 } };
    const withProfile = (behavior: object | null) => (bistro: Bistro) => {
      bistro.context.brand!.features = ['recommend'];
      bistro.context.next('behavior', behavior);
    };

    it('passes a tap on as a recommended "add", tracked by its place in the row', async () => {
      const { grid, all, selections } = await show({ settings }, withProfile({ food: {} }));
      const track = vi
        .spyOn(grid.analyticsService, 'trackNewRecommendedProducts')
        .mockReturnValue();
      expect(all('.recommendations .tile')).toHaveLength(2);
      expect(grid.recommendationHeight).toBeGreaterThan(0);

      all('.recommendations .tile')[1].click();
      expect(selections).toMatchObject([{ type: 'add', isRecommend: true }]);
      // Places count from one: index 1 is tracked as 2.
      expect(track).toHaveBeenCalledWith(2, selections[0].item);
    });

    it('go when the member whose taste they follow signs out', async () => {
      const { context, all, draw } = await show({ settings }, withProfile({ food: {} }));
      context.next('behavior', null);
      await draw();
      expect(all('.recommendations .tile')).toHaveLength(0);
    });

    it("offers what is served by the store's clock, wherever the device stands", async () => {
      // Noon at the store is 09:00 UTC, ahead of the opening at 11:00: a device clock set to UTC
      // would leave `rice` out.
      vi.setSystemTime('2026-01-05T12:00+03:00');
      const lunch = { weekdays: Array(7).fill({ startTime: '11:00', endTime: '14:00' }) };
      const { names } = await show(
        { items: { rice: { ohId: 'lunch' } }, menu: { itemOpenings: { lunch } } },
        (bistro) => {
          bistro.store.timezone = 'GMT+3';
          withProfile({ food: {} })(bistro);
        },
      );
      expect(names('.recommendations .name')).toContain('rice');
    });

    // With null no count ever comes and -1 stays; an empty profile brings a count of 0. Either way
    // no height is reserved, though recommendations are on.
    it.each([
      [null, -1],
      [{}, 0],
    ])('leaves no gap with the profile %j', async (behavior, recommendCount) => {
      const { grid } = await show({ settings }, withProfile(behavior));
      expect(grid).toMatchObject({ recommend: true, recommendCount, recommendationHeight: 0 });
    });
  });
});
