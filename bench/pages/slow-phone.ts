import type { Locator } from 'playwright-core';
import type { Menu } from '../../backend/records.ts';
import { store } from '../../backend/seeds/writing.ts';
import { launchBrowser } from '../../e2e/harness/browser.ts';
import { Visit } from '../../e2e/harness/visit.ts';

/** The address at which a phone shows the category tabs. */
export const AT_TABLE = '/order/store/5/mode/byod?spot=12&key=K1&catMode=false';

/** Measures during a visit whose processor is slowed four times, with this menu at store 5. */
export async function onSlowPhone<T>(menu: Menu, measure: (visit: Visit) => Promise<T>) {
  const browser = await launchBrowser(['--disable-smooth-scrolling']);
  const visit = await Visit.start(browser, process.env['SITE'] ?? 'dist');
  try {
    visit.backend.world.putStore(store(5, 'Benchmark', menu));
    const devTools = await visit.page.context().newCDPSession(visit.page);
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
    return await measure(visit);
  } finally {
    await visit.end();
    await browser.close();
  }
}

/** From a tap to the end of the first frame in which all these selectors find something on screen. */
export function timeFromTap(target: Locator, shown: string[]): Promise<number> {
  return target.evaluate(async (element: HTMLElement, selectors) => {
    const isOnScreen = (selector: string) =>
      [...document.querySelectorAll(selector)].some((found) => {
        const { top, bottom, height } = found.getBoundingClientRect();
        return height > 0 && bottom > 0 && top < innerHeight;
      });
    const start = performance.now();
    element.click();
    do await new Promise(requestAnimationFrame);
    while (!selectors.every(isOnScreen) && performance.now() - start < 10_000);
    // A message is taken only after the frame has been drawn.
    await new Promise((drawn) => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = drawn;
      port2.postMessage(null);
    });
    return performance.now() - start;
  }, shown);
}
