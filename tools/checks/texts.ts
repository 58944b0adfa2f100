/*
 * Compares the translation texts with the quoted literals in the sources. It first gathers the
 * known keys, then scans the sources for used and unknown ones, and last judges the texts
 * themselves. The scope only narrows what is reported, since a key may be used far from its text.
 */
import { globSync, readFileSync } from 'node:fs';
import { LANGUAGES, readTexts, type Text } from '../lib/texts.ts';
import { report, Scope } from './scope.ts';

const scope = new Scope(process.argv.slice(2));
const { texts, dynamic, unreadable } = readTexts();
const keys = new Set(texts.map(({ key }) => key));
const branches = new Set([...keys].flatMap(branchesOf));
/**
 * The pattern "menu.*.name" becomes `^menu\..+\.name$`, so it covers "menu.soup.name" but not
 * "menu.name".
 */
const dynamicKeys = dynamic.map(
  (pattern) => new RegExp(`^${pattern.split('*').map(escape).join('.+')}$`),
);

const problems: [file: string, problem: string][] = unreadable.map((file) => [
  file,
  'is no valid JSON.',
]);

const used = new Set<string>();
for (const file of globSync('src/**/*.{ts,html}').filter((name) => !name.endsWith('.spec.ts'))) {
  const source = readFileSync(file, 'utf8');
  // The closing quote must match the opening one. Plain words match as well, so a key counts as
  // used wherever its exact literal stands.
  for (const { 2: key, 0: literal, index } of source.matchAll(/(['"`])([\w-]+(?:\.[\w&-]+)*)\1/g)) {
    used.add(key);
    const before = source.slice(Math.max(0, index - 80), index);
    const after = source.slice(index + literal.length, index + literal.length + 40);
    if (!keys.has(key) && isMeantAsKey(key, before, after)) {
      problems.push([file, `"${key}" has no text. Add it to the texts.json beside this file.`]);
    }
  }
}

// Has to follow the scan above, because `faultsOf` reads `used` to find idle keys.
for (const text of texts) {
  problems.push(...faultsOf(text).map((fault): [string, string] => [text.file, fault]));
}
report(
  problems.filter(([file]) => scope.has(file)).map(([file, problem]) => `${file}: ${problem}`),
);

/** A literal that is translated on the spot, or that looks like a sibling of known keys. */
function isMeantAsKey(literal: string, before: string, after: string): boolean {
  if (/^\s*\|\s*translate\b/.test(after) && !/[+=]\s*$/.test(before)) return !after.startsWith('"');
  // Only a whole argument counts: in `instant('cart' + part)` the literal is just a piece of a
  // key.
  if (/\binstant\(\s*$/.test(before)) return /^\s*[,)]/.test(after);
  const isSetting = /setting\w*(\(\))?\s*\.?\w*(<.*>)?\(\s*$/i.test(before);
  const isKebab = /^[a-z\d]+(-[a-z\d]+)*(\.[a-z\d]+(-[a-z\d]+)*)+$/.test(literal);
  const hasKnownRoot = branches.has(literal.split('.')[0]);
  // With "cart" as a known root, "cart.total.label" is distinct, but "cart.label" is too short to
  // tell from other dotted strings.
  const isDistinct = /^(global|a11y)\./.test(literal) || literal.split('.').length > 2;
  return isKebab && hasKnownRoot && isDistinct && !isSetting && !branches.has(literal);
}

function faultsOf(text: Text): string[] {
  const { key, translations } = text;
  // Compared by identity, so of two texts with the same key only the later one is at fault.
  const first = texts.find((other) => other.key === key)!;
  const missing = LANGUAGES.filter((language) => !translations[language]);
  const placeholders = new Set(Object.values(translations).map(placeholdersOf));
  return [
    first !== text && `"${key}" stands in ${first.file} already. Keep one.`,
    missing.length > 0 && `"${key}" lacks a translation. Add ${missing.join(', ')}.`,
    placeholders.size > 1 && `"${key}" needs the same {{placeholders}} in every language.`,
    branches.has(key) && `"${key}" is also the beginning of other keys. Rename one.`,
    !used.has(key) &&
      !dynamicKeys.some((pattern) => pattern.test(key)) &&
      `nothing uses "${key}". Remove it, or list its pattern under "$dynamic".`,
  ].filter((fault) => fault !== false);
}

/**
 * Sorted and without repeats, so word order may differ between languages: "{{b}} of {{a}}" and
 * "{{a}}: {{b}}" both give "a,b".
 */
function placeholdersOf(text: string): string {
  const names = [...text.matchAll(/{{\s*([\w.]+)\s*}}/g)].map(([, name]) => name);
  return [...new Set(names)].sort().join();
}

/** "a.b.c" gives "a" and "a.b". */
function branchesOf(key: string): string[] {
  return [...key.matchAll(/\./g)].map(({ index }) => key.slice(0, index));
}

/**
 * Dots are the only characters escaped; the caller has already split the pattern at its stars.
 */
function escape(text: string): string {
  return text.replaceAll('.', '\\.');
}
