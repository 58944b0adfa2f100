/*
 * Checks both addresses per language: `zh-cn` is tried before `zh`, and unknown names, even
 * `../x`, fall back to `en`.
 */
import { tableAddress } from './first-texts';

it.each([
  ['zh', 'zh'],
  ['zh-cn', 'zh-cn'],
  ['zh-CN', 'zh-cn'],
  ['zh-HK', 'zh'],
  ['en-US', 'en'],
  ['fr', 'en'],
  ['../x', 'en'],
])('whoever asks for the language %s reads %s', (language, table) => {
  expect(tableAddress(language, false)).toBe(`./assets/i18n/${table}.json`);
  expect(tableAddress(language, true)).toBe(`./assets/i18n/menu/${table}.json`);
});
