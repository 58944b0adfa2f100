/**
 * WebKit, the engine of every iPhone, as Debian ships it. Playwright drives it through its inspector, so
 * journeys run as they stand. What that lacks, Playwright names itself.
 */
import { randomUUID } from 'node:crypto';
import { type EventEmitter, once } from 'node:events';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import {
  type BrowserContext,
  type BrowserContextOptions,
  type ConnectOverCDPTransport,
  type Page,
  webkit,
} from 'playwright-core';
import type { JourneyBrowser } from '../browser.ts';
import { IPHONE } from '../safari.ts';
import { Automation, pressTruly } from './input.ts';
import { Inspector } from './inspector.ts';
import { openWindow, SCREEN, type Size, type Window } from './window.ts';

/** Several start at once, on a machine that may still be busy with the build. */
const START_TIME = 120_000;

/** Each visit starts a browser of its own. */
export class WebKit implements JourneyBrowser {
  readonly #windows: Window[] = [];

  async newContext({
    viewport,
    timezoneId,
    userAgent,
    storageState,
    reducedMotion,
    geolocation,
    permissions,
    ...others
  }: BrowserContextOptions = {}): Promise<BrowserContext> {
    const [unknown] = Object.keys(others);
    if (unknown) throw new Error(`Journeys in WebKit have no "${unknown}".`);

    // A wide window is that of a computer, which WebKit's own user agent names.
    const isPhone = !!viewport && viewport.width < viewport.height;
    const agent = userAgent ?? (isPhone ? IPHONE.userAgent : undefined);
    const window = await openWindow([
      '--javascript-can-access-clipboard=true',
      ...(agent ? [`--user-agent=${agent}`] : []),
      ...(timezoneId ? [`--time-zone=${timezoneId}`] : []),
    ]);
    this.#windows.push(window);

    const signal = AbortSignal.any([window.ended, AbortSignal.timeout(START_TIME)]);
    const inspector = await Inspector.connect(window.port, signal);
    const [[target], [automationTarget]] = await Promise.all([
      once(inspector, 'WebPage', { signal }),
      once(inspector, 'Automation', { signal }),
    ]);
    const automation = new Automation(automationTarget);
    await automation.send('createBrowsingContext');
    const page = await connect(target, automation, viewport);
    const context = page.context();
    const pages = [page];

    const tellOfPopup = async (popup: Page) => {
      pages.push(popup);
      // Its address is on the way, unless it stays blank.
      await popup.waitForURL(/./, { timeout: 5_000 }).catch(() => {});
      (page as unknown as EventEmitter).emit('popup', popup);
      (context as unknown as EventEmitter).emit('page', popup);
    };
    inspector.on('WebPage', (opened) => {
      // The journey may end before its window is there.
      connect(opened, automation, viewport).then(tellOfPopup, () => {});
    });

    if (reducedMotion) await page.emulateMedia({ reducedMotion });
    const place = permissions?.includes('geolocation') ? geolocation : undefined;
    await context.addInitScript(standAt, place ?? null);
    await context.addInitScript(readTextByStandard);
    if (typeof storageState === 'object') await context.addInitScript(fill, storageState.origins);

    return Object.assign(context, {
      async newPage() {
        // Playwright refuses any further one.
        delete (context as Partial<BrowserContext>).newPage;
        return page;
      },
      async close() {
        if (page.isClosed()) console.error(`WebKit has lost the page:\n${window.lastWords()}`);
        window.close();
        for (const page of pages) await page.context().browser()?.close();
      },
    });
  }

  async close(): Promise<void> {
    for (const window of this.#windows) window.close();
  }
}

/** Lets Playwright drive the window that has just been opened. */
async function connect(
  target: ConnectOverCDPTransport,
  automation: Automation,
  viewport?: Size | null,
): Promise<Page> {
  const handle = await automation.newWindow();
  const browser = await webkit.connectOverCDP(target, {
    timeout: START_TIME,
    // It goes with the browser, so no other one may use it.
    artifactsDir: join(tmpdir(), `journey-${randomUUID()}`),
  });
  const [page] = browser.contexts()[0].pages();
  pressTruly(page, automation, handle);

  async function setViewportSize({ width, height }: Size): Promise<void> {
    const bar = await page.evaluate(() => outerHeight - innerHeight);
    await automation.send('setWindowFrameOfBrowsingContext', {
      handle,
      size: { width, height: height + bar },
      // The mouse stands in the middle of the screen. Only the window beneath it has the keyboard.
      origin: { x: (SCREEN.width - width) / 2, y: (SCREEN.height - height) / 2 },
    });
    await page.waitForFunction(
      ([width, height]) => innerWidth === width && innerHeight === height,
      [width, height],
    );
  }
  if (viewport) await setViewportSize(viewport);
  return Object.assign(page, { setViewportSize });
}

type Place = NonNullable<BrowserContextOptions['geolocation']>;

/** Runs in the page. By itself, the browser would know no place, and ask in its toolbar whether to tell it. */
function standAt(place: Place | null): void {
  const getCurrentPosition: Navigator['geolocation']['getCurrentPosition'] = (found, failed) => {
    const error = { code: 1, message: 'User denied Geolocation' };
    const coords = { accuracy: 10, ...place };
    setTimeout(() => {
      if (place) found({ coords, timestamp: Date.now() } as GeolocationPosition);
      else failed?.(error as GeolocationPositionError);
    });
  };
  const query = async () => ({ state: place ? 'granted' : 'denied' });
  Object.defineProperty(navigator, 'geolocation', {
    configurable: true,
    value: { getCurrentPosition },
  });
  Object.defineProperty(navigator, 'permissions', { configurable: true, value: { query } });
}

type Origins = Exclude<BrowserContextOptions['storageState'], string | undefined>['origins'];

/** Runs in the page, and so in each later one, too: what the journey has stored since stays. */
function fill(origins: Origins): void {
  const own = origins.find(({ origin }) => origin === location.origin);
  if (!own || localStorage.length) return;
  for (const { name, value } of own.localStorage) localStorage.setItem(name, value);
}

/** Runs in the page. Elsewhere no text begins or ends with the line break of a block, and journeys compare it. */
function readTextByStandard(): void {
  const own = Object.getOwnPropertyDescriptor(HTMLElement.prototype, 'innerText')!;
  const get = function (this: HTMLElement) {
    return own.get!.call(this).replace(/^\n+|\n+$/g, '');
  };
  Object.defineProperty(HTMLElement.prototype, 'innerText', { ...own, get });
}
