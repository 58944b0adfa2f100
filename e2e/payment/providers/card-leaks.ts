/** A card's number goes to its provider, and nowhere else. */
import assert from 'node:assert/strict';
import type { FakeShell } from '../../../test/fakes/fake-shell.ts';
import type { Visit } from '../../harness/visit.ts';

/** The cards that every stand-in provider knows. `secure` asks for 3-D Secure. */
export const CARDS = {
  good: '4242 4242 4242 4242',
  declined: '4000 0000 0000 0002',
  secure: '4000 0000 0000 3220',
};

/** Any of them, however its groups are set apart or encoded. */
const CARD_NUMBER = new RegExp(
  Object.values(CARDS)
    .map((number) => number.replaceAll(' ', '(?:[ +-]|%20)?'))
    .join('|'),
);

/** Call it before the first page opens. It answers the check, for the end of the visit. */
export async function watchForLeaks(visit: Visit, shell?: FakeShell): Promise<() => Promise<void>> {
  const { page, backend, url } = visit;
  const told = { console: [] as string[], dataLayer: [] as string[], crashReports: [] as string[] };
  page.on('console', (message) => told.console.push(message.text()));
  await page.exposeFunction('overheard', (place: keyof typeof told, text: string) => {
    told[place].push(text);
  });
  await page.addInitScript(overhear, url);

  return async () => {
    const places = {
      ...told,
      requests: backend.requests,
      storage: await page.evaluate(() => [{ ...localStorage }, { ...sessionStorage }]),
      cookies: await page.context().cookies(),
      shell: shell?.calls ?? [],
    };
    const leaking = Object.entries(places)
      .filter(([, content]) => CARD_NUMBER.test(JSON.stringify(content)))
      .map(([place]) => place);
    assert.deepEqual(leaking, [], `A card's number has reached: ${leaking.join(', ')}`);
  };
}

/** Runs in the page. Stands where tag manager and crash client would, and passes everything on. */
function overhear(origin: string): void {
  if (location.origin !== origin) return;
  const { overheard } = globalThis as unknown as { overheard(place: string, text: string): void };
  const listener =
    (place: string) =>
    (...values: unknown[]) => {
      const seen = new WeakSet<object>();
      const readable = (_: string, value: unknown) => {
        if (!value || typeof value !== 'object') return value;
        if (seen.has(value)) return undefined;
        seen.add(value);
        return value instanceof Error ? { ...value, text: String(value) } : value;
      };
      overheard(place, JSON.stringify(values, readable));
    };
  // The application switches its log off, which would hide what it writes there when that is on.
  const { log } = console;
  Object.defineProperty(console, 'log', { get: () => log, set: () => undefined });
  Object.assign(globalThis, {
    dataLayer: Object.assign([], { push: listener('dataLayer') }),
    Sentry: new Proxy({}, { get: () => listener('crashReports') }),
  });
}
