/*
 * Merges the texts.json files below src into one nested table, a level for each part of a dotted
 * key.
 */
import type { KeyTable } from '../src/app/core/context/context-config';

type Texts = Record<string, Record<string, string | undefined>>;

const FILES = import.meta.glob<Texts>('../src/**/texts.json', { eager: true, import: 'default' });

/** The application's real texts in one language. */
export function keyTable(language: string): KeyTable {
  const table: KeyTable = {};
  for (const [key, translations] of Object.values(FILES).flatMap(Object.entries)) {
    const text = translations[language];
    // A key without this language is left out.
    if (text !== undefined) insert(table, key.split('.'), text);
  }
  return table;
}

function insert(table: KeyTable, [name = '', ...rest]: string[], text: string): void {
  // For "menu.title", `menu` becomes an object and the inner call sets `title`; a text already
  // there stays.
  const inner = (table[name] ??= rest.length ? {} : text);
  if (typeof inner === 'object') insert(inner, rest, text);
}
