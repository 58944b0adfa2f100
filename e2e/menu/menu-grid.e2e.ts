/*
 * Checks how the menu grid keeps its place: which category is marked while the list scrolls, where
 * a jump to a category ends, where the keyboard focus goes, and how favourites and sorting by
 * taste affect the list. The journeys mostly build stores with known numbers of dishes, so that
 * positions or the order of names can be foretold. The list draws its content as it scrolls, so
 * the checks ask repeatedly until it has come to rest. Pixel values hold for the window size set
 * with the journey.
 */
import assert from 'node:assert/strict';
import { about, item, menu, picture, section, store } from '../../backend/seeds/brand/writing.ts';
import { assertAccessible } from '../harness/accessibility.ts';
import { eventually, journey } from '../harness/journey.ts';
import { DESKTOP } from '../harness/visit.ts';
import { beSignedIn } from '../steps/member.ts';
import { TAKEAWAY, tile, TABLE } from '../steps/menu.ts';

const AT_TABLE = `${TABLE}&catMode=false`;
/** What the guests of the stand-in back end enjoy. */
const LIKED = { segments: ['beef'] };

/**
 * Makes dishes numbered from 0, each one dearer than the last: for a and 5, Dish a0 at 20 up to
 * Dish a4 at 24.
 */
const dishes = (letter: string, count: number) =>
  Array.from({ length: count }, (_, n) => item(`${letter}${n}`, `Dish ${letter}${n}`, 20 + n));

journey(
  'tabs and grid stay in step',
  async (visit) => {
    const { page, backend } = visit;
    const banner = { images: { banner: picture('🍜').images['default'] } };
    const sections = [
      section('a', 'A', dishes('a', 5)),
      section('b', 'B', dishes('b', 4), banner),
      section('c', 'C', dishes('c', 9), about('Hot and quick.')),
    ];
    backend.world.putStore(
      store(5, 'Demo', menu(sections, [], { settings: { aiRecommendCount: 1 } })),
    );
    backend.world.init.context.brand.features.push('recommend');
    await visit.open(AT_TABLE);

    const list = page.locator('cdk-virtual-scroll-viewport');
    const marked = () => page.getByRole('tab', { selected: true }).innerText();
    const scrollTo = (top: number) => list.evaluate((box, top) => box.scrollTo({ top }), top);
    const heights = () =>
      list.locator('app-category-section').evaluateAll((all) => all.map((one) => one.clientHeight));
    // The recommendation stands above the categories and pushes them down, so it has to be there
    // before any position is measured.
    await eventually(() => page.locator('app-recommendation-grid-section .tile').count(), 1);
    await eventually(heights, [880, 630, 1480]);
    // The three sections add up to 2990. Of the other 315, all lies above A, which is why B begins
    // at 315 + 880 = 1195.
    assert.equal(await list.evaluate((box) => box.scrollHeight), 3305);

    // Tests both sides of the border: at 1195 B has reached the top, and one pixel earlier A is
    // still marked.
    for (const [offset, tab] of [
      [1195, 'B'],
      [1194, 'A'],
    ] as const) {
      await scrollTo(offset);
      await eventually(marked, tab);
    }

    // On its way to C the list passes B, which must not be marked in passing.
    const marks = await page.evaluateHandle(() => {
      // Lives in the page and is read through the handle later, so a mark that lasts a moment is
      // caught too. Tab A is not in it, as nothing is noted until an attribute changes.
      const seen = new Set<string | undefined>();
      const note = () =>
        seen.add(document.querySelector('[aria-selected=true]')?.textContent.trim());
      new MutationObserver(note).observe(document, {
        subtree: true,
        attributeFilter: ['aria-selected'],
      });
      return seen;
    });
    await page.getByRole('tab', { name: 'C', exact: true }).click();
    // C begins where B ends, at 1195 + 630 = 1825.
    await eventually(() => list.evaluate((box) => box.scrollTop), 1825);
    await tile(visit, 'Dish c0').waitFor();
    assert.deepEqual(await marks.evaluate((seen) => [...seen]), ['C']);

    // The keyboard goes on from the category, and not from the first dish of the menu.
    await page.getByRole('tab', { name: 'C', exact: true }).press('ArrowRight');
    // C is the last tab, so the right arrow goes round to A. Tab then has to lead into the grid at
    // the heading of A.
    await page.keyboard.press('Tab');
    await page.locator('app-item-grid :focus').getByText('A', { exact: true }).waitFor();
  },
  { viewport: { width: 400, height: 700 } },
);

