import { teaHouseMenu } from '../../backend/seeds/dishes/dishes.ts';
import type { Visit } from '../../e2e/harness/visit.ts';
import { median, printFigure } from '../figures.ts';
import { onSlowPhone, watchFirst } from './slow-phone.ts';

const VISITS = 5;
const FIRST_SCREEN = ['app-home-header h1 span', 'app-tab-bar .title', 'app-ad-carousel img'];

/** From the init document's answer until header, tab bar and first banner are on the screen. */
async function firstScreen({ page, ...visit }: Visit, home: string): Promise<number> {
  // A newcomer's introduction would lie above it.
  await page.addInitScript("localStorage.setItem('onboarding', 'true')");
  await page.addInitScript(
    `window.first = (${watchFirst.toString()})(${JSON.stringify(FIRST_SCREEN)})`,
  );
  await page.goto(visit.url + home);
  return page.evaluate(async () => {
    const { first } = window as unknown as { first: ReturnType<typeof watchFirst> };
    const shown = await first.shownAt;
    const answers = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return shown - answers.find(({ name }) => name.includes('/init.json'))!.responseEnd;
  });
}

/** The standard home, and the fullest of all editions. */
const HOMES = [
  { name: 'Half Moon', home: '/app/home/brand/1', target: 600 },
  { name: 'Rondivo', home: '/app/home/brand/48', target: 800, programme: 'rondivo' },
];

console.log("The brands' homes: 390 px, processor slowed 4 times");

for (const { name, home, target, programme } of HOMES) {
  const loads: number[] = [];
  while (loads.length < VISITS) {
    loads.push(await onSlowPhone(teaHouseMenu, (visit) => firstScreen(visit, home), { programme }));
  }
  printFigure(`${name}: from its record to the first screen`, median(loads), `target ${target}`);
}
