/*
 * Measures what a guest waits for after scanning a table's code: the first paint, the first dish
 * with name and price, and the kilobytes received up to that dish. Each of five visits starts
 * anew, and `firstVisit` slows the network before it opens the page. Bytes are counted through the
 * browser's debugging protocol, times are taken in the page.
 */
import { teaHouseMenu } from '../../backend/seeds/dishes/dishes.ts';
import type { Visit } from '../../e2e/harness/visit.ts';
import { median, printFigure } from '../figures.ts';
import { AT_TABLE, onSlowPhone, watchFirst } from './slow-phone.ts';

const VISITS = 5;
const FIRST_DISH = ['app-item-card h3', 'app-item-card .money'];
/** In bytes a second, and milliseconds. */
const SLOW_4G = { downloadThroughput: 200_000, uploadThroughput: 94_000, latency: 150 };

/** From the scan of a table's code, with nothing cached, until a dish shows with name and price. */
async function firstVisit({ page, url }: Visit) {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Network.enable');
  await devTools.send('Network.emulateNetworkConditions', { offline: false, ...SLOW_4G });
  let start = Infinity;
  const received: { at: number; bytes: number }[] = [];
  // The earliest request sets the zero. `timestamp` counts seconds, so a part that comes 1.5 later
  // lies at 1,500 ms.
  devTools.on('Network.requestWillBeSent', ({ timestamp }) => {
    start = Math.min(start, timestamp);
  });
  devTools.on('Network.dataReceived', ({ timestamp, encodedDataLength }) => {
    received.push({ at: (timestamp - start) * 1000, bytes: encodedDataLength });
  });

  // The watcher must stand before the page draws anything, so its source is passed as text and
  // runs ahead of the page's scripts.
  await page.addInitScript(
    `window.first = (${watchFirst.toString()})(${JSON.stringify(FIRST_DISH)})`,
  );
  await page.goto(url + AT_TABLE, { waitUntil: 'commit' });
  const times = await page.evaluate(async () => {
    const { first } = window as unknown as { first: ReturnType<typeof watchFirst> };
    const dish = await first.shownAt;
    return { dish, paint: performance.getEntriesByName('first-contentful-paint')[0].startTime };
  });
  const bytes = received.filter(({ at }) => at < times.dish).map((part) => part.bytes);
  return { ...times, sent: bytes.reduce((sum, size) => sum + size, 0) / 1000 };
}

console.log('First visit at a table: slow 4G, processor slowed 4 times');

const visits: Awaited<ReturnType<typeof firstVisit>>[] = [];
while (visits.length < VISITS) {
  visits.push(await onSlowPhone(teaHouseMenu, firstVisit, { firstStart: true, compressed: true }));
}
/**
 * Each figure has its own median, so the three printed may come from different visits.
 */
const middle = (figure: keyof (typeof visits)[number]) =>
  median(visits.map((visit) => visit[figure]));
printFigure('something on the screen', middle('paint'), 'target 640');
printFigure('first dish with name and price', middle('dish'), 'target 3400');
printFigure('sent until then', middle('sent'), 'target 350', 'kB');
