/*
 * Times five searches in the store directory within one visit, from the answer to the tenth card,
 * and prints the median.
 */
import { teaHouseMenu } from '../../backend/seeds/dishes/dishes.ts';
import { openMenu } from '../../e2e/steps/menu.ts';
import { openDirectory, searchStores } from '../../e2e/steps/stores.ts';
import { median, printFigure } from '../figures.ts';
import { onSlowPhone, timeFromAnswer } from './slow-phone.ts';

/** Each finds ten stores and more. None is asked for twice, or the second answer would be held. */
const WORDS = ['half', 'moon', 'half moon', 'hal', 'moo'];
const SEARCH = 'store/store.json';

console.log('Store directory: processor slowed 4 times');
await onSlowPhone(teaHouseMenu, async (visit) => {
  await openMenu(visit);
  await openDirectory(visit);

  const times: number[] = [];
  for (const word of WORDS) {
    // A search without results clears the list first. Cards left from the word before could
    // satisfy the selector at once, ahead of the new answer.
    await searchStores(visit, `zzz ${word}`);
    await visit.page.locator('app-store-results .empty img').waitFor();
    await visit.settled();
    const release = visit.backend.faults.hold(SEARCH);
    await searchStores(visit, word);
    // The selector matches the list itself once it has a tenth child.
    const time = timeFromAnswer(visit, SEARCH, 'app-store-list:has(> :nth-child(10))');
    release();
    times.push(await time);
  }
  printFigure("from a search's answer to ten cards", median(times), 'target 300');
});
