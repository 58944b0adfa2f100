/*
 * Times a list of 300 stores in a wide window. The seeded stores are replaced once, then the page
 * is opened five times in the same visit, with the search's answer held back until the
 * measurements have been started; the medians are printed.
 */
import { store } from '../../backend/seeds/brand/writing.ts';
import { teaHouseMenu } from '../../backend/seeds/dishes/dishes.ts';
import { DESKTOP } from '../../e2e/harness/visit.ts';
import { median, printFigure } from '../figures.ts';
import { longestTaskUntil } from './long-tasks.ts';
import { onSlowPhone, timeFromAnswer } from './slow-phone.ts';

const STORES = 300;
const OPENINGS = 5;
const SEARCH = 'store/store.json';
const CARDS = 'app-store-list-page app-store-card';

console.log(`Store list: ${STORES} stores at 1280 px, processor slowed 4 times`);
await onSlowPhone(teaHouseMenu, async (visit) => {
  const { backend, page } = visit;
  await page.setViewportSize(DESKTOP);
  const { world } = backend;
  // Store 5 from onSlowPhone goes too, so the ids 1 to 300 are all there is.
  world.stores.length = 0;
  for (let id = 1; id <= STORES; id++) {
    // The two remainders give the stores distinct places: store 31 lies at 22.21 and 114.31.
    const location = {
      full: `${id} Long Road`,
      latitude: 22.2 + (id % 30) / 100,
      longitude: 114 + (id % 37) / 100,
    };
    world.putStore(store(id, `Branch ${id}`, teaHouseMenu, { location }));
  }

  const firstCards: number[] = [];
  const longestTasks: number[] = [];
  for (let opening = 0; opening < OPENINGS; opening++) {
    const release = backend.faults.hold(SEARCH);
    await visit.open('/crm/brand/1/store-list');
    await page.locator('app-store-results .spinner').waitFor();
    await visit.settled();
    // Started before the release, so that the work of drawing the cards is observed from its
    // beginning.
    const longest = page.evaluate(longestTaskUntil, [CARDS, STORES] as const);
    const cards = timeFromAnswer(visit, SEARCH, CARDS);
    release();
    firstCards.push(await cards);
    longestTasks.push(await longest);
  }
  printFigure('from the answer to the first cards', median(firstCards), 'target 400');
  printFigure('longest task until all cards are there', median(longestTasks), 'target 100');
});
