import { largeMenu } from '../../backend/seeds/large-menu.ts';
import type { Visit } from '../../e2e/harness/visit.ts';
import { median, printFigure } from '../figures.ts';
import { AT_TABLE, onSlowPhone, timeFromTap } from './slow-phone.ts';

const VISITS = 3;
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

  const measured = page.evaluate(async () => {
    while (!document.querySelector('app-item-card .money'))
      await new Promise(requestAnimationFrame);
    await new Promise((drawn) => setTimeout(drawn));
    const answers = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const answer = answers.find(({ name }) => name.includes('/menu/store/'))!;
    return performance.now() - answer.responseEnd;
  });
  releaseMenu();
  return measured;
}

/** The browser reports tasks from 50 ms on; a shorter longest one counts as 50. */
function longestTaskWhileScrolling({ page }: Visit): Promise<number> {
  return page.locator('cdk-virtual-scroll-viewport').evaluate(async (list) => {
    let longest = 50;
    new PerformanceObserver((tasks) => {
      longest = Math.max(longest, ...tasks.getEntries().map(({ duration }) => duration));
    }).observe({ type: 'longtask' });
    while (list.scrollTop + list.clientHeight < list.scrollHeight - 1) {
      list.scrollBy({ top: list.clientHeight / 3, behavior: 'instant' });
      await new Promise(requestAnimationFrame);
    }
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
    times.push((await timeFromTap(tab, [`app-item-card h3[title="${firstItem}"]`])) - TAB_WAIT);
  }
  return median(times);
}

function sectionAt(position: number) {
  return {
    category: String(menu.categories[position]['name']),
    firstItem: menu.groups[position].items[0].name,
  };
}

const runs: number[][] = [];
for (let visits = 0; visits < VISITS; visits++) {
  runs.push(
    await onSlowPhone(menu, async (visit) => {
      const tiles = await firstTiles(visit);
      const tab = await tabToSection(visit);
      await visit.page.getByRole('tab').first().click();
      await visit.page.getByTitle(sectionAt(0).firstItem).waitFor();
      await visit.settled();
      return [tiles, await longestTaskWhileScrolling(visit), tab];
    }),
  );
}

const figure = (column: number) => median(runs.map((run) => run[column]));
console.log('Menu page: 1,000 items in 40 categories, 390 px, processor slowed 4 times');
printFigure("from the menu's answer to the first tiles", figure(0), 'target 800');
printFigure('longest task while scrolling through it all', figure(1), 'target 100');
printFigure('from a tap on a tab to its section', figure(2), 'target 300');
