/**
 * WebKit, the engine of every iPhone, as Debian ships it. Playwright drives it through its inspector, so
 * journeys run as they stand. What that lacks, Playwright names itself, such as a second page.
 */
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type BrowserContext, type BrowserContextOptions, webkit } from 'playwright-core';
import type { JourneyBrowser } from '../browser.ts';
import { IPHONE } from '../safari.ts';
import { Automation, pressTruly } from './input.ts';
import { Inspector } from './inspector.ts';
import { openWindow, SCREEN, type Size } from './window.ts';

/** Several start at once, on a machine that may still be busy with the build. */
const START_TIME = 120_000;

/** It has no windows yet: each visit starts its own. */
export async function launchWebKit(): Promise<JourneyBrowser> {
  const open: BrowserContext[] = [];
  return {
    async newContext(options = {}) {
      const context = await openContext(options);
      open.push(context);
      return context;
    },
    async close() {
      for (const context of open) await context.close();
    },
  };
}

async function openContext({
  viewport,
  timezoneId,
  userAgent = IPHONE.userAgent,
  storageState,
  reducedMotion,
  ...others
}: BrowserContextOptions): Promise<BrowserContext> {
  const [unknown] = Object.keys(others);
  if (unknown) throw new Error(`Journeys in WebKit have no "${unknown}"`);

  const window = await openWindow([
    `--user-agent=${userAgent}`,
    ...(timezoneId ? [`--time-zone=${timezoneId}`] : []),
  ]);
  const inspector = await Inspector.connect(window.port, AbortSignal.timeout(START_TIME));
  const automation = new Automation(await inspector.target('Automation'));
  const { handle } = await automation.send('createBrowsingContext');
  const browser = await webkit.connectOverCDP(await inspector.target('WebPage'), {
    timeout: START_TIME,
    // It goes with the browser, so no other one may use it.
    artifactsDir: join(tmpdir(), `journey-${window.port}`),
  });
  const [context] = browser.contexts();
  const [page] = context.pages();

  async function resize({ width, height }: Size): Promise<void> {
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

  pressTruly(page, automation, handle);
  if (viewport) await resize(viewport);
  if (reducedMotion) await page.emulateMedia({ reducedMotion });
  await context.addInitScript(readTextByStandard);
  if (typeof storageState === 'object') await context.addInitScript(fill, storageState.origins);

  Object.assign(page, { setViewportSize: resize });
  return Object.assign(context, {
    newPage: async () => page,
    async close() {
      window.close();
      await browser.close();
    },
  });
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
