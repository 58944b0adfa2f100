import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { setTimeout as pause } from 'node:timers/promises';
import { ENGINE, type JourneyBrowser, launchBrowser, resultsOf } from './browser.ts';
import { deviceOf, enterHost, type Host, NAMED_HOST } from './hosts.ts';
import { PATIENCE, Visit, type VisitOptions } from './visit.ts';
import { WebKit } from './webkit/browser.ts';

/** The folder of the built application. */
export const SITE = process.env['SITE'] ?? 'dist';

/** One browser for the journeys of a file, from the first one on. */
let browser: Promise<JourneyBrowser> | undefined;

function sharedBrowser(): Promise<JourneyBrowser> {
  if (!browser) after(endFile);
  return (browser ??= ENGINE === 'webkit' ? Promise.resolve(new WebKit()) : launchBrowser());
}

async function endFile(): Promise<void> {
  // What still runs would hold up all journeys, such as the server that Playwright leaves behind when it
  // does not reach a page.
  setTimeout(() => {
    console.error('Something still runs after the last journey.');
    process.exit(1);
  }, 120_000).unref();
  await (await browser)?.close();
}

export interface JourneyOptions extends VisitOptions {
  /** What the page runs in; a browser unless said. */
  inside?: Host;
}

/**
 * A test in a real browser. It fails on any problem of the visit, too, and then leaves a screenshot
 * and a trace in `test-results/`.
 */
export function journey(
  title: string,
  steps: (visit: Visit) => Promise<void>,
  { inside = NAMED_HOST, ...options }: JourneyOptions = {},
): void {
  const launching = sharedBrowser();
  // The longest take a minute alone, and several on a busy machine.
  void test(title, { timeout: 600_000 }, async (run) => {
    const visit = await Visit.start(await launching, SITE, { ...deviceOf(inside), ...options });
    if (inside) await enterHost(visit, inside);
    const { tracing } = visit.page.context();
    await tracing.start({ snapshots: true });
    try {
      await steps(visit);
      assert.deepEqual(visit.problems, []);
    } catch (error) {
      const name = `${resultsOf(ENGINE)}/${title.replace(/\W+/g, '-').slice(0, 80)}`;
      for (const problem of visit.problems) run.diagnostic(problem);
      run.diagnostic(`At ${visit.page.url()}; see ${name}.png and the trace beside it.`);
      // Whatever hinders these, the journey's own failure is what shows.
      for (const keep of [
        () => visit.page.screenshot({ path: `${name}.png`, timeout: 30_000 }),
        () => tracing.stop({ path: `${name}.zip` }),
      ]) {
        await keep().catch(({ message }) => run.diagnostic(message));
      }
      throw error;
    } finally {
      await visit.end();
    }
  });
}

/** Waits until what is read equals, or matches, what is expected. */
export async function eventually<T>(
  read: () => T | Promise<T>,
  expected: NoInfer<T> | RegExp,
): Promise<void> {
  const deadline = Date.now() + PATIENCE;
  for (;;) {
    try {
      const value = await read();
      if (expected instanceof RegExp) assert.match(String(value), expected);
      else assert.deepEqual(value, expected);
      return;
    } catch (error) {
      if (Date.now() > deadline) throw error;
      await pause(50);
    }
  }
}
