import { globSync, readFileSync } from 'node:fs';

export const LANGUAGES = ['en', 'id', 'ms', 'th', 'zh', 'zh-cn'] as const;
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
