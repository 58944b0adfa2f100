/** What a phone holds and shows, for whoever picks it up next. */
import type { Visit } from '../harness/visit.ts';

export interface Stored {
  name: string;
  value: string;
}

/** Every entry of every storage. */
export async function storedOnDevice({ page }: Visit): Promise<Stored[]> {
  const { cookies, origins } = await page.context().storageState({ indexedDB: true });
  const inPage = await page.evaluate(async () => {
    const stores = await Promise.all((await caches.keys()).map((name) => caches.open(name)));
    const answers = (await Promise.all(stores.map((store) => store.matchAll()))).flat();
    const cached = answers.map(async (answer) => ({
      name: answer.url,
      value: await answer.text(),
    }));
    const session = Object.entries(sessionStorage).map(([name, value]) => ({ name, value }));
    return [...session, ...(await Promise.all(cached))];
  });
  const databases = origins.map(({ origin, localStorage, ...others }) => ({
    name: `databases of ${origin}`,
    value: JSON.stringify(others),
  }));
  const local = origins.flatMap(({ localStorage }) => localStorage);
  return [...local, ...inPage, ...databases, ...cookies];
}

/** All that can be read on the screen, in its fields too. */
export function wordsOnScreen({ page }: Visit): Promise<string> {
  return page.evaluate(() => {
    const fields = document.querySelectorAll<HTMLInputElement>('input, textarea');
    return [document.body.innerText, ...[...fields].map(({ value }) => value)].join('\n');
  });
}
