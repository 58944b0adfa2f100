import { teaHouseMenu } from '../../backend/seeds/dishes/dishes.ts';
import type { Visit } from '../../e2e/harness/visit.ts';
import { median, printFigure } from '../figures.ts';
import { onSlowPhone, watchFirst } from './slow-phone.ts';

const VISITS = 5;
const FIRST_SCREEN = ['app-home-header h1 span', 'app-tab-bar .title', 'app-ad-carousel img'];

/**
 * Runs in the page. The host page asks for the init document while the scripts still load, and its
 * answer waits for the application: this notes when that takes it over.
 */
function watchRecord(): void {
  const answers = new Map<string, unknown>();
  Object.assign(window, { earlyAnswers: answers });
  answers.delete = (address) => {
    if (address.includes('/init.json')) performance.mark('record');
    return Map.prototype.delete.call(answers, address);
  };
}

/**
 * Until header, tab bar and first banner are on the screen: from the moment at which the application
 * runs and has its init document, and from the opening of the address.
 */
async function firstScreen({ page, ...visit }: Visit, home: string) {
  // A newcomer's introduction would lie above it.
  await page.addInitScript("localStorage.setItem('onboarding', 'true')");
  await page.addInitScript(watchRecord);
  await page.addInitScript(
    `window.first = (${watchFirst.toString()})(${JSON.stringify(FIRST_SCREEN)})`,
  );
  await page.goto(visit.url + home);
  return page.evaluate(async () => {
    const { first } = window as unknown as { first: ReturnType<typeof watchFirst> };
    const shown = await first.shownAt;
    const answers = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const answered = answers.find(({ name }) => name.includes('/init.json'))!.responseEnd;
    const [taken] = performance.getEntriesByName('record');
    return { fromRecord: shown - Math.max(answered, taken.startTime), fromAddress: shown };
  });
}

/** The standard home, and the fullest of all editions. */
const HOMES = [
  { name: 'Half Moon', home: '/app/home/brand/1', target: 600 },
  { name: 'Rondivo', home: '/app/home/brand/48', target: 800, programme: 'rondivo' },
];

console.log("The brands' homes: 390 px, processor slowed 4 times");

for (const { name, home, target, programme } of HOMES) {
  const loads: Awaited<ReturnType<typeof firstScreen>>[] = [];
  while (loads.length < VISITS) {
    loads.push(await onSlowPhone(teaHouseMenu, (visit) => firstScreen(visit, home), { programme }));
  }
  const middle = (figure: keyof (typeof loads)[number]) =>
    median(loads.map((load) => load[figure]));
  printFigure(
    `${name}: from its record to the first screen`,
    middle('fromRecord'),
    `target ${target}`,
  );
  printFigure(`${name}: from its address to the first screen`, middle('fromAddress'));
}
