import { globSync, readFileSync } from 'node:fs';
import { LANGUAGES } from '../../src/app/root/host-page/first-texts.ts';

export { LANGUAGES };
export type Language = (typeof LANGUAGES)[number];

export interface Text {
  key: string;
  file: string;
  translations: Partial<Record<Language, string>>;
}

export interface KeyTable {
  [segment: string]: string | KeyTable;
}

type TextsFile = Record<string, Text['translations']> & { $dynamic?: string[] };

/** All `texts.json` files of the application. `dynamic` holds patterns such as "error-codes.*". */
export function readTexts(): { texts: Text[]; dynamic: string[]; unreadable: string[] } {
  const found: ReturnType<typeof readTexts> = { texts: [], dynamic: [], unreadable: [] };
  for (const file of globSync('src/**/texts.json').sort()) {
    try {
      const { $dynamic = [], ...entries } = JSON.parse(readFileSync(file, 'utf8')) as TextsFile;
      found.dynamic.push(...$dynamic);
      for (const [key, translations] of Object.entries(entries)) {
        found.texts.push({ key, file, translations });
      }
    } catch {
      found.unreadable.push(file);
    }
  }
  return found;
}

/** The table of one language, nested by the dots of its keys as the back end's own texts are. */
export function keyTable(language: Language, texts = readTexts().texts): KeyTable {
  const table: KeyTable = {};
  for (const { key, translations } of texts) {
    const segments = key.split('.');
    const last = segments.pop()!;
    let branch = table;
    for (const segment of segments) {
      const next = branch[segment];
      branch = branch[segment] = typeof next === 'object' ? next : {};
    }
    branch[last] = translations[language] ?? key;
  }
  return table;
}

/** The menu page, and what its code stands on. */
const MENU_FOLDERS = [
  ...['core', 'engine', 'platform', 'root', 'shared', 'ui', 'util'],
  ...['ordering/base', 'ordering/benefits/{programmes,rewards}', 'ordering/menu'],
  ...['ordering/checkout/cart', 'ordering/checkout/lines'],
  'home/dialogs',
];

/** What a visit that begins with a menu can show first: the texts beside that code, and those it names. */
export function menuTexts(texts: Text[]): Text[] {
  const folders = `src/app/{${MENU_FOLDERS.join()}}/**`;
  const own = new Set(globSync(`${folders}/texts.json`));
  const sources = globSync(`${folders}/*.{ts,html}`).map((file) => readFileSync(file, 'utf8'));
  const named = new Set(
    sources.flatMap((source) => source.match(/(?<=['"`])[\w.-]+(?=['"`])/g) ?? []),
  );
  return texts.filter(({ key, file }) => own.has(file) || named.has(key));
}
