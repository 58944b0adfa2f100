import { teaHouseMenu } from '../../backend/seeds/dishes.ts';
import type { Visit } from '../../e2e/harness/visit.ts';
import { median, printFigure } from '../figures.ts';
import { onSlowPhone, watchFirst } from './slow-phone.ts';

const VISITS = 5;
const FIRST_SCREEN = ['app-home-header h1 span', 'app-tab-bar .title', 'app-ad-carousel img'];

/** From the init document's answer until header, tab bar and first banner are on the screen. */
async function firstScreen({ page, ...visit }: Visit): Promise<number> {
  await page.addInitScript(
    `window.first = (${watchFirst.toString()})(${JSON.stringify(FIRST_SCREEN)})`,
  );
  await page.goto(`${visit.url}/app/home/brand/1`);
  return page.evaluate(async () => {
    const { first } = window as unknown as { first: ReturnType<typeof watchFirst> };
    const shown = await first.shownAt;
    const answers = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return shown - answers.find(({ name }) => name.includes('/init.json'))!.responseEnd;
  });
}

console.log("The brand's home: 390 px, processor slowed 4 times");

const loads: number[] = [];
while (loads.length < VISITS) loads.push(await onSlowPhone(teaHouseMenu, firstScreen));
printFigure("from the brand's record to the first screen", median(loads), 'target 600');
