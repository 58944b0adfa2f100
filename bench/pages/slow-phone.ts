import type { Locator } from 'playwright-core';
import type { Menu } from '../../backend/records.ts';
import { store } from '../../backend/seeds/brand/writing.ts';
import { launchBrowser } from '../../e2e/harness/browser.ts';
import { Visit, type VisitOptions } from '../../e2e/harness/visit.ts';

/** The address at which a phone shows the category tabs. */
export const AT_TABLE = '/order/store/5/mode/byod?spot=12&key=K1&catMode=false';

/** Measures during a visit whose processor is slowed four times, with this menu at store 5. */
export async function onSlowPhone<T>(
  menu: Menu,
  measure: (visit: Visit) => Promise<T>,
  options?: VisitOptions,
) {
  const browser = await launchBrowser(['--disable-smooth-scrolling']);
  const visit = await Visit.start(browser, process.env['SITE'] ?? 'dist', options);
  try {
    visit.backend.world.putStore(store(5, 'Benchmark', menu));
    await visit.page.addInitScript(definePaintProbe);
    const devTools = await visit.page.context().newCDPSession(visit.page);
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
    return await measure(visit);
  } finally {
    await visit.end();
    await browser.close();
  }
}

/** From a tap to the end of the first frame in which the selector finds something on screen. */
export function timeFromTap(target: Locator, shown: string): Promise<number> {
  return target.evaluate(async (element: HTMLElement, selector) => {
    const start = performance.now();
    element.click();
    return (await window.whenPainted(selector)) - start;
  }, shown);
}

/** From the newest answer of an address until the selector finds something on screen. */
export function timeFromAnswer(
  { page }: Visit,
  address: string,
  selector: string,
): Promise<number> {
  return page.evaluate(
    async ([part, shown]) => {
      const painted = await window.whenPainted(shown);
      const requests = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
      return painted - (requests.findLast(({ name }) => name.includes(part))?.responseEnd ?? NaN);
    },
    [address, selector],
  );
}

/**
 * Runs in the page. The browser itself says when the first element of each selector, a text or a
 * picture, is on the screen: a script hears of a frame only after all the work behind it.
 */
export function watchFirst(selectors: string[]): { shownAt: Promise<number> } {
  const missing = new Set(selectors);
  new MutationObserver((_, observer) => {
    for (const selector of missing) {
      const element = document.querySelector(selector);
      element?.setAttribute('elementtiming', selector);
      if (element) missing.delete(selector);
    }
    if (!missing.size) observer.disconnect();
  }).observe(document, { subtree: true, childList: true });

  const times = new Map<string, number>();
  const shownAt = new Promise<number>((resolve, reject) => {
    new PerformanceObserver((list) => {
      for (const entry of list.getEntries()) {
        times.set(
          (entry as { identifier?: string } & PerformanceEntry).identifier ?? '',
          entry.startTime,
        );
      }
      if (times.size === selectors.length) resolve(Math.max(...times.values()));
    }).observe({ type: 'element' });
    setTimeout(() => reject(new Error(`${[...missing].join()} never showed.`)), 60_000);
  });
  return { shownAt };
}

declare global {
  interface Window {
    /** The moment at which the first frame is painted in which the selector finds something on screen. */
    whenPainted(selector: string): Promise<number>;
  }
}

/** Runs in the page. */
function definePaintProbe(): void {
  // A new resize observer reports after all animation callbacks of a frame, just before it is painted.
  const beforePaint = () =>
    new Promise<void>((resolve) =>
      new ResizeObserver((_, observer) => {
        observer.disconnect();
        resolve();
      }).observe(document.documentElement),
    );
  // A message is taken only after the frame.
  const afterPaint = () =>
    new Promise((resolve) => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = resolve;
      port2.postMessage(null);
    });
  const isOnScreen = (element: Element) => {
    const { top, bottom, height } = element.getBoundingClientRect();
    return height > 0 && bottom > 0 && top < innerHeight;
  };

  window.whenPainted = async (selector) => {
    const deadline = performance.now() + 20_000;
    while (performance.now() < deadline) {
      await beforePaint();
      const shows = [...document.querySelectorAll(selector)].some(isOnScreen);
      await afterPaint();
      if (shows) return performance.now();
    }
    throw new Error(`${selector} never showed.`);
  };
}
