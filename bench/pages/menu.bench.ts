/*
 * Times a large menu on a slowed page in two passes. The first opens it in five browsers, one
 * after the other, and takes the median from the menu's answer to the first price on screen. The
 * second keeps a single visit, so the tabs are tapped on a list that has already been scrolled to
 * its end.
 */
import { largeMenu } from '../../backend/seeds/dishes/large-menu.ts';
import type { Visit } from '../../e2e/harness/visit.ts';
import { openMenu } from '../../e2e/steps/menu.ts';
import { median, printFigure } from '../figures.ts';
import { AT_TABLE, onSlowPhone, timeFromTap, watchFirst } from './slow-phone.ts';

const VISITS = 5;
/** The page waits this long after a tap on a tab before it scrolls. */
const TAB_WAIT = 300;

const menu = largeMenu();

async function firstTiles(visit: Visit): Promise<number> {
  const { page, backend } = visit;
  // The page waits for both answers, so the menu must be the later one.
  const releaseMenu = backend.faults.hold('/menu/store/');
  const session = page.waitForResponse('**/menu/session.json*');
  await visit.open(AT_TABLE);
  await session;
  await visit.settled();

  // The watch must stand before the answer is released, or the first price could be drawn
  // unmarked. Its promise comes wrapped in an object: a bare one would be awaited here, before the
  // release that it depends on.
  const watch = await page.evaluateHandle(watchFirst, ['app-item-card .money']);
  releaseMenu();
  return watch.evaluate(async ({ shownAt }) => {
    const shown = await shownAt;
    const answers = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return shown - answers.find(({ name }) => name.includes('/menu/store/'))!.responseEnd;
  });
}

/** The browser reports tasks from 50 ms on; a shorter longest one counts as 50. */
function longestTaskWhileScrolling({ page }: Visit): Promise<number> {
  return page.locator('cdk-virtual-scroll-viewport').evaluate(async (list) => {
    let longest = 50;
    new PerformanceObserver((tasks) => {
      longest = Math.max(longest, ...tasks.getEntries().map(({ duration }) => duration));
    }).observe({ type: 'longtask' });
    // A scroll position can be a fraction, so the end counts as reached within one pixel.
    while (list.scrollTop + list.clientHeight < list.scrollHeight - 1) {
      list.scrollBy({ top: list.clientHeight / 3, behavior: 'instant' });
      await new Promise(requestAnimationFrame);
    }
    // Observers hear of a task after its end, so the last ones get half a second to be reported.
    await new Promise((reported) => setTimeout(reported, 500));
    return longest;
  });
}

async function tabToSection(visit: Visit): Promise<number> {
  const times: number[] = [];
  for (const position of [20, 3, 36, 11, 28]) {
    const { category, firstItem } = sectionAt(position);
    const tab = visit.page.getByRole('tab', { name: category, exact: true });
    await visit.settled();
    // A section shown 450 ms after the tap counts as 150.
    times.push((await timeFromTap(tab, `app-item-card h3[title="${firstItem}"]`)) - TAB_WAIT);
  }
  return median(times);
}

function sectionAt(position: number) {
  return {
    category: String(menu.categories[position]['name']),
    firstItem: menu.groups[position].items[0].name,
  };
}

console.log('Menu page: 1,000 items in 40 categories, 390 px, processor slowed 4 times');

const loads: number[] = [];
while (loads.length < VISITS) loads.push(await onSlowPhone(menu, firstTiles));
printFigure("from the menu's answer to the first tiles", median(loads), 'target 800');

await onSlowPhone(menu, async (visit) => {
  await openMenu(visit, AT_TABLE);
  await visit.settled();
  const longest = await longestTaskWhileScrolling(visit);
  printFigure('longest task while scrolling through it all', longest, 'target 100');
  printFigure('from a tap on a tab to its section', await tabToSection(visit), 'target 300');
});