journey(
  'on a desktop the side menu follows a category that is many windows long',
  async (visit) => {
    const { page, backend } = visit;
    // The middle course has 60 dishes, so it fills many windows. The short ones before and after
    // it give the menu somewhere to jump to.
    const sections = [6, 60, 12].map((count, n) =>
      section(`c${n}`, `Course ${n}`, dishes(`${n}-`, count)),
    );
    backend.world.putStore(store(5, 'Demo', menu(sections)));
    await visit.open(TAKEAWAY);

    const sideMenu = page.locator('app-category-side-select');
    const marked = () => sideMenu.locator('[aria-current=true]').innerText();
    await tile(visit, 'Dish 0-0').waitFor();
    // The wheel turns whatever is under the pointer, so the pointer is moved over the grid first.
    await page.mouse.move(640, 500);
    await page.mouse.wheel(0, 3000);
    await eventually(marked, /Course 1$/);

    await sideMenu.getByText('Course 2').click();
    const title = page.locator('app-item-grid').getByRole('heading', { name: 'Course 2' });
    const bars = (await page.locator('.nav-area').boundingBox())!;
    // The heading must come to rest right below the bars and not be hidden by them. Both values
    // are rounded, as a layout can have fractions of pixels.
    await eventually(
      async () => Math.round((await title.boundingBox())!.y),
      Math.round(bars.height),
    );

    // Now upwards and by keyboard: the focus has to move from the side menu to the heading of the
    // course, so that Tab goes on to its first dish.
    await sideMenu.getByRole('button', { name: 'Course 1' }).press('Enter');
    await page.locator('app-item-grid :focus').getByText('Course 1').waitFor();
    await tile(visit, 'Dish 1-0').waitFor();
    await page.keyboard.press('Tab');
    await eventually(() => tile(visit, 'Dish 1-0').locator(':focus').count(), 1);
    await eventually(marked, /Course 1$/);
  },
  { viewport: DESKTOP },
);

journey(
  'a member orders by keyboard, keeps a favourite and finds the menu as it was',
  async (visit) => {
    const { page, backend } = visit;
    backend.world.knownStore(5).menu.settings.showFav = true;
    await beSignedIn(visit);
    await visit.open(AT_TABLE);

    const rice = tile(visit, 'Steamed rice');
    const list = page.locator('cdk-virtual-scroll-viewport');
    await list.waitFor();
    await assertAccessible(visit, 'app-item-grid');
    // Some way down the list, so that coming back to the same place differs from starting at the
    // top.
    await list.evaluate((box) => box.scrollTo({ top: 600 }));
    await rice.getByRole('button', { name: 'Add Steamed rice' }).press('Enter');
    // No new target is named: the focus must still be on the button that adds, even though the
    // tile now shows a count.
    await page.keyboard.press('Enter');
    await eventually(() => rice.locator('.count b').innerText(), '2');
    // The control before it in the tab order takes one away, so the count falls from 2 to 1.
    await page.keyboard.press('Shift+Tab');
    await page.keyboard.press('Enter');
    await eventually(() => rice.locator('.count b').innerText(), '1');

    await rice.getByRole('button', { name: /favourite/ }).click();
    await rice.getByRole('button', { pressed: true }).waitFor();
    // Read as late as possible, since pressing and clicking the buttons may have scrolled the
    // list.
    const place = await list.evaluate((box) => box.scrollTop);
    await page.locator('app-favorite-items-button button:visible').click();
    const favourites = page.locator('app-favorite-item-grid');
    await eventually(() => favourites.locator('h3').allInnerTexts(), ['Steamed rice']);
    await favourites.getByRole('button', { pressed: true }).click();
    await favourites.getByText('No favourites on this menu yet').waitFor();

    await page.goBack();
    await eventually(() => list.evaluate((box) => box.scrollTop), place);
    // The favourite was given up on the other page, and the menu, kept as it was, has to show that
    // as well.
    await rice.getByRole('button', { name: /favourite/, pressed: false }).waitFor();
  },
);

journey('where the store offers it, a guest has the whole menu sorted by taste', async (visit) => {
  const { page, backend } = visit;
  // The steak alone matches the taste, and it stands last, so that sorting has to move both its
  // section and the dish itself.
  const sections = [
    section('a', 'Greens', [item('salad', 'Salad', 30), item('peas', 'Peas', 20)]),
    section('b', 'Grill', [item('corn', 'Corn', 20), item('steak', 'Steak', 90, LIKED)]),
  ];
  const served = menu(sections, [], { config: { showPersonalMenu: true } });
  backend.world.putStore(store(5, 'Demo', served));
  backend.world.init.context.brand.features.push('recommend');
  await visit.open(AT_TABLE);

  const names = () => page.locator('app-item-card h3').allInnerTexts();
  const asListed = ['Salad', 'Peas', 'Corn', 'Steak'];
  await eventually(names, asListed);
  const byTaste = page.getByRole('switch', { name: 'Sort by my taste' });
  await byTaste.check();
  // Grill comes before Greens, and the steak before the corn. Salad and peas, which match nothing,
  // keep their order.
  await eventually(names, ['Steak', 'Corn', 'Salad', 'Peas']);
  await byTaste.uncheck();
  await eventually(names, asListed);
});
