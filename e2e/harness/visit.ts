import type { BrowserContextOptions, Page, Request } from 'playwright-core';
import { Backend } from '../../backend/backend.ts';
import { listen, type Listening } from '../../backend/listen.ts';
import type { JourneyBrowser } from './browser.ts';

export const PHONE = { width: 390, height: 844 };
export const DESKTOP = { width: 1280, height: 800 };
/** The user agent of a phone's browser. */
export const ANDROID =
  'Mozilla/5.0 (Linux; Android 14; Pixel 8) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/130.0 Mobile Safari/537.36';

/** How long a wait may last: the whole start of the application can fall into one, on a busy machine. */
export const PATIENCE = 60_000;

/** WebKit reports what has ended with its page, and faults of its own viewer of PDF files. */
const NO_FAULTS = [
  /cannot load .* due to access control checks/i,
  /Importing a module script failed/,
  /pdfjs-viewer:/,
];

const OWN_HOSTS = /^(127\.0\.0\.1|(.*\.)?localhost|)$/;

/** Lunch time on a Monday, so that no journey depends on when it runs. */
const USUAL_TIME = '2026-01-05T13:00+08:00';

export interface VisitOptions extends BrowserContextOptions {
  /** The language the guest has chosen earlier; English unless said. */
  language?: string;
  /** Nothing is stored, as right after installation. */
  firstStart?: boolean;
  /** Where the clocks of device and back end start. */
  time?: string;
  /** One of the brand's other programmes, by its name in the stand-in's seeds. */
  programme?: string;
  /** Whether what is sent is compressed, as a deployment does. */
  compressed?: boolean;
  /** The content-security policy under which the application runs. */
  policy?: string;
  /** The size at which the guest's browser is set to show text; usually 16 px. */
  fontSize?: number;
}

/** The origin at which the stand-in serves that programme. Only browsers are sure to find it. */
function programmeUrl(url: string, programme: string): string {
  return url.replace(/127\.0\.0\.1|localhost/, `${programme}.localhost`);
}

/** One guest with a phone in Hong Kong, and a back end that serves nobody else. */
export class Visit {
  readonly page: Page;
  readonly backend: Backend;
  /** The origin of application and back end. */
  readonly url: string;

  readonly #server: Listening;
  readonly #errors: string[] = [];
  readonly #expected: RegExp[] = [];
  readonly #loading = new Set<Request>();

  private constructor(page: Page, backend: Backend, server: Listening, url: string) {
    this.page = page;
    this.backend = backend;
    this.url = url;
    this.#server = server;
    this.#watch();
  }

  static async start(
    browser: JourneyBrowser,
    site: string,
    options: VisitOptions = {},
  ): Promise<Visit> {
    const {
      language = 'en',
      firstStart = false,
      time = USUAL_TIME,
      programme,
      compressed,
      policy,
      fontSize,
      ...device
    } = options;
    const backend = new Backend();
    const server = await listen(backend, site, { compressed, policy });
    const url = programme ? programmeUrl(server.url, programme) : server.url;
    const storage = { INSTALLED_APProndivo: 'true', locale: JSON.stringify(language) };
    const localStorage = Object.entries(storage).map(([name, value]) => ({ name, value }));
    const opening = browser.newContext({
      viewport: PHONE,
      timezoneId: 'Asia/Hong_Kong',
      storageState: {
        cookies: [],
        origins: firstStart ? [] : [{ origin: url, localStorage }],
      },
      ...device,
    });
    // Without a browser nobody ends the visit.
    opening.catch(() => server.close());
    const context = await opening;
    context.setDefaultTimeout(PATIENCE);
    const page = await context.newPage();
    if (fontSize) {
      const browserWindow = await context.newCDPSession(page);
      await browserWindow.send('Page.setFontSizes', { fontSizes: { standard: fontSize } });
    }
    const visit = new Visit(page, backend, server, url);
    await visit.setClock(time);
    return visit;
  }

  /** Uncaught errors, errors in the console, and requests that nobody serves. */
  get problems(): string[] {
    const unknown = this.backend.unknownRequests.map((request) => `Nothing serves ${request}`);
    return [...this.#errors, ...unknown].filter(
      (problem) => !this.#expected.some((pattern) => pattern.test(problem)),
    );
  }

  /** Lets a problem pass that the journey causes on purpose. */
  expectProblem(pattern: RegExp): void {
    this.#expected.push(pattern);
  }

  async open(address: string): Promise<void> {
    await this.page.goto(this.url + address);
  }

  /** Sets the clocks of device and back end. Both run on from there. */
  async setClock(time: string): Promise<void> {
    this.backend.world.setClock(time);
    const offset = Date.parse(time) - Date.now();
    await this.page.context().addInitScript(shiftClock, offset);
    await this.page.evaluate(shiftClock, offset);
  }

  /** Puts the page's timers into the journey's hands: see `page.clock`. Comes before the first page. */
  async holdClock(): Promise<void> {
    const { page, backend } = this;
    const context = page.context();
    await context.addInitScript(noteEventTimes);
    await page.clock.install({ time: backend.world.now() });
    await context.addInitScript(noteEventTimes);
  }

  /**
   * Waits until nothing loads, changes or moves any more: for pictures, and for what must not come.
   * For what must come, journeys wait for its text.
   */
  async settled(): Promise<void> {
    for (let tries = 0; tries < 20; tries++) {
      const calm = await this.page.evaluate(staysCalm, 400).catch((error: Error) => {
        // The document has given way to another one.
        if (!error.message.includes('context was destroyed')) throw error;
        return false;
      });
      if (calm && this.#loading.size === 0) return;
    }
  }

  /** Saves the screen under `shots/` and answers the file's name. */
  async screenshot(name: string): Promise<string> {
    await this.settled();
    const path = `shots/${name}-${this.page.viewportSize()?.width}.png`;
    await this.page.screenshot({ path, animations: 'disabled' });
    return path;
  }

  async end(): Promise<void> {
    await this.page.context().close();
    await this.#server.close();
  }

  #watch(): void {
    const { page } = this;
    const note = (error: string) => {
      if (!NO_FAULTS.some((pattern) => pattern.test(error))) this.#errors.push(error);
    };
    page.on('pageerror', (error) => note(`Uncaught ${error.stack ?? error.message}`));
    page.on('console', (message) => {
      // The back end knows better than the browser which failed requests were meant to fail.
      if (message.type() === 'error' && !message.text().startsWith('Failed to load resource')) {
        note(`Console: ${message.text()}`);
      }
    });
    page.on('request', (request) => {
      if (request.resourceType() !== 'eventsource') this.#loading.add(request);
    });
    page.on('requestfinished', (request) => this.#loading.delete(request));
    page.on('requestfailed', (request) => {
      this.#loading.delete(request);
      const { protocol, hostname } = new URL(request.url());
      // The browser's viewer of PDF files has addresses of its own.
      const isOwn = protocol.startsWith('chrome') || OWN_HOSTS.test(hostname);
      if (!isOwn) {
        this.#errors.push(`Nothing serves ${request.url()}`);
      }
    });
  }
}

/** Runs in the page. Shifts `Date` alone: timers and frames stay real. */
function shiftClock(offset: number): void {
  const page = globalThis as { Date: DateConstructor; TrueDate?: DateConstructor };
  const TrueDate = (page.TrueDate ??= Date);
  const now = () => TrueDate.now() + offset;
  page.Date = new Proxy(TrueDate, {
    construct: (target, args, made) =>
      Reflect.construct(target, args.length ? args : [now()], made),
    get: (target, name) => (name === 'now' ? now : Reflect.get(target, name)),
  });
}

/**
 * Runs in the page. Notes how events tell their time, and the second time brings that back: a clock that is
 * held lags behind the animations, and a press at their end would seem to lie within.
 */
function noteEventTimes(): void {
  const page = globalThis as { trueTimeStamp?: PropertyDescriptor };
  const name = 'timeStamp';
  if (page.trueTimeStamp) Object.defineProperty(Event.prototype, name, page.trueTimeStamp);
  page.trueTimeStamp ??= Object.getOwnPropertyDescriptor(Event.prototype, name);
}

/** Runs in the page. Whether the document has something to show, and stays as it is for a while. */
async function staysCalm(duration: number): Promise<boolean> {
  let calm = document.fonts.status === 'loaded' && !!document.body?.innerText.trim();
  const observer = new MutationObserver(() => (calm = false));
  observer.observe(document, { subtree: true, childList: true });
  await new Promise((done) => setTimeout(done, duration));
  observer.disconnect();
  return calm;
}
